/*
 * Plays a game of sums through its screen, against a service that can be made to fail, and
 * compares the stars kept on the phone with the results kept by the service. openSprint renders
 * the game and returns the functions that play it; resultsOf and storedStars read the two sides.
 * Faults decide what gets through, and calling what faults.add returned lifts a fault again.
 * Results arrive late, so the tests wait for them with until.
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { startService, type Service } from '../../service/start';

const PROGRESS = '/quiz/brain/progress';
const RESULT = '/quiz/brain/result';
/** Its button promises no start while the service hasn't told the player's progress. */
const FIRST_LEVEL = /^(Start —|Play) Level 1$/;

let service: Service;
let app: App;

beforeEach(async () => {
  service = await startService({ data: 'arena' });
  const phone = createPhone(service);
  await phone.signIn();
  app = await phone.open();
  await app.signIn();
  const { fakeAppState } = await import('../../jest/appState');
  fakeAppState();
});

afterEach(async () => {
  app.end();
  await service.stop();
});

/**
 * Returns the service's own array, not a copy, so a test can push results into it as if another
 * phone had sent them. The account must already have a user there.
 */
const resultsOf = (account: number) =>
  Object.values(service.state.users).find(
    ({ profile }) => profile.email === service.accounts[account]!.email,
  )!.brainResults;

/** The result of a run on another phone. */
const resultOf = (level: number, stars: number) => ({
  ...{ engineId: 'calc', modeId: 'sprint', level, cleared: true, stars },
  ...{ score: 700, solved: 5, target: 5, mistakes: 0, elapsedSeconds: 20, parSeconds: 55 },
  ...{ accuracy: 100, playedAt: new Date().toISOString() },
});

/** The stars stored on the phone. */
async function storedStars() {
  const { brainStorage } = await import('../features/play/brain/brainStorage');
  const { readProgress } = await import('../features/play/brain/rules/progress');
  return readProgress(brainStorage, 'calc', 'sprint').stars;
}

/** The running game, with functions that play it. */
async function openSprint() {
  const { inScreen } = await import('../../jest/inScreen');
  const { BrainPlayScreen } = await import('../features/play/brain/BrainPlayScreen');
  const screen = app.render(<BrainPlayScreen />, inScreen(app));
  const button = (name: string | RegExp) => screen.queryByRole('button', { name });
  async function tap(name: string | RegExp) {
    await until(() => button(name) !== null);
    // Taps are ignored right after a change on the screen, which a busy machine renders late.
    const since = Date.now();
    await until(() => Date.now() - since > 2_000);
    // The button is looked up again after the wait, since the screen may have drawn a new one
    // meanwhile.
    app.fireEvent.press(button(name)!);
  }
  return {
    tap,
    shows: (text: string) => screen.queryByText(text) !== null,
    async solve(from: number, to: number) {
      for (let solved = from; solved < to; solved++) {
        // The counter must have moved on before the next sum is read, or the previous sum could be
        // answered again.
        await until(() => screen.queryByText(`${solved} / 5`) !== null);
        // For example, '7 + 8 = ?' splits into '7' and '8 = ?'. parseInt stops at the blank, so
        // the answer is 15 and the taps are 1, 5 and Submit.
        const sum = String(screen.getByText(/ = \?$/).props.children).split(' + ');
        const answer = parseInt(sum[0]!) + parseInt(sum[1]!);
        for (const digit of String(answer)) await tap(digit);
        await tap('Submit');
      }
    },
  };
}

test('stars of another phone that arrive in the middle of a run are kept with its own', async () => {
  const { baseApi } = await import('../core/requests/baseApi');
  const mend = service.faults.add({ path: PROGRESS, status: 500 });
  const game = await openSprint();
  await game.tap(FIRST_LEVEL);
  await game.solve(0, 2);
  // These come in after two of the five sums. Level 1 has one star here, fewer than the three that
  // this run will earn.
  resultsOf(0).push(resultOf(1, 1), resultOf(2, 2), resultOf(3, 3));
  mend();
  app.store.dispatch(baseApi.util.invalidateTags(['BrainProgress']));
  await game.solve(2, 5);
  await until(() => game.shows('Level cleared'));
  // Level 1 keeps the better of 3 and 1, and levels 2 and 3 come from the other phone.
  expect(await storedStars()).toEqual({ 1: 3, 2: 2, 3: 3 });
  await until(() => resultsOf(0).length === 4);
});

test('a level cleared without a connection counts once there is one', async () => {
  const { brainApi } = await import('../api/brainApi');
  const profile = brainApi.endpoints.getBrainProfile;
  // The subscription is never ended, so the summary stays in the cache and can be fetched anew
  // once the results are sent.
  void app.store.dispatch(profile.initiate());
  const cleared = () => profile.select()(app.store.getState()).data?.totals?.levelsCleared;
  await until(() => cleared() === 0);
  const game = await openSprint();
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await game.tap(FIRST_LEVEL);
  await game.solve(0, 5);
  await game.tap('Next level');
  await game.tap('Give up');
  await until(() => game.shows('Level failed'));
  expect([await storedStars(), resultsOf(0), cleared()]).toEqual([{ 1: 3 }, [], 0]);
  reconnect();
  await until(() => cleared() === 1);
  const results = [
    { level: 1, cleared: true, stars: 3, solved: 5, accuracy: 100 },
    { level: 2, cleared: false, stars: 0, solved: 0, accuracy: 0 },
  ];
  await until(() => resultsOf(0).length === results.length);
  // toMatchObject also compares the arrays' length and order, so both runs must have arrived once,
  // in the order they were played.
  expect(resultsOf(0)).toMatchObject(results);
});

test('a service that refuses results disturbs no game', async () => {
  const { getQueueLength } = await import('../core/offline/queueStore');
  const { dialog } = await import('../core/dialog');
  const alert = jest.spyOn(dialog, 'alert');
  service.faults.add({ path: RESULT, status: 500 });
  const game = await openSprint();
  await game.tap(FIRST_LEVEL);
  await game.solve(0, 5);
  await game.tap('Next level');
  // A sum solved on level 2 shows that play goes on while the result of level 1 still waits in the
  // queue.
  await game.solve(0, 1);
  expect([await storedStars(), getQueueLength()]).toEqual([{ 1: 3 }, 1]);
  expect(alert).not.toHaveBeenCalled();
});

test('what waits to be sent is never counted as another user’s', async () => {
  const game = await openSprint();
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await game.tap(FIRST_LEVEL);
  // This leaves a failed run of the first user behind. If it were sent for the second user, their
  // results wouldn't be the single cleared one expected at the end.
  await game.tap('Give up');
  await until(() => game.shows('Level failed'));
  reconnect();
  await app.signIn(service.accounts[1]);
  // The previous user's summary has gone with the sign-out.
  await game.tap(FIRST_LEVEL);
  await game.solve(0, 5);
  await until(() => resultsOf(1).length > 0);
  expect(resultsOf(1)).toMatchObject([{ cleared: true }]);
});
