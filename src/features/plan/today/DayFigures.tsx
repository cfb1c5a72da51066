import { Text, View } from 'react-native';
import { grouped } from '../../../core/grouped';
import { colors } from '../../../syllabus/planProgress/progressValues';
import { FigureRow } from '../../../ui/FigureRow';
import { useTintInk } from '../../../ui/theme';
import type { ReportTile } from './reportTiles';

export const DayFigures = ({ tiles }: { tiles: ReportTile[] }) => (
  <View className="pb-2">
    <FigureRow
      figures={tiles.map(({ value, unit, change, ...tile }) => ({
        ...tile,
        value: unit ? `${grouped(value)} ${unit}` : value,
        badge: change ? <Change by={change} /> : undefined,
      }))}
    />
  </View>
);

function Change({ by }: { by: number }) {
  const inkOf = useTintInk();
  const isMore = by > 0;
  const amount = grouped(Math.abs(by));
  return (
    <Text
      role="img"
      aria-label={`${amount} ${isMore ? 'more' : 'less'} than the day before`}
      className="text-[11px]/4 font-bold"
      style={{ color: inkOf(isMore ? colors.done : colors.behind) }}
    >
      {`${isMore ? '▲' : '▼'} ${amount}`}
    </Text>
  );
}
