import { ask, createServices, signIn } from '../jest/serviceClient';
import { DAY_MS, HOUR_MS } from './days';

const { start, stopAll } = createServices();
// Time passes only where a test says so, to the millisecond.
beforeEach(() => void jest.spyOn(Date, 'now').mockReturnValue(0));
afterEach(async () => {
  jest.restoreAllMocks();
  await stopAll();
});

/** Nine in the morning in India, of a Monday. */
const MONDAY = '2026-12-21T03:30:00Z';
const HERE = 'tzOffset=-330';

/** A new user on a given day, who asks and sends by path. */
async function begin(moment = MONDAY) {
  const service = await start({ data: 'empty' });
  service.clock.set(moment);
  let { token, user } = await signIn(service);
  return {
    service,
    userId: user._id as string,
    get: async (path: string) => ask(service, path, { token }),
    send: async (path: string, body: object, method?: string) =>
      ask(service, path, { token, body, method }),
    /** Time passes, longer than a token lives. */
    async wait(ms: number) {
      service.clock.advance(ms);
      ({ token } = await signIn(service));
    },
  };
}

type User = Awaited<ReturnType<typeof begin>>;

async function findUnit({ get }: User, at = 0) {
  const { categories } = await get('/auth/categories');
  const { mainTopic, topics } = categories.subject[at];
  const [{ topicTitle: topic, subTopics }] = topics;
  const { subTopicId, subTopicTitle: subTopic } = subTopics[0];
  return { subTopicId, collectionName: mainTopic, mainTopic, topic, subTopic };
}

it('brings a mistake back the next day, until it is right twice in a row', async () => {
  const user = await begin();
  const { get, send, wait, userId } = user;
  const place = await findUnit(user);
  const asked = { collectionName: place.mainTopic, id: place.subTopicId };
  const { data } = await send('/quiz/questions', asked);
  const [first, second] = data.subTopicData;
  const answer = (questionId: string, isCorrect: boolean, more = {}) =>
    send('/quiz/save-attempts-batch', {
      attempts: [{ questionId, isCorrect, timeSpentMs: 9000, source: 'practice', ...more }],
    });
  const review = async () => {
    const { stats, data: due } = await get('/quiz/due-review');
    return { ...stats, due: due.map(({ question }: any) => question._id) };
  };

  await answer(first._id, false, { selectedAnswer: 1, correctAnswer: 0 });
  await answer(second._id, true);
  // Right away it proves nothing.
  await answer(first._id, true);
  expect(await review()).toEqual({ dueNow: 0, upcoming: 1, mastered: 0, due: [] });

  expect((await get(`/profile/stats/${userId}`)).stats).toMatchObject({
    totalQuestionsAttempted: 2,
    averageScore: 67,
  });
  expect((await get(`/report?period=day&${HERE}`)).data).toMatchObject({
    summary: { attempted: 3, correct: 2, wrong: 1, accuracy: 67, unique: { correct: 2 } },
    subjects: [{ name: place.mainTopic, attempted: 3, uniqueAttempted: 2 }],
    streak: { current: 1 },
  });
  const chapter = { mainTopic: place.mainTopic, topic: place.topic };
  expect((await get('/quiz/weak-topics')).data).toEqual([
    { ...chapter, mistakes: 1, mastered: 0, dueNow: 0 },
  ]);

  await wait(DAY_MS);
  expect(await review()).toEqual({ dueNow: 1, upcoming: 0, mastered: 0, due: [first._id] });
  await answer(first._id, true);
  expect(await review()).toMatchObject({ dueNow: 0, upcoming: 1 });

  // The second wait is twice as long.
  await wait(DAY_MS);
  expect(await review()).toMatchObject({ dueNow: 0 });
  await wait(DAY_MS);
  expect(await review()).toMatchObject({ dueNow: 1 });
  await answer(first._id, true);
  expect(await review()).toEqual({ dueNow: 0, upcoming: 0, mastered: 1, due: [] });
  expect((await get('/quiz/weak-topics')).data).toEqual([
    { ...chapter, mistakes: 1, mastered: 1, dueNow: 0 },
  ]);
  expect((await get('/quiz/memory-stats')).stats).toMatchObject({
    solved: 2,
    solid: 2,
    mastered: 1,
  });

  // A guess brings it back, without counting as a mistake.
  await answer(first._id, true, { isGuess: true });
  expect(await review()).toMatchObject({ upcoming: 1, mastered: 0 });
});

it('asks for a chapter after 1, 3, 7, 15 and 30 days, by the calendar of the phone', async () => {
  const user = await begin();
  const { get, send, wait } = user;
  const place = await findUnit(user);
  const schedule = async () => (await get(`/revision-schedule/all?${HERE}`)).data;
  await send('/revision-schedule/touch', { ...place, enrollOnly: true, tzOffset: -330 });

  for (const days of [1, 3, 7, 15, 30]) {
    await wait((days - 1) * DAY_MS);
    expect((await schedule()).stats).toMatchObject({ dueCount: 0, activeCount: 1 });
    // The whole day counts: seven in the morning is early enough for nine.
    await wait(22 * HOUR_MS);
    expect((await schedule()).due).toMatchObject([{ subTopicId: place.subTopicId }]);
    await wait(2 * HOUR_MS);
    const done = { subTopicId: place.subTopicId, quality: 'good', tzOffset: -330 };
    expect(await send('/revision-schedule/complete', done)).toMatchObject({ status: 200 });
  }
  const { retained, stats } = await schedule();
  expect(retained).toMatchObject([{ stage: 4, completedAt: '2027-02-15T03:30:00.000Z' }]);
  expect(stats).toMatchObject({ activeCount: 0, retainedCount: 1 });

  // Read to its end and ticked off is studied once.
  await send('/revision-schedule/touch', { ...place, enrollOnly: false });
  await send('/study-progress/mark', { ...place, level: 'subtopic' });
  expect((await get(`/report?${HERE}`)).data).toMatchObject({
    summary: { topicsStudied: 1, revisionsDone: 1, activeBuckets: 1 },
    timeline: [{ kind: 'revision', stats: { stage: 5 } }, { kind: 'studied' }],
  });
});

it('lets a focus timer run on over the midnight of the phone, each day with its own time', async () => {
  const { get, send, wait } = await begin('2026-12-21T18:00:00Z'); // 23:30 in India
  await send('/focus/start', { date: '2026-12-21' });
  await wait(HOUR_MS);
  const ended = { date: '2026-12-21', seconds: 1800, sessions: 1, activeSince: null };
  const next = { date: '2026-12-22', seconds: 0, sessions: 1 };
  expect((await get('/focus')).logs).toEqual([
    ended,
    { ...next, activeSince: '2026-12-21T18:30:00.000Z' },
  ]);

  await send('/focus/start', { date: '2026-12-22' });
  await wait(600_000);
  await send('/focus/stop', { date: '2026-12-22' });
  expect((await get('/focus')).logs).toEqual([
    ended,
    { ...next, seconds: 2400, activeSince: null },
  ]);
  const day = (date: string) => get(`/report?period=day&date=${date}&${HERE}`);
  expect((await day('2026-12-21')).data.buckets[23].focusSeconds).toBe(1800);
  expect((await day('2026-12-22')).data).toMatchObject({
    summary: { focus: { seconds: 2400 } },
    previous: { focusSeconds: 1800 },
  });

  // Left alone for days, it only ends with the day on which it was started.
  await send('/focus/start', { date: '2026-12-22' });
  await wait(3 * 24 * HOUR_MS);
  expect((await get('/focus')).logs).toHaveLength(2);
});

it('times a block to its end, however late and often it is told that it is over', async () => {
  const { get, send, wait } = await begin('2026-12-21T12:35:00Z'); // 18:05 in India
  const days = ['mon'];
  const times = { startTime: '18:00', endTime: '19:00', days };
  const block = { title: 'Reading', color: 'blue', category: 'study', ...times };
  const { _id: blockId } = await send('/timetable', block);
  const timer = (action: string) =>
    send('/timetable/logs/timer', { blockId, date: '2026-12-21', action });
  await timer('start');
  await wait(10 * 60_000);
  await timer('pause');
  await wait(10 * 60_000);
  await timer('start');
  await send(`/timetable/${blockId}`, { ...block, days: ['fri'] }, 'PUT');
  await wait(7 * DAY_MS);
  await timer('end');
  await timer('end');
  const [log] = Object.values(await get('/timetable/logs?'));
  expect(log).toMatchObject({
    date: '2026-12-21',
    status: 'completed',
    actualDuration: (10 + 35) * 60,
  });
});

it('marks a weekly paper by its own key, once, and keeps it apart from the answers', async () => {
  const user = await begin();
  const { get, send, wait, userId } = user;
  const open = () => send('/quiz/weekly/questions', { variant: 'fresh', mode: 'start' });
  const { questions, test } = (await open()).data;
  expect(questions).toHaveLength(100);
  expect((await open()).data.questions).toEqual(questions);

  // Ten right, four wrong, whatever the phone claims.
  const questionResults = questions.slice(0, 14).map((question: any, index: number) => ({
    questionId: question._id,
    selectedAnswer: index < 10 ? question.answerIndex : (question.answerIndex + 1) % 4,
    correctAnswer: 0,
    isCorrect: true,
    isUnattempted: false,
    timeSpent: 1000,
  }));
  const times = { totalTimeMs: 14_000, testStartTime: 1, testEndTime: 2 };
  const paper = { variant: 'fresh', weekIndex: test.weekIndex, ...times };
  const submit = (results: unknown[]) =>
    send('/quiz/weekly/submit', { ...paper, questionResults: results });
  expect((await submit([])).data).toEqual({ notAttempted: true });
  expect((await submit(questionResults)).data).toEqual({ notAttempted: false });
  expect(await submit(questionResults)).toMatchObject({
    status: 400,
    message: 'You have already submitted this paper for this week',
  });

  const { tests, pools } = (await get('/quiz/weekly/status')).data;
  expect(tests[2].paper.result).toMatchObject({ correctCount: 10, accuracy: 10, score: 9 });
  expect(pools.solved).toBe(0);
  expect((await get(`/profile/test-history/${userId}`)).data).toMatchObject([
    { mainTopic: 'Weekly Test', subTopic: test.weekLabel, unattemptedCount: 86 },
  ]);
  // A bad paper makes nobody's practice worse.
  const attempts = [{ questionId: questions[0]._id, isCorrect: true }];
  await send('/quiz/save-attempts-batch', { attempts });
  expect((await get('/report?period=year')).data.summary).toMatchObject({
    accuracy: 100,
    tests: { count: 1, avgAccuracy: 10, bestPercent: 10 },
  });
  expect((await get(`/profile/stats/${userId}`)).stats).toMatchObject({
    totalQuizzes: 1,
    totalQuestionsAttempted: 1,
    averageScore: 100,
  });

  await wait(7 * DAY_MS);
  const { subjects, ...progress } = (await get('/quiz/weekly/progress?weeks=2')).data;
  const answered = questions.slice(0, 14).map(({ _mainTopic }: any) => _mainTopic);
  expect(new Set(subjects.map(({ mainTopic }: any) => mainTopic))).toEqual(new Set(answered));
  expect(progress).toMatchObject({
    series: [{ attempted: 1, fresh: { accuracy: 10 } }, { attempted: 0 }],
    totals: { testsCompleted: 1, streak: 1 },
  });
  // More weeks than there ever were, and than fit into memory.
  expect((await get('/quiz/weekly/progress?weeks=999999999')).data.weeks).toBeLessThan(100);
});

it('keeps an answer that arrives after the exam was changed', async () => {
  const { get, send } = await begin();
  const first = async () =>
    (await send('/quiz/daily/questions', { dataName: 'cvn_rajyaseva' })).data.subTopicData[0];
  const { _id: questionId } = await first();
  const attempts = [{ questionId, isCorrect: false }];
  await send('/quiz/save-attempts-batch', { attempts, bookmarkOps: null });
  expect((await first())._userStatus).toMatchObject({ isSolved: true, wrongCount: 1 });
  expect((await get('/quiz/weekly/status')).data.pools.solved).toBe(0);
});

it('counts a daily question by its last answer, as the quiz itself does', async () => {
  const { get, send, wait } = await begin();
  const { periodIndex, subTopicData } = (await send('/quiz/daily/questions', {})).data;
  const [first, second] = subTopicData.map(({ _id }: any) => _id);
  const attempts = [
    { questionId: first, isCorrect: false },
    { questionId: second, isCorrect: false },
    { questionId: first, isCorrect: true },
  ].map((attempt) => ({ ...attempt, source: 'daily', dailyQuizPeriodIndex: periodIndex }));
  await send('/quiz/save-attempts-batch', { attempts, bookmarkOps: [] });
  const report = await get(`/report?period=day&date=2026-12-21&${HERE}`);
  expect(report.data.summary.dailyQuiz).toEqual({ sessions: 1, correct: 1, attempted: 2 });
  await wait(DAY_MS);
  expect((await get('/quiz/daily/periods')).data.items[0]).toMatchObject({
    periodIndex,
    attemptedQuestionCount: 2,
    correctCount: 1,
  });
});

it('lets one friend play a challenge, also one who walks away at once', async () => {
  const { service, userId, get, send } = await begin();
  const { questions } = await send('/quiz/games/questions', { count: 15 });
  const result = { score: 40, correctCount: 2, answered: 3, bestStreak: 2, totalTimeMs: 9000 };
  const { code } = await send('/quiz/games/challenge', {
    modeId: 'millionaire',
    label: 'Millionaire',
    exam: '',
    questions,
    result: { ...result, outcome: 'lost' },
  });
  const path = `/quiz/games/challenge/${code}`;
  expect(await get(path)).toMatchObject({ canPlay: false, challenge: { status: 'open' } });

  const account = { email: 'sana@example.com', password: 'secret-1' };
  const { accessToken: token } = await ask(service, '/auth/register', { body: account });
  expect(await ask(service, path, { token })).toMatchObject({ canPlay: true, questions });
  const nothing = { score: 0, correctCount: 0, answered: 0, bestStreak: 0, totalTimeMs: 0 };
  const play = () => ask(service, `${path}/result`, { token, body: { ...nothing, outcome: '' } });
  expect(await play()).toMatchObject({ status: 200 });
  expect(await play()).toMatchObject({ status: 400 });
  expect(await get(path)).toMatchObject({ challenge: { status: 'complete', winnerId: userId } });
});

it('keeps what belongs to one user from every other, and changes nothing when it refuses', async () => {
  const { service, get, send } = await begin();
  await send('/todos', { text: 'Mine', priority: 'high' });
  const [{ _id }] = (await get('/todos')).todos;
  const account = { email: 'sana@example.com', password: 'secret-1' };
  const stranger = await ask(service, '/auth/register', { body: account });
  const asStranger = (path: string, method = 'GET', body?: object) =>
    ask(service, path, { token: stranger.accessToken, method, body });

  const own = Object.keys(service.state.users)[0];
  expect(await asStranger(`/profile/stats/${own}`)).toMatchObject({ status: 403 });
  expect(await asStranger(`/todos/${_id}`, 'PUT', { text: 'Theirs' })).toMatchObject({
    status: 404,
  });
  expect(await asStranger(`/todos/${_id}`, 'DELETE')).toMatchObject({ status: 404 });

  await get('/syllabus-plan');
  const before = JSON.stringify(service.state.users[own!]);
  const note = { userId: own, note: 'Mine', itemType: 'mcq' };
  for (const [path, body, method, message] of [
    ['/todos', { text: ' ' }, 'POST', 'Please enter a task.'],
    [`/todos/${_id}`, { priority: 'huge' }, 'PUT', 'This request could not be read.'],
    ['/syllabus-plan', { dailyCapacity: 3 }, 'PATCH', 'There is no plan to change.'],
    ['/focus/set', { date: '2026-02-31', seconds: 5 }, 'POST', 'This request could not be read.'],
    ['/notes', { type: 'note', name: 'A', parentId: _id }, 'POST', 'Choose a folder.'],
    ['/six-month-challenge/start', { months: 5 }, 'POST', 'Choose 3, 6 or 12 months.'],
    // A name that every object answers to.
    [
      '/bookmarks/note',
      { ...note, questionId: 'toString' },
      'PATCH',
      'This item is not bookmarked.',
    ],
  ] as const) {
    expect(await send(path, body, method)).toMatchObject({ status: 400, success: false, message });
  }
  expect(JSON.stringify(service.state.users[own!])).toBe(before);
});

it('deals a mistake made in the feed again as soon as it is due', async () => {
  const { send, wait } = await begin();
  const deal = async () => (await send('/feed', { limit: 5 })).data;
  const first = await deal();
  expect(first.map(({ type }: any) => type)).toEqual(['mcq', 'flashcard', 'topic', 'block', 'aid']);
  const [{ key, payload }] = first;
  const { questionId } = payload;
  const mistake = { questionId, isCorrect: false, timeSpentMs: 9000, source: 'feed' };
  await send('/quiz/save-attempts-batch', { attempts: [mistake] });
  const seen = { type: 'mcq', reason: 'fresh', action: 'answered', dwellMs: 9000 };
  await send('/feed/seen', { items: [{ key, ...seen }] });

  expect((await deal())[0].key).not.toBe(key);
  await wait(DAY_MS);
  expect((await deal())[0]).toMatchObject({ key, reason: 'due', recycled: true });
});

it('loses nothing that is written before it has a title or an identifier', async () => {
  const { get, send } = await begin();
  const { _id } = await send('/notes', { type: 'note', name: 'Writs' });
  await send(`/notes/${_id}`, { name: ' ', body: '<p>Mandamus</p>' }, 'PUT');
  expect(await get(`/notes/${_id}`)).toMatchObject({ name: 'Writs', body: '<p>Mandamus</p>' });

  await send('/sticky-notes', { checklist: [{ text: 'Atlas', done: false }] });
  const [note] = (await get('/sticky-notes')).notes;
  expect(note.checklist).toEqual([{ _id: expect.any(String), text: 'Atlas', done: false }]);
});
