/*
 * Draws the Practice, Test and To-Do buttons for what the plan has due. The two quiz buttons send
 * the same items to one action with different modes, and both wait while either deck is being
 * fetched. The to-do button waits on a flag of its own and passes no items, since its action works
 * them out itself.
 */
import { View } from 'react-native';
import type { PlanItem } from '../../../api/shapes/study';
import { DrawnIcon, featherIcon, Stopwatch, type IconComponent } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints, useThemeColors } from '../../../ui/theme';
import type { PlannerActions, PlannerBusy } from '../plannerActions';

const BookIcon = featherIcon('book-open');
const PlayIcon = featherIcon('play');
/**
 * The top line runs the full 18 units and the two below stop after 9, which leaves the lower right
 * free for the plus centred at 18, 17.
 */
const ListPlusIcon: IconComponent = (look) => (
  <DrawnIcon {...look} path="M3 6h18M3 12h9M3 18h9M18 13v8M14 17h8" />
);

interface TodayButtonsProps {
  /** What is missed and what is due, in this order. */
  items: PlanItem[];
  /**
   * When false, the to-do button is left out, not just disabled.
   */
  canAddTodos: boolean;
  actions: Pick<PlannerActions, 'startPlanQuiz' | 'addTodayToTodos'>;
  busy: Pick<PlannerBusy, 'launching' | 'isAddingTodos'>;
}

export function TodayButtons({ items, canAddTodos, actions, busy }: TodayButtonsProps) {
  'use memo';
  const { accent } = useThemeColors();
  const { launching, isAddingTodos } = busy;
  // Only the button whose deck is coming shows '…'. With 'test' launching, Practice is disabled
  // too but keeps its label.
  const isTestComing = launching === 'test';
  return (
    <View className="shrink flex-row flex-wrap gap-1.5">
      <PillButton
        label={launching === 'practice' ? '…' : 'Practice'}
        accessibilityLabel="Practice today's planned topics"
        icon={BookIcon}
        tint={tints.slate}
        disabled={launching !== null}
        onPress={() => actions.startPlanQuiz(items, 'practice')}
      />
      <PillButton
        label={isTestComing ? '…' : 'Test'}
        accessibilityLabel="Take a timed test on today's planned topics"
        icon={isTestComing ? PlayIcon : Stopwatch}
        tint={accent}
        disabled={launching !== null}
        onPress={() => actions.startPlanQuiz(items, 'test')}
      />
      {canAddTodos && (
        <PillButton
          label="To-Do"
          accessibilityLabel="Add today's syllabus to your to-do list"
          icon={ListPlusIcon}
          tint={tints.slate}
          disabled={isAddingTodos}
          onPress={actions.addTodayToTodos}
        />
      )}
    </View>
  );
}
