import type { WaitingFlip } from '../api/shapes/quiz';
import type { BookmarkMarks } from './bookmarkMarks';
import { flipsToMake } from './queuedBatch';

const flip = (questionId: string, isSaved?: boolean) => ({ questionId, isSaved }) as WaitingFlip;

test.each([
  { name: 'a flip that never arrived', saved: [], isMarked: true, sent: 1 },
  { name: 'a flip whose answer was lost', saved: ['a'], isMarked: true, sent: 0 },
  { name: 'a removal that never arrived', saved: ['a'], isMarked: false, sent: 1 },
  { name: 'a removal whose answer was lost', saved: [], isMarked: false, sent: 0 },
  { name: 'the first of two', saved: [], isMarked: false, following: 1, sent: 1 },
  { name: 'the first of two, arrived', saved: ['a'], isMarked: false, following: 1, sent: 0 },
  { name: 'a flip without a mark', saved: ['a'], sent: 1 },
  { name: 'a save in an unknown state', saved: [], wanted: true, sent: 1 },
  { name: 'a save of what was saved, without a mark', saved: ['a'], wanted: true, sent: 0 },
  { name: 'a save that was undone since', saved: ['a'], wanted: true, isMarked: false, sent: 0 },
])('$name is sent $sent times', ({ saved, isMarked, wanted, following = 0, sent }) => {
  const marks: BookmarkMarks = {};
  if (isMarked !== undefined) marks.a = { isBookmarked: isMarked, markedAt: 1 };
  const underWay = [flip('b'), ...Array.from({ length: 1 + following }, () => flip('a'))];
  const made = flipsToMake([flip('a', wanted)], new Set(saved), marks, underWay);
  // The service knows no wanted state.
  expect(made).toEqual(sent ? [{ questionId: 'a' }] : []);
});
