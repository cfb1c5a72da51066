import { useCurrentWindow } from '../../api/dailyWindows';
import type { Question } from '../../api/shapes/questions';
import { EXAM_KEYS } from '../../core/examKeys';
import { kv, tryStore } from '../../core/kv';
import { isDeckFinished } from '../../questions/quizSessions';
import { useRenderOnFocus } from './useRenderOnFocus';

// The service says only of past windows how far the user got. Of the current one, the phone has the saved sessions,
// which don't say how many questions the set has: so it also keeps the set that was opened.

interface OpenedSet {
  /** The index of its window. */
  window: number;
  /** The subject that was chosen; empty for all. */
  subject: string;
  /** The key of its saved session. */
  session: string;
  questions: Pick<Question, '_id'>[];
}

const readOpened = () => tryStore(() => kv.getRecords<OpenedSet>(EXAM_KEYS.openedSets)) ?? [];

/** Call when a set of the current window is practised. */
export function noteOpenedSet({ questions, ...set }: OpenedSet): void {
  const others = readOpened().filter(
    ({ window, subject }) => window === set.window && subject !== set.subject,
  );
  const opened: OpenedSet = { ...set, questions: questions.map(({ _id }) => ({ _id })) };
  kv.setJSON(EXAM_KEYS.openedSets, [opened, ...others]);
}

/** Whether all questions of the current window's set are answered on this phone. */
export function useIsSetFinished(chosen: string): boolean {
  useRenderOnFocus();
  const current = useCurrentWindow();
  const set = readOpened().find(({ window, subject }) => window === current && subject === chosen);
  return set !== undefined && isDeckFinished(set.questions, set.session);
}
