/*
 * Explains what a revision day is for: the dates whose chapters are to be revised, and the
 * subjects with their counts. `RevisionToday` puts a summary line above the same content.
 * Everything but the current day and the colours comes from the `RevisionDay` passed in.
 */
import { Text, View } from 'react-native';
import { rangeDates } from '../../../../core/dates';
import { displayText } from '../../../../core/displayText';
import { useToday } from '../../../../core/useToday';
import { toReviseText, type RevisionDay } from '../../../../syllabus/plan/revisionDays';
import { useStatusInk } from '../dayStatusStyle';

/** Shown on a revision day, where other days list their chapters. */
export const RevisionToday = ({ revision }: { revision: RevisionDay }) => (
  <View className="py-1">
    <Text className="text-sm/5 font-bold text-text-strong">{toReviseText(revision)}</Text>
    <RevisionPlan revision={revision} />
  </View>
);

/** Says which part of the plan a revision day covers. */
export function RevisionPlan({ revision }: { revision: RevisionDay }) {
  // Returns a function from status to text colour, called below with 'revision' so that the
  // subjects match the colour of revision days elsewhere.
  const inkOf = useStatusInk();
  // `hasChapters` tells whether the day also has chapters of its own; "No new topics." is added
  // only if it has none.
  const { coversFrom, coversTo, subjects, hasChapters } = revision;
  const today = useToday();
  // If both ends of the range give the same text, the Set keeps one of them, so a single day reads
  // as one date rather than the same date twice with a dash between.
  const covered = [...new Set(rangeDates(coversFrom, coversTo, today))].join(' – ');
  return (
    <View className="gap-1 pt-1 pr-3">
      <Text className="text-[13px]/5 text-secondary">
        Revise what you studied on <Text className="font-bold text-text-strong">{covered}</Text>.
        {!hasChapters && ' No new topics.'}
      </Text>
      <View className="flex-row flex-wrap gap-1.5">
        {subjects.map(({ mainTopic, count }) => (
          <Text
            key={mainTopic}
            className="rounded-md bg-teal-500/15 px-1.5 text-xs/5 font-semibold"
            style={{ color: inkOf('revision') }}
          >
            {`${displayText(mainTopic)} ${count}`}
          </Text>
        ))}
      </View>
    </View>
  );
}
