/*
 * Draws the bar below a quiz question: "Previous" on the left, a sideways scrolling row of tools
 * in the middle, and "Next" or "Summary" on the right. The tools and steps come from the parent
 * through callbacks, while the "Submit" button works on the attempt queue by itself. The queue is
 * both a store to subscribe to, which tells whether a save is under way, and the means to start
 * one.
 */
import { useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dialog } from '../../../core/dialog';
import { useUncoveredCheck } from '../../../core/navigation/useUncoveredCheck';
import { currentUserId } from '../../../core/session/session';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import { QuestionNavButton } from '../../../questions/QuestionNavButton';
import { Icon, type IconName } from '../../../ui/icons';
import { SidewaysScroll } from '../../../ui/swipe/SidewaysScroll';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

/**
 * The icon also serves as the React key in the bar, so no two tools in one list may share an icon.
 */
export interface QuizTool {
  icon: IconName;
  label: string;
  /** Only for toggles. */
  isActive?: boolean;
  isOff?: boolean;
  onPress: () => void;
}

interface QuizToolBarProps {
  tools: QuizTool[];
  queue: AttemptQueue;
  isFirst: boolean;
  isLast: boolean;
  /** Something is answered: after the last question, "Summary" takes the place of "Next". */
  canSumUp: boolean;
  /** The quiz has just moved on to the next question by itself. */
  hasJustAdvanced: boolean;
  onStep: (by: 1 | -1) => void;
}

/** No higher than 64: the app's floating buttons begin right above it. */
export function QuizToolBar({
  tools,
  queue,
  isFirst,
  isLast,
  canSumUp,
  hasJustAdvanced,
  onStep,
}: QuizToolBarProps) {
  // The lower safe area is added to the padding: an inset of 34 gives 40, and without one 6
  // remain.
  const insets = useSafeAreaInsets();
  // While `hasJustAdvanced` is set, the right button ignores touches, because a tap aimed at the
  // question before would otherwise skip the new one. On the last question the button is disabled
  // until something is answered; after that it still calls `onStep(1)`, so the parent has to take
  // a step past the end as the way to the summary.
  return (
    <View
      className="flex-row items-center gap-2 border-t border-border bg-surface1 px-2 pt-1.5"
      style={{ paddingBottom: insets.bottom + 6 }}
    >
      <QuestionNavButton direction="prev" disabled={isFirst} onPress={() => onStep(-1)} />
      <View className="min-w-0 flex-1">
        <SidewaysScroll ofChips className="shrink grow-0">
          {tools.map((tool) => (
            <ToolButton key={tool.icon} {...tool} />
          ))}
          <SubmitButton queue={queue} />
        </SidewaysScroll>
      </View>
      <View style={{ pointerEvents: hasJustAdvanced ? 'none' : 'auto' }}>
        <QuestionNavButton
          direction={isLast && canSumUp ? 'summary' : 'next'}
          disabled={isLast && !canSumUp}
          onPress={() => onStep(1)}
        />
      </View>
    </View>
  );
}

/** Saves at once. Reads the queue's state itself, or each batch would render the whole deck. */
function SubmitButton({ queue }: { queue: AttemptQueue }) {
  // Both functions are handed over detached from the queue, so they must work without `this`.
  const isSending = useSyncExternalStore(queue.subscribe, queue.isSending);
  const isUncovered = useUncoveredCheck();

  async function submit() {
    // Checked first, so that a press with nothing to send gets an answer of its own instead of a
    // "Saved" message.
    if (!queue.hasUnsaved()) {
      dialog.alert('Progress', 'No new progress to save.');
      return;
    }
    try {
      // Session and screen are checked after the wait, since either may have changed during it. A
      // failure skips these checks and is reported in any case.
      await queue.drain();
      // If the session has ended meanwhile, another dialog says so.
      if (!currentUserId() || !isUncovered()) return;
      dialog.success('Saved', 'Your progress has been saved.');
    } catch {
      dialog.error('Save failed', 'Could not save your progress. Please try again.');
    }
  }

  return (
    <ToolButton
      icon="upload-cloud"
      label="Submit"
      isOff={isSending}
      onPress={() => void submit()}
    />
  );
}

/**
 * `isActive` stays undefined for a tool that is no toggle, so `selected` is then passed as
 * undefined rather than as false.
 */
function ToolButton({ icon, label, isActive, isOff = false, onPress }: QuizTool) {
  const { accent, muted } = useThemeColors();
  return (
    <Tappable
      label={label}
      selected={isActive}
      disabled={isOff}
      className={`min-h-12 min-w-[58px] items-center justify-center gap-1 rounded-xl px-1 ${isActive ? 'bg-accent/15' : ''} active:opacity-60 disabled:opacity-40`}
      onPress={onPress}
    >
      <Icon name={icon} size={18} color={isActive ? accent : muted} />
      <Text
        numberOfLines={1}
        className={`text-[11px]/4 font-semibold ${isActive ? 'text-accent' : 'text-secondary'}`}
      >
        {label}
      </Text>
    </Tappable>
  );
}
