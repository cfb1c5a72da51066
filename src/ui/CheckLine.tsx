import { Text, View } from 'react-native';
import { Icon } from './icons';
import { Tappable } from './Tappable';

interface CheckLineProps {
  text: string;
  isDone: boolean;
  /** `text` colours the text and a ticked box, `muted` an empty box. */
  colors: { text: string; muted: string };
  lines?: number;
  /** Classes of the text. */
  className?: string;
  onToggle: () => void;
}

/** A line of a checklist, struck through once it is done. */
export function CheckLine({
  text,
  isDone,
  colors,
  lines,
  className = 'text-xs/5',
  onToggle,
}: CheckLineProps) {
  return (
    <Tappable
      role="checkbox"
      label={text}
      aria-checked={isDone}
      className="min-h-11 flex-1 flex-row items-center gap-2 py-1 active:opacity-60"
      onPress={onToggle}
    >
      <Icon
        name={isDone ? 'check-square' : 'square'}
        size={16}
        color={isDone ? colors.text : colors.muted}
      />
      <View className="flex-1">
        <Text
          numberOfLines={lines}
          className={`${className} ${isDone ? 'line-through opacity-70' : ''}`}
          style={{ color: colors.text }}
        >
          {text}
        </Text>
      </View>
    </Tappable>
  );
}
