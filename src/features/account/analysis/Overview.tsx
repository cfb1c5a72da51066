/*
 * Turns the user's totals into an accuracy bar and a row of figure tiles, and guesses how high
 * they will be before the data has come. Accuracy is worked out once and shown twice, as overall
 * accuracy and as average score. The counts of correct and wrong answers need the subjects as well
 * as the totals, and the subjects may come later.
 */
import { Text, View } from 'react-native';
import type { PerformerRow, ProfileAnswers } from '../../../api/shapes/profile';
import { formatCount } from '../../../core/formatNumber';
import { percentText } from '../../../core/percent';
import { nounFor } from '../../../core/pluralize';
import { useScreenSize } from '../../../platform/useScreenSize';
import { Bar } from '../../../ui/Bar';
import { FigureRow } from '../../../ui/FigureRow';
import { featherIcon, Icon } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import { tilesPerLine } from '../../../ui/tilesPerLine';
import { questionOutcomes } from './cards/heatCells';
import { chartColors } from './charts/chartShapes';
import { toneColors } from './tones';

/**
 * The icons are made once, outside the component. Made while rendering, each would be a new
 * component type every time, and React would remount it.
 */
const Layers = featherIcon('layers');
const Award = featherIcon('award');
const Edit = featherIcon('edit-3');
const Percent = featherIcon('percent');
const Right = featherIcon('check-circle');
const Wrong = featherIcon('x-circle');

/** The height of the overview before it is known: until then, only the longest label tells how its tiles will stand. */
export function useOverviewHeight(): number {
  // The font scale matters as much as the width: both decide how many tiles fit on a line.
  const { width, fontScale } = useScreenSize();
  // As many as below. The heights were measured with two lines of three, and with three lines of two.
  const tiles = Array.from({ length: 6 }, () => ({ label: 'Total Questions', value: '1,000' }));
  // Six tiles at three per line make two lines, so 302; at two per line they make three lines, so
  // 401.
  return tilesPerLine(tiles, width, fontScale) > 2 ? 302 : 401;
}

/**
 * Borrows the type of `stats` from the answer of the profile service, so that a change there shows
 * up here when types are checked.
 */
interface OverviewProps extends Pick<ProfileAnswers['getUserStats'], 'stats'> {
  /** Undefined until they are loaded. */
  subjects?: PerformerRow[];
}

/** Figures about everything that the user has done so far. */
export function Overview({ stats = {}, subjects }: OverviewProps) {
  const inkOf = useTintInk();
  // These defaults apply to fields that are left out, since the service may omit a 0. They don't
  // replace a null.
  const { totalQuestionsAvailable = 0, totalQuizzes = 0, totalQuestionsAttempted = 0 } = stats;
  // Kept exact for the bar, while the text is rounded: 55.5 reads 56%.
  const { averageScore = 0 } = stats;
  // The number of answers decides, not the average, because 0 is a real result. With nothing
  // attempted, `undefined` gives the dash; with one wrong answer, the average of 0 gives 0%.
  const accuracy = percentText(totalQuestionsAttempted > 0 ? averageScore : undefined);
  // While the subjects are still loading, this is called with `undefined` for them, and again once
  // they are there.
  const { correct, wrong } = questionOutcomes(subjects, totalQuestionsAttempted);
  return (
    <View className="gap-3">
      <View className="gap-2 rounded-2xl border border-border p-3">
        <View className="flex-row items-center gap-2">
          <Icon name="trending-up" size={16} color={inkOf(tints.indigo)} />
          <Text className="flex-1 text-sm/6 font-semibold text-text">Overall Accuracy</Text>
          <Text className="text-xl/7 font-extrabold text-text-strong">{accuracy}</Text>
        </View>
        <Bar percent={averageScore} height={8} color={tints.indigo} />
        <Text className="text-xs/5 text-secondary">
          {totalQuestionsAttempted > 0
            ? `Of all answers to ${formatCount(totalQuestionsAttempted, 'question')}`
            : 'No questions answered yet'}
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
            note: nounFor(totalQuestionsAttempted, 'question'),
            tint: tints.blue,
          },
          {
            icon: Percent,
            label: 'Avg Score',
            value: accuracy,
            note: 'accuracy',
            tint: tints.amber,
          },
          {
            icon: Right,
            label: 'Correct',
            value: correct,
            note: 'last time',
            tint: chartColors.correct,
          },
          {
            icon: Wrong,
            label: 'Wrong',
            value: wrong,
            note: 'last time',
            tint: chartColors.wrong,
          },
        ]}
      />
    </View>
  );
}
