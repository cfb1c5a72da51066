import { Text, View } from 'react-native';
import { Ring } from '../../../ui/Ring';
import { tints } from '../../../ui/theme';

const SIZE = 92;
const DONE = '#16a34a';

interface TargetRingProps {
  /** Null while it isn't known. */
  percent: number | null;
  done: boolean;
}

/** How much of the day's target is reached. */
export function TargetRing({ percent, done }: TargetRingProps) {
  const shown = percent === null ? null : Math.max(0, Math.min(percent, 100));
  return (
    <View
      accessible
      role="img"
      aria-label={
        shown === null ? "Today's target isn't known yet" : `Today's target ${shown}% complete`
      }
      className="items-center justify-center"
      style={{ width: SIZE, height: SIZE }}
    >
      <View aria-hidden className="absolute inset-0">
        <Ring size={SIZE} strokeWidth={8} percent={shown ?? 0} color={done ? DONE : tints.indigo} />
      </View>
      <Text maxFontSizeMultiplier={1.2} className="text-xl/7 font-extrabold text-text-strong">
        {shown === null ? '–' : `${shown}%`}
      </Text>
    </View>
  );
}
