import { Text, View } from 'react-native';
import type { PlanItem } from '../../../api/shapes/study';
import { displayText } from '../../../core/displayText';
import { useIncrementalRows } from '../../../core/useIncrementalRows';
import { isUnitDone, unitKeyOf, type StudiedSet } from '../../../syllabus/plan/planUnits';
import { PlanUnitRow, type UnitActions } from '../../../syllabus/planActions/PlanUnitRow';
import { sharedTitles, unitTitle } from '../../../syllabus/unitTitle';
import { Flame } from '../../../ui/icons';
import { TextButton } from '../../../ui/TextButton';
import { tints, useTintInk } from '../../../ui/theme';

const SHOWN = 6;
/** How many rows are added at a time. With more of them on this long page, a tick would take too long. */
const PAGE = 80;

interface DueUnitsProps {
  /** The overdue chapters come first. */
  items: PlanItem[];
  missed: number;
  /** How many of the overdue ones are still to be done. */
  left: number;
  studied: StudiedSet;
  actions: UnitActions;
  isUnfolded: boolean;
  onUnfold: () => void;
}

export function DueUnits({ items, missed, left, studied, actions, ...props }: DueUnitsProps) {
  'use memo';
  const { isUnfolded, onUnfold } = props;
  const ink = useTintInk()(tints.rose);
  const { drawn, leftOut, drawMore } = useIncrementalRows(
    'due',
    isUnfolded ? items : items.slice(0, SHOWN),
    PAGE,
  );
  const hidden = isUnfolded ? leftOut : items.length - drawn.length;
  const { toggleUnit, openUnitMaterial } = actions;
  const shared = sharedTitles(items.map(unitTitle));

  return (
    <>
      {missed > 0 && (
        <View className="flex-row gap-1.5 py-1">
          <View className="h-5 justify-center">
            <Flame size={14} color={ink} />
          </View>
          <Text className="shrink text-xs/5 font-semibold" style={{ color: ink }}>
            {`${left} missed from earlier${left > 0 ? ' — clear these first' : ''}`}
          </Text>
        </View>
      )}
      {/* The circles line up with the card's text; their touch areas reach beyond it. */}
      <View className="-ml-3">
        {drawn.map((item, index) => (
          <PlanUnitRow
            // A chapter can have two subtopics with the same title.
            key={`${unitKeyOf(item)}|${item.subTopicId}`}
            item={item}
            isTicked={isUnitDone(item, studied)}
            isMissed={index < missed}
            place={shared.has(unitTitle(item)) ? undefined : displayText(item.mainTopic)}
            toggleUnit={toggleUnit}
            openUnitMaterial={openUnitMaterial}
          />
        ))}
      </View>
      {hidden > 0 && (
        <TextButton label={`+${hidden} more today`} onPress={isUnfolded ? drawMore : onUnfold} />
      )}
    </>
  );
}
