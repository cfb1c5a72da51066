import { Text, View } from 'react-native';
import type { StudyReportData } from '../../../api/shapes/study';
import { formatNumber } from '../../../core/formatNumber';
import { useToday } from '../../../core/useToday';
import { useReportWithFocusTime } from '../../../organisers/useReportWithFocusTime';
import type { AnsweredToday } from '../../../questions/answeredToday';
import { colors } from '../../../syllabus/planProgress/progressValues';
import { FigureRow } from '../../../ui/FigureRow';
import { useTintInk } from '../../../ui/theme';
import { reportTiles } from './reportTiles';

interface DayFiguresProps {
  report: StudyReportData | undefined;
  answeredToday: AnsweredToday | null;
}

export function DayFigures({ report, answeredToday }: DayFiguresProps) {
  const tiles = reportTiles(useReportWithFocusTime(report ?? {}, 'day', useToday()), answeredToday);
  return (
    <View className="pb-2">
      <FigureRow
        figures={tiles.map(({ value, unit, change, ...tile }) => ({
          ...tile,
          value: unit && value !== null ? `${formatNumber(value)} ${unit}` : value,
          badge: change ? <Change by={change} /> : undefined,
        }))}
      />
    </View>
  );
}

function Change({ by }: { by: number }) {
  const inkOf = useTintInk();
  const isMore = by > 0;
  const amount = formatNumber(Math.abs(by));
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
