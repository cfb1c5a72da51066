import { Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { formatNumber } from '../../../../core/formatNumber';
import { nounFor } from '../../../../core/pluralize';
import type { Report } from './reportFigures';
import { periodWords } from './reportPeriods';
import { activeParts } from './studiedParts';

interface ChipsRowProps {
  report: Report;
  period: ReportPeriod;
  today: string;
}

/** Chips with the less important figures of the period. */
export function ChipsRow({ report, period, today }: ChipsRowProps) {
  const { topicsStudied = 0, revisionsDone = 0, dailyQuiz } = report.summary ?? {};
  const { active, judged } = activeParts(report, period, today);
  const { sessions = 0, correct = 0, attempted = 0 } = dailyQuiz ?? {};
  const chips = [
    [`${nounFor(topicsStudied, 'Topic')} studied`, formatNumber(topicsStudied)],
    [nounFor(revisionsDone, 'Revision'), formatNumber(revisionsDone)],
    ['Daily quiz', sessions > 0 ? `${correct}/${attempted}` : '0'],
    [`Active ${periodWords[period].unit}s`, judged ? `${active}/${judged}` : '—'],
  ] as const;
  return (
    <View className="flex-row flex-wrap gap-2">
      {chips.map(([label, value]) => (
        <View
          key={label}
          accessible
          className="rounded-full border border-border bg-surface1 px-3 py-1"
        >
          <Text className="text-xs/5 text-secondary">
            <Text className="font-bold text-text-strong">{value}</Text>
            {` ${label}`}
          </Text>
        </View>
      ))}
    </View>
  );
}
