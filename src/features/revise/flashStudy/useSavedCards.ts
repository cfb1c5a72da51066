import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { FlashCard } from '../../../api/shapes/questions';
import { textOf } from '../../../core/fields';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { WithMarks } from '../../../questions/bookmarkMarks';
import { correctBookmarkMarks } from '../../../questions/followBookmarks';
import { useGetSavedItemsQuery } from '../../../questions/savedItemsApi';
import { useUndoableBookmarks } from '../../../questions/useUndoableBookmarks';
import type { ShowToast } from '../../../ui/Toast';
import { useRemoving } from '../saved/removing';
import { createCardBookmarkOp, type DeckPlace } from '../../../questions/cardPlace';

/** Loads the service's list of saved cards. It also corrects the marks of cards that another phone has removed. */
function useSavedList(cards: FlashCard[], skip: boolean) {
  const dispatch = useThunkDispatch<WithMarks>();
  const user = useCurrentUserId();
  const answer = useGetSavedItemsQuery({ userId: user, itemType: 'flashcard' }, { skip });
  const list = answer.data;
  useEffect(() => {
    if (!list) return;
    const savedById = Object.fromEntries(cards.map(({ _id }) => [_id, list.ids.has(_id)]));
    dispatch(correctBookmarkMarks(savedById, list));
  }, [dispatch, cards, list]);
  return answer;
}

/**
 * Tells which cards of a deck are saved, and saves or removes them. It is known from a card's mark, from the
 * service's list, or from the given deck itself.
 */
export function useSavedCards(
  cards: FlashCard[],
  deck: DeckPlace,
  hasSavedMarks: boolean,
  showToast: ShowToast,
) {
  'use memo'; // `savedIds` must keep its identity, or the list of all cards renders every row.
  const user = useCurrentUserId();
  const { flip } = useUndoableBookmarks();
  const marks = useSelector((state: WithMarks) => state.bookmarkMarks);
  const removing = useRemoving();
  const needsList = !hasSavedMarks && user !== '';
  const { data: list, isFetching, refetch } = useSavedList(cards, !needsList);

  function asLoaded({ _id, _flashMeta }: FlashCard) {
    if (!needsList) return Boolean(_flashMeta);
    // Unknown if the card's flip was in flight: the list may have been read before it arrived, or after.
    return list?.underWay.has(_id) ? undefined : list?.ids.has(_id);
  }
  /** Undefined while unknown. */
  const isSaved = (card: FlashCard) => marks[card._id]?.isBookmarked ?? asLoaded(card);

  async function reload() {
    if (isFetching) return;
    const { isError } = await refetch();
    if (isError) showToast("Your bookmarked cards couldn't be loaded.", 'error');
  }

  function toggle(card: FlashCard) {
    if (!card._id || removing.has(card._id)) return;
    const { _flashMeta: saved } = card;
    const note = saved ? textOf(saved.note) : list?.ids.get(card._id);
    flip(createCardBookmarkOp(card, deck, user), asLoaded(card), note?.trim());
  }

  return {
    savedIds: new Set(cards.filter(isSaved).map(({ _id }) => _id)) as ReadonlySet<string>,
    isSaved,
    toggle,
    /** False until the service's list is loaded. */
    isKnown: !needsList || list !== undefined,
    isLoading: isFetching,
    reload: () => void reload(),
  };
}
