import type { Bank } from '../bank';
import { iso } from '../days';
import type { ExamRecords } from '../state';

/** One bookmark a question or flash card. False, and nothing done, when the exam has no such item. */
export function toggleBookmark(
  { bookmarks }: ExamRecords,
  bank: Bank,
  itemId: string,
  at: number,
): boolean {
  const isQuestion = bank.questionById.has(itemId);
  if (!isQuestion && !bank.cardById.has(itemId)) return false;
  if (itemId in bookmarks) delete bookmarks[itemId];
  else {
    const itemType = isQuestion ? 'mcq' : 'flashcard';
    bookmarks[itemId] = { itemType, note: '', bookmarkedAt: iso(at) };
  }
  return true;
}
