import { Text, View } from 'react-native';
import { Icon, type IconComponent } from './icons';
import { Spinner } from './Spinner';
import { Tappable } from './Tappable';
import { inkOn, tints, useFill, useTintInk, withAlpha } from './theme';

interface PillButtonProps {
  label: string;
  icon?: IconComponent;
  /** For screen readers, where the label alone doesn't explain the button. */
  accessibilityLabel?: string;
  tint?: string;
  /** Filled with the full colour: the main action. */
  isFilled?: boolean;
  /** Adds an arrow: the button opens a screen or a list. */
  hasArrow?: boolean;
  disabled?: boolean;
  /** Replaces the icon by a spinner and takes no press. */
  busy?: boolean;
  onPress: () => void;
}

/** A small button, beside others or at the end of a row. */
export function PillButton({
  label,
  icon,
  accessibilityLabel = label,
  tint = tints.indigo,
  isFilled = false,
  hasArrow = false,
  disabled = false,
  busy = false,
  onPress,
}: PillButtonProps) {
  const inkOf = useTintInk();
  const fill = useFill()(tint);
  const ink = isFilled ? inkOn(fill) : inkOf(tint);
  const PillIcon = busy ? Spinner : icon;
  return (
    <Tappable
      label={accessibilityLabel}
      busy={busy}
      disabled={disabled}
      // The tap target is as high as a finger; the pill itself is lower.
      className="min-h-11 min-w-11 shrink justify-center active:opacity-60 disabled:opacity-50"
      vibrates
      onPress={onPress}
    >
      <View
        className="min-h-8 flex-row items-center justify-center gap-1.5 rounded-full px-3 py-1"
        style={{ backgroundColor: isFilled ? fill : withAlpha(tint, '1f') }}
      >
        {PillIcon && <PillIcon size={14} color={ink} />}
        <Text className="shrink text-center text-xs/5 font-bold" style={{ color: ink }}>
          {label}
        </Text>
        {hasArrow && !busy && <Icon name="chevron-right" size={14} color={ink} />}
      </View>
    </Tappable>
  );
}
