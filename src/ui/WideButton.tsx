import { Text } from 'react-native';
import { Icon, type IconComponent } from './icons';
import { Spinner } from './Spinner';
import { Tappable } from './Tappable';
import { gradientBg, inkOn, tints, useFill, useThemeColors, useTintInk, withAlpha } from './theme';

export interface WideButtonProps {
  icon?: IconComponent;
  label: string;
  /** For screen readers, where the label alone doesn't explain the button. */
  accessibilityLabel?: string;
  tint?: string;
  /** Filled with the full colour: the main action. */
  isFilled?: boolean;
  isOutlined?: boolean;
  /** Filled with the app's gradient: the main action of a whole page. */
  hasGradient?: boolean;
  /** Adds an arrow: the button opens a screen or a list. */
  hasArrow?: boolean;
  /** Replaces the icon by a spinner and takes no press. */
  busy?: boolean;
  disabled?: boolean;
  /** Width and margins, where it shares its line with others. */
  className?: string;
  onPress?: () => void;
}

/** A button as wide as its card, sheet or page. */
export function WideButton({
  icon,
  label,
  accessibilityLabel = label,
  tint = tints.indigo,
  isFilled = false,
  isOutlined = false,
  hasGradient = false,
  hasArrow = false,
  busy = false,
  disabled = false,
  className = '',
  onPress,
}: WideButtonProps) {
  const inkOf = useTintInk();
  const { textStrong } = useThemeColors();
  const fill = useFill()(tint);
  const ButtonIcon = busy ? Spinner : icon;
  const isOff = disabled || busy;
  const full = isOff ? withAlpha(fill, '66') : fill;
  const ground = { backgroundColor: isFilled ? full : withAlpha(tint, '1a') };
  // The label of a disabled button stays legible: it may say what is still missing.
  const filledInk = isOff ? textStrong : inkOn(fill);
  const ink = hasGradient ? '#ffffff' : isFilled ? filledInk : inkOf(tint);
  return (
    <Tappable
      label={accessibilityLabel}
      busy={busy}
      disabled={disabled}
      className={`min-h-12 flex-row items-center justify-center gap-2 rounded-2xl px-3 py-2 active:opacity-70 ${isOutlined ? 'border' : ''} ${isFilled ? '' : 'disabled:opacity-60'} ${className}`}
      style={hasGradient ? gradientBg() : isOutlined ? { borderColor: full } : ground}
      vibrates
      onPress={onPress}
    >
      {ButtonIcon && <ButtonIcon size={18} color={ink} />}
      <Text
        textBreakStrategy="balanced"
        className="shrink text-center text-base/6 font-bold web:text-balance"
        style={{ color: ink }}
      >
        {label}
      </Text>
      {hasArrow && <Icon name="arrow-right" size={18} color={ink} />}
    </Tappable>
  );
}
