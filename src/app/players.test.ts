const BEST = 'pl-arena-run-best-sprint';

/** One run of the app, on a phone with old records that don't name their user. */
async function start(signedIn: string) {
  jest.resetModules();
  const { kv } = await import('../core/kv');
  kv.set(BEST, '900');
  kv.set('pl-brain-calc-sprint', JSON.stringify({ stars: { 42: 3 }, highest: 42 }));
  kv.set('flash_pos_a', '7');
  if (signedIn) kv.setJSON('cv_auth_user', { _id: signedIn });

  const { createStore } = await import('./store');
  const { logout, setUser } = await import('../core/session/authSlice');
  const { raiseBest, readBest } = await import('../features/play/arena/records');
  const { brainStorage } = await import('../features/play/brain/brainStorage');
  const { readProgress } = await import('../features/play/brain/rules/progress');
  const { recordKey } = await import('../core/session/ownRecords');
  const store = createStore();
  return {
    /** An empty id signs out. */
    signIn: (id: string) => void store.dispatch(id ? setUser({ _id: id }) : logout()),
    look: () => [
      readBest(BEST),
      readProgress(brainStorage, 'calc', 'sprint').highest,
      Number(kv.getString(recordKey('flash_pos_a'))),
    ],
    play: (score: number) => raiseBest(BEST, score),
  };
}

const ALL = [900, 42, 7];
const NONE = [0, 0, 0];

test.each([
  ['who is signed in keeps them', 'a', ['a', 'b', '', 'a'], [ALL, NONE, NONE, ALL]],
  ['also when nobody looked before the next user came', 'a', ['b', 'a'], [NONE, ALL]],
  ['also when nobody looked before the sign-out', 'a', ['', 'b', 'a'], [NONE, NONE, ALL]],
  ['a guest keeps them from the next user', '', ['', 'a', 'b', ''], [ALL, NONE, NONE, ALL]],
  ['also when the guest has not looked', '', ['a', ''], [NONE, ALL]],
])('records without a name: %s', async (_, signedIn, users, seen) => {
  const phone = await start(signedIn);
  const looks = users.map((user) => {
    phone.signIn(user);
    return phone.look();
  });
  expect(looks).toEqual(seen);
});

test('a second player’s first best is one, however good the first player was', async () => {
  const phone = await start('a');
  phone.signIn('b');
  expect([phone.play(210), phone.play(200)]).toEqual([true, false]);
  phone.signIn('a');
  expect(phone.play(899)).toBe(false);
});
