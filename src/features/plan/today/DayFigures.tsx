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
  const today = useToday();
  const current = useReportWithFocusTime(report ?? {}, 'day', today);
  const tiles = reportTiles(current, answeredToday, today);
  return (
    <View className="pb-2">
      <FigureRow
        figures={tiles.map(({ value, unit, change, ...tile }) => ({
          ...tile,
          value: unit && value !== null ? `${formatNumber(value)} ${unit}` : value,
          badge: change ? <Rise by={change} /> : undefined,
        }))}
      />
    </View>
  );
}

function Rise({ by }: { by: number }) {
  const inkOf = useTintInk();
  const amount = formatNumber(by);
  return (
    <Text
      role="img"
      aria-label={`${amount} more than the day before`}
      className="text-[11px]/4 font-bold"
      style={{ color: inkOf(colors.done) }}
    >
      {`▲ ${amount}`}
    </Text>
  );
}
