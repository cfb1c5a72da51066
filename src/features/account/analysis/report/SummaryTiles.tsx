import { Text, View } from 'react-native';
import { grouped } from '../../../../core/grouped';
import { featherIcon, Stopwatch, type IconComponent } from '../../../../ui/icons';
import { IconTile } from '../../../../ui/IconTile';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { Strong } from '../cards/CardHead';
import { chartColors } from '../charts/chartShapes';
import { ClipboardList, ListChecks } from './reportIcons';
import type { Report, ReportBasis, ReportFigures, ReportTrends } from './reportFigures';
import { formatReportDuration } from './reportPeriods';

const Target = featherIcon('target');

/** Since the period before. */
function TrendBadge({ trend }: { trend?: number }) {
  const inkOf = useTintInk();
  if (!trend) return null;
  const color = trend > 0 ? chartColors.correct : chartColors.wrong;
  return (
    <View className="rounded-full px-2 py-0.5" style={{ backgroundColor: withAlpha(color, '1a') }}>
      <Text className="text-[11px]/4 font-bold" style={{ color: inkOf(color) }}>
        {`${trend > 0 ? '↑' : '↓'} ${Math.abs(trend)}%`}
      </Text>
    </View>
  );
}

/** So many large letters fit into half of a small screen: a year's "209h 49m" has more. */
const ROOM = 7;

interface ReportStatTileProps {
  icon: IconComponent;
  tint: string;
  value: string;
  label: string;
  trend?: number;
}

function ReportStatTile({ icon, tint, value, label, trend }: ReportStatTileProps) {
  const inkOf = useTintInk();
  return (
    <SurfaceCard level="flat" className="flex-1 p-3">
      <View accessible className="gap-1">
        <View className="min-h-8 flex-row items-center justify-between gap-1">
          <IconTile icon={icon} tint={tint} ink={inkOf(tint)} size={32} radius={10} />
          <TrendBadge trend={trend} />
        </View>
        <Text
          className={`${value.length > ROOM ? 'text-xl/8' : 'text-2xl/8'} font-extrabold text-text-strong`}
        >
          {value}
        </Text>
        <Text numberOfLines={1} className="text-xs/5 text-secondary">
          {label}
        </Text>
      </View>
    </SurfaceCard>
  );
}

interface SummaryTilesProps {
  report: Report;
  basis: ReportBasis;
  figures: ReportFigures;
  trends: ReportTrends;
}

/** The period in four figures. */
export function SummaryTiles({ report, basis, figures, trends }: SummaryTilesProps) {
  const { focus, tests } = report.summary ?? {};
  const isUnique = basis === 'unique';
  const seconds = focus?.seconds ?? 0;
  const count = tests?.count ?? 0;
  return (
    <>
      <View className="flex-row gap-3">
        <ReportStatTile
          icon={ListChecks}
          tint={tints.indigo}
          value={grouped(figures.attempted)}
          label={isUnique ? 'Different Qs' : 'Questions'}
          trend={trends.questions}
        />
        <ReportStatTile
          icon={Target}
          tint={tints.emerald}
          value={`${figures.accuracy}%`}
          label={isUnique ? 'Ever got right' : 'Accuracy'}
          trend={trends.accuracy}
        />
      </View>
      <RepeatsNote report={report} />
      <View className="flex-row gap-3">
        <ReportStatTile
          icon={Stopwatch}
          tint={chartColors.focus}
          value={seconds > 0 ? formatReportDuration(seconds) : '—'}
          label="Focus time"
          trend={trends.focus}
        />
        <ReportStatTile
          icon={ClipboardList}
          tint={tints.amber}
          value={grouped(count)}
          label={count > 0 ? `Tests · ${tests?.avgAccuracy ?? 0}% avg` : 'Tests taken'}
          trend={trends.tests}
        />
      </View>
    </>
  );
}

function RepeatsNote({ report: { summary } }: { report: Report }) {
  const { attempted: different = 0, repeats = 0 } = summary?.unique ?? {};
  if (repeats <= 0) return null;
  return (
    <Text className="px-1 text-xs/5 text-secondary">
      <Strong>{grouped(summary?.attempted ?? 0)}</Strong>
      {summary?.attempted === 1 ? ' answer over ' : ' answers over '}
      <Strong>{grouped(different)}</Strong>
      {` different ${different === 1 ? 'question' : 'questions'} — ${grouped(repeats)} were repeats of one you had already solved.`}
    </Text>
  );
}
