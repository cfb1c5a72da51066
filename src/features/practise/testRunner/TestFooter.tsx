/*
 * Draws the bar under a running test: previous and next, raising a query, flagging, the count of
 * questions left, and submitting. It holds no state of the test; numbers and flags come in as
 * props and each press goes out through a callback. The window width decides how much is shown, so
 * that the row still fits on a narrow phone.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { QuestionNavButton } from '../../../questions/QuestionNavButton';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors } from '../../../ui/theme';

/** The least window width that has room for words. */
const WIDE = 400;

interface TestFooterProps {
  /**
   * Zero-based: previous is disabled at 0 and next at total - 1.
   */
  index: number;
  total: number;
  answered: number;
  flagged: number;
  isFlagged: boolean;
  /**
   * Makes the Submit button busy; the other buttons here do not depend on it.
   */
  isSubmitting: boolean;
  onPrev: () => void;
  onNext: () => void;
  onReport: () => void;
  onFlag: () => void;
  onSubmit: () => void;
}

/** Low enough not to be covered by the floating buttons. */
export function TestFooter({
  index,
  total,
  answered,
  flagged,
  isFlagged,
  isSubmitting,
  onPrev,
  onNext,
  onReport,
  onFlag,
  onSubmit,
}: TestFooterProps) {
  // The bottom inset is added to the bar's own 6 points of padding, so the buttons stay above the
  // system's gesture area.
  const insets = useSafeAreaInsets();
  // Read from a hook, so rotating or resizing the window chooses the layout again. Below 400 the
  // flagged count is dropped and the count of questions left loses its words.
  const isWide = useWindowDimensions().width >= WIDE;
  return (
    <View
      className="flex-row items-center gap-1 border-t border-border bg-surface1 px-2 pt-1.5"
      style={{ paddingBottom: insets.bottom + 6 }}
    >
      <QuestionNavButton direction="prev" compact disabled={index === 0} onPress={onPrev} />
      <FooterTool icon="alert-circle" label="Raise a query" onPress={onReport} />
      <FooterTool icon="flag" label="Flag for review" isOn={isFlagged} onPress={onFlag} />
      {isWide && flagged > 0 && (
        <View
          accessible
          role="img"
          aria-label={`${flagged} flagged`}
          className="flex-row items-center gap-1 rounded-full bg-amber-500/15 px-2 py-0.5"
        >
          <Icon name="flag" size={11} color={tints.amber} />
          <Text maxFontSizeMultiplier={1.2} className="text-xs/5 font-bold text-text">
            {flagged}
          </Text>
        </View>
      )}
      <View className="min-w-0 flex-1 items-center">
        <LeftCount left={total - answered} isWide={isWide} />
      </View>
      <Tappable
        label="Submit"
        busy={isSubmitting}
        className="min-h-11 justify-center rounded-xl bg-accent px-3 active:bg-accent-hover disabled:opacity-50"
        onPress={onSubmit}
      >
        <Text maxFontSizeMultiplier={1.2} className="text-sm font-bold text-white">
          Submit
        </Text>
      </Tappable>
      <QuestionNavButton direction="next" compact disabled={index === total - 1} onPress={onNext} />
    </View>
  );
}

interface FooterToolProps {
  icon: IconName;
  label: string;
  /** Only for toggles. */
  isOn?: boolean;
  onPress: () => void;
}

/**
 * Without isOn, as for raising a query, the tool has no selected state and keeps the muted colour.
 * A toggle must pass false rather than leave it out, so that it is announced as not selected.
 */
function FooterTool({ icon, label, isOn, onPress }: FooterToolProps) {
  const { muted } = useThemeColors();
  return (
    <Tappable
      label={label}
      selected={isOn}
      className={`-mx-0.5 size-11 items-center justify-center rounded-xl active:opacity-60 ${isOn ? 'bg-amber-500/15' : ''}`}
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={isOn ? tints.amber : muted} />
    </Tappable>
  );
}

/**
 * With 10 questions and 7 answered, a wide window shows "3 left", and a narrow one a small circle
 * and "3". With none left, a wide window shows a check and "All done", and a narrow one the check
 * alone. The full label is read aloud in each case, so a bare number or icon is never all that a
 * screen reader gets.
 */
function LeftCount({ left, isWide }: { left: number; isWide: boolean }) {
  const { muted } = useThemeColors();
  const isDone = left <= 0;
  const label = isDone ? 'All done' : `${left} left`;
  return (
    <View accessible role="img" aria-label={label} className="flex-row items-center gap-1">
      {isDone ? (
        <Icon name="check" size={16} color={tints.emerald} />
      ) : (
        !isWide && <Icon name="circle" size={10} color={muted} />
      )}
      {(isWide || !isDone) && (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          className="text-xs/5 font-bold text-text"
        >
          {isWide ? label : left}
        </Text>
      )}
    </View>
  );
}
