import { useGetCategoriesQuery } from '../api/authApi';
import { useDataName } from '../core/session/useCurrentUser';

/** The syllabus of the chosen exam; `categories` are undefined until it has been loaded once. */
export function useSyllabus(options?: { skip: boolean }) {
  'use memo'; // A new object on each render would re-render whole pages.
  const query = useGetCategoriesQuery(useDataName(), options);
  // Never `data`: it is the previous exam's until the new one's has loaded.
  return { ...query, categories: query.currentData?.categories };
}
