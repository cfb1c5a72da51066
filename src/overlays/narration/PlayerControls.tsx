/*
 * Draws the row of playback buttons and the row of percentage chips. Neither keeps state: the
 * position and the rate come in as props, a press dispatches an action to the audio slice, and the
 * result returns as new props. The arithmetic for rates and percentages is left to
 * `playerFigures`.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { Icon, type IconName } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { useThemeColors } from '../../ui/theme';
import { nextChunk, pause, play, prevChunk, seekToChunk, updateSettings } from './audioSlice';
import { chunkAtPercent, isAtPercent, nextRate } from './playerFigures';

interface PlayerControlsProps {
  index: number;
  total: number;
  rate: number;
  isPlaying: boolean;
}

export function PlayerControls({ index, total, rate, isPlaying }: PlayerControlsProps) {
  const dispatch = useDispatch();
  const { text } = useThemeColors();
  const icon = (name: IconName, color = text) => <Icon name={name} size={20} color={color} />;
  // With 5 chunks, "Next chunk" is disabled from index 4. The reducer would accept one more step,
  // to index 5, which stands for the end of the narration, so this limit is stricter than the
  // reducer's. "Restart" seeks to chunk 0 instead of dispatching `stop`, which leaves the playing
  // or paused state as it is.
  return (
    <View className="flex-row items-center justify-between">
      <Control
        label="Previous chunk"
        isDisabled={index <= 0}
        repeats
        onPress={() => dispatch(prevChunk())}
      >
        {icon('skip-back')}
      </Control>
      <Control
        label={`Speech rate ${rate}x`}
        repeats
        onPress={() => dispatch(updateSettings({ rate: nextRate(rate) }))}
      >
        <Text className="text-sm/6 font-bold text-text">{rate}x</Text>
      </Control>
      <Control label="Restart" onPress={() => dispatch(seekToChunk(0))}>
        {icon('rotate-ccw')}
      </Control>
      <Control
        label={isPlaying ? 'Pause' : 'Play'}
        look="bg-accent"
        onPress={() => dispatch(isPlaying ? pause() : play())}
      >
        {icon(isPlaying ? 'pause' : 'play', 'white')}
      </Control>
      <Control
        label="Next chunk"
        isDisabled={index >= total - 1}
        repeats
        onPress={() => dispatch(nextChunk())}
      >
        {icon('skip-forward')}
      </Control>
    </View>
  );
}

interface ControlProps {
  label: string;
  look?: string;
  isDisabled?: boolean;
  /**
   * Set for the buttons that move by one step, and handed on to `Tappable`.
   */
  repeats?: boolean;
  onPress: () => void;
  children: ReactNode;
}

/**
 * `onPress` and `repeats` travel in `press`. A prop added to `ControlProps` also reaches
 * `Tappable` unless it is taken out here.
 */
const Control = ({ label, look = '', isDisabled = false, children, ...press }: ControlProps) => (
  <Tappable
    label={label}
    disabled={isDisabled}
    className={`size-11 items-center justify-center rounded-full ${look} active:opacity-60 disabled:opacity-30`}
    {...press}
  >
    {children}
  </Tappable>
);

/**
 * Each value serves as key, label and seek target, so the entries must differ from each other.
 */
const PERCENTAGES = [0, 25, 50, 75, 100];

/** Buttons that jump to a percentage of the narration. */
export function SeekChips({ index, total }: { index: number; total: number }) {
  const dispatch = useDispatch();
  return (
    <View className="flex-row gap-1.5">
      {PERCENTAGES.map((percent) => {
        // Worked out from the current index, not from the last chip pressed, so the highlight also
        // follows the voice as it reads on.
        const isHere = isAtPercent(percent, index, total);
        return (
          <Tappable
            key={percent}
            label={`Go to ${percent}%`}
            selected={isHere}
            // The touch area is higher than the chip: it extends to the controls above and the edge below.
            className="-mt-1 -mb-3 flex-1 pt-1 pb-3 active:opacity-60"
            onPress={() => dispatch(seekToChunk(chunkAtPercent(percent, total)))}
          >
            <View
              className={`items-center rounded-full py-1 ${
                isHere ? 'bg-accent' : 'bg-neutral-200 dark:bg-neutral-800'
              }`}
            >
              <Text className={`text-xs/5 font-semibold ${isHere ? 'text-white' : 'text-text'}`}>
                {percent}%
              </Text>
            </View>
          </Tappable>
        );
      })}
    </View>
  );
}
