/*
 * Sets a mode's icon beside its name and tagline. The name has the header role, so screen readers
 * treat it as a heading, and the text column takes the remaining width, so a long tagline wraps.
 */
import { Text, View } from 'react-native';
import { GameIconTile } from '../GameIconTile';
import type { RunMode } from '../rules/runModes';

/** A mode's icon, name and tagline, shown before it is played. */
export function ModeTitle({ mode }: { mode: RunMode }) {
  const { label, tagline } = mode;
  return (
    <View className="flex-row items-center gap-3">
      <GameIconTile entry={mode} size={48} />
      <View className="flex-1">
        <Text accessibilityRole="header" className="text-xl/7 font-extrabold text-text-strong">
          {label}
        </Text>
        <Text className="text-sm/5 text-secondary">{tagline}</Text>
      </View>
    </View>
  );
}
