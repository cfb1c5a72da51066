/*
 * Asks for a batch of random flash cards when started, then opens them in their own screen or says
 * why it can't. The deck hook between request and screen drops an answer that comes too late.
 */
import { useGetBatchFlashCardsMutation } from '../api/questionsApi';
import { dialog } from '../core/dialog';
import { listOf } from '../core/fields';
import { navigateTo } from '../core/navigation/navigationRef';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { useDeck } from './useDeck';

/** Fifty random cards of the whole syllabus, for guests too. */
export function useFlashStudy() {
  const [getCards] = useGetBatchFlashCardsMutation();
  const dataName = useCurrentUser()?.selectedExam?.dataName;
  const title = 'Flash Study';

  // The request takes no arguments, so a further tap while it runs counts as the same one and
  // sends nothing.
  const { start, running } = useDeck(
    () =>
      getCards({
        scope: 'all',
        dataName,
        limit: 50,
        cardOffset: 0,
        orderMode: 'random',
        skipBookmarked: true,
      }),
    ({ data, error }) => {
      const preloadedCards = listOf(data?.data?.cards);
      // The error is checked first: a failed request has no cards either and would be reported as
      // an empty deck.
      if (error) dialog.error(title, 'Failed to load flashcards. Please try again.');
      else if (!preloadedCards.length) {
        dialog.alert(title, 'No flashcards are available right now.');
      } else navigateTo('FlashStudy', { preloadedCards, title, dataName });
    },
  );
  return { start, isLoading: running !== null };
}
