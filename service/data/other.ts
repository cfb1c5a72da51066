/*
 * Puts together the content of two exams that share the same old papers.
 */
import type { ExamContent } from '../bank';
import { markedQuote } from '../content/other/notes';
import { otherPapers } from '../content/other/papers';
import { otherExams, otherSyllabus } from '../content/other/syllabus';
import { civilServices, rajyaseva } from '../content/exams';

/**
 * Each call makes new outer arrays, but the papers and exams inside are shared.
 */
export const otherContent = (): ExamContent[] => [
  {
    exam: civilServices,
    subjects: [...otherPapers, ...otherSyllabus],
    papers: otherExams,
    quotes: [markedQuote],
  },
  // An exam that has old papers only.
  { exam: rajyaseva, subjects: [], papers: otherExams },
];
