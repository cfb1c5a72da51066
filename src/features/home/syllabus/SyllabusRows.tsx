/*
 * Draws the kinds of row in the syllabus list: subject, chapter, subtopic and the filler for an
 * empty one. The rows keep no state; they get their tick, count and open state as props and report
 * taps with the entry itself. Each row with an entry has two separate targets, the tick box and
 * the title beside it, so ticking never folds or opens anything. The rows of a subject join into
 * one framed card: the subject draws the top edge, the rows below it the sides, and whichever row
 * has isLast the bottom.
 */
import { Text, View } from 'react-native';
import { percentDone } from '../../../core/percent';
import type { Entry, SubjectEntry, SubTopicEntry, TopicEntry } from '../../../syllabus/outline';
import { Icon } from '../../../ui/icons';
import { useThemeColors } from '../../../ui/theme';
import { ProgressBar } from './ProgressBar';
import { StudyTick, type TickProps } from '../../../syllabus/StudyTick';
import { Tappable } from '../../../ui/Tappable';

// Each tap on the card renders all rows again: "use memo" makes that nearly free.

interface RowProps<Row extends Entry> extends TickProps<Entry> {
  /**
   * The same entry goes to the tick box and back through the callbacks, so its type decides what a
   * row may be folded or picked as.
   */
  entry: Row;
  /** Draws the lower edge of the frame around a subject's rows. */
  isLast: boolean;
}

interface FoldingRowProps<Row extends Entry> extends RowProps<Row> {
  isOpen: boolean;
  /** Null while it isn't known. */
  tickedCount: number | null;
  /**
   * Asks for a flip of the open state; the row turns its chevron only when isOpen comes back
   * changed.
   */
  onFold: (entry: Row) => void;
}

// Clipped, because a browser otherwise searches all rows for the target of each touch.
const frame = (isLast: boolean) =>
  `border-border border-x web:overflow-hidden ${isLast ? 'rounded-b-xl border-b' : ''}`;

function Chevron({ isOpen, size }: { isOpen: boolean; size: number }) {
  const { muted } = useThemeColors();
  return <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} size={size} color={muted} />;
}

/**
 * Draws its own border instead of using frame, as it needs the top edge too. A closed subject is
 * its own last row, and is then rounded at the bottom as well. The bar and the count are left out
 * while tickedCount is null, because a zero would look like a real figure.
 */
export function SubjectRow({
  entry,
  tick,
  canTick,
  isLast,
  isOpen,
  tickedCount,
  onTick,
  onFold,
}: FoldingRowProps<SubjectEntry>) {
  'use memo';
  // The units are what the count is measured against. With Indus ticked out of Indus, Vedas and
  // Sources, the subject shows 1/3.
  const { title, units } = entry;
  return (
    <View
      className={`mt-2 flex-row items-center rounded-t-xl border border-border bg-bg ${isLast ? 'rounded-b-xl' : ''}`}
    >
      <StudyTick entry={entry} tick={tick} canTick={canTick} size={18} onTick={onTick} />
      <Tappable
        aria-expanded={isOpen}
        className="flex-1 flex-row items-center gap-2 py-2.5 pr-3 active:opacity-60"
        onPress={() => onFold(entry)}
      >
        <View className="flex-1 gap-1">
          <Text
            numberOfLines={2}
            className={`text-sm/6 font-bold ${tick === true ? 'text-secondary line-through' : 'text-text-strong'}`}
          >
            {title}
          </Text>
          {tickedCount !== null && (
            <View className="flex-row items-center gap-2">
              <ProgressBar percent={percentDone(tickedCount, units.length)} height={4} />
              <Text className="text-xs text-secondary">{`${tickedCount}/${units.length}`}</Text>
            </View>
          )}
        </View>
        <Chevron isOpen={isOpen} size={18} />
      </Tappable>
    </View>
  );
}

/**
 * A chapter with subtopics folds like a subject, but shows a count without a bar. One without
 * subtopics has only its box to use: the title beside it is plain text. The title is struck
 * through only when tick is exactly true, since a partly ticked chapter has another state.
 */
export function TopicRow({
  entry,
  tick,
  canTick,
  isLast,
  isOpen,
  tickedCount,
  onTick,
  onFold,
}: FoldingRowProps<TopicEntry>) {
  'use memo';
  const { title, units, children } = entry;
  // Decides role, aria-expanded, disabled, count and chevron together. If one of them ignored it,
  // a screen reader or a tap would find a button that opens nothing.
  const canOpen = children.length > 0;
  return (
    <View className={`flex-row items-center pl-1 ${frame(isLast)}`}>
      <StudyTick entry={entry} tick={tick} canTick={canTick} size={17} onTick={onTick} />
      <Tappable
        role={canOpen ? 'button' : undefined}
        aria-expanded={canOpen ? isOpen : undefined}
        disabled={!canOpen}
        className="min-h-11 flex-1 flex-row items-center gap-2 py-1.5 pr-3 active:opacity-60"
        onPress={() => onFold(entry)}
      >
        <Text
          numberOfLines={2}
          className={`flex-1 text-sm/6 font-semibold ${tick === true ? 'text-secondary line-through' : 'text-text'}`}
        >
          {title}
        </Text>
        {canOpen && (
          <>
            {tickedCount !== null && (
              <Text className="text-xs text-secondary">{`${tickedCount}/${units.length}`}</Text>
            )}
            <Chevron isOpen={isOpen} size={16} />
          </>
        )}
      </Tappable>
    </View>
  );
}

interface SubTopicRowProps extends RowProps<SubTopicEntry> {
  /**
   * Handed back by onPick, as the study mode picker needs the chapter's title and all its
   * subtopics, not just the picked one.
   */
  topic: TopicEntry;
  onPick: (topic: TopicEntry, subTopic: SubTopicEntry) => void;
}

export function SubTopicRow({
  entry,
  topic,
  tick,
  canTick,
  isLast,
  onTick,
  onPick,
}: SubTopicRowProps) {
  'use memo';
  const { muted } = useThemeColors();
  // The position belongs to the entry, not to the list, so a filter leaves gaps: with Indus
  // hidden, Vedas still shows 2.
  const { title, position } = entry;
  return (
    <View className={`flex-row items-center pl-6 ${frame(isLast)}`}>
      <StudyTick entry={entry} tick={tick} canTick={canTick} size={16} onTick={onTick} />
      <Tappable
        className="min-h-11 flex-1 flex-row items-center gap-2 py-2 pr-3 active:opacity-60"
        onPress={() => onPick(topic, entry)}
      >
        <Text
          className={`flex-1 text-sm/5 ${tick === true ? 'text-secondary line-through' : 'text-text'}`}
        >
          {title}
        </Text>
        <Text className="min-w-6 rounded-md bg-surface2 px-1 py-0.5 text-center text-xs text-secondary">
          {position}
        </Text>
        <Icon name="arrow-right" size={14} color={muted} />
      </Tappable>
    </View>
  );
}

/** Shown where a subject or chapter has no rows. */
export function NoRow({ text, isLast = false }: { text: string; isLast?: boolean }) {
  // Has neither box nor button, as there is no entry behind it. It uses the common frame because
  // it can be the last row of a subject and must then close the card.
  return (
    <View className={`min-h-11 justify-center px-4 py-2 ${frame(isLast)}`}>
      <Text className="text-center text-sm/5 text-secondary">{text}</Text>
    </View>
  );
}
