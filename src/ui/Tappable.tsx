import { Pressable, type PressableProps } from 'react-native';
import { pressBySpace } from '../platform/pressBySpace';
import { selected } from '../platform/selected';
import { tapFeedback } from './haptics';

export interface TappableProps extends Omit<
  PressableProps,
  'accessibilityLabel' | 'accessibilityRole' | 'onPress' | 'onLongPress'
> {
  /** What screen readers say, where the texts in it don't tell what it does. */
  label?: string;
  /** Of what can be on, or one of several to choose from. */
  selected?: boolean;
  /** At work on what the last press asked for: it takes no other meanwhile. */
  busy?: boolean;
  /** The phone answers each press with a short buzz. */
  vibrates?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
}

/**
 * Whatever takes a tap: a button, unless its `role` says otherwise. Screen readers still name one that
 * is busy or `disabled`, as such; `disabled:` classes say how it looks then.
 */
export const Tappable = ({
  label,
  selected: isSelected,
  busy,
  disabled,
  vibrates,
  onPress,
  onLongPress,
  ...props
}: TappableProps) => (
  <Pressable
    role="button"
    accessibilityLabel={label}
    aria-busy={busy}
    {...(isSelected !== undefined && selected(isSelected))}
    {...pressBySpace(props.role)}
    {...props}
    disabled={disabled || busy}
    // Without the event, which a function with an optional parameter would take for that.
    onPress={
      onPress &&
      (() => {
        if (vibrates) tapFeedback();
        onPress();
      })
    }
    onLongPress={onLongPress && (() => onLongPress())}
  />
);
