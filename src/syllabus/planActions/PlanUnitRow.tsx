/*
 * Draws one planned chapter as two touch areas side by side: the circle hands the item to
 * `toggleUnit`, the rest of the row hands it to `openUnitMaterial`. The row keeps no state, so a
 * tap changes its look only once the parent passes another `isTicked`. The memo compares props by
 * identity: a parent must pass the same item and functions again for a row to be skipped.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import type { PlanItem } from '../../api/shapes/study';
import { displayText } from '../../core/displayText';
import { joined } from '../../core/fields';
import { Icon } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { tints, useThemeColors } from '../../ui/theme';
import { unitTitle } from '../unitTitle';
import type { PlanActions } from './usePlanActions';

export type UnitActions = Pick<PlanActions, 'toggleUnit' | 'openUnitMaterial'>;

interface PlanUnitRowProps extends UnitActions {
  item: PlanItem;
  isTicked: boolean;
  /** Colours the circle red, in lists that also have chapters which aren't late. */
  isMissed?: boolean;
  /** The text below the title; by default the subject and chapter. */
  place?: string;
}

/** A planned chapter with its tick. Memoised, as one tick would re-render hundreds of rows. */
export const PlanUnitRow = memo(function PlanUnitRow({
  item,
  isTicked,
  isMissed = false,
  place,
  toggleUnit,
  openUnitMaterial,
}: PlanUnitRowProps) {
  const { muted } = useThemeColors();
  const { mainTopic, topic, subTopic } = item;
  const title = unitTitle(item);

  // A tick wins over a miss: a chapter that is both gets the emerald circle. An empty `place`
  // counts as none. The default is built from subject and topic if there is a subtopic, such as
  // "Polity › Constitution" for Rights, and from the subject alone if there isn't.
  return (
    <View className="flex-row items-stretch">
      <Tappable
        label={isTicked ? 'Mark as not studied' : 'Mark as studied'}
        accessibilityHint={title}
        className="min-h-11 w-11 items-center justify-center active:opacity-60"
        onPress={() => toggleUnit(item)}
      >
        <Icon
          name={isTicked ? 'check-circle' : 'circle'}
          size={18}
          color={isTicked ? tints.emerald : isMissed ? tints.rose : muted}
        />
      </Tappable>
      <Tappable
        className="min-h-11 flex-1 flex-row items-center gap-2 py-1.5 active:opacity-60"
        onPress={() => openUnitMaterial(item)}
      >
        <View className="flex-1">
          <Text
            numberOfLines={2}
            className={`text-sm/5 font-semibold ${isTicked ? 'text-secondary line-through' : 'text-text-strong'}`}
          >
            {title}
          </Text>
          <Text numberOfLines={place ? 1 : 2} className="text-xs/5 text-secondary">
            {place || joined([mainTopic, subTopic && topic].map(displayText), ' › ')}
          </Text>
        </View>
        <Icon name="chevron-right" size={16} color={muted} />
      </Tappable>
    </View>
  );
});
