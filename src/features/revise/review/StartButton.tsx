import { Text } from 'react-native';
import { ShrinkingTappable } from '../../../ui/motion';
import { tints } from '../../../ui/theme';

/** Backgrounds that are dark enough for white text in both colour schemes. */
const grounds: Record<string, string> = { [tints.rose]: '#be123c', [tints.amber]: '#b45309' };

interface StartButtonProps {
  label: string;
  /** A second line. */
  note: string;
  tint: string;
  disabled: boolean;
  onPress: () => void;
}

/** Starts a session with all loaded questions. */
export function StartButton({ label, note, tint, disabled, onPress }: StartButtonProps) {
  return (
    <ShrinkingTappable
      disabled={disabled}
      className="min-h-14 items-center justify-center rounded-2xl px-4 py-2.5 disabled:opacity-60"
      style={{ backgroundColor: grounds[tint] ?? tint }}
      vibrates
      onPress={onPress}
    >
      <Text className="text-center text-base/6 font-bold text-white">{label}</Text>
      {note ? <Text className="text-center text-xs/5 text-white">{note}</Text> : null}
    </ShrinkingTappable>
  );
}
