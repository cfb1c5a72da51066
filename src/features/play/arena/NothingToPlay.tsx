/*
 * Draws a centred column of icon tile, title, reason and one button. The caller supplies the words
 * and decides in onPress what the button does; the entry lends only its icon and its accent, which
 * colours both the tile and the button.
 */
import { Text, View } from 'react-native';
import { PlayButton } from './PlayButton';
import { GameIconTile } from './GameIconTile';
import type { QuestionGame } from './rules/questionGames';
import type { RunMode } from './rules/runModes';

interface NothingToPlayProps {
  /**
   * Either kind will do, because both carry the icon and accent read here.
   */
  entry: RunMode | QuestionGame;
  title: string;
  reason: string;
  actionLabel: string;
  onPress: () => void;
}

/** Shown instead of a run or a game that can't start. */
export function NothingToPlay({ entry, title, reason, actionLabel, onPress }: NothingToPlayProps) {
  return (
    <View className="items-center gap-3 px-2 py-10">
      <GameIconTile entry={entry} size={64} />
      <Text
        accessibilityRole="header"
        textBreakStrategy="balanced"
        className="text-center text-lg/7 font-bold text-text-strong web:text-balance"
      >
        {title}
      </Text>
      <Text
        textBreakStrategy="balanced"
        className="max-w-96 text-center text-sm/6 text-secondary web:text-balance"
      >
        {reason}
      </Text>
      <PlayButton label={actionLabel} accent={entry.accent} onPress={onPress} />
    </View>
  );
}
