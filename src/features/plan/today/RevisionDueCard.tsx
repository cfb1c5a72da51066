/*
 * Shows which revisions are due and which come next, and lets the user rate the due ones. The
 * schedule comes in as a query answer; ratings go from a row through DueRows to the recording
 * hook, which the card itself holds. While one rating is being recorded, its busyId turns off the
 * buttons of every due row. With nothing due and nothing coming up there is no card at all.
 */
import { Text, View } from 'react-native';
import type {
  RecallQuality,
  RevisionEntry,
  RevisionScheduleAnswers,
} from '../../../api/shapes/study';
import { useJustChanged } from '../../../core/doubleTap';
import { listOf } from '../../../core/fields';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { useNow } from '../../../core/useNow';
import { DueBadge } from '../../../syllabus/DueBadge';
import { RevisionStreak } from '../../../syllabus/RevisionStreak';
import { sharedTitles, unitTitle } from '../../../syllabus/unitTitle';
import { useRecordRevision } from '../../../syllabus/useRecordRevision';
import { CalendarClock } from '../../../ui/icons';
import { PagerBar } from '../../../ui/PagerBar';
import { tints } from '../../../ui/theme';
import { usePagination } from '../../../ui/usePagination';
import { comingUp } from './comingUp';
import { RevisionDueRow } from './RevisionDueRow';
import { TodayCard } from './TodayCard';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

type DueRevisions = RevisionScheduleAnswers['getDueRevisions'];
type Schedule = NonNullable<DueRevisions['data']>;

const HEAD = { icon: CalendarClock, tint: tints.indigo, title: 'Revision schedule' };

interface RevisionDueCardProps {
  revisions: AnswerOf<DueRevisions>;
}

/** The revisions that are due, and those that come next. */
export function RevisionDueCard({ revisions }: RevisionDueCardProps) {
  // Undefined until the first answer has arrived, hence the optional chaining in renderCard.
  const { currentData } = revisions;
  // Held outside the list, which unmounts with its last entry: its completed ladder must still be announced.
  const { busyId, recordFromList } = useRecordRevision();

  // Handed to WhenKnown as its child function, so the lists are worked out when WhenKnown calls
  // for the card.
  function renderCard() {
    const schedule = currentData?.data;
    const due = listOf(schedule?.due);
    const upcoming = listOf(schedule?.upcoming);
    // One list is enough to keep the card: with none due, the next ones are still worth showing.
    if (!due.length && !upcoming.length) return null;
    return (
      <TodayCard {...HEAD} link="View all" onOpen={() => navigateTo('RevisionSchedule')}>
        <Figures dueCount={due.length} stats={schedule?.stats} streak={schedule?.streak} />
        <DueRows due={due} isOff={busyId !== null} onRate={recordFromList} />
        {upcoming.length > 0 && <Upcoming entries={upcoming} />}
      </TodayCard>
    );
  }
  return (
    <WhenKnown answers={[revisions]} head={HEAD} minHeight={150}>
      {renderCard}
    </WhenKnown>
  );
}

/**
 * Both parts are optional, because the schedule may be absent or come without them.
 */
interface FiguresProps extends Partial<Pick<Schedule, 'stats' | 'streak'>> {
  dueCount: number;
}

/**
 * Missing counts read as 0. The badge is tested with "> 0" because a bare 0 would be rendered as
 * text outside a Text, which React Native does not allow.
 */
const Figures = ({ dueCount, stats, streak }: FiguresProps) => (
  <View className="mb-1 flex-row flex-wrap items-center gap-2">
    {dueCount > 0 && <DueBadge>{`${dueCount} due`}</DueBadge>}
    <RevisionStreak streak={streak} />
    <Text className="text-xs/5 text-secondary">
      {`${stats?.activeCount ?? 0} active · ${stats?.retainedCount ?? 0} 🏆`}
    </Text>
  </View>
);

interface DueRowsProps {
  due: RevisionEntry[];
  /**
   * True while a rating of any entry is being recorded, not just of one in these rows.
   */
  isOff: boolean;
  onRate: (entry: RevisionEntry, quality: RecallQuality) => void;
}

function DueRows({ due, isOff, onRate }: DueRowsProps) {
  const { pageRows, setPage, ...pager } = usePagination(due);
  // The ids as one string, for instance "a,b" and then "b" after a is gone. A reloaded list with
  // the same rows gives an equal string, so it does not block taps.
  const shown = pageRows.map(({ subTopicId }) => subTopicId).join();
  // Once an answer has arrived, rows move up under a finger that is about to tap.
  const haveJustChanged = useJustChanged(shown);
  // Compares the titles of all due entries, not of the page alone, so a row names its place even
  // if its namesake is on another page.
  const shared = sharedTitles(due.map(unitTitle));
  return (
    <>
      <View style={{ pointerEvents: haveJustChanged ? 'none' : 'auto' }}>
        {pageRows.map((entry) => (
          <RevisionDueRow
            key={entry.subTopicId}
            entry={entry}
            showsPlace={shared.has(unitTitle(entry))}
            isOff={isOff}
            onRate={onRate}
          />
        ))}
      </View>
      <PagerBar {...pager} label="due" onPageChange={setPage} />
    </>
  );
}

/**
 * Takes the time once and hands it to comingUp, so the waits of all entries are measured from the
 * same moment.
 */
function Upcoming({ entries }: { entries: RevisionEntry[] }) {
  const now = useNow();
  return (
    <Text numberOfLines={2} className="mt-1 text-xs/5 text-secondary">
      <Text className="font-bold">Coming up: </Text>
      {comingUp(entries, now)}
    </Text>
  );
}
