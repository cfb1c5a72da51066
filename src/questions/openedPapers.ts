import { kv } from '../core/kv';
import { storeMakingRoom } from '../core/offline/expendable';
import { currentOwner } from '../core/offline/queueStore';
import { resumeKey } from './testPlaces';
import type { QuizMeta } from '../api/shapes/questions';

interface Week {
  weekIndex?: number;
  weekLabel?: string;
}

interface OpenedPaper extends Week {
  /** Where the test runner keeps its unfinished answers: one place for all weeks and exams. */
  place: string;
  dataName: string;
  /** Put aside while another exam's paper has the place. */
  answers?: string | null;
}

const OPENED_KEY = 'pl-weekly-opened-v1';
/** The last one of each exam, the newest first: its answers are in their place. */
const readOpened = () => kv.getRecords<OpenedPaper>(OPENED_KEY);

function placeOf(paper: QuizMeta) {
  const { userId, dataName } = currentOwner();
  return { place: resumeKey(paper, '', userId), dataName };
}

/** Of which week a weekly paper was when the user opened it last in this exam. */
export function openedWeek(weeklyPaper: QuizMeta): Week | undefined {
  const { place, dataName } = placeOf(weeklyPaper);
  return readOpened().find((paper) => paper.place === place && paper.dataName === dataName);
}

/**
 * To be called before a weekly paper opens. The test runner keeps the answers to all of them in one place,
 * and two can share questions: another exam's answers are put aside, an earlier week's dropped, and the
 * paper's own brought back. False when it opens for the first time.
 */
export function takePlace(weeklyPaper: QuizMeta, { weekIndex, weekLabel }: Week) {
  const { place, dataName } = placeOf(weeklyPaper);
  const opened = readOpened();
  const last = opened.find((paper) => paper.place === place);
  const own = opened.find((paper) => paper.place === place && paper.dataName === dataName);
  const isKnown = own !== undefined && own.weekIndex === weekIndex;
  if (isKnown && own === last) return true;

  if (last) last.answers = kv.getString(place);
  const others = opened.filter((paper) => paper !== own);
  storeMakingRoom(
    OPENED_KEY,
    JSON.stringify([{ place, dataName, weekIndex, weekLabel }, ...others]),
  );
  if (isKnown && own.answers) storeMakingRoom(place, own.answers);
  else kv.delete(place);
  return isKnown;
}

/** The account is gone, and with it the papers that it has put aside. */
export function dropPapersOf(userId: string): void {
  const opened = readOpened();
  const others = opened.filter(({ place }) => !place.endsWith(`@${userId}`));
  if (others.length < opened.length) storeMakingRoom(OPENED_KEY, JSON.stringify(others));
}
