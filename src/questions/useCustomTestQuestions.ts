/*
 * Returns a function that fetches the questions of a custom test in parts, one request at most for
 * a group of subjects. The groups come from the dealing helper, and a comma in a subject's name
 * decides which of two endpoints is asked.
 */
import { profileApi } from '../api/profileApi';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { requestOf, totalOf } from './customTest';
import type { CustomTestConfig } from './customTestConfig';
import { dealBySubject, hasNameWithComma } from './dealBySubject';

/** Deals the unsolved questions of a custom test. */
export function useCustomTestQuestions(userId: string) {
  const dispatch = useThunkDispatch();
  const { getCustomTestQuestions, getRandomQuestions } = profileApi.endpoints;
  return (config: CustomTestConfig) =>
    dealBySubject(config.subjects, totalOf(config), async (subjects) => {
      const part = { ...config, subjects };
      const limit = totalOf(part);
      // A part without questions is answered here, in the shape of a real answer, which spares a
      // request.
      if (!limit) return { data: { success: true, data: { questions: [], returned: 0 } } };
      if (!hasNameWithComma(subjects)) {
        const asked = { userId, ...requestOf(part) };
        return dispatch(getCustomTestQuestions.initiate(asked, FORCE_REFETCH));
      }
      // Only the first subject is asked for, so a group that comes here must hold no other.
      const asked = {
        userId,
        questionType: 'undone',
        limit,
        filterMainTopic: subjects[0],
      } as const;
      return dispatch(getRandomQuestions.initiate(asked, FORCE_REFETCH));
    });
}
