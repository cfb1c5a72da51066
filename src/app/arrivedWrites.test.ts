/*
 * Checks how the app finds out, after a write whose reply was lost, whether the service has stored
 * it. openApp starts a service and an app and binds ask to the app's own base query, so it has to
 * run before the helpers that use the shared service, app or ask. send then makes one write fail,
 * with or without reaching the service, and the functions under test must tell the two cases apart
 * by asking the service. The four makers supply an earlier write, the write in question and its
 * check. The last test covers the queue that sends waiting writes again.
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { deckRoute } from '../../service/data/decks';
import { startService, type Service } from '../../service/start';
import type { ArenaSession } from '../api/shapes/arena';
import type { BrainResult } from '../api/shapes/brain';
import type { TestEntry } from '../api/shapes/profile';
import type { Question } from '../api/shapes/questions';
import type { QuizAnswers } from '../api/shapes/quiz';
import type { WeeklySubmission } from '../api/shapes/weekly';
import type { Ask } from '../core/requests/types';

// A phone with a network: if nothing answers, the service is unreachable, but requests leave.
jest.mock('../platform/networkState', () => ({
  networkState: {
    getState: async () => ({ isConnected: true, isInternetReachable: null }),
    onChange: () => () => {},
  },
}));

const MINUTE = 60_000;
const deck = deckRoute('Four questions');

let service: Service;
let app: App;
let ask: Ask;

/**
 * Order matters: the service's clock is set back five hours before the app opens and signs in, so
 * the two clocks differ from the app's first request on. A check that compared a time of the phone
 * directly with one of the service would go wrong.
 */
async function openApp(hasOtherForms: boolean) {
  service = await startService({ data: 'decks', hasOtherForms });
  // The phone's clock is wrong.
  service.clock.advance(-300 * MINUTE);
  app = await createPhone(service).open();
  await app.signIn();
  const { baseQueryWithReauth } = await import('../core/requests/reauth');
  const { store } = app;
  // The base query expects the object that RTK Query would hand it. The store supplies dispatch
  // and getState, and the signal never fires, so no request is aborted through it.
  const context = { ...store, signal: new AbortController().signal, abort() {}, extra: undefined };
  ask = (request) =>
    baseQueryWithReauth(request, { ...context, endpoint: 'waiting', type: 'mutation' }, {});
}

afterEach(async () => {
  app.end();
  await service.stop();
});

/** Sends a request that gets no reply, whether or not it arrives. Returns when it was sent. */
async function send(url: string, body: object, hasArrived: boolean): Promise<number> {
  // The fault is limited to one request, so the questions asked afterwards get through. With
  // loseAnswer the service takes the write and the reply is lost; with refuse the write never gets
  // there.
  service.faults.add({
    path: url,
    times: 1,
    ...(hasArrived ? { loseAnswer: true } : { refuse: true }),
  });
  // Read from the phone's clock before the request leaves, so whatever this request stores is no
  // older than this moment.
  const sentAt = Date.now();
  // Both faults must look like a failure to the sender, who can't tell from the error alone which
  // of them it was.
  expect((await ask({ url, method: 'POST', body })).error).toBeDefined();
  await jest.advanceTimersByTimeAsync(10 * MINUTE);
  return sentAt;
}

/** Without renewals of the access token, which a long pause between two steps causes. */
const countRequests = () => service.requests.filter(({ path }) => path !== '/auth/refresh').length;
const userId = () => app.store.getState().auth.user!._id!;

/**
 * Turns marks into attempts, one for a character: '✗✓✗' gives three, on the first three questions
 * of the deck, and only the second is correct. The marks decide isCorrect, whatever the question's
 * real answer is. The deck needs at least as many questions as there are marks. Fetching them
 * takes a request of its own, so call this before counting requests.
 */
async function answersTo(marks: string) {
  const { createAttempt } = await import('../questions/attempts');
  const { metaFromPayload } = await import('../questions/question');
  const { data } = await ask({
    url: '/quiz/questions',
    method: 'POST',
    body: { collectionName: deck.collectionName, id: deck.subTopicId, dataName: deck.dataName },
  });
  const payload = (data as QuizAnswers['getQuestionsById']).data!;
  return [...marks].map((mark, index) =>
    createAttempt(payload.subTopicData![index] as Question, metaFromPayload(payload, deck), {
      userId: userId(),
      selectedAnswer: 0,
      isCorrect: mark === '✓',
      timeSpentMs: 1000,
      source: 'practice',
    }),
  );
}

const SAVE = '/quiz/save-attempts-batch';

const TIMES = { testStartTime: 1_000_000, testEndTime: 1_009_000, totalTimeMs: 9000 };

async function finishedTest() {
  const { hasTestArrived } = await import('../api/arrivedTests');
  const test: TestEntry = {
    ...TIMES,
    userId: userId(),
    collectionName: deck.collectionName,
    mainTopic: deck.collectionName,
    topic: 'Constitution',
    subTopic: deck.title,
    subTopicId: deck.subTopicId,
    type: 'subject',
    exam: '',
    isPyq: false,
    isRandom: false,
    referrer: 'mobile',
    totalQuestions: 4,
    correctCount: 1,
    wrongCount: 3,
    unattemptedCount: 0,
    accuracy: 25,
    percentageScore: 6.25,
    score: 0.25,
    maxScore: 4,
    questionResults: [],
  };
  // The two tests differ in their start and end times alone, so a check that looked at the chapter
  // or the score would take the earlier one for this one.
  return {
    url: '/profile/test-history',
    earlier: { ...test, testStartTime: 1, testEndTime: 2 },
    body: test,
    hasArrived: () => hasTestArrived(test, ask),
  };
}

/**
 * Starts both variants through the service, since the week and the questions come from there.
 * Nothing is submitted yet: the test does that, with the earlier paper first. Both papers carry
 * the same TIMES, so these can't tell them apart.
 */
async function weeklyPaper() {
  const { hasPaperArrived } = await import('../api/arrivedTests');
  async function take(variant: 'easy' | 'fresh'): Promise<WeeklySubmission> {
    const { data } = await ask({
      url: '/quiz/weekly/questions',
      method: 'POST',
      body: { variant, mode: 'start' },
    });
    const { questions, test } = (data as QuizAnswers['getWeeklyTestQuestions']).data!;
    const questionResults = questions!.map(({ _id, answerIndex }) => ({
      questionId: _id,
      selectedAnswer: 0,
      correctAnswer: Number(answerIndex),
      isCorrect: answerIndex === 0,
      isUnattempted: false,
      timeSpent: 100,
    }));
    return { ...TIMES, variant, weekIndex: test!.weekIndex!, questionResults };
  }
  const body = await take('fresh');
  return {
    url: '/quiz/weekly/submit',
    earlier: await take('easy'),
    body,
    hasArrived: () => hasPaperArrived(body, ask),
  };
}

async function brainResult() {
  const { hasBrainResultArrived } = await import('../api/arrivedGames');
  const body: BrainResult = {
    engineId: 'calc',
    modeId: 'sprint',
    level: 1,
    cleared: true,
    stars: 2,
    score: 100,
    solved: 9,
    target: 9,
    mistakes: 1,
    elapsedSeconds: 30,
    parSeconds: 40,
    accuracy: 90,
  };
  // The earlier result is the very same object, so nothing in its content separates the two runs.
  // Only the moment of sending can, which is why this check is given sentAt.
  return {
    url: '/quiz/brain/result',
    earlier: body,
    body,
    hasArrived: (sentAt: number) => hasBrainResultArrived(body, ask, sentAt),
  };
}

async function game() {
  const { hasGameArrived } = await import('../api/arrivedGames');
  // One reading of the clock serves both games, which puts their ends exactly one second apart.
  // The end is the only difference between them.
  const now = Date.now();
  const body: ArenaSession = {
    kind: 'run',
    gameId: 'sprint',
    label: 'Sprint',
    exam: '',
    outcome: 'lost',
    endedAt: new Date(now).toISOString(),
    score: 0,
    bestStreak: 0,
    skippedCount: 0,
    questionResults: [],
  };
  return {
    url: '/quiz/games/session',
    earlier: { ...body, endedAt: new Date(now - 1000).toISOString() },
    body,
    hasArrived: () => hasGameArrived(body, ask),
  };
}

describe.each([
  ['as usual', false],
  ['in other forms', true],
])('if the service answers %s,', (_form, hasOtherForms) => {
  beforeEach(() => openApp(hasOtherForms));

  // Here left is the number of answers to send again, and cost the number of requests the check
  // may make. Answers that are all wrong are left without asking, even though they arrived; with a
  // correct one among them, the service is asked. For '✗✓✗' that arrived, nothing is left after 2
  // requests, or after 3 in other forms.
  test.each([
    { name: 'that have arrived', marks: '✗✓✗', hasArrived: true, left: 0, cost: 2 },
    { name: 'that never arrived', marks: '✗✓✗', hasArrived: false, left: 3, cost: 1 },
    { name: 'known before that never arrived', before: '✗✓✗', hasArrived: false, left: 3, cost: 2 },
    { name: 'known before that have arrived', before: '✗✓✗', hasArrived: true, left: 0, cost: 2 },
    { name: 'of which none tells', marks: '✗✗✗', hasArrived: true, left: 3, cost: 0 },
  ])(
    'of answers $name, $left are left',
    async ({ marks = '✗✓✗', before, hasArrived, left, cost }) => {
      const { answersToResend } = await import('../questions/answersToResend');
      // The same questions are saved with the same marks two minutes earlier, so merely finding
      // them at the service doesn't prove that the later batch arrived.
      if (before) {
        await ask({ url: SAVE, method: 'POST', body: { attempts: await answersTo(before) } });
        await jest.advanceTimersByTimeAsync(2 * MINUTE);
      }
      const attempts = await answersTo(marks);
      const sentAt = await send(SAVE, { attempts }, hasArrived);
      // Taken after the attempts were made and sent, because both steps use requests themselves.
      const requestsBefore = countRequests();
      // With three attempts and left at 0 or 3, either nothing or the whole batch comes back, in
      // the order given.
      expect(await answersToResend(attempts, ask, sentAt)).toEqual(attempts.slice(0, left));
      // In other forms, the service first refuses to list the whole chapter.
      const refusals = hasOtherForms && cost ? 1 : 0;
      expect(countRequests() - requestsBefore).toBe(cost + refusals);
    },
  );

  test.each([
    ['finished test', finishedTest],
    ['weekly paper', weeklyPaper],
    ['brain result', brainResult],
    ['game', game],
  ])('a %s is known to have arrived only if it has, whatever came before', async (_, make) => {
    const { url, earlier, body, hasArrived } = await make();
    // The earlier write has to be stored, or the first false below would prove little.
    expect((await ask({ url, method: 'POST', body: earlier })).error).toBeUndefined();
    await jest.advanceTimersByTimeAsync(2 * MINUTE);
    // First the write is refused: although a similar one is stored, the check must say false. Then
    // the same body is sent again and arrives.
    expect(await hasArrived(await send(url, body, false))).toBe(false);
    const sentAt = await send(url, body, true);
    expect(await hasArrived(sentAt)).toBe(true);
    // This fault has no limit, so now the check's own requests fail. Without an answer a write
    // counts as not arrived, although it is stored.
    service.faults.add({ path: '*', status: 500 });
    expect(await hasArrived(sentAt)).toBe(false);
  });
});

test('what leaves while the service seems unreachable counts once, though its reply is lost', async () => {
  await openApp(false);
  const { getConnectionState, noteRequestFailure } = await import('../core/offline/connectivity');
  const { getQueueLength } = await import('../core/offline/queueStore');
  const { questionsApi } = await import('../api/questionsApi');
  const { revisionScheduleApi } = await import('../api/revisionScheduleApi');
  const { saveAttemptsBatch } = questionsApi.endpoints;
  const { completeRevision, getRevisionSchedule, touchRevision } = revisionScheduleApi.endpoints;
  const { dispatch } = app.store;
  const attempts = await answersTo('✓');
  const { mainTopic, topic, subTopic, subTopicId } = attempts[0]!;
  const chapter = { mainTopic, topic, subTopic, subTopicId, enrollOnly: true };
  // Both requests run while the service still answers, so the chapter is enrolled and the schedule
  // has been read before the revision is completed.
  await dispatch(touchRevision.initiate(chapter as never));
  await dispatch(getRevisionSchedule.initiate());

  // The writes are only prepared in this list; nothing is sent until the loop dispatches them.
  for (const [path, write] of [
    [SAVE, saveAttemptsBatch.initiate({ attempts })],
    ['/revision-schedule/complete', completeRevision.initiate({ subTopicId, quality: 'good' })],
  ] as const) {
    const reconnect = service.faults.add({ path: '*', refuse: true });
    // Failures are reported by hand until the app's state changes, so the test needn't know how
    // many that takes.
    await until(() => {
      noteRequestFailure();
      return getConnectionState() === 'server-unreachable';
    });
    // The service can be reached again, but the app was told otherwise just before it gets the
    // write. The first delivery is stored and only its reply is lost.
    reconnect();
    service.faults.add({ path, loseAnswer: true, times: 1 });
    await dispatch(write as never);
    // The write must still wait after the lost reply. The queue then has to empty by itself,
    // before the next write is tried.
    expect(getQueueLength()).toBe(1);
    await until(() => getQueueLength() === 0);
  }
  // The service's own record decides: a second delivery that counted would make the answers or the
  // revisions 2.
  const records = service.state.users[userId()]!.exams[deck.dataName]!;
  const { answers } = records.questions[attempts[0]!.questionId]!;
  expect({ answers, revisions: records.revisionsDone.length }).toEqual({
    answers: 1,
    revisions: 1,
  });
});
