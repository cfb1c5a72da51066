/*
 * Lists the events of a period, grouped by day, with a button that unfolds a long list. The
 * helpers from `timeline` count the entries and choose which groups to draw, and the card itself
 * holds nothing but the folded state. Each event goes to `Entry`, which takes its look from the
 * event's kind and its result from `figureOf`. The total in the corner counts all given entries,
 * also while the list is folded.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { timeOfDay } from '../../../../core/dates';
import { displayText } from '../../../../core/displayText';
import { pluralize } from '../../../../core/pluralize';
import type { ReportEvent, ReportPeriod } from '../../../../api/shapes/study';
import { useToday } from '../../../../core/useToday';
import { IconTile } from '../../../../ui/IconTile';
import { useTintInk } from '../../../../ui/theme';
import { FoldButton } from '../FoldButton';
import { Aside, ReportCard } from './ReportCard';
import { lookOfKind } from './reportIcons';
import { periodLabel } from './reportPeriods';
import {
  countEntries,
  isLongTimeline,
  MOST_ENTRIES,
  visibleGroups,
  type TimelineGroup,
} from './timeline';

/**
 * The groups are drawn in the order given, without sorting here, so the caller has to pass the
 * newest first.
 */
interface TimelineCardProps {
  groups: TimelineGroup[];
  period: ReportPeriod;
}

/** What the user did in the period, the newest first. */
export function TimelineCard({ groups, period }: TimelineCardProps) {
  // Needed for the headings, since `periodLabel` words a day relative to today.
  const today = useToday();
  // Kept in the card, so a list that was unfolded stays unfolded when new groups arrive while the
  // card is mounted.
  const [isExpanded, setExpanded] = useState(false);
  const total = countEntries(groups);
  // A total that reaches the limit can't be told from a list that was cut there, so it gets a "+",
  // and the unfolded list ends with a note about shorter periods.
  const isCapped = total >= MOST_ENTRIES;
  return (
    <ReportCard
      title="Activity history"
      aside={<Aside>{`${total}${isCapped ? '+' : ''} ${total === 1 ? 'entry' : 'entries'}`}</Aside>}
    >
      {visibleGroups(groups, isExpanded).map(({ day, entries }) => (
        <View key={day} className="gap-2">
          {period !== 'day' && (
            <Text className="text-xs/5 font-bold text-secondary">
              {periodLabel(day, 'day', today)}
            </Text>
          )}
          {entries.map((entry, index) => (
            <Entry key={`${entry.at} ${index}`} entry={entry} />
          ))}
        </View>
      ))}
      {isLongTimeline(groups) && (
        <FoldButton
          label={isExpanded ? 'Show less' : `Show all ${total} entries`}
          isOpen={isExpanded}
          onPress={() => setExpanded(!isExpanded)}
        />
      )}
      {isExpanded && isCapped && (
        <Text className="text-center text-xs/5 text-secondary">
          {`Showing the ${MOST_ENTRIES} most recent — open a shorter period to see the rest.`}
        </Text>
      )}
    </ReportCard>
  );
}

/**
 * The short result at the right of an entry, read from the stats that belong to its kind. A test
 * with 18 of 25 right gives "18/25 · 72%", and a quiz with 7 of 10 gives "7/10".
 */
function figureOf(entry: ReportEvent): string {
  switch (entry.kind) {
    case 'test': {
      // The figures of a test may be left out, and the defaults keep "undefined" out of the text.
      const { correct = 0, questions = 0, accuracy = 0 } = entry.stats;
      return `${correct}/${questions} · ${accuracy}%`;
    }
    case 'quiz':
      return `${entry.stats.correct}/${entry.stats.attempted}`;
    case 'game':
      return `${entry.stats.correct}/${entry.stats.attempted} · ${pluralize(entry.stats.score, 'pt')}`;
    case 'revision':
      // The number of passes done: 0 if the first one was forgotten.
      return entry.stats.stage ? `Pass ${entry.stats.stage}` : 'Forgot';
    case 'studied':
      return 'Studied';
    // An event of any other kind is still listed, with its title and time but no result.
    default:
      return '';
  }
}

/**
 * `accessible` joins the icon, texts and time into one element for screen readers. An empty label
 * or subtitle is filtered out before joining, so no " · " is left hanging.
 */
function Entry({ entry }: { entry: ReportEvent }) {
  const inkOf = useTintInk();
  const { label, icon, color } = lookOfKind(entry.kind);
  return (
    <View accessible className="flex-row items-center gap-2.5">
      <IconTile icon={icon} tint={color} ink={inkOf(color)} size={34} radius={10} />
      <View className="flex-1">
        <Text numberOfLines={1} className="text-sm/5 font-semibold text-text-strong">
          {displayText(entry.title)}
        </Text>
        <Text numberOfLines={1} className="text-xs/5 text-secondary">
          {[label, displayText(entry.subtitle)].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <View className="items-end">
        <Text className="text-xs/5 font-bold text-text">{figureOf(entry)}</Text>
        <Text className="text-[11px]/4 text-secondary">{timeOfDay(entry.at)}</Text>
      </View>
    </View>
  );
}
