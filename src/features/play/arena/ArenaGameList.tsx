import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { TileSection } from '../../../ui/TileSection';
import { ArenaTile } from './ArenaTile';
import { ChallengeCodeCard } from './ChallengeCodeCard';
import { localGameBestKey, localRunBestKey, readBest, useRecordChanges } from './records';
import { GAMES } from './rules/questionGames';
import { RUN_GROUPS, runsInGroup } from './rules/runModes';
import { scoreText } from './run/prizes';
import { useServerRecords } from './useServerRecords';

/** The field for a friend's challenge, and all games with the player's best scores. Needs a scroll view around it. */
export function ArenaGameList() {
  const navigation = useNavigation();
  useServerRecords();
  useRecordChanges();
  return (
    <View>
      <View className="mb-3">
        <ChallengeCodeCard />
      </View>
      {RUN_GROUPS.map(({ id, label, blurb, ids }) => (
        <TileSection
          key={id}
          title={label}
          blurb={blurb}
          count={ids.length}
          defaultOpen={id === 'featured'}
        >
          {() =>
            runsInGroup(id).map((mode) => {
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
        </TileSection>
      ))}
      <TileSection
        title="Question games"
        blurb="One authored question type each"
        count={GAMES.length}
      >
        {() =>
          GAMES.map((game) => {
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
      </TileSection>
    </View>
  );
}
