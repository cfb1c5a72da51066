import { Text } from 'react-native';
import { Icon, type IconComponent } from './icons';
import { Spinner } from './Spinner';
import { Tappable } from './Tappable';
import { gradientBg, inkOn, tints, useFill, useThemeColors, useTintInk, withAlpha } from './theme';

export interface WideButtonProps {
  icon?: IconComponent;
  label: string;
  /** What screen readers say, where the label alone doesn't tell what it is for. */
  accessibilityLabel?: string;
  tint?: string;
  /** In the full colour: the one to press. */
  isFilled?: boolean;
  isOutlined?: boolean;
  /** In the app's own colours: what the whole page is for. */
  hasGradient?: boolean;
  /** An arrow at its end: it opens something. */
  leadsOn?: boolean;
  /** A spinner stands in place of the icon, and no press is taken. */
  busy?: boolean;
  disabled?: boolean;
  /** Where it shares its line with others. */
  className?: string;
  onPress?: () => void;
}

/** Takes the whole width of a card, a sheet or a page. */
export function WideButton({
  icon,
  label,
  accessibilityLabel = label,
  tint = tints.indigo,
  isFilled = false,
  isOutlined = false,
  hasGradient = false,
  leadsOn = false,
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
  // The label stays legible: it may say what is still to be done.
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
      {leadsOn && <Icon name="arrow-right" size={18} color={ink} />}
    </Tappable>
  );
}
