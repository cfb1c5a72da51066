import { Text, useWindowDimensions, View, type DimensionValue } from 'react-native';
import { grouped } from '../../../core/grouped';
import { colors } from '../../../syllabus/planProgress/progressValues';
import { useTintInk } from '../../../ui/theme';
import type { ReportTile } from './reportTiles';

/** Figures side by side; where letters are large, three or two in a line. */
export function DayFigures({ tiles }: { tiles: ReportTile[] }) {
  const { width, fontScale } = useWindowDimensions();
  const room = width / fontScale;
  const basis = room >= 250 ? 'auto' : room >= 190 ? '30%' : '45%';
  return (
    <View className="flex-row flex-wrap gap-1 pb-2">
      {tiles.map((tile) => (
        <Figure key={tile.label} {...tile} basis={basis} />
      ))}
    </View>
  );
}

function Figure({ label, value, unit, change, basis }: ReportTile & { basis: DimensionValue }) {
  return (
    <View
      accessible
      className="grow items-center rounded-xl bg-surface2 py-1.5"
      style={{ flexBasis: basis }}
    >
      <Text className="text-base/6 font-extrabold text-text-strong">
        {grouped(value)}
        {unit && <Text className="text-[10px]/4 font-semibold">{` ${unit}`}</Text>}
      </Text>
      <Text className="text-[10px]/4 text-text">{label}</Text>
      {change ? <Change by={change} /> : null}
    </View>
  );
}

function Change({ by }: { by: number }) {
  const inkOf = useTintInk();
  const isMore = by > 0;
  const amount = grouped(Math.abs(by));
  return (
    <Text
      role="img"
      aria-label={`${amount} ${isMore ? 'more' : 'less'} than the day before`}
      className="text-[10px]/4 font-bold"
      style={{ color: inkOf(isMore ? colors.done : colors.behind) }}
    >
      {`${isMore ? '▲' : '▼'} ${amount}`}
    </Text>
  );
}
