import { deriveMastery, type FiguresRow, type MasteryRecord } from './mastery';
import type { BrowseItem } from './openLevel';

/** Judges an entry of a level whose figures are known; it has no row if it was never attempted. */
export const masteryOf = (
  { questionCount }: BrowseItem,
  row: FiguresRow | undefined,
  circumstances: Parameters<typeof deriveMastery>[1],
): MasteryRecord =>
  deriveMastery({ ...row, totalQuestions: row?.totalQuestions ?? questionCount }, circumstances);
