/*
 * Lets the player make the one choice a mode needs before its run can start. `needsScope` decides
 * which: a scope starts the run as soon as it is chosen, whereas a duration is only marked and
 * waits for the Start button. Both end in the same `onStart`, called with an object that holds
 * just the chosen part.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { featherIcon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { useTintInk, withAlpha } from '../../../../ui/theme';
import { PlayButton } from '../PlayButton';
import type { RunMode } from '../rules/runModes';
import { ModeTitle } from './ModeTitle';
import { ScopeChoice } from './ScopeChoice';
import type { RunControls } from './useRun';

const Play = featherIcon('play');

interface RunSetupProps {
  mode: RunMode;
  onStart: RunControls['start'];
}

/** What the player chooses before a run: how long it lasts, or where its questions come from. */
export function RunSetup({ mode, onStart }: RunSetupProps) {
  return (
    <>
      <ModeTitle mode={mode} />
      {mode.needsScope ? (
        <ScopeChoice of={mode.needsScope} mode={mode} onChoose={(scope) => onStart({ scope })} />
      ) : (
        <Duration mode={mode} onStart={(durationSeconds) => onStart({ durationSeconds })} />
      )}
    </>
  );
}

interface DurationProps {
  mode: RunMode;
  /**
   * Takes bare seconds; `RunSetup` wraps them, so 120 reaches the run as `{ durationSeconds: 120
   * }`.
   */
  onStart: (seconds: number) => void;
}

function Duration({ mode, onStart }: DurationProps) {
  // A mode that lists no durations gets an empty row and a Start button that begins a run of
  // `defaultDuration`, or of 60 seconds if that is missing too.
  const { accent, durationChoices = [], defaultDuration = 60 } = mode;
  // The default is read only on the first render. A change of mode still starts from the right
  // value, because the screen mounts a new run for each mode.
  const [duration, setDuration] = useState(defaultDuration);
  const inkOf = useTintInk();
  return (
    <>
      <View className="flex-row gap-2">
        {durationChoices.map((seconds) => {
          // One comparison drives the selected state, the border and the text colour, so they
          // can't disagree. When it is false, `isChosen && …` yields false, which React Native
          // ignores as a style.
          const isChosen = seconds === duration;
          return (
            <Tappable
              key={seconds}
              label={`${seconds} seconds`}
              selected={isChosen}
              className="min-h-12 flex-1 items-center justify-center rounded-2xl border border-neutral-300 active:opacity-70 dark:border-neutral-700"
              style={isChosen && { borderColor: accent, backgroundColor: withAlpha(accent, '1a') }}
              onPress={() => setDuration(seconds)}
            >
              <Text
                className="text-base/6 font-bold text-text"
                style={isChosen && { color: inkOf(accent) }}
              >
                {`${seconds}s`}
              </Text>
            </Tappable>
          );
        })}
      </View>
      <PlayButton label="Start" icon={Play} accent={accent} onPress={() => onStart(duration)} />
    </>
  );
}
