import { studyRoute } from '../core/navigation/navigationRef';
import { openFromList } from '../core/navigation/returnToList';
import { useSyllabus } from './useSyllabus';

/** Opens the subjects, or the exams where there are old papers only. */
export function useOpenSyllabus() {
  const { subject = [], exam = [] } = useSyllabus().categories ?? {};
  const section = exam.length > 0 && !subject.length ? 'Exam' : 'Subject';
  return () => openFromList(...studyRoute(section));
}
