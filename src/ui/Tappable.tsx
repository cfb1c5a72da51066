import { Platform, Pressable, type PressableProps } from 'react-native';
import { acceptPress } from '../core/acceptPress';
import { useWaiting } from '../core/useWaiting';
import { pressBySpace } from '../platform/pressBySpace';
import { selected } from '../platform/selected';
import { tapFeedback } from './haptics';

export interface TappableProps extends Omit<
  PressableProps,
  'accessibilityLabel' | 'accessibilityRole' | 'onPress' | 'onLongPress'
> {
  /** For screen readers, where the texts inside don't explain the action. */
  label?: string;
  /** For a toggle, or for one of several options. */
  selected?: boolean;
  /** The last press is still being handled: no other one is taken. */
  busy?: boolean;
  /** The phone vibrates briefly at each press. */
  vibrates?: boolean;
  /** People tap it fast, such as a stepper: a double tap counts twice. */
  repeats?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
}

/**
 * Android keeps a label or a state that a later render leaves out, so each needs a value. An empty label lets the texts
 * inside be read; `busy: false` also turns a missing `disabled` into false.
 */
const cleared: Pick<TappableProps, 'label' | 'busy'> =
  Platform.OS === 'web' ? {} : { label: '', busy: false };

/**
 * The base of everything that takes a tap: a button, unless `role` says otherwise. Screen readers announce it as busy
 * or disabled; `disabled:` classes style both states.
 */
export function Tappable({
  label = cleared.label,
  selected: isSelected,
  busy = cleared.busy,
  disabled,
  vibrates,
  repeats,
  onPress,
  onLongPress,
  ...props
}: TappableProps) {
  useWaiting(Boolean(busy || props['aria-busy']));
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      aria-busy={busy}
      {...(isSelected !== undefined && selected(isSelected))}
      {...pressBySpace(props.role)}
      {...props}
      disabled={disabled || busy}
      // Doesn't pass the event: a handler with an optional parameter would take it for its argument.
      onPress={
        onPress &&
        ((event) => {
          if (!acceptPress(event, repeats)) return;
          if (vibrates) tapFeedback();
          onPress();
        })
      }
      onLongPress={onLongPress && (() => onLongPress())}
    />
  );
}
