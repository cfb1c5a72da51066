import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { useToday } from '../../../core/useToday';
import { tints, withAlpha } from '../../../ui/theme';
import type { AnsweredDay } from './answeredLately';

/** The colour of a day by its number of answers, the fewest first. */
const SHADES = [
  { from: 0, color: withAlpha(tints.slate, '26'), words: 'without answers' },
  { from: 1, color: withAlpha(tints.emerald, '4d'), words: 'with 1 to 5' },
  { from: 6, color: withAlpha(tints.emerald, '99'), words: 'with 6 to 15' },
  { from: 16, color: tints.emerald, words: 'with 16 or more' },
] as const;

const shadeOf = ({ answered }: AnsweredDay) =>
  SHADES.findLast(({ from }) => answered >= from) ?? SHADES[0];

/** A square for each day, the stronger the more questions were answered. */
export function ActivityGrid({ days }: { days: AnsweredDay[] }) {
  const today = useToday();
  const spoken = SHADES.map((shade) => {
    const count = days.filter((day) => shadeOf(day) === shade).length;
    return count ? `${pluralize(count, 'day')} ${shade.words}` : '';
  });
  const todaysEntry = days.find(({ date }) => date === today);
  if (todaysEntry) spoken.push(`${todaysEntry.answered} today`);
  return (
    <View
      accessible
      role="img"
      aria-label={`Questions answered: ${spoken.filter(Boolean).join(', ')}`}
      className="gap-1"
    >
      <View className="-mx-0.5 max-w-md flex-row flex-wrap">
        {days.map((day) => (
          // Two rows of fifteen squares.
          <View key={day.date} className="aspect-square w-[6.66%] p-0.5">
            <Square color={shadeOf(day).color} isMarked={day === todaysEntry} />
          </View>
        ))}
      </View>
      <View className="flex-row items-center justify-end gap-1">
        <Text className="text-[10px]/4 text-secondary">Less</Text>
        {SHADES.map(({ color }) => (
          <View key={color} className="size-2.5">
            <Square color={color} />
          </View>
        ))}
        <Text className="text-[10px]/4 text-secondary">More</Text>
      </View>
    </View>
  );
}

const Square = ({ color, isMarked = false }: { color: string; isMarked?: boolean }) => (
  <View
    className="flex-1 rounded-[3px]"
    style={{
      backgroundColor: color,
      borderColor: tints.indigo,
      borderWidth: isMarked ? 2 : 0,
    }}
  />
);
