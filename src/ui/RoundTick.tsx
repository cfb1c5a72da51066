import { ActivityIndicator, View } from 'react-native';
import { Icon } from './icons';
import { Tappable } from './Tappable';
import { useThemeColors } from './theme';

interface RoundTickProps {
  /** What a press does. */
  label: string;
  /** What is ticked. */
  title: string;
  isOn: boolean;
  /** The colour of the empty circle. */
  color?: string;
  /** It can't be ticked yet: what the service has is still being found out. */
  isBusy: boolean;
  onPress: () => void;
}

/** The round checkbox of a row. */
export function RoundTick({ label, title, isOn, color, isBusy, onPress }: RoundTickProps) {
  const { muted } = useThemeColors();
  return (
    <Tappable
      label={label}
      accessibilityHint={title}
      busy={isBusy}
      className="min-h-11 w-11 items-center justify-center active:opacity-60"
      vibrates
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator size={18} color={color ?? muted} />
      ) : isOn ? (
        <View className="size-5 items-center justify-center rounded-full bg-emerald-600">
          <Icon name="check" size={13} color="#ffffff" />
        </View>
      ) : (
        <Icon name="circle" size={20} color={color ?? muted} />
      )}
    </Tappable>
  );
}
