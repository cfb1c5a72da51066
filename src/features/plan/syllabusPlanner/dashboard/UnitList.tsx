import { View } from 'react-native';
import type { PlanItem } from '../../../../api/shapes/study';
import { isUnitDone, unitKeyOf, type StudiedSet } from '../../../../syllabus/plan/planUnits';
import { PlanUnitRow, type UnitActions } from '../../../../syllabus/planActions/PlanUnitRow';
import { TextButton } from '../../../../ui/TextButton';

interface UnitListProps {
  items: PlanItem[];
  /** How many items are shown, and how many more after each tap. */
  shown: number;
  step: number;
  studied: StudiedSet;
  actions: UnitActions;
  onShowMore: () => void;
}

export function UnitList({ items, shown, step, studied, actions, onShowMore }: UnitListProps) {
  'use memo';
  const { toggleUnit, openUnitMaterial } = actions;
  const hidden = items.length - shown;
  return (
    // The circles line up with the card's text; their touch areas reach beyond it.
    <View className="-ml-3">
      {items.slice(0, shown).map((item) => (
        <PlanUnitRow
          // A chapter can have two subtopics with the same title.
          key={`${unitKeyOf(item)}|${item.subTopicId}`}
          item={item}
          isTicked={isUnitDone(item, studied)}
          toggleUnit={toggleUnit}
          openUnitMaterial={openUnitMaterial}
        />
      ))}
      {hidden > 0 && (
        <TextButton
          label={`Show ${Math.min(step, hidden)} more (${hidden} left)`}
          onPress={onShowMore}
        />
      )}
    </View>
  );
}
