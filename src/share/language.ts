import { guestExamContext } from '../core/examScope';
import type { AuthUser } from '../core/session/authSlice';
import { hasDevanagari } from './devanagari';

/** The language of what is shared, which is that of the exam; "default" is English. */
export type LanguageKey = 'default' | 'marathi' | 'hindi';

const KEYS: Record<string, LanguageKey> = {
  marathi: 'marathi',
  mr: 'marathi',
  'mr-in': 'marathi',
  hindi: 'hindi',
  hi: 'hindi',
  'hi-in': 'hindi',
};

export const normalizeLanguageKey = (value: unknown): LanguageKey =>
  KEYS[
    String(value ?? '')
      .trim()
      .toLowerCase()
  ] ?? 'default';

export const resolveExamLanguage = (user: AuthUser | null): LanguageKey =>
  normalizeLanguageKey((user?.selectedExam ?? guestExamContext())?.language);

/** Of a text, for the voice that reads a page: an exam has English materials, too. */
export const languageTag = (text: string, exam: LanguageKey): 'en' | 'hi' | 'mr' => {
  if (!hasDevanagari(text)) return 'en';
  return exam === 'hindi' ? 'hi' : 'mr';
};
