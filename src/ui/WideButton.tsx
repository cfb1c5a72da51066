import { ActivityIndicator, Pressable, Text } from 'react-native';
import { tapFeedback } from './haptics';
import { Icon, type IconComponent } from './icons';
import { inkOn, tints, useTintInk, withAlpha } from './theme';

interface WideButtonProps {
  icon: IconComponent;
  label: string;
  tint?: string;
  /** In the full colour: the one to press. */
  isFilled?: boolean;
  /** An arrow at its end: it opens something. */
  leadsOn?: boolean;
  /** A spinner stands in place of the icon, and no press is taken. */
  busy?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** Takes the whole width of a sheet. */
export function WideButton({
  icon: ButtonIcon,
  label,
  tint = tints.indigo,
  isFilled = false,
  leadsOn = false,
  busy = false,
  disabled = false,
  onPress,
}: WideButtonProps) {
  const inkOf = useTintInk();
  const isOff = disabled || busy;
  const ink = isFilled ? inkOn(tint) : inkOf(tint);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isOff}
      aria-busy={busy}
      disabled={isOff}
      className={`min-h-12 flex-row items-center justify-center gap-2 rounded-2xl px-4 py-2 ${isOff ? 'opacity-60' : 'active:opacity-70'}`}
      style={{ backgroundColor: isFilled ? tint : withAlpha(tint, '1a') }}
      onPress={() => {
        tapFeedback();
        onPress();
      }}
    >
      {busy ? (
        <ActivityIndicator size="small" color={ink} accessibilityLabel="Loading" />
      ) : (
        <ButtonIcon size={18} color={ink} />
      )}
      <Text className="shrink text-center text-base font-bold" style={{ color: ink }}>
        {label}
      </Text>
      {leadsOn && <Icon name="arrow-right" size={18} color={ink} />}
    </Pressable>
  );
}
