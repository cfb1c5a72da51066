import { Text } from 'react-native';
import { Icon, type IconName } from './icons';
import { Tappable, type TappableProps } from './Tappable';
import { useThemeColors } from './theme';

interface TextButtonProps extends Omit<TappableProps, 'children'> {
  icon?: IconName;
  label: string;
  /** What screen readers say, where the label alone doesn't tell what it is for. */
  accessibilityLabel?: string;
  tint?: string;
  /** Margins and padding, where it stands beside others. */
  className?: string;
}

/** Words to press: more of a list, a way out, what is seldom needed. */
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
