import { kv } from '../core/kv';
import { storeMakingRoom } from '../core/offline/storeMakingRoom';
import { currentOwner } from '../core/offline/queueStore';
import { resumeKey } from './unfinishedTests';
import type { QuizMeta } from '../api/shapes/questions';

interface Week {
  weekIndex?: number;
  weekLabel?: string;
}

interface OpenedPaper extends Week {
  /** The storage key of its unfinished answers. The papers of all weeks and exams share one. */
  place: string;
  dataName: string;
  /** Kept here while another exam's paper uses the shared key. */
  answers?: string | null;
}

const OPENED_KEY = 'pl-weekly-opened-v1';
/** The last opened paper of each exam. Only the first, the newest, has its answers under the shared key. */
const readOpened = () => kv.getRecords<OpenedPaper>(OPENED_KEY);

function storedUnder(paper: QuizMeta) {
  const { userId, dataName } = currentOwner();
  return { key: resumeKey(paper, '', userId), dataName };
}

/** The week of the paper that the user last opened in this exam. */
export function openedWeek(weeklyPaper: QuizMeta): Week | undefined {
  const { key, dataName } = storedUnder(weeklyPaper);
  return readOpened().find((paper) => paper.place === key && paper.dataName === dataName);
}

/**
 * To be called before a weekly paper opens. All papers share one storage key for their answers, and two
 * papers can share questions: this puts another exam's answers aside, drops those of an earlier week, and
 * restores the paper's own. False when the paper opens for the first time.
 */
export function switchToPaper(weeklyPaper: QuizMeta, { weekIndex, weekLabel }: Week) {
  const { key, dataName } = storedUnder(weeklyPaper);
  const opened = readOpened();
  const last = opened.find((paper) => paper.place === key);
  const own = opened.find((paper) => paper.place === key && paper.dataName === dataName);
  const wasOpened = own !== undefined && own.weekIndex === weekIndex;
  if (wasOpened && own === last) return true;

  if (last) last.answers = kv.getString(key);
  const others = opened.filter((paper) => paper !== own);
  storeMakingRoom(
    OPENED_KEY,
    JSON.stringify([{ place: key, dataName, weekIndex, weekLabel }, ...others]),
  );
  if (wasOpened && own.answers) storeMakingRoom(key, own.answers);
  else kv.delete(key);
  return wasOpened;
}

/** For a deleted account. */
export function dropPapersOf(userId: string): void {
  const opened = readOpened();
  const others = opened.filter(({ place }) => !place.endsWith(`@${userId}`));
  if (others.length < opened.length) storeMakingRoom(OPENED_KEY, JSON.stringify(others));
}
