/*
 * Checks what is kept of a navigation state between two starts: which routes are taken out, whose
 * screens come back and for how long, and what becomes of a state that is too large or unreadable.
 * The cases that save and read back go through the real store code, so their routes are sanitized
 * at both ends. The clock is faked because the time stamp and the age both come from `Date.now()`.
 */
import { kv } from '../kv';
import {
  clearNavState,
  NAV_STATE_KEY,
  readNavState,
  sanitizeNavState,
  saveNavState,
} from './savedState';

const DAY = 24 * 60 * 60 * 1000;
/**
 * The last name is the focused one: `at('Home', 'Login')` has index 1.
 */
const at = (...names: string[]) => ({
  index: names.length - 1,
  routes: names.map((name) => ({ name })),
});

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  clearNavState();
});

test('sign-in routes are removed at every depth and the index stays inside the list', () => {
  const nested = { name: 'Tabs', key: 'k', state: at('Home', 'Login') };
  // Index 1 pointed to the removed sign-in route and falls to 0, the last one left; the same
  // happens in the nested list. `toEqual` passes over the `params: undefined` that a route with a
  // kept nested state gets.
  expect(sanitizeNavState({ index: 1, routes: [nested, { name: 'Login' }] })).toEqual({
    index: 0,
    routes: [{ name: 'Tabs', key: 'k', state: { index: 0, routes: [{ name: 'Home' }] } }],
  });
  // A route whose nested list becomes empty stays, but without `state`, so that the navigator can
  // begin there afresh.
  const onlySignIn = { name: 'Tabs', state: at('Register') };
  expect(sanitizeNavState({ routes: [onlySignIn] })).toEqual({
    index: 0,
    routes: [{ name: 'Tabs' }],
  });
  expect(sanitizeNavState(at('ForgotPassword', 'ResetPassword'))).toBeUndefined();
});

test('a run, a game or a finished test is never restored, also from below another screen', () => {
  const route = (name: string, params?: object) => ({ name, params: { ...params } });
  const kept = (...routes: ReturnType<typeof route>[]) => {
    saveNavState({ index: routes.length - 1, routes }, 'a');
    return readNavState('a')?.routes.map(({ name }) => name);
  };
  const run = route('RunPlay', { modeId: 'suddendeath', vs: '7K3PQM' });
  expect(kept(route('Arena'), route('ArenaChallenge'), run)).toEqual(['Arena', 'ArenaChallenge']);
  // A run in the middle is taken out alone; index 2 becomes 1, still the last screen.
  expect(kept(route('Arena'), run, route('ArenaChallenge'))).toEqual(['Arena', 'ArenaChallenge']);
  expect(kept(route('Tabs'), route('GamePlay'))).toEqual(['Tabs']);
  // Shadows Jest's `test` within this callback. A truthy `isOver` removes the route; false keeps
  // it.
  const test = (isOver?: boolean) => route('TestRunner', { isOver });
  expect(kept(route('WeeklyTest'), test(true))).toEqual(['WeeklyTest']);
  expect(kept(route('WeeklyTest'), test(false))).toEqual(['WeeklyTest', 'TestRunner']);
});

test('the open tab is restored, not the tab that a link had opened earlier', () => {
  const tabs = { name: 'Tabs', params: { screen: 'Feed' } };
  saveNavState({ index: 0, routes: [{ ...tabs, state: at('Home', 'Revision') }] }, 'a');
  expect(readNavState('a')?.routes).toEqual([{ name: 'Tabs', state: at('Home', 'Revision') }]);
  // Before the tabs have a state, only the parameters name the tab.
  saveNavState({ index: 0, routes: [tabs] }, 'a');
  expect(readNavState('a')?.routes).toEqual([tabs]);
});

test('screens are restored for their owner only, for seven days', () => {
  saveNavState(at('Tabs', 'Todo'), 'a');
  jest.setSystemTime(1_800_000_000_000 + 7 * DAY - 1);
  expect(readNavState('a')).toEqual(at('Tabs', 'Todo'));
  // The age must be less than seven days, so the exact limit is already too old, and reading also
  // deletes the record.
  jest.setSystemTime(1_800_000_000_000 + 7 * DAY);
  expect(readNavState('a')).toBeUndefined();
  expect(kv.getString(NAV_STATE_KEY)).toBeNull();

  saveNavState(at('Tabs'), '');
  expect(readNavState('')).toEqual(at('Tabs'));
  // Reading as another user deletes the guest's record, which is why the guest finds nothing on
  // the next line.
  expect(readNavState('a')).toBeUndefined();
  expect(readNavState('')).toBeUndefined();
});

test('a deck that is too large to store drops its own screen, not the screen below it', () => {
  const deck = { name: 'QuizRunner', params: { questions: 'x'.repeat(600_000) } };
  saveNavState({ index: 1, routes: [{ name: 'Tabs' }, deck] }, 'a');
  expect(readNavState('a')).toEqual(at('Tabs'));
  // With a single route there is nothing to drop, so nothing is written, and the record of the
  // save before stays.
  saveNavState({ index: 0, routes: [deck] }, 'a');
  expect(readNavState('a')).toEqual(at('Tabs'));
});

test('a stored text that cannot be parsed is deleted', () => {
  kv.set(NAV_STATE_KEY, '{broken');
  expect(readNavState('')).toBeUndefined();
  expect(kv.getString(NAV_STATE_KEY)).toBeNull();
});
