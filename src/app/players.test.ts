/*
 * Switches one store between two users and checks that arena bests, brain progress and a flash
 * card position are kept apart, and that the first user's values return with them.
 */
import { kv } from '../core/kv';
import { setUser } from '../core/session/authSlice';
import { recordKey } from '../core/session/ownRecords';
import { raiseBest, readBest } from '../features/play/arena/records';
import { brainStorage } from '../features/play/brain/brainStorage';
import { readProgress, recordLevel, writeProgress } from '../features/play/brain/rules/progress';
import { createStore } from './store';

const BEST = 'pl-arena-run-best-sprint';

test('each player has their own records, and a second player’s first best is one', () => {
  const store = createStore();
  const signIn = (id: string) => void store.dispatch(setUser({ _id: id }));
  const brain = () => readProgress(brainStorage, 'calc', 'sprint');
  // Looks up recordKey on each call, since the key has to follow whoever is signed in.
  const look = () => [
    readBest(BEST),
    brain().highest,
    Number(kv.getString(recordKey('flash_pos_a'))),
  ];
  signIn('a');
  raiseBest(BEST, 900);
  writeProgress(brainStorage, 'calc', 'sprint', recordLevel(brain(), 42, 3));
  kv.set(recordKey('flash_pos_a'), '7');
  signIn('b');
  expect(look()).toEqual([0, 0, 0]);
  // 210 is a best for b although a has 900; 200 then falls short of b's own 210.
  expect([raiseBest(BEST, 210), raiseBest(BEST, 200)]).toEqual([true, false]);
  signIn('a');
  expect(look()).toEqual([900, 42, 7]);
});
