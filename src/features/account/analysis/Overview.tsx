import { Text, View } from 'react-native';
import type { ProfileAnswers } from '../../../api/shapes/profile';
import { grouped } from '../../../core/grouped';
import { estimatedCounts } from '../../../syllabus/itemStats';
import { Bar } from '../../../ui/Bar';
import { FigureRow } from '../../../ui/FigureRow';
import { featherIcon, Icon } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import { chartColors } from './charts/chartShapes';
import { toneColors } from './tones';

const Layers = featherIcon('layers');
const Award = featherIcon('award');
const Edit = featherIcon('edit-3');
const Percent = featherIcon('percent');
const Right = featherIcon('check-circle');
const Wrong = featherIcon('x-circle');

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
      <FigureRow
        figures={[
          {
            icon: Layers,
            label: 'Total Questions',
            value: totalQuestionsAvailable,
            note: 'in pool',
            tint: tints.indigo,
          },
          {
            icon: Award,
            label: 'Total Quizzes',
            value: totalQuizzes,
            note: 'completed',
            tint: toneColors.violet,
          },
          {
            icon: Edit,
            label: 'Attempted',
            value: totalQuestionsAttempted,
            note: 'questions',
            tint: tints.blue,
          },
          {
            icon: Percent,
            label: 'Avg Score',
            value: `${averageScore}%`,
            note: 'accuracy',
            tint: tints.amber,
          },
          { icon: Right, label: 'Est. Correct', value: correct, tint: chartColors.correct },
          { icon: Wrong, label: 'Est. Wrong', value: wrong, tint: chartColors.wrong },
        ]}
      />
    </View>
  );
}
