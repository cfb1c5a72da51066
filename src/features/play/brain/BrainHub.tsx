/*
 * Lists the brain games in one section per skill and joins two sources of progress for each tile.
 * The hub asks the service once for all games and hands each tile its part; the tile reads the
 * phone's own record while rendering and merges the two. The phone's records announce no changes,
 * so tiles render again when the screen gets focus or the user changes. The merged result is only
 * shown, not stored.
 */
import { useNavigation } from '@react-navigation/native';
import { useDeferredValue } from 'react';
import { Text, View } from 'react-native';
import { useGetBrainProgressQuery } from '../../../api/brainApi';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useRenderOnFocus } from '../useRenderOnFocus';
import { Icon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { TileSection } from '../../../ui/TileSection';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import { BrainModeTile } from './BrainModeTile';
import { brainStorage } from './brainStorage';
import { BRAIN_SKILLS, modesInSkill, type BrainGame } from './rules/catalogue';
import { mergeProgress, readProgress, type ServiceProgress } from './rules/progress';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

/** The brain games by skill, with the user's progress. Needs a scroll view around it. */
export function BrainHub() {
  'use memo'; // Without it, the service's answer renders everything twice.
  useTrackOnMount('brain_hub_open');
  const navigation = useNavigation();
  // The service's progress is keyed by engine and mode, such as `calc:sprint`. A game without an
  // entry shows the phone's record alone.
  const { isKnown, progress } = useServiceProgress();
  return (
    <View>
      <ProfileLink onPress={() => navigation.navigate('BrainProfile')} />
      {BRAIN_SKILLS.map(({ id, label, blurb }, at) => {
        // The tiles are handed over as a function, which leaves it to the section when to build
        // them. Only the first section starts open.
        const modes = modesInSkill(id);
        return (
          <TileSection
            key={id}
            title={label}
            blurb={blurb}
            count={modes.length}
            defaultOpen={at === 0}
          >
            {() =>
              modes.map((mode) => (
                <GameTile
                  key={mode.id}
                  mode={mode}
                  isKnown={isKnown}
                  theirs={progress?.[`${mode.engineId}:${mode.id}`]}
                />
              ))
            }
          </TileSection>
        );
      })}
    </View>
  );
}

/** Deferred: merging the stars of 33 games with a thousand levels each must not delay taps. */
function useServiceProgress() {
  const isGuest = useCurrentUser() === null;
  // When an answer arrives, React first renders with the previous value, then with the new one at
  // a lower priority, which a tap can interrupt.
  const answer = useDeferredValue(
    useGetBrainProgressQuery(undefined, { skip: isGuest }).currentData,
  );
  // A guest has no other records to wait for. For a signed-in user, a first request that fails
  // leaves this false, and tiles without stars show a dash.
  return { isKnown: isGuest || answer !== undefined, progress: answer?.progress };
}

interface GameTileProps {
  mode: BrainGame;
  /** Whether the service has told the user's progress. */
  isKnown: boolean;
  /**
   * Missing for guests, before the answer, and for games that the service doesn't list.
   */
  theirs?: ServiceProgress;
}

function GameTile({ mode, isKnown, theirs }: GameTileProps) {
  const navigation = useNavigation();
  // Offline, a level just played changes only the phone's records, which trigger no render.
  useRenderOnFocus();
  // Re-renders for another user, who has other records.
  useCurrentUser();
  const { engineId, id: modeId } = mode;
  // Either side can have levels that the other lacks. Level 2 with 3 stars here and level 1 with 2
  // stars there give 5 stars in 2 levels.
  const own = readProgress(brainStorage, engineId, modeId);
  return (
    <BrainModeTile
      mode={mode}
      isKnown={isKnown}
      progress={theirs ? mergeProgress(own, theirs) : own}
      onPress={() => navigation.navigate('BrainPlay', { engineId, modeId })}
    />
  );
}

/**
 * `IconTile` passes its icon only a size and a colour, so the name is bound here. Defined outside
 * the component, it stays the same component type between renders and isn't remounted.
 */
const Chart = ({ size, color }: { size: number; color: string }) => (
  <Icon name="trending-up" size={size} color={color} />
);

function ProfileLink({ onPress }: { onPress: () => void }) {
  const { muted } = useThemeColors();
  const inkOf = useTintInk();
  return (
    <Tappable
      className={`${cardLook} mb-2 min-h-16 flex-row items-center gap-3 px-3 py-2 active:opacity-60`}
      onPress={onPress}
    >
      <IconTile icon={Chart} tint={tints.indigo} ink={inkOf(tints.indigo)} />
      <View className="flex-1">
        <Text className="text-base/6 font-bold text-text-strong">Your practice</Text>
        <Text className="text-xs/5 text-secondary">Levels, stars and time by skill</Text>
      </View>
      <Icon name="chevron-right" size={20} color={muted} />
    </Tappable>
  );
}
