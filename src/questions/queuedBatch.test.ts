import type { WaitingFlip } from '../api/shapes/quiz';
import { flipsToMake } from './queuedBatch';

test.each([
  { name: 'a save that never arrived', saved: [], wanted: [true], sent: 1 },
  { name: 'a save whose answer was lost', saved: ['a'], wanted: [true], sent: 0 },
  { name: 'a removal that never arrived', saved: ['a'], wanted: [false], sent: 1 },
  { name: 'a removal whose answer was lost', saved: [], wanted: [false], sent: 0 },
  { name: 'both of two', saved: [], wanted: [true, false], sent: 2 },
  { name: 'the second of two', saved: ['a'], wanted: [true, false], sent: 1 },
])('$name: $sent sent', ({ saved, wanted, sent }) => {
  const flips = wanted.map((isSaved) => ({ questionId: 'a', isSaved }) as WaitingFlip);
  expect(flipsToMake(flips, new Set(saved))).toEqual(sent ? flips.slice(-sent) : []);
});
