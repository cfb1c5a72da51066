import { Text } from 'react-native';
import { Icon, type IconName } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { inkOn, useThemeColors, useTintInk, withAlpha } from '../../../../ui/theme';

interface PlanButtonProps {
  label: string;
  icon?: IconName;
  tint?: string;
  /** Fills the main button with its colour. */
  isFilled?: boolean;
  /** Puts the icon above the label, for three buttons in a row. */
  isUpright?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A button that shares its row with others. The row wraps if it is too narrow. */
export function PlanButton({
  label,
  icon,
  tint,
  isFilled = false,
  isUpright = false,
  disabled = false,
  onPress,
}: PlanButtonProps) {
  const { text } = useThemeColors();
  const inkOf = useTintInk();
  const ink = !tint ? text : isFilled ? inkOn(tint) : inkOf(tint);
  return (
    <Tappable
      label={label}
      disabled={disabled}
      className={`min-h-11 grow items-center justify-center rounded-xl border border-border py-1.5 ${
        isUpright ? 'basis-0 gap-0.5 px-1' : 'flex-row gap-1.5 px-2.5'
      } active:opacity-60 disabled:opacity-40`}
      style={
        tint && {
          borderColor: isFilled ? tint : withAlpha(tint, '80'),
          ...(isFilled && { backgroundColor: tint }),
        }
      }
      vibrates
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={14} color={ink} />}
      <Text className="text-center text-xs/5 font-bold" style={{ color: ink }}>
        {label}
      </Text>
    </Tappable>
  );
}
