/*
 * Shows a mode's icon tile alone, or next to its name and tagline as a header. The tile is
 * separate so that it can be drawn at another size and without the texts. Both take what they show
 * from the mode they are given and keep no state.
 */
import { Text, View } from 'react-native';
import { IconTile } from '../../../ui/IconTile';
import { useTintInk } from '../../../ui/theme';
import { PlayIcon } from '../PlayIcon';
import type { RunMode } from '../rules/runModes';

/**
 * Two fields of the mode are enough, so a caller needs no whole `RunMode`.
 */
interface ModeTileProps {
  mode: Pick<RunMode, 'icon' | 'accent'>;
  size: number;
}

export function ModeTile({ mode: { icon, accent }, size }: ModeTileProps) {
  // Some of their colours would be too dark for the dark scheme.
  const ink = useTintInk()(accent);
  // `IconTile` decides the size of the icon through `look`, but the colour is the adjusted ink.
  // The tile itself gets the accent unchanged.
  return (
    <IconTile
      icon={(look) => <PlayIcon name={icon} size={look.size} color={ink} />}
      tint={accent}
      size={size}
      alpha="26"
    />
  );
}

/** What a mode is, before it is played. */
export function ModeTitle({ mode }: { mode: RunMode }) {
  const { label, tagline } = mode;
  return (
    <View className="flex-row items-center gap-3">
      <ModeTile mode={mode} size={48} />
      <View className="flex-1">
        <Text accessibilityRole="header" className="text-xl/7 font-extrabold text-text-strong">
          {label}
        </Text>
        <Text className="text-sm/5 text-muted dark:text-neutral-400">{tagline}</Text>
      </View>
    </View>
  );
}
