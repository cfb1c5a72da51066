/*
 * Small pieces for saved cards: a tinted number, the path through the syllabus and the exam's
 * name. They keep no state and draw only what their props give them.
 */
import { Text, View } from 'react-native';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { Icon } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

/** The number of a card in its list. */
export function NumberBadge({ index, tint = tints.indigo }: { index: number; tint?: string }) {
  const inkOf = useTintInk();
  return (
    <View
      className="min-h-7 min-w-7 items-center justify-center rounded-lg px-1.5"
      style={{ backgroundColor: withAlpha(tint, '1f') }}
    >
      <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
        {index}
      </Text>
    </View>
  );
}

/** A card's place in the syllabus, if it has one. */
export function TopicPath({ titles }: { titles: unknown[] }) {
  const path = joined(titles.map(displayText), ' › ');
  // Without this, a card that has no titles would show a lone tag icon.
  if (!path) return null;
  // The icon's box is as high as one line of text, so the icon stays beside the first line when a
  // long path wraps.
  return (
    <View className="flex-row items-start gap-1.5">
      <View className="h-5 justify-center">
        <Icon name="tag" size={11} color={tints.slate} />
      </View>
      <Text className="shrink text-xs/5 text-secondary">{path}</Text>
    </View>
  );
}

/** The exam that the question comes from. */
export const ExamPill = ({ exam }: { exam: string }) => (
  <Text className="shrink rounded-lg bg-surface2 px-2 py-0.5 text-xs/5 font-semibold text-text">
    {exam}
  </Text>
);
