/*
 * Keeps the narrator attached to the store and shows the floating player while `audio.isVisible`
 * is set. The narrator's effect sits in the outer component, outside that condition, so hiding the
 * player does not detach it. The player turns the chunks, the rate and a clock into times and a
 * percentage for display. Its controls dispatch actions to the audio slice, and the changed state
 * comes back as the `audio` prop.
 */
import { useEffect, useMemo } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { minutesClock } from '../../core/duration';
import { navigateTo, type RoutePair } from '../../core/navigation/navigationRef';
import { speech } from '../../platform/speech';
import { Icon } from '../../ui/icons';
import { IconButton } from '../../ui/IconButton';
import { Tappable } from '../../ui/Tappable';
import { useElevation, useThemeColors } from '../../ui/theme';
import { setPlayerTop, useLift } from '../floatingBottom';
import { closePlayer, seekToChunk, type AudioState } from './audioSlice';
import { startNarrator } from './narrator';
import { PlayerControls, SeekChips } from './PlayerControls';
import { chunkAt, countWords, estimateTimes } from './playerFigures';
import { SeekBar } from './SeekBar';
import { useChunkClock } from './useChunkClock';

type Root = { audio: AudioState };

/** Reads aloud the narration that a screen has started. The player floats above all screens. */
export function AudioPlayerBar() {
  const store = useStore<Root>();
  // The effect returns what `startNarrator` returns, so React calls it to end the narrator on
  // unmount or when the store changes.
  useEffect(() => (speech.isAvailable() ? startNarrator(store) : undefined), [store]);
  const audio = useSelector((state: Root) => state.audio);
  return audio.isVisible ? <Player audio={audio} /> : null;
}

/**
 * Used both for the player's own position and for the top it reports to `setPlayerTop`, so the two
 * stay in step.
 */
const ABOVE_TAB_BAR = 66;
const GAP_ABOVE = 10;
/**
 * Rounds to whole seconds before formatting: 59.6 is passed on as 60, not cut to 59.
 */
const clock = (seconds: number) => minutesClock(Math.round(seconds));

function Player({ audio }: { audio: AudioState }) {
  'use memo'; // The clock renders the player four times a second.
  const { chunks, currentChunkIndex: index, totalChunks: total, isPlaying } = audio;
  const { rate } = audio.settings;
  const dispatch = useDispatch();
  const bottom = useSafeAreaInsets().bottom + ABOVE_TAB_BAR + useLift();
  const shadows = useElevation();
  const seconds = useChunkClock(audio);
  // Without `useMemo`, "use memo" counts all words again each time.
  const wordsBefore = useMemo(() => countWords(chunks), [chunks]);
  // The bar at the top, the seek bar and the heading all take their percentage from this one
  // result, so they can't disagree.
  const times = estimateTimes(wordsBefore, { index, rate, seconds });

  // `onLayout` reports 66 + height + 10, so a player 150 high reports 226, without the safe area
  // or the lift. Hiding the player unmounts it, and this cleanup sets the value back to 0;
  // otherwise the space would stay reserved.
  useEffect(() => () => setPlayerTop(0), []);

  // A step from the seek bar can ask for index -1 or for `total`. The `seekToChunk` reducer
  // ignores both, so nothing is checked here.
  return (
    <View
      onLayout={({ nativeEvent }) =>
        setPlayerTop(ABOVE_TAB_BAR + nativeEvent.layout.height + GAP_ABOVE)
      }
      className="absolute inset-x-2.5 overflow-hidden rounded-2xl border border-border bg-surface1 dark:border-neutral-700"
      style={[
        shadows.lg,
        // Above the capture button and the dock: phones stack by elevation, browsers by z-index.
        { bottom, zIndex: 230, elevation: 12 },
      ]}
    >
      <View className="h-0.5 bg-accent" style={{ width: `${times.percent}%` }} />
      <View className="gap-1 px-3 pt-1.5 pb-3">
        <Heading audio={audio} percent={times.percent} />
        <View className="flex-row items-center gap-2.5">
          <Text className="text-xs/5 text-secondary tabular-nums">{clock(times.elapsed)}</Text>
          <SeekBar
            percent={times.percent}
            onSeek={(fraction) => dispatch(seekToChunk(chunkAt(fraction, total)))}
            onStep={(step) => dispatch(seekToChunk(index + step))}
          />
          <Text className="text-xs/5 text-secondary tabular-nums">{clock(times.total)}</Text>
        </View>
        <Text className="text-center text-[11px]/4 font-semibold text-secondary tabular-nums">
          CHUNK TIME: {clock(times.chunk)}
        </Text>
        <PlayerControls index={index} total={total} rate={rate} isPlaying={isPlaying} />
        <SeekChips index={index} total={total} />
      </View>
    </View>
  );
}

function Heading({ audio, percent }: { audio: AudioState; percent: number }) {
  const { meta, currentChunkIndex, totalChunks, isPaused } = audio;
  const dispatch = useDispatch();
  const { accent, muted } = useThemeColors();
  // The index equals the total after the last chunk, so `Math.min` keeps "Chunk 5 of 5" from
  // becoming "Chunk 6 of 5". An empty subtitle is filtered out below, which avoids a separator
  // with nothing after it.
  const status = [
    isPaused ? 'Paused' : 'Reading',
    `Chunk ${Math.min(currentChunkIndex + 1, totalChunks)} of ${totalChunks}`,
    meta.subTitle,
  ];
  // The title can be pressed only when `meta.sourceRoute` is set. The cast to `RoutePair` relies
  // on that, because the type allows the route to be undefined.
  return (
    <View className="flex-row items-center gap-2.5">
      <Icon name="volume-2" size={18} color={accent} />
      <Tappable
        disabled={!meta.sourceRoute}
        className="flex-1 active:opacity-60"
        onPress={() => navigateTo(...([meta.sourceRoute, meta.sourceParams] as RoutePair))}
      >
        <Text numberOfLines={1} className="text-sm/6 font-bold text-text-strong">
          {meta.title || 'Audio Player'}
        </Text>
        <Text numberOfLines={1} className="text-xs/5 text-secondary">
          {status.filter(Boolean).join(' · ')}
        </Text>
      </Tappable>
      <Text className="text-xs/5 font-bold text-accent tabular-nums">{Math.round(percent)}%</Text>
      <IconButton
        icon="x"
        label="Close player"
        size={20}
        tint={muted}
        className="-mr-2"
        onPress={() => dispatch(closePlayer())}
      />
    </View>
  );
}
