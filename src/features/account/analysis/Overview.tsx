import { Text, View } from 'react-native';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { grouped } from '../../../core/grouped';
import { estimatedCounts } from '../../../syllabus/itemStats';
import { Bar } from '../../../ui/Bar';
import { featherIcon, Icon } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { chartColors } from './charts/chartShapes';
import { StatTile } from './StatTile';
import { toneColors } from './tones';

const Layers = featherIcon('layers');
const Award = featherIcon('award');
const Edit = featherIcon('edit-3');
const Percent = featherIcon('percent');

/** All that the user has done so far, in figures. */
export function Overview({ stats = {} }: Pick<ProfileAnswers['getUserStats'], 'stats'>) {
  const inkOf = useTintInk();
  const { totalQuestionsAvailable = 0, totalQuizzes = 0, totalQuestionsAttempted = 0 } = stats;
  const { averageScore = 0 } = stats;
  const { correct, wrong } = estimatedCounts(averageScore, totalQuestionsAttempted);
  return (
    <View className="gap-3">
      <View className="gap-2 rounded-2xl border border-border p-3">
        <View className="flex-row items-center gap-2">
          <Icon name="trending-up" size={16} color={inkOf(tints.indigo)} />
          <Text className="flex-1 text-sm/6 font-semibold text-text">Overall Accuracy</Text>
          <Text className="text-xl/7 font-extrabold text-text-strong">{`${averageScore}%`}</Text>
        </View>
        <Bar percent={averageScore} height={8} color={tints.indigo} />
        <Text className="text-xs/5 text-secondary">
          {`Based on ${grouped(totalQuestionsAttempted)} questions attempted`}
        </Text>
      </View>
      <View className="flex-row gap-3">
        <StatTile
          icon={Layers}
          label="Total Questions"
          value={grouped(totalQuestionsAvailable)}
          sub="in pool"
          color={tints.indigo}
        />
        <StatTile
          icon={Award}
          label="Total Quizzes"
          value={String(totalQuizzes)}
          sub="completed"
          color={toneColors.violet}
        />
      </View>
      <View className="flex-row gap-3">
        <StatTile
          icon={Edit}
          label="Attempted"
          value={grouped(totalQuestionsAttempted)}
          sub="questions"
          color={tints.blue}
        />
        <StatTile
          icon={Percent}
          label="Avg Score"
          value={`${averageScore}%`}
          sub="accuracy"
          color={tints.amber}
        />
      </View>
      <View className="flex-row gap-3">
        <Estimate
          icon="check-circle"
          label="Est. Correct"
          count={correct}
          color={chartColors.correct}
        />
        <Estimate icon="x-circle" label="Est. Wrong" count={wrong} color={chartColors.wrong} />
      </View>
    </View>
  );
}

interface EstimateProps {
  icon: 'check-circle' | 'x-circle';
  label: string;
  count: number;
  color: string;
}

function Estimate({ icon, label, count, color }: EstimateProps) {
  const ink = useTintInk()(color);
  return (
    <View
      accessible
      className="flex-1 flex-row flex-wrap items-center gap-x-2 rounded-2xl px-3 py-2"
      style={{ backgroundColor: withAlpha(color, '14') }}
    >
      <Icon name={icon} size={16} color={ink} />
      <Text className="grow text-xs/5 text-text">{label}</Text>
      <Text className="text-base/6 font-extrabold" style={{ color: ink }}>
        {count}
      </Text>
    </View>
  );
}
