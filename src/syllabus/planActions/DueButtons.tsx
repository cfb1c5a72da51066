/*
 * Draws the buttons for the chapters due by tonight and supplies the line shown instead once
 * nothing is left to do. The component sends no requests: presses go to `actions`, and `busy`
 * tells what is still running. A quiz that is being started blocks both quiz buttons, while adding
 * to-dos blocks only its own button. Each quiz button sits in a wrapper that remembers its width.
 */
import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { PlanItem } from '../../api/shapes/study';
import { DrawnIcon, featherIcon, Stopwatch, type IconComponent } from '../../ui/icons';
import { PillButton } from '../../ui/PillButton';
import { SameHeight } from '../../ui/SameHeight';
import { tints, useThemeColors } from '../../ui/theme';
import type { PlanActions, PlanBusy } from './usePlanActions';

const BookIcon = featherIcon('book-open');
const PlayIcon = featherIcon('play');
const ListPlusIcon: IconComponent = (look) => (
  <DrawnIcon {...look} path="M3 6h18M3 12h9M3 18h9M18 13v8M14 17h8" />
);

interface DueButtonsProps {
  /** The unfinished chapters: overdue ones first, then today's. */
  items: PlanItem[];
  /** There is also a revision to do today. */
  hasRevision: boolean;
  canAddTodos?: boolean;
  actions: Pick<PlanActions, 'startPlanQuiz' | 'addTodayToTodos'>;
  busy: PlanBusy;
}

/** Buttons that practise, test or add to the to-do list all chapters due by tonight. */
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
  const isTestLoading = launching === 'test';
  // If only a revision is left, this is true but no "All done" text is passed on: the buttons are
  // then disabled.
  const isAllDone = !items.length;
  // While `launching` is 'practice', Test is disabled too, so two quizzes can't be started at
  // once. To-Do has its own condition and stays usable meanwhile.
  const isDisabled = launching !== null || isAllDone;
  return (
    <SameHeight
      className="shrink"
      instead={
        isAllDone &&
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
            disabled={isDisabled}
            onPress={() => actions.startPlanQuiz(items, 'practice')}
          />
        </KeptWidth>
        <KeptWidth isKept={isTestLoading}>
          <PillButton
            label={isTestLoading ? '…' : 'Test'}
            accessibilityLabel="Take a timed test on today's planned topics"
            icon={isTestLoading ? PlayIcon : Stopwatch}
            tint={accent}
            disabled={isDisabled}
            onPress={() => actions.startPlanQuiz(items, 'test')}
          />
        </KeptWidth>
        {canAddTodos && (
          <PillButton
            label="To-Do"
            accessibilityLabel="Add today's syllabus to your to-do list"
            icon={ListPlusIcon}
            tint={tints.slate}
            disabled={isAddingTodos || isAllDone}
            onPress={actions.addTodayToTodos}
          />
        )}
      </View>
    </SameHeight>
  );
}

/**
 * Keeps a button's width while its label is shortened to "…": else the next button would slide under an
 * impatient second tap.
 */
function KeptWidth({ isKept, children }: { isKept: boolean; children: ReactNode }) {
  // Zero until the first layout, which as a minimum width has no effect.
  const [width, setWidth] = useState(0);
  return (
    <View
      className="shrink"
      style={isKept && { minWidth: width }}
      onLayout={({ nativeEvent }) => {
        // Measured only with the full label. If "Practice" came out 96 wide, the wrapper stays at
        // least 96 wide while "…" shows, and measuring resumes when the label is back.
        if (!isKept) setWidth(nativeEvent.layout.width);
      }}
    >
      {children}
    </View>
  );
}
