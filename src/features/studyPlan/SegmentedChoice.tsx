/*
 * Draws a group of buttons with one marked as chosen and reports each press through onChange. The
 * parent owns the value; an optimistic copy moves the mark while the transition started by the
 * press is running. After that the mark follows the value again.
 */
import { startTransition, useOptimistic } from 'react';
import { Pressable, Text, View } from 'react-native';
import { selected } from '../../platform/selected';
import { tapFeedback } from '../../ui/haptics';
import { inkOn, tints } from '../../ui/theme';

interface SegmentedChoiceProps<Key extends string> {
  /** What is chosen here. */
  label: string;
  value: Key;
  /**
   * Keys must differ from each other. If none equals the value, no button is marked.
   */
  options: readonly (readonly [key: Key, label: string])[];
  onChange: (key: Key) => void;
  tint?: string;
}

/** One choice of several within one frame. It is marked at once; what depends on it follows. */
export function SegmentedChoice<Key extends string>({
  label,
  value,
  options,
  onChange,
  tint = tints.indigo,
}: SegmentedChoiceProps<Key>) {
  // With the value 'a', a press on 'b' marks 'b' at once; if the parent keeps 'a', the mark goes
  // back when the transition ends.
  const [chosen, mark] = useOptimistic(value);
  // A press on the button already chosen also calls onChange.
  function choose(key: Key) {
    tapFeedback();
    // An optimistic mark has to be set within a transition. With onChange in the same one, the
    // mark holds until the parent's updates are drawn.
    startTransition(() => {
      mark(key);
      onChange(key);
    });
  }
  return (
    <View
      role="group"
      aria-label={label}
      className="flex-row flex-wrap rounded-xl border border-border"
    >
      {options.map(([key, name]) => {
        const isChosen = key === chosen;
        return (
          <Pressable
            key={key}
            accessibilityRole="button"
            accessibilityLabel={name}
            {...selected(isChosen)}
            className="min-h-11 grow items-center justify-center rounded-[11px] px-1.5 active:opacity-70"
            style={isChosen && { backgroundColor: tint }}
            onPress={() => choose(key)}
          >
            <Text
              className="text-xs/5 font-semibold text-neutral-600 dark:text-neutral-300"
              style={isChosen && { color: inkOn(tint) }}
            >
              {name}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}
