/*
 * Draws the button of a weekly paper, whose look, label and action follow from `state`. A
 * completed paper gets an outlined button that opens its questions in `review` mode; a new or open
 * one gets a filled button that opens it in `start` mode. The component holds no state: the caller
 * sets `isOpening` and `disabled` after `onOpen`.
 */
import { ActivityIndicator, Pressable, Text } from 'react-native';
import { tapFeedback } from '../../../ui/haptics';
import { Icon } from '../../../ui/icons';
import { inkOn, useThemeColors } from '../../../ui/theme';
import type { PaperMode } from './weeklyDeck';

const LABELS = { new: 'Start test', open: 'Continue test', completed: 'Practice these again' };

interface PaperButtonProps {
  /** Of the paper. */
  title: string;
  /**
   * Fills the button until the paper is completed; after that it isn't used.
   */
  color: string;
  state: keyof typeof LABELS;
  isOpening: boolean;
  disabled: boolean;
  onOpen: (mode: PaperMode) => void;
}

/** Takes the paper, or once it is submitted practises its questions. */
export function PaperButton(props: PaperButtonProps) {
  const { title, color, state, isOpening, disabled, onOpen } = props;
  const { textStrong } = useThemeColors();
  const isDone = state === 'completed';
  // A completed paper has no fill, so its ink is the theme's strong text colour. Otherwise the ink
  // is derived from the fill.
  const ink = isDone ? textStrong : inkOn(color);
  // While the paper opens, this replaces the label of the state, and a spinner takes the place of
  // the icon.
  const label = isOpening ? (isDone ? 'Opening…' : 'Preparing paper…') : LABELS[state];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isDone ? `Practice ${title} again` : `Start ${title}`}
      aria-disabled={disabled}
      aria-busy={isOpening}
      disabled={disabled}
      className={`min-h-12 flex-row items-center justify-center gap-2 rounded-xl px-4 py-2 ${
        isDone ? 'border border-border' : ''
      } ${disabled ? 'opacity-50' : 'active:opacity-80'}`}
      style={!isDone && { backgroundColor: color }}
      onPress={() => {
        tapFeedback();
        onOpen(isDone ? 'review' : 'start');
      }}
    >
      {isOpening ? (
        <ActivityIndicator size="small" color={ink} accessibilityLabel="Loading" />
      ) : (
        <Icon name={isDone ? 'book-open' : 'play'} size={18} color={ink} />
      )}
      <Text className="shrink text-center text-base/6 font-bold" style={{ color: ink }}>
        {label}
      </Text>
    </Pressable>
  );
}
