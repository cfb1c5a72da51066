import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { PlanItem } from '../../api/shapes/study';
import { DrawnIcon, featherIcon, Stopwatch, type IconComponent } from '../../ui/icons';
import { PillButton } from '../../ui/PillButton';
import { SameRoom } from '../../ui/SameRoom';
import { tints, useThemeColors } from '../../ui/theme';
import type { PlanActions, PlanBusy } from './usePlanActions';

const BookIcon = featherIcon('book-open');
const PlayIcon = featherIcon('play');
const ListPlusIcon: IconComponent = (look) => (
  <DrawnIcon {...look} path="M3 6h18M3 12h9M3 18h9M18 13v8M14 17h8" />
);

interface DueButtonsProps {
  /** What is still missed and due, in this order. */
  items: PlanItem[];
  /** There is revision to do as well. */
  hasRevision: boolean;
  canAddTodos?: boolean;
  actions: Pick<PlanActions, 'startPlanQuiz' | 'addTodayToTodos'>;
  busy: PlanBusy;
}

/** What can be done with all that is to be studied by tonight. */
export function DueButtons({
  items,
  hasRevision,
  canAddTodos = true,
  actions,
  busy,
}: DueButtonsProps) {
  'use memo';
  const { accent } = useThemeColors();
  const { launching, isAddingTodos } = busy;
  const isTestComing = launching === 'test';
  const isOver = !items.length;
  const isOff = launching !== null || isOver;
  return (
    <SameRoom
      className="shrink"
      instead={
        isOver &&
        !hasRevision && <Text className="text-sm/5 text-secondary">All done for today.</Text>
      }
    >
      <View className="flex-row flex-wrap gap-1.5">
        <KeptWidth isKept={launching === 'practice'}>
          <PillButton
            label={launching === 'practice' ? '…' : 'Practice'}
            accessibilityLabel="Practice today's planned topics"
            icon={BookIcon}
            tint={tints.slate}
            disabled={isOff}
            onPress={() => actions.startPlanQuiz(items, 'practice')}
          />
        </KeptWidth>
        <KeptWidth isKept={isTestComing}>
          <PillButton
            label={isTestComing ? '…' : 'Test'}
            accessibilityLabel="Take a timed test on today's planned topics"
            icon={isTestComing ? PlayIcon : Stopwatch}
            tint={accent}
            disabled={isOff}
            onPress={() => actions.startPlanQuiz(items, 'test')}
          />
        </KeptWidth>
        {canAddTodos && (
          <PillButton
            label="To-Do"
            accessibilityLabel="Add today's syllabus to your to-do list"
            icon={ListPlusIcon}
            tint={tints.slate}
            disabled={isAddingTodos || isOver}
            onPress={actions.addTodayToTodos}
          />
        )}
      </View>
    </SameRoom>
  );
}

/** With a shorter label, the next button would slide under the second half of a double tap. */
function KeptWidth({ isKept, children }: { isKept: boolean; children: ReactNode }) {
  const [width, setWidth] = useState(0);
  return (
    <View
      className="shrink"
      style={isKept && { minWidth: width }}
      onLayout={({ nativeEvent }) => {
        if (!isKept) setWidth(nativeEvent.layout.width);
      }}
    >
      {children}
    </View>
  );
}
