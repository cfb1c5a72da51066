import { useGetCategoriesQuery } from '../api/authApi';
import { useDataName } from '../core/session/useCurrentUser';

/** The syllabus of the chosen exam; `categories` are undefined until it has been loaded once. */
export function useSyllabus(options?: { skip: boolean }) {
  'use memo'; // Another object at each drawing would have whole pages drawn again.
  const query = useGetCategoriesQuery(useDataName(), options);
  // Never `data`, which is that of the last exam until the new one's has come.
  return { ...query, categories: query.currentData?.categories };
}
