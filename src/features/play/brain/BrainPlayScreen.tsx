/*
 * Takes the player of one brain game from the level picker through a level to its summary. The
 * route names the game, and an inner screen holds the state. `useLevelPlay` runs the level and
 * hands the finished run to `end`, which records the stars and sends the result. The view follows
 * from two values: without a play it is the picker, with a play and a problem the level, and with
 * a play but no problem the summary.
 */
import { useRoute, type RouteProp } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { deliver } from '../../../core/offline/unsentWrites';
import { brainApi, SAVE_BRAIN_RESULT } from '../../../api/brainApi';
import { useJustChanged } from '../../../core/doubleTap';
import { useConfirmLeaving } from '../../../core/navigation/leaveGuard';
import type { BrainModeProgress } from '../../../api/shapes/brain';
import { currentOwner } from '../../../core/offline/queueStore';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { track } from '../../../core/telemetry/analytics';
import { LevelPicker, type PickerSelection } from './LevelPicker';
import { LevelSummary } from './LevelSummary';
import { RunView } from './RunView';
import { findBrainMode, type BrainGame } from './rules/catalogue';
import { stageOf, tierOf } from './rules/levels';
import { nextLevel } from './rules/progress';
import { brainSummary, type BrainRun } from './rules/run';
import { useLevelPlay } from './useLevelPlay';
import { useModeProgress } from './useModeProgress';

type BrainRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'BrainPlay'>>;

/** One brain game: the level picker, the level being played, and its result. */
export function BrainPlayScreen() {
  // A route without parameters, or with empty ones, opens `calc` and `sprint`. A pair that the
  // catalogue doesn't have gets the message below.
  const { engineId, modeId } = useRoute<BrainRoute>().params ?? {};
  const mode = findBrainMode(engineId || 'calc', modeId || 'sprint');
  // Part of the key: another user or another game remounts the inner screen, so no run, selection
  // or progress is carried over.
  const player = useCurrentUserId();
  return mode ? (
    <BrainGameScreen key={`${player} ${mode.engineId} ${mode.id}`} mode={mode} />
  ) : (
    <View className="flex-1 items-center justify-center bg-bg px-8">
      <Text className="text-center text-base text-text">{"That brain game doesn't exist."}</Text>
    </View>
  );
}

function BrainGameScreen({ mode }: { mode: BrainGame }) {
  const { engineId, id: modeId } = mode;
  const { progress, missing, record } = useModeProgress(mode);
  const dispatch = useThunkDispatch();

  // Runs for failed levels as well as cleared ones. The stars are recorded before the request
  // starts, so they show in the picker even if the service can't be reached.
  function end(run: BrainRun) {
    const { level, stars } = run;
    const cleared = run.status === 'cleared';
    track('brain_level_complete', { engineId, modeId, level, cleared, stars });
    record(level, stars);
    const body = brainSummary(run);
    const { saveBrainResult } = brainApi.endpoints;
    // The screen doesn't wait for the delivery. `track: false` keeps the mutation's state out of
    // the store, as nothing here reads it.
    void deliver({ ...currentOwner(), url: SAVE_BRAIN_RESULT, body }, () =>
      dispatch(saveBrainResult.initiate(body, { track: false })),
    );
  }

  const { play, problem, ...controls } = useLevelPlay(mode, end);
  // The picker and the summary both start levels through this wrapper, so each such start is
  // tracked.
  function start(next: number) {
    track('brain_level_start', { engineId, modeId, level: next });
    controls.start(next);
  }

  // Without a problem, the level is over and the list stays empty: leaving the summary needs no
  // confirmation. During a level, one result or a verdict on the current answer is enough to ask.
  const { results = [] } = problem && play ? play.run : {};
  useConfirmLeaving(
    results.length > 0 || Boolean(problem && play?.verdict),
    'Leave this level?',
    'What you have solved in it will be lost.',
  );

  // Held here, so that the picker reopens as it was left.
  const [selection, setSelection] = useState(() => selectionOf(progress));
  // Progress may be incomplete at first. Once nothing is missing, the selection is worked out
  // again, for example from level 1 to level 13 when 12 cleared levels arrive. Setting state while
  // rendering makes React start over before it paints the old stage, and the flag lets this happen
  // only once.
  const [wasMissing, setWasMissing] = useState(missing !== null);
  if (wasMissing && !missing) {
    setWasMissing(false);
    setSelection(selectionOf(progress));
  }

  // The second half of a double tap, or a late tap, would hit something that nobody has seen yet.
  const view = play ? `${play.run.status} ${timeouts(play.run)}` : 'levels';
  // The view's text changes with the run's status and with each timeout, as both put something new
  // under the finger. An answer given in time leaves the count alone, so quick typing isn't
  // blocked.
  const isSettling = useJustChanged(view);
  return (
    <View className="flex-1 bg-bg" style={{ pointerEvents: isSettling ? 'none' : 'auto' }}>
      {!play ? (
        <LevelPicker
          mode={mode}
          progress={progress}
          missing={missing}
          selection={selection}
          onSelect={setSelection}
          onStart={start}
        />
      ) : problem ? (
        <RunView mode={mode} play={play} problem={problem} controls={controls} />
      ) : (
        <LevelSummary run={play.run} progress={progress} onStart={start} onLeave={controls.leave} />
      )}
    </View>
  );
}

/** Opens the stage of the next level. */
function selectionOf(progress: BrainModeProgress): PickerSelection {
  // Stage and tier come from the same level, so they fit together: with levels 1 and 2 cleared,
  // both belong to level 3.
  const next = nextLevel(progress);
  return { stage: stageOf(next).index, tier: tierOf(next).index };
}

const timeouts = ({ results }: BrainRun) => results.filter(({ timedOut }) => timedOut).length;
