/*
 * Turns the service's exams into rows with an id, and searches, preselects and compares them. The
 * list from examEntries is what the search and the preselection work on.
 */
import type { ExamChoice } from '../../api/shapes/profile';
import type { ExamContext } from '../../core/examScope';
import { recordsOf } from '../../core/fields';

/** One exam of the service's list; `id` keys its row. */
export interface ExamEntry extends ExamChoice {
  id: string;
}

type Chosen = Partial<ExamContext> | null;

/**
 * Country, exam and language make up the id, so X, Y and Z give "X__Y__Z"; dataName is no part of
 * it.
 */
export const examEntries = (offered: ExamContext[] | undefined): ExamEntry[] =>
  recordsOf(offered).map(({ country, exam, language, dataName }) => ({
    id: [country, exam, language].join('__'),
    country,
    exam,
    language,
    dataName,
  }));

export function searchExams(exams: ExamEntry[], text: string): ExamEntry[] {
  // An empty or blank search keeps the whole list, as each text includes the empty one.
  const query = text.trim().toLowerCase();
  return exams.filter(({ exam, language, country, dataName }) =>
    [exam, language, country, dataName].join(' ').toLowerCase().includes(query),
  );
}

/**
 * An entry without a dataName is passed over; otherwise it would match a choice that has none
 * either.
 */
export const preselectedExam = (exams: ExamEntry[], chosen: Chosen): ExamEntry | undefined =>
  exams.find(({ dataName }) => dataName && dataName === chosen?.dataName);

/** One content set can be offered in several languages. */
export const isSameExam = (one: Chosen | undefined, other: ExamChoice): boolean =>
  one?.dataName === other.dataName && one.language === other.language;
