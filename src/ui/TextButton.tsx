import { Text } from 'react-native';
import { Icon, type IconName } from './icons';
import { Tappable, type TappableProps } from './Tappable';
import { useThemeColors } from './theme';

interface TextButtonProps extends Omit<TappableProps, 'children'> {
  icon?: IconName;
  label: string;
  /** For screen readers, where the label alone doesn't explain the button. */
  accessibilityLabel?: string;
  tint?: string;
  /** Margins and padding. */
  className?: string;
}

/** A button without a background, for minor actions. */
export function TextButton({
  icon,
  label,
  accessibilityLabel = label,
  tint,
  className = '',
  ...button
}: TextButtonProps) {
  const { accent } = useThemeColors();
  const color = tint ?? accent;
  return (
    <Tappable
      {...button}
      label={accessibilityLabel}
      className={`min-h-11 min-w-11 flex-row items-center justify-center gap-1.5 active:opacity-60 disabled:opacity-50 ${className}`}
    >
      {icon && <Icon name={icon} size={14} color={color} />}
      <Text className="shrink text-center text-sm/6 font-semibold" style={{ color }}>
        {label}
      </Text>
    </Tappable>
  );
}
