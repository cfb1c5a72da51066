import { guestExamContext, ownExam } from '../core/examScope';
import type { AuthUser } from '../core/session/authSlice';

/** The exam's language, which is also that of shared texts. "default" is English. */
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
  normalizeLanguageKey((ownExam(user) ?? guestExamContext())?.language);

export type TextLanguage = 'en' | 'hi' | 'mr';

const LATIN = /[a-z]/gi;
const DEVANAGARI = /[\u0900-\u097f]/g;
/** The full stop "।" is none: it ends a word. */
const LETTER = '[\\u0900-\\u0963\\u0966-\\u097f]';
// Common words and endings that only one of the two languages has. Names with a "ळ" stand in Hindi texts, too.
const HINDI = new RegExp(`(?<!${LETTER})(?:है|हैं|और|में|नहीं|था|थे)(?!${LETTER})`, 'g');
const MARATHI = new RegExp(`(?:(?<!${LETTER})(?:आहे|आहेत|आणि|नाही)|मध्ये|च्या|तील)(?!${LETTER})`, 'g');

const countOf = (text: string, signs: RegExp) => text.match(signs)?.length ?? 0;

/** The main language of a text, for the voice that reads it. It may differ from the exam's language. */
export function languageTag(text: string, exam: LanguageKey): TextLanguage {
  if (countOf(text, LATIN) >= countOf(text, DEVANAGARI)) return 'en';
  const lead = countOf(text, HINDI) - countOf(text, MARATHI);
  return (lead || (exam === 'hindi' ? 1 : -1)) > 0 ? 'hi' : 'mr';
}
