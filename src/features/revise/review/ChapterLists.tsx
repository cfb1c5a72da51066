/*
 * Lists a user's chapters in two forms, those with mistakes to review and those with known
 * questions to check. Both lists turn each row's numbers into a bar, counts and a button, and
 * leave the drawing to `ChapterRow`. A press hands the row back to the caller, who then marks the
 * chapter as starting by passing its `chapterKey` as `busyKey`. The lists hold no state and return
 * bare rows without a container around them.
 */
import { Text, View } from 'react-native';
import type { StrongTopicRow, WeakTopicRow } from '../../../api/shapes/quiz';
import { displayText } from '../../../core/displayText';
import { pluralize } from '../../../core/pluralize';
import { percentOf } from '../../../core/percent';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';
import { DrawnIcon, featherIcon, type IconComponent } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

/**
 * Created once, outside the components: a new component type on each render would make React mount
 * the icon again.
 */
const ReviewIcon = featherIcon('rotate-ccw');
const CheckIcon: IconComponent = (look) => <DrawnIcon {...look} isFilled path="M7 4v16l13-8Z" />;

/** Identifies a chapter within its list. */
export const chapterKey = ({ mainTopic, topic }: { mainTopic: string; topic: string }) =>
  `${mainTopic}-${topic}`;

interface WeakChapterListProps {
  rows: WeakTopicRow[];
  onReview: (row: WeakTopicRow) => void;
  /** The number of rows on the previous pages. */
  startIndex?: number;
  /** The chapter whose review is starting. */
  busyKey?: string | null;
}

/** Chapters with mistakes, and a button to review each. */
export function WeakChapterList({ rows, onReview, startIndex = 0, busyKey }: WeakChapterListProps) {
  // The spread supplies `mainTopic` and `topic`; the props after it win over row fields of the
  // same name. The rank goes on from the previous pages: with a `startIndex` of 5, the first row
  // gets 5 + 0 + 1 = 6. Without a `busyKey`, no row matches, so none is starting.
  return rows.map((row, at) => (
    <ChapterRow
      key={chapterKey(row)}
      {...row}
      isFirst={at === 0}
      rank={startIndex + at + 1}
      tint={tints.rose}
      filled={percentOf(row.mastered, row.mistakes)}
      counts={[pluralize(row.mistakes, 'mistake'), `${row.mastered} mastered`]}
      open={row.dueNow > 0 && `${row.dueNow} due`}
      action="Review"
      icon={ReviewIcon}
      isStarting={busyKey === chapterKey(row)}
      onStart={() => onReview(row)}
    />
  ));
}

interface StrongChapterListProps {
  rows: StrongTopicRow[];
  onCheck: (row: StrongTopicRow) => void;
  /** The chapter whose check is starting. */
  busyKey?: string | null;
}

/** Chapters with questions that the user knows, and a button to check each. */
export function StrongChapterList({ rows, onCheck, busyKey }: StrongChapterListProps) {
  // The bar shows what is still fresh, not what is mastered: with 8 known, 3 fresh and 5 fading,
  // it stands for 3 of 8. These rows pass no rank, so they have no number.
  return rows.map((row, at) => (
    <ChapterRow
      key={chapterKey(row)}
      {...row}
      isFirst={at === 0}
      tint={tints.amber}
      filled={percentOf(row.fresh, row.known)}
      counts={[`${row.known} known`, `${row.mastered} mastered`]}
      open={row.fading > 0 && `${row.fading} fading`}
      action="Check"
      icon={CheckIcon}
      isStarting={busyKey === chapterKey(row)}
      onStart={() => onCheck(row)}
    />
  ));
}

interface ChapterRowProps {
  mainTopic: string;
  topic: string;
  isFirst: boolean;
  /**
   * Without a rank, the number's column is left out altogether.
   */
  rank?: number;
  /**
   * Colours the bar's track, the open count and the button. The filled part is emerald in both
   * lists.
   */
  tint: string;
  /** The filled part of the bar. */
  filled: number;
  /**
   * Joined with dots into one line. Each entry goes through `withNoBreakSpaces` before the
   * joining, so the separators keep ordinary spaces where the line can wrap.
   */
  counts: string[];
  /** What is due in this chapter. */
  open: string | false;
  action: string;
  icon: IconComponent;
  /**
   * Changes the button's label to "Starting…" and makes it busy.
   */
  isStarting: boolean;
  onStart: () => void;
}

function ChapterRow({
  mainTopic,
  topic,
  isFirst,
  rank,
  tint,
  filled,
  counts,
  open,
  action,
  icon,
  isStarting,
  onStart,
}: ChapterRowProps) {
  const inkOf = useTintInk();
  // A chapter without a topic takes its main topic as the title. The smaller text beside it needs
  // both names, so "Geography" isn't written twice.
  const title = displayText(topic || mainTopic);
  // Also begins the accessibility label, followed by the title: otherwise all buttons of a list
  // would sound the same.
  const label = isStarting ? 'Starting…' : action;
  return (
    <View className={`flex-row gap-2 pt-2 pb-1 ${isFirst ? '' : 'border-t border-border'}`}>
      {rank !== undefined && (
        <Text className="min-w-4 text-center text-xs/6 font-bold text-secondary">{rank}</Text>
      )}
      <View className="flex-1">
        <Text numberOfLines={1} className="text-sm/6 font-semibold text-text-strong">
          {title}
          {topic && mainTopic ? (
            <Text className="text-xs/6 font-normal text-secondary">{`  ·  ${displayText(mainTopic)}`}</Text>
          ) : null}
        </Text>
        <View className="flex-row items-center gap-2">
          <View className="flex-1 gap-1">
            <View
              className="h-1.5 max-w-30 overflow-hidden rounded-full"
              style={{ backgroundColor: withAlpha(tint, '26') }}
            >
              <View
                className="h-full"
                style={{ width: `${filled}%`, backgroundColor: withAlpha(tints.emerald, 'cc') }}
              />
            </View>
            <Text className="text-xs/5 text-secondary">
              {counts.map(withNoBreakSpaces).join(' · ')}
              {open && ' · '}
              {open && (
                <Text className="font-bold" style={{ color: inkOf(tint) }}>
                  {withNoBreakSpaces(open)}
                </Text>
              )}
            </Text>
          </View>
          <PillButton
            label={label}
            accessibilityLabel={`${label} ${title}`}
            icon={icon}
            tint={tint}
            hasArrow
            busy={isStarting}
            onPress={onStart}
          />
        </View>
      </View>
    </View>
  );
}
