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
/** Common words that only one of the two languages has; "ळ" occurs only in Marathi. */
const HINDI = /(?<![\u0900-\u097f])(?:है|हैं|और|में|नहीं|था|थे)(?![\u0900-\u097f])/g;
const MARATHI = /ळ|(?<![\u0900-\u097f])(?:आहे|आहेत|आणि|नाही|मध्ये)(?![\u0900-\u097f])/g;

const countOf = (text: string, signs: RegExp) => text.match(signs)?.length ?? 0;

/** The main language of a text, for the voice that reads it. It may differ from the exam's language. */
export function languageTag(text: string, exam: LanguageKey): TextLanguage {
  if (countOf(text, LATIN) >= countOf(text, DEVANAGARI)) return 'en';
  const lead = countOf(text, HINDI) - countOf(text, MARATHI);
  return (lead || (exam === 'hindi' ? 1 : -1)) > 0 ? 'hi' : 'mr';
}
