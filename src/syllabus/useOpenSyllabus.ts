import { authApi } from '../api/authApi';
import { studyRoute } from '../core/navigation/navigationRef';
import { openFromList } from '../core/navigation/returnToList';
import { useDataName } from '../core/session/useCurrentUser';

/** Opens the subjects, or the exams where there are old papers only. */
export function useOpenSyllabus() {
  // From the cache: the Home tab has fetched it.
  const { currentData } = authApi.endpoints.getCategories.useQueryState(useDataName());
  const { subject = [], exam = [] } = currentData?.categories ?? {};
  const section = exam.length > 0 && !subject.length ? 'Exam' : 'Subject';
  return () => openFromList(...studyRoute(section));
}
