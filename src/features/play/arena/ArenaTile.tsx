import { Text, View } from 'react-native';
import { Trophy } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import type { ArenaIcon } from './GameIcon';
import { GameIconTile } from './GameIconTile';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

interface ArenaTileProps {
  entry: { label: string; tagline: string; accent: string; icon: ArenaIcon };
  /** The player's best score, formatted; empty without one. */
  best: string;
  onPress: () => void;
}

/** A run mode or a quick game, with the player's best score. Two fit in a row. */
export function ArenaTile({ entry, best, onPress }: ArenaTileProps) {
  const inkOf = useTintInk();
  const { label, tagline } = entry;
  return (
    <Tappable
      label={`${label}. ${tagline}${best && `. Best ${best}`}`}
      className={`${cardLook} w-[49%] gap-1 p-2 active:opacity-60`}
      vibrates
      onPress={onPress}
    >
      <View className="min-h-10 flex-row items-center gap-2">
        <GameIconTile entry={entry} size={32} />
        <Text numberOfLines={2} className="flex-1 text-sm/5 font-bold text-text-strong">
          {label}
        </Text>
      </View>
      <Text numberOfLines={2} className="text-[11px]/4 text-secondary">
        {tagline}
      </Text>
      {best !== '' && (
        <View className="flex-row items-center gap-1">
          <Trophy size={13} color={inkOf(tints.amber)} />
          <Text className="text-xs font-bold" style={{ color: inkOf(tints.amber) }}>
            {best}
          </Text>
        </View>
      )}
    </Tappable>
  );
}
