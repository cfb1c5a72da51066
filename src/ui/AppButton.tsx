import { Text } from 'react-native';
import type { IconComponent } from './icons';
import { ShrinkingTappable } from './motion';
import { Spinner } from './Spinner';
import { gradientBg, useElevation, useThemeColors } from './theme';

type Variant = 'primary' | 'outline' | 'ghost' | 'gradient';

const looks: Record<
  Variant,
  { box: string; label: string; isFilled: boolean; shadow: 'none' | 'md' | 'accent' }
> = {
  primary: { box: 'bg-accent px-5', label: 'text-white', isFilled: true, shadow: 'md' },
  outline: {
    box: 'border border-accent px-5',
    label: 'text-accent',
    isFilled: false,
    shadow: 'none',
  },
  ghost: { box: 'px-5', label: 'text-accent', isFilled: false, shadow: 'none' },
  // As wide as its card: long titles need the room.
  gradient: { box: 'px-2', label: 'text-white', isFilled: true, shadow: 'accent' },
};

interface AppButtonProps {
  title: string;
  /** Before the title; a spinner takes its place. */
  icon?: IconComponent;
  /** What screen readers say, where the title has signs that aren't words. */
  accessibilityLabel?: string;
  onPress?: () => void;
  /** Shows a spinner beside the title; the button takes no press meanwhile. */
  loading?: boolean;
  disabled?: boolean;
  variant?: Variant;
  /** Overrides whether the variant casts a shadow. */
  elevated?: boolean;
}

export function AppButton({
  title,
  icon,
  accessibilityLabel = title,
  onPress,
  loading = false,
  disabled = false,
  variant = 'primary',
  elevated,
}: AppButtonProps) {
  const colors = useThemeColors();
  const shadows = useElevation();
  const look = looks[variant];
  const raised = variant === 'gradient' ? 'accent' : 'md';
  const shadow = elevated === undefined ? look.shadow : elevated ? raised : 'none';
  const TitleIcon = loading ? Spinner : icon;

  return (
    <ShrinkingTappable
      label={accessibilityLabel}
      busy={loading}
      disabled={disabled}
      className={`min-h-12 flex-row items-center justify-center gap-2 rounded-2xl py-3 disabled:opacity-60 ${look.box}`}
      style={[shadows[shadow], variant === 'gradient' && gradientBg()]}
      vibrates
      onPress={onPress}
    >
      {TitleIcon && <TitleIcon size={16} color={look.isFilled ? '#ffffff' : colors.accent} />}
      <Text className={`shrink text-center text-base font-bold ${look.label}`}>{title}</Text>
    </ShrinkingTappable>
  );
}
