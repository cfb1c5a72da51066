import { useGetWeeklyTestQuestionsMutation } from '../../../api/weeklyTestApi';
import type { WeeklyTestRef, WeeklyVariant } from '../../../api/shapes/weekly';
import { joined, trimmedText } from '../../../core/fields';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { failureMessage } from '../../../core/requests/failureMessage';
import { userId } from '../../../core/session/authSlice';
import { useDataName, useCurrentUser } from '../../../core/session/useCurrentUser';
import { practiseDealt, useDeck } from '../../../questions/useDeck';
import type { ShowToast } from '../../../ui/Toast';
import { switchToPaper } from '../../../questions/openedPapers';
import { isUnsent } from './submittedPapers';
import { weeklyMeta, type PaperMode } from './weeklyDeck';
import { variantMeta } from './weeklyVariants';

/** Fetches a paper and opens it in its runner, one at a time. `nextRelease`: by the phone's clock. */
export function useOpenPaper(nextRelease: number, showToast: ShowToast) {
  const user = userId(useCurrentUser());
  const dataName = useDataName();
  const [ask] = useGetWeeklyTestQuestionsMutation();

  const { start, running } = useDeck(
    (variant: WeeklyVariant, mode: PaperMode, _newPart: string) => ask({ variant, mode }),
    ({ data, error }, variant, mode, newPart) => {
      if (error) {
        const reason = 'data' in error ? trimmedText(error.data?.error) : '';
        showToast(reason || failureMessage(error, 'Could not open the weekly test.'), 'error');
        return;
      }
      const { completed, questions = [], test = {} } = data.data ?? {};
      // What waits on this phone the service doesn't know yet: it would take the paper for an open one.
      if (mode === 'start' && (completed || isUnsent(variant, test.weekIndex))) {
        showToast('You have already submitted this paper for this week', 'error');
        return;
      }
      if (!questions.length) {
        showToast('Could not open this paper. Please try again.', 'error');
        return;
      }

      const meta = weeklyMeta(variant, mode, test.weekLabel, newPart);
      const isKnown = switchToPaper(meta, test);
      const { title } = variantMeta(variant);
      const deck = { questions, dataName, meta };
      if (mode === 'start') {
        // Past, it was the release of this very paper, which the status doesn't know of yet.
        const closesAt = nextRelease > Date.now() ? nextRelease : undefined;
        const weeklyTest = { variant, title, closesAt, ...test } as WeeklyTestRef;
        navigateTo('TestRunner', { ...deck, title: joined([title, newPart], ', '), weeklyTest });
        return;
      }
      const practice = { ...deck, title: `${title} · practice` };
      if (isKnown) navigateTo('QuizRunner', practice);
      else practiseDealt(practice);
    },
  );

  return {
    /** `newPart`: as the user has read it before the start. */
    open(variant: WeeklyVariant, mode: PaperMode, newPart: string) {
      if (user) void start(variant, mode, newPart);
      else showToast('Please login to take the weekly test', 'error');
    },
    /** The paper that is being fetched; no other can be opened meanwhile. */
    opening: running?.[0],
  };
}
