import type { ExamChoice } from '../../../api/shapes/profile';
import { displayText } from '../../../core/displayText';
import type { ExamContext } from '../../../core/examScope';
import { searchQuery, searchText } from '../../../core/searchText';

type Chosen = Partial<ExamContext> | null;

/** The exams to choose from, each with only the fields that are sent when it is chosen. */
export const offeredExams = (records: ExamContext[]): ExamChoice[] =>
  records.map(({ country, exam, language, dataName }) => ({
    country,
    exam,
    language,
    dataName,
  }));

export function searchExams(exams: ExamChoice[], text: string): ExamChoice[] {
  const query = searchQuery(text);
  return exams.filter(({ exam, language, country, dataName }) =>
    searchText(displayText([exam, language, country, dataName].join(' '))).includes(query),
  );
}

export const preselectedExam = (exams: ExamChoice[], chosen: Chosen): ExamChoice | undefined =>
  exams.find(({ dataName }) => dataName && dataName === chosen?.dataName);

/** One content set can be offered in several languages. */
export const isSameExam = (one: Chosen | undefined, other: ExamChoice): boolean =>
  one?.dataName === other.dataName && one.language === other.language;
