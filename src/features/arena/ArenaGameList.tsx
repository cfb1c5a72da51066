/*
 * Lists the runs by group and then the question games, each in a section that folds. A press on a
 * tile navigates to the screen that plays it, with the id as parameter. The sections get functions
 * instead of finished tiles, so the records of a folded section aren't read at all. Each section
 * keeps its own open state, and opening one doesn't close another.
 */
import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { Icon } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';
import { ArenaTile } from './ArenaTile';
import { localGameBestKey, localRunBestKey, readBest, useRecordChanges } from './records';
import { GAMES } from './rules/questionGames';
import { RUN_GROUPS, runsInGroup } from './rules/runModes';
import { scoreText } from './run/prizes';
import { useServerRecords } from './useServerRecords';

/** Everything that the Arena can play, with the player's bests. Whoever shows it scrolls it. */
export function ArenaGameList() {
  const navigation = useNavigation();
  // These two are called for their effect alone: neither gives a value used here. The bests below
  // are read while rendering and are no state of this component, so a new one shows at the next
  // render.
  useServerRecords();
  useRecordChanges();
  return (
    <View>
      {RUN_GROUPS.map(({ id, label, blurb, ids }) => (
        <Section
          key={id}
          title={label}
          blurb={blurb}
          count={ids.length}
          startsOpen={id === 'featured'}
        >
          {() =>
            runsInGroup(id).map((mode) => {
              // A best of 0 counts as none: the tile then gets an empty text.
              const best = readBest(localRunBestKey(mode.id));
              return (
                <ArenaTile
                  key={mode.id}
                  entry={mode}
                  best={best > 0 ? scoreText(mode, best) : ''}
                  onPress={() => navigation.navigate('RunPlay', { modeId: mode.id })}
                />
              );
            })
          }
        </Section>
      ))}
      <Section title="Question games" blurb="One authored question type each" count={GAMES.length}>
        {() =>
          GAMES.map((game) => {
            // Question games show the bare number, while runs have their score worded by mode
            // through `scoreText`.
            const best = readBest(localGameBestKey(game.id));
            return (
              <ArenaTile
                key={game.id}
                entry={game}
                best={best > 0 ? String(best) : ''}
                onPress={() => navigation.navigate('GamePlay', { gameId: game.id })}
              />
            );
          })
        }
      </Section>
    </View>
  );
}

/**
 * `count` comes from the caller because a folded section has no tiles to count. It is shown, and
 * read aloud, in both states.
 */
interface SectionProps {
  title: string;
  blurb: string;
  count: number;
  startsOpen?: boolean;
  /** Its tiles, asked for only while it is open. */
  children: () => ReactNode;
}

function Section({ title, blurb, count, startsOpen = false, children }: SectionProps) {
  // `startsOpen` is read at the first render only; afterwards just the presses decide. This state
  // outlives the tiles, which are unmounted when the section is folded.
  const [isOpen, setOpen] = useState(startsOpen);
  const { muted } = useThemeColors();
  return (
    <View className="border-b border-border">
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${title}, ${count}. ${blurb}`}
        aria-expanded={isOpen}
        className="min-h-14 flex-row items-center gap-2 py-2 active:opacity-60"
        onPress={() => setOpen(!isOpen)}
      >
        <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} size={18} color={muted} />
        <View className="flex-1">
          <Text className="text-base/6 font-bold text-text-strong">{title}</Text>
          <Text className="text-xs/5 text-muted dark:text-neutral-400">{blurb}</Text>
        </View>
        <Text className="text-sm font-bold text-muted dark:text-neutral-400">{count}</Text>
      </Pressable>
      {isOpen && (
        <View className="flex-row flex-wrap justify-between gap-y-2 pb-3">{children()}</View>
      )}
    </View>
  );
}
