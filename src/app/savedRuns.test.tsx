/*
 * Plays whole arena runs through the app's own hook against a service started for each test, then
 * compares what that service holds with what the phone shows. openRun() renders the hook, its
 * answer() taps through the questions, and the small readers below look into the service's state.
 * The variables for service, phone, app and app state are shared and set anew before each test.
 * Most checks come in two steps: wait until the expected writes are there, then let more time
 * pass, so that a second copy would show up.
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { ask, signIn } from '../../jest/serviceClient';
import { startService, type Service } from '../../service/start';
import type { AppStateStatus } from 'react-native';

let service: Service;
let phone: ReturnType<typeof createPhone>;
let app: App;
let setAppState: (state: AppStateStatus) => void;

/**
 * Also called in the middle of a test to start the app a second time on the same phone. That is
 * why app.signIn() stays outside: the restarted app has to manage with what the phone kept.
 */
async function openApp() {
  app = await phone.open();
  // Imported again, as each run of the app has new modules.
  const { fakeAppState } = await import('../../jest/appState');
  setAppState = fakeAppState();
}

beforeEach(async () => {
  service = await startService({ data: 'arena' });
  phone = createPhone(service);
  await phone.signIn();
  await openApp();
  await app.signIn();
});

afterEach(async () => {
  // The app ends first, so that it isn't still running against a service that has stopped.
  app.end();
  await service.stop();
});

/**
 * These readers are functions because the service's state changes during a test: each call looks
 * again. The player is the first user; the friend in challenge() signs in with another account.
 */
const player = () => Object.values(service.state.users)[0]!;
const records = () => Object.values(player().exams)[0];
const sessions = () => records()?.arenaSessions ?? [];
const answered = () => records()?.answers.length ?? 0;
const count = (path: string) =>
  service.requests.filter((one) => one.method === 'POST' && one.path === path).length;

/** An open run; with a code, the user's part of a challenge. */
async function openRun(modeId: string, code = '') {
  // Imported here and not at the top: after openApp() the modules of the current run must be used,
  // or the hook would work with another run's state.
  const { getRunMode } = await import('../features/play/arena/rules/runModes');
  const { useRun } = await import('../features/play/arena/run/useRun');
  const { readWeekly } = await import('../features/play/arena/records');
  const mode = getRunMode(modeId)!;
  const { result, unmount } = app.renderHook(() => useRun(mode, code), { wrapper: app.wrapper });
  await until(() => result.current.play !== null);
  // Reads the hook's latest result each time, as a value kept from an earlier render would miss
  // the next question.
  const play = () => result.current.play!;
  return {
    close: unmount,
    play,
    // The phone's own total, which the tests compare with the one at the service.
    weekly: () => readWeekly().total,
    /** Gives one answer per character: "✓" is a right one. */
    async answer(marks: string) {
      for (const mark of marks) {
        const { run } = play();
        const right = Number(run.questions[run.index]!.answerIndex);
        // The remainder keeps a wrong pick within 0 to 3: if 3 is right, (3 + 1) % 4 picks 0.
        const pick = mark === '✓' ? right : (right + 1) % 4;
        result.current.answer(pick);
        // The second half of a double tap.
        result.current.answer(pick);
        await until(() => play().shown !== null);
        // After the last answer nothing follows, so this returns while that answer is still shown.
        // The test that leaves a run at that moment relies on it.
        if (play().shown!.next.status === 'running') await until(() => play().shown === null);
      }
    },
  };
}

// Survival ends here with the third mistake: seven answers, four of them right. The score of 430
// fits 100 + 110 + 120 for three in a row and 100 for the one after the first mistake.
test('a glance at another app takes nothing from a run', async () => {
  const run = await openRun('survival');
  await run.answer('✓✓');
  setAppState('background');
  // The first two answers are sent as soon as the app is hidden, while the run goes on. If the end
  // of the run sent them again, the total would be 9 instead of 7.
  await until(() => answered() === 2);
  setAppState('active');
  await run.answer('✓✗✓✗✗');
  await until(() => answered() === 7 && sessions().length === 1);
  run.close();
  await jest.advanceTimersByTimeAsync(20_000);
  expect(answered()).toBe(7);
  expect(sessions()).toMatchObject([
    { outcome: 'lost', score: 430, questionResults: { length: 7 } },
  ]);
  expect(player().arena).toMatchObject({
    bests: { 'run:survival': 430 },
    weekly: { total: 430, runs: 1 },
  });
  expect(count('/quiz/games/progress')).toBe(1);
});

test('a run played offline is saved exactly once when the connection returns', async () => {
  const run = await openRun('survival');
  // add() returns a function that takes the fault away again.
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await run.answer('✓✗✗✗');
  run.close();
  await jest.advanceTimersByTimeAsync(5000);
  // Nothing has reached the service, but the phone already counts the 100 points of the one right
  // answer.
  expect([answered(), sessions().length, run.weekly()]).toEqual([0, 0, 100]);
  reconnect();
  await until(() => answered() === 4 && sessions().length === 1);
  await until(() => player().arena.weekly?.total === 100);
  // A minute more, in which a repeated write would raise one of these counts.
  await jest.advanceTimersByTimeAsync(60_000);
  expect([answered(), sessions().length, player().arena.weekly?.runs]).toEqual([4, 1, 1]);
  expect(run.weekly()).toBe(100);
});

test('the system ends the app during a run: the next start sends what was played', async () => {
  const run = await openRun('survival');
  await run.answer('✓✓');
  const reconnect = service.faults.add({ path: '*', refuse: true });
  const { getQueueLength } = await import('../core/offline/queueStore');
  setAppState('background');
  // The app may end only once the answers are in the queue, because the next start has nothing
  // else to send them from.
  await until(() => getQueueLength() === 1);
  app.end();
  reconnect();
  await openApp();
  await until(() => answered() === 2 && sessions().length === 1);
  // No mistake ended this run, so the next start records it as quit, with the 210 points of two
  // right answers.
  expect(sessions()).toMatchObject([{ outcome: 'quit', score: 210 }]);
});

// Leaving a run normally ends it as quit, but here the wrong third answer has already decided it,
// so it must count as lost.
test('a run that is left while its last answer is shown counts as finished', async () => {
  const run = await openRun('suddendeath');
  await run.answer('✓✓✗');
  run.close();
  await until(() => answered() > 0 && sessions().length === 1);
  await until(() => player().arena.bests['run:suddendeath'] === 210);
  expect(sessions()).toMatchObject([{ outcome: 'lost' }]);
  expect(answered()).toBe(3);
});

// With loseAnswer the request is carried out, but the phone never hears of it and has to find out
// before it sends again. The run without points matters because a total can't show whether 0
// points have arrived; only the number of runs can.
test.each([
  ['✓✗', 100],
  ['✗', 0],
])('a run (%s) that arrived, though the answer was lost, counts once', async (marks, points) => {
  const { getQueueLength } = await import('../core/offline/queueStore');
  const progress = { path: '/quiz/games/progress', method: 'POST' };
  service.faults.add({ ...progress, loseAnswer: true, times: 1 });
  const run = await openRun('suddendeath');
  await run.answer(marks);
  await until(() => count(progress.path) === 1 && getQueueLength() === 1);
  run.close();
  const next = await openRun('suddendeath');
  await next.answer('✓✓✗');
  await until(() => sessions().length === 2 && getQueueLength() === 0);
  // The queue is empty for a moment before the second run's points are on their way.
  await until(() => player().arena.weekly?.runs === 2);
  // For the first case 100 + 210 = 310, for the second 0 + 210 = 210. Had the first run been sent
  // twice, runs would be 3.
  expect(player().arena.weekly).toMatchObject({ total: points + 210, runs: 2 });
  expect(run.weekly()).toBe(points + 210);
});

const level = {
  ...{ engineId: 'calc', modeId: 'sprint', level: 1, cleared: true, stars: 3, score: 700 },
  ...{ solved: 5, target: 5, mistakes: 0, elapsedSeconds: 20, parSeconds: 55, accuracy: 100 },
};

// Each row holds one list, hence the extra brackets: without them Jest would pass the statuses as
// separate arguments. Each status is met once, and even a 422 must not make the app give up the
// level.
test.each([[[429, 429]], [[500, 500]], [[503, 500]], [[422]], [[503, 422]]])(
  'a level that meets %j is taken in the end',
  async (statuses) => {
    const { deliver } = await import('../core/offline/unsentWrites');
    const { brainApi, SAVE_BRAIN_RESULT: url } = await import('../api/brainApi');
    const { currentDialog } = await import('../core/dialog');
    const { currentOwner, getQueueLength } = await import('../core/offline/queueStore');
    const { unsentFor } = await import('../core/offline/unsentWrites');
    for (const status of statuses) service.faults.add({ path: url, status, times: 1 });
    // Not awaited, since the retries need the clock that until() and the timers below move on.
    void deliver({ ...currentOwner(), url, body: level }, () =>
      app.store.dispatch(brainApi.endpoints.saveBrainResult.initiate(level)),
    );
    await until(() => player().brainResults.length === 1);
    await jest.advanceTimersByTimeAsync(300_000);
    expect(player().brainResults).toHaveLength(1);
    expect(currentDialog()).toBeNull();
    expect([getQueueLength(), unsentFor(url)]).toEqual([0, []]);
  },
);

/** Creates a challenge by a friend who has scored nothing. */
async function challenge(): Promise<string> {
  // The second account makes the challenge, so that the player's own records stay empty until the
  // run.
  const { token } = await signIn(service, service.accounts[1]);
  const body = { count: 25, excludeFormats: ['MATCH', 'CHRONOLOGY', 'STATEMENT'] };
  const { questions } = await ask(service, '/quiz/games/questions', { token, body });
  const none = { score: 0, correctCount: 0, answered: 1, bestStreak: 0, totalTimeMs: 900 };
  const result = { ...none, outcome: 'lost' };
  const made = { modeId: 'suddendeath', label: 'Sudden Death', exam: '', questions, result };
  return (await ask(service, '/quiz/games/challenge', { token, body: made })).code as string;
}

test('a queued run is saved once, although the service fails at first', async () => {
  const { getQueueLength } = await import('../core/offline/queueStore');
  const code = await challenge();
  const run = await openRun('suddendeath', code);
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await run.answer('✓✗');
  // One run in a challenge leaves four writes: answers, session, progress and the challenge
  // result. Each of them then fails once with a 500.
  await until(() => getQueueLength() === 4);
  const paths = ['session', 'progress', `challenge/${code}/result`].map(
    (end) => `/quiz/games/${end}`,
  );
  for (const path of ['/quiz/save-attempts-batch', ...paths]) {
    service.faults.add({ path, method: 'POST', status: 500, times: 1 });
  }
  reconnect();
  const { results } = service.state.challenges[code]!;
  const arrived = () => [
    answered(),
    sessions().length,
    player().arena.weekly?.total,
    results.length,
  ];
  // The friend's result is the first of the two, the player's the second.
  await until(() => results.length === 2 && getQueueLength() === 0);
  expect(arrived()).toEqual([2, 1, 100, 2]);
  expect(run.weekly()).toBe(100);
});

test('a challenge result that arrived without an answer is not reported as refused', async () => {
  const { currentDialog } = await import('../core/dialog');
  const { getQueueLength } = await import('../core/offline/queueStore');
  const code = await challenge();
  const path = `/quiz/games/challenge/${code}/result`;
  // The order matters: the first request is carried out without an answer, and the repetition
  // meets the 409, which must count as proof of arrival and not as a refusal to report.
  service.faults.add({ path, method: 'POST', loseAnswer: true, times: 1 });
  // Services refuse a second result with a status of their choice.
  service.faults.add({ path, method: 'POST', status: 409 });
  const run = await openRun('suddendeath', code);
  await run.answer('✓✗');
  await until(() => count(path) === 2 && getQueueLength() === 0);
  expect(currentDialog()).toBeNull();
  expect(service.state.challenges[code]!.results).toHaveLength(2);
});

test('a challenge that was played can’t be played again while the service is out of reach', async () => {
  const { arenaApi } = await import('../api/arenaApi');
  const { FORCE_REFETCH } = await import('../core/requests/baseApi');
  const code = await challenge();
  const run = await openRun('suddendeath', code);
  await run.answer('✓✗');
  await until(() => service.state.challenges[code]!.results.length === 2);
  await jest.advanceTimersByTimeAsync(1000);
  service.faults.add({ path: '*', refuse: true });
  // Forces a new request, which fails. The answer that the challenge is complete must therefore
  // come from what the phone knows.
  const asked = arenaApi.endpoints.getChallenge.initiate(code, FORCE_REFETCH);
  const { data } = await app.store.dispatch(asked);
  expect(data).toMatchObject({ canPlay: false, challenge: { status: 'complete' } });
});
