/*
 * Draws the latest days as a row of coloured cells with a legend below. For screen readers the
 * whole strip is one image, described by how many days had each status. The cells and the counts
 * both go through `dayStyleOf`, so today's unfinished chapters appear as upcoming in both.
 */
import { View } from 'react-native';
import type { StudyHistoryDay } from '../../../../syllabus/plan/studyHistory';
import { useThemeColors } from '../../../../ui/theme';
import { DAY_STATUS_STYLE, dayStyleOf } from '../dayStatusStyle';
import { Legend } from './Legend';

/**
 * The label for screen readers and the legend's note spell out this number, so change all three
 * together.
 */
const MAX_CELLS = 30;
const { cleared, partial, missed, rest, studied } = DAY_STATUS_STYLE;
const USUAL = [cleared, partial, missed, rest];

/** How the latest days went, at a glance. Days with nothing planned or studied have no cell. */
export function StatusStrip({ days }: { days: StudyHistoryDay[] }) {
  // Outlines today's cell; the border of the others has a width of 0.
  const { accent } = useThemeColors();
  // Takes the end of the list, so the days have to come with the earliest first. A shorter list is
  // shown whole, with wider cells.
  const latest = days.slice(-MAX_CELLS);
  // 'Studied' joins the legend only when one of the shown days has it, which keeps the line short
  // otherwise.
  const legend = latest.some(({ status }) => status === 'studied') ? [...USUAL, studied] : USUAL;
  // Styles are compared by identity, which works because `dayStyleOf` returns the table's own
  // objects. If it returned copies, every count would be 0 and the description empty. Two cleared
  // days and one missed give "2 cleared, 1 missed".
  const counts = Object.values(DAY_STATUS_STYLE)
    .map((style) => ({
      label: style.label.toLowerCase(),
      count: latest.filter((day) => dayStyleOf(day) === style).length,
    }))
    .filter(({ count }) => count > 0);
  return (
    <View
      accessible
      role="img"
      aria-label={`Last 30 days: ${counts.map(({ label, count }) => `${count} ${label}`).join(', ')}`}
      className="gap-1"
    >
      <View className="flex-row gap-0.5">
        {latest.map((day) => (
          <View
            key={day.date}
            className="h-6 flex-1 rounded-[3px]"
            style={{
              backgroundColor: dayStyleOf(day).color,
              borderColor: accent,
              borderWidth: day.isToday ? 1.5 : 0,
            }}
          />
        ))}
      </View>
      <Legend entries={legend} note="last 30 days" />
    </View>
  );
}
