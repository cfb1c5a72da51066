import { useGetWeeklyTestQuestionsMutation } from '../../../api/weeklyTestApi';
import type { WeeklyTestRef, WeeklyVariant } from '../../../api/shapes/weekly';
import { joined, trimmedText } from '../../../core/fields';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { startPractice, useDeck } from '../../../questions/useDeck';
import type { ShowToast } from '../../../ui/Toast';
import { switchToPaper } from '../../../questions/openedPapers';
import { isUnsent } from './submittedPapers';
import { weeklyMeta, type PaperMode } from './weeklyDeck';
import { variantMeta } from './weeklyVariants';

/**
 * Fetches a paper and opens it in its runner, one at a time. `nextRelease`: when the next papers come, by the
 * phone's clock.
 */
export function useOpenPaper(nextRelease: number, showToast: ShowToast) {
  const user = useCurrentUserId();
  const dataName = useDataName();
  const [ask] = useGetWeeklyTestQuestionsMutation();

  const { start, running } = useDeck(
    (variant: WeeklyVariant, mode: PaperMode, _nameSuffix: string) => ask({ variant, mode }),
    ({ data, error }, variant, mode, nameSuffix) => {
      if (error) {
        const reason = 'data' in error ? trimmedText(error.data?.error) : '';
        showToast(reason || failureMessage(error, 'Could not open the weekly test.'), 'error');
        return;
      }
      const { completed, questions = [], test = {} } = data.data ?? {};
      // The service doesn't know yet of a paper that waits on this phone: it would treat it as open.
      if (mode === 'start' && (completed || isUnsent(variant, test.weekIndex))) {
        showToast('You have already submitted this paper for this week', 'error');
        return;
      }
      if (!questions.length) {
        showToast('Could not open this paper. Please try again.', 'error');
        return;
      }

      const meta = weeklyMeta(variant, mode, test.weekLabel, nameSuffix);
      const wasOpened = switchToPaper(meta, test);
      const { title } = variantMeta(variant);
      const deck = { questions, dataName, meta };
      if (mode === 'start') {
        // If `nextRelease` is past, it released this very paper: the status is stale.
        const closesAt = nextRelease > Date.now() ? nextRelease : undefined;
        const weeklyTest = { variant, title, closesAt, ...test } as WeeklyTestRef;
        navigateTo('TestRunner', { ...deck, title: joined([title, nameSuffix], ', '), weeklyTest });
        return;
      }
      const practice = { ...deck, title: `${title} · practice` };
      if (wasOpened) navigateTo('QuizRunner', practice);
      else startPractice(practice);
    },
  );

  return {
    /** `nameSuffix`: from the figures that the card showed before the start. */
    open(variant: WeeklyVariant, mode: PaperMode, nameSuffix: string) {
      if (user) void start(variant, mode, nameSuffix);
      else showToast('Please login to take the weekly test', 'error');
    },
    /** The paper that is being fetched; no other can be opened meanwhile. */
    opening: running?.[0],
  };
}
