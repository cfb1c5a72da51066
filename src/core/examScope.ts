import { DEFAULT_DATA_NAME } from './config';
import { kv, tryStore } from './kv';
import { storeMakingRoom } from './offline/storeMakingRoom';
import { EXAM_KEYS } from './storedKeys';

/** The chosen exam. The service may add fields to a user's copy; they stay in the record. */
export interface ExamContext {
  country: string;
  exam: string;
  language: string;
  dataName: string;
  name?: string;
  title?: string;
}

interface WithExam {
  selectedExam?: ExamContext | null;
}

export const AUTH_USER_KEY = 'cv_auth_user';
export const GUEST_EXAM_KEY = 'guestExamContext';
const ACTIVE_DATA_NAME_KEY = 'pl_active_dataname';

const storedUser = () => tryStore(() => kv.getJSON<WithExam>(AUTH_USER_KEY));
/** The exam that a guest has chosen on this phone. */
export const guestExamContext = () =>
  tryStore(() => kv.getJSON<Partial<ExamContext>>(GUEST_EXAM_KEY));

/** A user's own exam. The service may give those who have none an exam of empty texts. */
export const ownExam = (user: WithExam | null | undefined): ExamContext | null =>
  user?.selectedExam?.dataName ? user.selectedExam : null;

/** The chosen exam as stored on the phone; a signed-in user without one falls back on the guest's. */
export const currentExamContext = (): Partial<ExamContext> | null =>
  ownExam(storedUser()) ?? guestExamContext();

/** How the service's records name an exam. */
export const examLabel = (exam: Partial<ExamContext> | null | undefined): string =>
  exam?.title || exam?.name || exam?.dataName || '';

/** The exam that screens show as chosen: a signed-in user without one never gets the guest's. */
export const chosenExam = (user: WithExam | null | undefined): Partial<ExamContext> | null =>
  user ? ownExam(user) : guestExamContext();

/** The content set that screens show. */
export const examDataName = (user: WithExam | null | undefined): string =>
  String(chosenExam(user)?.dataName || DEFAULT_DATA_NAME);

/** The content set that requests ask for. Needs only the storage, not the session. */
export function readSessionDataName(): string {
  const chosen = currentExamContext()?.dataName;
  return chosen ? String(chosen) : DEFAULT_DATA_NAME;
}

/** Phones refuse a header with anything but ASCII, and exam names are also written in Devanagari. */
const asciiJson = (text: string) =>
  text.replace(/[^\x20-\x7e]/g, (unit) => '\\u' + unit.charCodeAt(0).toString(16).padStart(4, '0'));

/** The exam under which a request without a token is answered; empty when none was chosen. */
export function readExamContextHeader(): string {
  const selected = ownExam(storedUser());
  const text = selected
    ? JSON.stringify(selected)
    : (tryStore(() => kv.getString(GUEST_EXAM_KEY)) ?? '');
  return asciiJson(text);
}

export const readActiveDataName = (): string =>
  tryStore(() => kv.getString(ACTIVE_DATA_NAME_KEY)) ?? '';

export function purgeTenantScopedStorage(): void {
  for (const key of EXAM_KEYS) tryStore(() => kv.delete(key));
}

/** Records the exam in use. If it replaces another one, deletes the data in `EXAM_KEYS` and returns true. */
export function syncActiveDataName(dataName: string): boolean {
  const previous = readActiveDataName();
  if (!dataName || dataName === previous) return false;
  // Must be stored even on a full phone: else every start would take the same exam for a new one and wipe its data.
  storeMakingRoom(ACTIVE_DATA_NAME_KEY, dataName);
  if (!previous) return false;
  purgeTenantScopedStorage();
  return true;
}
