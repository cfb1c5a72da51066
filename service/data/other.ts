import type { ExamContent } from '../bank';
import { otherPapers } from '../content/other/papers';
import { otherSyllabus } from '../content/other/syllabus';
import { civilServices } from '../content/exams';

export const otherContent = (): ExamContent[] => [
  { exam: civilServices, subjects: [...otherPapers, ...otherSyllabus], papers: [] },
];
