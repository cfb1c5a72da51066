import type { BookmarkOp } from '../api/shapes/quiz';
import type { BookmarkMarks } from './bookmarkMarks';
import { flipsToMake } from './queuedBatch';

const flip = (questionId: string) => ({ questionId }) as BookmarkOp;

test.each([
  { name: 'a flip that never arrived', saved: [], isMarked: true, sent: 1 },
  { name: 'a flip whose answer was lost', saved: ['a'], isMarked: true, sent: 0 },
  { name: 'a removal that never arrived', saved: ['a'], isMarked: false, sent: 1 },
  { name: 'a removal whose answer was lost', saved: [], isMarked: false, sent: 0 },
  { name: 'the first of two', saved: [], isMarked: false, following: 1, sent: 1 },
  { name: 'the first of two, arrived', saved: ['a'], isMarked: false, following: 1, sent: 0 },
  { name: 'a flip without a mark', saved: ['a'], sent: 1 },
])('$name is sent $sent times', ({ saved, isMarked, following = 0, sent }) => {
  const marks: BookmarkMarks = {};
  if (isMarked !== undefined) marks.a = { isBookmarked: isMarked, markedAt: 1 };
  const underWay = [flip('b'), ...Array.from({ length: 1 + following }, () => flip('a'))];
  expect(flipsToMake([flip('a')], new Set(saved), marks, underWay)).toHaveLength(sent);
});
