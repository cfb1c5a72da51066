import type { ExamContext } from '../../src/core/examScope';

/** The exam of everybody who hasn't chosen one. */
export const DEFAULT_DATA_NAME = 'cvn_content';

const exam = (context: Omit<ExamContext, 'name' | 'title'>): ExamContext => ({
  ...context,
  name: context.exam,
  title: context.exam,
});

export const civilServices = exam({
  country: 'India',
  exam: 'State Civil Services',
  language: 'English',
  dataName: DEFAULT_DATA_NAME,
});

export const rajyaseva = exam({
  country: 'India',
  // Copied from a web page.
  exam: 'राज्यसेवा&nbsp;परीक्षा',
  language: 'Marathi',
  dataName: 'cvn_rajyaseva',
});

export const exams = [civilServices, rajyaseva];

export const isExam = (dataName: unknown): dataName is string =>
  exams.some((known) => known.dataName === dataName);
