import { useGetPacingInsightsQuery } from '../../../../api/profileApi';
import { recordsOf } from '../../../../core/fields';

/** How long the user takes for a question, overall and by subject. */
export function usePacingInsights(enabled = true) {
  const answer = useGetPacingInsightsQuery(undefined, { skip: !enabled });
  const { overall = null, topics } = answer.currentData?.data ?? {};
  return { overall, topics: recordsOf(topics), answer };
}
export type Pacing = ReturnType<typeof usePacingInsights>;
