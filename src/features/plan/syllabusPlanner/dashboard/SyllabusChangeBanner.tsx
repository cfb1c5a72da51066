/*
 * Tells the user that the syllabus no longer matches the plan, and offers to update the plan or
 * ignore the change. `syllabusChanges` turns the differences into lines of text, and below them
 * the current daily load is set against the load after an update. The component keeps no state:
 * both buttons call actions passed in from outside.
 */
import { Text, View } from 'react-native';
import { Icon } from '../../../../ui/icons';
import { tints, useThemeColors, useTintInk } from '../../../../ui/theme';
import type { PlanFigures } from '../planFigures';
import type { PlannerActions } from '../plannerActions';
import { PlanButton } from './PlanButton';
import { PlanCard } from './PlanCard';
import { syllabusChanges } from './syllabusChanges';

interface SyllabusChangeBannerProps {
  /**
   * Holds the differences together with its own `requiredPerDay`, the load after the update. Don't
   * confuse it with the prop of the same name below.
   */
  sync: PlanFigures['sync'];
  /** The daily load of the current plan. */
  requiredPerDay: number;
  /**
   * Disables the update button, so that a second tap can't start the update again. "Ignore" stays
   * enabled.
   */
  isUpdating: boolean;
  actions: Pick<PlannerActions, 'applySyllabusUpdate' | 'ignoreSyllabusChange'>;
}

export function SyllabusChangeBanner({
  sync,
  requiredPerDay,
  isUpdating,
  actions,
}: SyllabusChangeBannerProps) {
  'use memo';
  const { accent } = useThemeColors();
  const inkOf = useTintInk();
  // Amber marks a heavier load; an equal or lighter one is emerald. The comparison uses the
  // unrounded numbers: going from 3.01 to 3.04 shows 3.0 twice, yet the second is amber.
  const newLoadTint = sync.requiredPerDay > requiredPerDay ? tints.amber : tints.emerald;
  return (
    <PlanCard tint={accent} isTinted>
      <View className="flex-row gap-2">
        <View className="h-5 justify-center">
          <Icon name="refresh-cw" size={16} color={inkOf(accent)} />
        </View>
        <View className="flex-1 gap-1">
          <Text accessibilityRole="header" className="text-sm/5 font-bold text-text-strong">
            The syllabus changed since you made this plan
          </Text>
          {syllabusChanges(sync).map(({ what, tint = accent, more }) => (
            <Text key={what} className="text-xs/5 text-text">
              <Text className="font-bold" style={{ color: inkOf(tint) }}>
                {what}
              </Text>
              {more}
            </Text>
          ))}
          <Text className="text-xs/5 text-text">
            {'Daily load goes from '}
            <Text className="font-bold">{requiredPerDay.toFixed(1)}</Text>
            {' to '}
            <Text className="font-bold" style={{ color: inkOf(newLoadTint) }}>
              {sync.requiredPerDay.toFixed(1)}
            </Text>
            {' per day.'}
          </Text>
        </View>
      </View>
      <View className="flex-row flex-wrap gap-2">
        <PlanButton
          label="Update my plan"
          icon="refresh-cw"
          tint={accent}
          isFilled
          disabled={isUpdating}
          onPress={actions.applySyllabusUpdate}
        />
        <PlanButton label="Ignore" onPress={actions.ignoreSyllabusChange} />
      </View>
    </PlanCard>
  );
}
