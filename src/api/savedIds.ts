import { recordsOf, textOf } from '../core/fields';
import type { ApiError, ApiRequest } from '../core/requests/types';
import type { BookmarkAnswers, BookmarkItemType } from './shapes/bookmarks';

export interface SavedAsked {
  userId: string;
  itemType: BookmarkItemType;
}

type Page = BookmarkAnswers['getBookmarkedQuestions'];
type Answer = { data?: unknown; error?: ApiError };

/**
 * The ids of all saved questions or flash cards, with the user's notes. Not those of one subtopic: a card that was saved
 * in a mixed deck may be listed elsewhere. Fails if any page does: a missing item would count as unsaved.
 */
export async function savedIds(
  ask: (request: ApiRequest) => Answer | PromiseLike<Answer>,
  asked: SavedAsked,
): Promise<
  { data: ReadonlyMap<string, string>; error?: undefined } | { data?: undefined; error: ApiError }
> {
  const ids = new Map<string, string>();
  const query = { ...asked, sortBy: 'createdAt', order: 'desc', limit: 100 };
  let total: number | undefined;
  for (let page = 1, pages = 1; page <= pages; page++) {
    const { data, error } = await ask({ url: '/bookmarks/questions', params: { ...query, page } });
    if (error) return { error };
    const answer = data as Page;
    for (const { question, questionId, _id, note } of recordsOf(answer.data)) {
      // The question may have been deleted, although the type promises one.
      const id = String((question as { _id?: string } | null)?._id || questionId || _id);
      ids.set(id, textOf(note));
    }
    pages = answer.totalPages ?? 1;
    // The list has changed meanwhile, and an item may have moved to a page already read: start again.
    if (page > 1 && answer.total !== total) {
      ids.clear();
      page = 0;
    }
    total = answer.total;
  }
  return { data: ids };
}
