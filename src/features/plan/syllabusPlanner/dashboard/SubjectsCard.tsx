/*
 * Lists the subjects of a plan, each with its finished and total counts, the date on which it ends
 * and a bar. The figures arrive ready-made; the card formats them and turns a bar emerald once its
 * subject reaches 100 percent. Without subjects it draws nothing.
 */
import { Text, View } from 'react-native';
import { dateWithYearIfFar } from '../../../../core/dates';
import { displayText } from '../../../../core/displayText';
import { Bar } from '../../../../ui/Bar';
import { tints, useThemeColors } from '../../../../ui/theme';
import type { PlanFigures } from '../planFigures';
import { PlanCard } from './PlanCard';

export function SubjectsCard({ figures }: { figures: Pick<PlanFigures, 'subjects' | 'today'> }) {
  'use memo';
  // Called before the early return below, because hooks have to run in the same order on every
  // render.
  const { accent } = useThemeColors();
  // `subjects` is a getter in `planFiguresOf`: the first read computes the breakdown, later reads
  // reuse it.
  const { subjects, today } = figures;
  // Without this, a plan with no subjects would leave a card with nothing but its heading.
  if (!subjects.length) return null;
  return (
    <PlanCard>
      <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
        Subjects
      </Text>
      {subjects.map(({ key, mainTopic, done, total, lastDate, percent }) => (
        <View key={key} accessible className="gap-1">
          <View className="flex-row items-center gap-2">
            <Text numberOfLines={1} className="flex-1 text-sm/5 font-semibold text-text">
              {displayText(mainTopic)}
            </Text>
            <Text className="text-xs/5 text-secondary">
              {`${done}/${total} · ends ${dateWithYearIfFar(lastDate, today)}`}
            </Text>
          </View>
          <Bar
            className="dark:bg-border"
            percent={percent}
            height={6}
            color={percent === 100 ? tints.emerald : accent}
          />
        </View>
      ))}
    </PlanCard>
  );
}
