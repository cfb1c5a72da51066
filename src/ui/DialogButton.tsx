import { Text } from 'react-native';
import type { IconComponent } from './icons';
import { Spinner } from './Spinner';
import { Tappable } from './Tappable';

// White text on amber or green is hard to read in sunlight without a shadow.
const labelShadow = {
  textShadowColor: 'rgba(0,0,0,0.45)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 2,
};

interface DialogButtonProps {
  label: string;
  /** For the button that confirms; "Cancel" has no colour. */
  color?: string;
  icon?: IconComponent;
  disabled?: boolean;
  /** Replaces the icon, or else the label, by a spinner. */
  busy?: boolean;
  onPress: () => void;
}

/** One of the buttons at the bottom of a dialog. */
export function DialogButton({
  label,
  color,
  icon,
  disabled = false,
  busy = false,
  onPress,
}: DialogButtonProps) {
  const Drawn = busy ? Spinner : icon;
  return (
    <Tappable
      label={label}
      busy={busy}
      disabled={disabled}
      className={`min-h-12 max-w-55 flex-1 flex-row items-center justify-center gap-2 rounded-xl px-3 py-2 ${
        color ? '' : 'bg-neutral-200 dark:bg-neutral-800'
      } active:opacity-80 disabled:opacity-60`}
      style={color !== undefined && { backgroundColor: color }}
      onPress={onPress}
    >
      {Drawn && <Drawn size={16} color="#ffffff" />}
      {(!busy || icon) && (
        <Text
          className={`shrink text-center text-base font-bold ${color ? 'text-white' : 'text-text'}`}
          style={color !== undefined && labelShadow}
        >
          {label}
        </Text>
      )}
    </Tappable>
  );
}
