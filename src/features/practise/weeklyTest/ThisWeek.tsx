/*
 * Lays out the weekly screen: a summary of the week, a card for each paper in the status, and the
 * progress section. `useOpenPaper` opens a paper and says which one is being opened, and its
 * messages appear in the toast. When the summary reports a release, the cached weekly data is
 * invalidated, so the service is asked again and a new status comes in through the props.
 */
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { baseApi } from '../../../core/requests/baseApi';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { LongScroll } from '../../../ui/LongScroll';
import { PartBoundary } from '../../../ui/PartBoundary';
import { useToast } from '../../../ui/Toast';
import { openedWeek } from '../../../questions/openedPapers';
import type { IsSubmitted } from './submittedPapers';
import { useOpenPaper } from './useOpenPaper';
import { toPhoneTime } from '../../../core/serviceClock';
import { weeklyMeta } from './weeklyDeck';
import { WeeklyPaperCard } from './WeeklyPaperCard';
import { WeeklyProgressSection } from './WeeklyProgressSection';
import { WeekSummary } from './WeekSummary';
import {
  nameSuffix,
  paperSize,
  sourcesOf,
  type WeeklyEntry,
  type WeeklyStatus,
} from './weeklyTexts';

const TOAST_MS = 2400;

interface ThisWeekProps {
  status: WeeklyStatus;
  /** When the service gave the status, by the phone's clock. */
  answeredAt: number;
  /**
   * Asked with a paper's key and week index, for papers this phone knows to be submitted even if
   * the status doesn't show it yet.
   */
  isSubmitted: IsSubmitted;
}

/** The week's papers, and how the last ones went. */
export function ThisWeek({ status, answeredAt, isSubmitted }: ThisWeekProps) {
  const dispatch = useDispatch();
  const paddingBottom = useSpaceBelow();
  const { toast, showToast } = useToast(TOAST_MS);
  // The release is given in the service's time. `serverTime` and `answeredAt` are the same moment
  // on the two clocks, which lets it be converted to the phone's.
  const nextRelease = toPhoneTime(status.nextReleaseAt, status.serverTime, answeredAt);
  // `opening` is the key of one paper: that card shows it is busy, and while it is set all the
  // cards are disabled, so a second paper can't be opened meanwhile.
  const { open, opening } = useOpenPaper(nextRelease, showToast);

  // Joins the status from the service with what the phone remembers of the paper. If none was
  // opened, label and index are undefined, and a week that has a label counts as not submitted.
  function drawPaper(entry: WeeklyEntry) {
    const { key } = entry;
    // Compared by label, as the status has no week index: an unsent paper may be an earlier week's.
    const { weekIndex, weekLabel } = openedWeek(weeklyMeta(key, 'start')) ?? {};
    // Used twice: shown on the card, and made into a suffix for the name when the paper is
    // started. A review gets an empty suffix.
    const sources = sourcesOf(entry, status);
    return (
      <WeeklyPaperCard
        entry={entry}
        size={paperSize(entry, status)}
        sources={sources}
        isSubmitted={weekLabel === status.weekLabel && isSubmitted(key, weekIndex)}
        isOpening={opening === key}
        disabled={opening !== undefined}
        onOpen={(mode) => open(key, mode, mode === 'start' ? nameSuffix(sources) : '')}
      />
    );
  }

  // The parts are handed over as functions, so a card is built when `LongScroll` calls for it. The
  // toast lies outside the list and doesn't scroll away.
  return (
    <View className="flex-1">
      <LongScroll
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        {[
          () => (
            <WeekSummary
              status={status}
              answeredAt={answeredAt}
              onRelease={() =>
                dispatch(baseApi.util.invalidateTags(['WeeklyTest', 'WeeklyTestProgress']))
              }
            />
          ),
          ...(status.tests ?? []).map((entry) => () => drawPaper(entry)),
          () => (
            <PartBoundary>
              <WeeklyProgressSection />
            </PartBoundary>
          ),
        ]}
      </LongScroll>
      <ScreenToast toast={toast} />
    </View>
  );
}
