import { Text } from 'react-native';
import { Icon, type IconComponent } from './icons';
import { Spinner } from './Spinner';
import { Tappable } from './Tappable';
import { inkOn, tints, useThemeColors, useTintInk, withAlpha } from './theme';

export interface WideButtonProps {
  icon?: IconComponent;
  label: string;
  tint?: string;
  /** In the full colour: the one to press. */
  isFilled?: boolean;
  isOutlined?: boolean;
  /** An arrow at its end: it opens something. */
  leadsOn?: boolean;
  /** A spinner stands in place of the icon, and no press is taken. */
  busy?: boolean;
  disabled?: boolean;
  /** Where it shares its line with others. */
  className?: string;
  onPress: () => void;
}

/** Takes the whole width of a sheet or a page. */
export function WideButton({
  icon,
  label,
  tint = tints.indigo,
  isFilled = false,
  isOutlined = false,
  leadsOn = false,
  busy = false,
  disabled = false,
  className = '',
  onPress,
}: WideButtonProps) {
  const inkOf = useTintInk();
  const { textStrong } = useThemeColors();
  const isOff = disabled || busy;
  const ButtonIcon = busy ? Spinner : icon;
  const ground = isOff ? withAlpha(tint, '66') : tint;
  // The label stays legible: it may say what is still to be done.
  const ink = !isFilled ? inkOf(tint) : isOff ? textStrong : inkOn(tint);
  return (
    <Tappable
      label={label}
      busy={busy}
      disabled={disabled}
      className={`min-h-12 flex-row items-center justify-center gap-2 rounded-2xl border border-transparent px-3 py-2 active:opacity-70 ${isFilled ? '' : 'disabled:opacity-60'} ${className}`}
      style={
        isOutlined
          ? { borderColor: ground }
          : { backgroundColor: isFilled ? ground : withAlpha(tint, '1a') }
      }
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
