/*
 * Turns the route's parameters into a page: a card for a mode with `meta`, otherwise a run whose
 * phase picks the setup, loading, failure, empty, question or result view. `useRun` owns the run,
 * and `RunPage` only draws it and passes taps back through `controls`. The seconds travel apart
 * from the rest, through `SecondsLeft`, while the play handed to the page keeps its identity
 * between ticks. So code below `Run` must take the time from there and not from `play`.
 */
import { useRoute, type RouteProp } from '@react-navigation/native';
import { useState } from 'react';
import { useConfirmLeaving } from '../../../../core/navigation/leaveGuard';
import { useTrackOnMount } from '../../../../core/telemetry/analytics';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { useContentFont } from '../../../../questions/contentFont';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { Loading } from '../../../../ui/Loading';
import { UnknownGame } from '../UnknownGame';
import { PlayFrame } from '../PlayFrame';
import { isOver, safeScore, type RunState } from '../rules/runEngine';
import { getRunMode, type RunMode } from '../rules/runModes';
import { SecondsLeft } from './board/RunClock';
import { FeaturedRun } from './FeaturedRun';
import { NoRun } from './NoRun';
import { scoreText } from './prizes';
import { RunningRun } from './RunningRun';
import { differsOnlyInClock, latestRun, displayedSeconds, type RunPlay } from './runPlay';
import { RunResults } from './RunResults';
import { RunSetup } from './RunSetup';
import { useRun, type RunControls } from './useRun';

type RunRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'RunPlay'>>;

/** A run of the Arena, or the card of a mode that only leads to others. */
export function RunPlayScreen() {
  // `vs` is the challenge's code. Left out, it becomes the empty string, which the code below
  // takes as an ordinary run.
  const { modeId, vs = '' } = useRoute<RunRoute>().params ?? {};
  useTrackOnMount('arena_run_open', { modeId });
  const mode = getRunMode(modeId);
  if (!mode) return <UnknownGame title="Unknown challenge" />;
  // The key joins mode and code, so new parameters on the same screen mount a fresh `Run` instead
  // of carrying the state of the old one along.
  return mode.meta ? (
    <FeaturedPage mode={mode} />
  ) : (
    <Run key={`${mode.id} ${vs}`} mode={mode} code={vs} />
  );
}

/**
 * No run is played here, so the streak is 0 and the frame gets no score.
 */
function FeaturedPage({ mode }: { mode: RunMode }) {
  const font = useContentFont();
  return (
    <PlayFrame accent={mode.accent} font={font} streak={0}>
      <FeaturedRun mode={mode} />
    </PlayFrame>
  );
}

interface RunProps {
  mode: RunMode;
  /** The challenge's code; empty for an ordinary run. */
  code: string;
}

function Run({ mode, code }: RunProps) {
  'use memo'; // Re-rendered each second, though only the clock has changed.
  const { phase, play, ...actions } = useRun(mode, code);
  // The memoized page is skipped on a tick only if everything inside `controls` is unchanged,
  // which is why the play is held and the callbacks are made stable. One fresh value here would
  // re-render the whole page each second.
  const controls = { phase, play: useWithoutClock(play), ...useStableCallbacks(actions) };
  return (
    <SecondsLeft value={play ? displayedSeconds(play) : 0}>
      <RunPage mode={mode} code={code} controls={controls} />
    </SecondsLeft>
  );
}

/** Keeps the object's identity while only the clock changes. */
function useWithoutClock(play: RunPlay | null): RunPlay | null {
  // When only the clock moves, say from 12 to 11 seconds, the older object is returned, so its
  // clock lags behind. Any other change is stored during render, which makes React render again at
  // once; then `held === play` ends the loop.
  const [held, setHeld] = useState(play);
  if (held === play || differsOnlyInClock(play, held)) return held;
  setHeld(play);
  return play;
}

/**
 * The code comes first because an unfinished challenge still counts as a result. In an ordinary
 * run only the points given by `safeScore` survive leaving, and at 0 the text says that none
 * count.
 */
function leavingText(mode: RunMode, run: RunState, code: string): string {
  if (code) {
    return 'A challenge can be played only once: what you have answered so far is your result.';
  }
  const score = safeScore(run);
  return score > 0
    ? `Your answers are saved, but the run ends here: of its points, only the ${scoreText(mode, score)} that are banked count.`
    : 'Your answers are saved, but the run ends here: its points don’t count.';
}

function RunPage({ mode, code, controls }: RunProps & { controls: RunControls }) {
  const font = useContentFont();
  const { phase, play, start } = controls;
  // Includes an answer that is still being shown, so the streak and score in the frame react at
  // once.
  const latest = play && latestRun(play);
  const { fontPx } = font;
  // Asks only between the first answer and the end of the run. Since `latest` is checked, leaving
  // while the final answer is still shown needs no confirmation.
  useConfirmLeaving(
    latest !== null && latest.results.length > 0 && !isOver(latest),
    'Leave this run?',
    latest ? leavingText(mode, latest, code) : '',
  );
  // `pageKey` and the switch to the results use `play.run`, not `latest`: the page changes when
  // the player moves on, not when the answer appears. Otherwise the results would replace the last
  // answer before it could be read.
  return (
    <PlayFrame
      accent={mode.accent}
      font={font}
      streak={latest?.streak ?? 0}
      score={latest ? scoreText(mode, latest.score) : undefined}
      pageKey={play ? `${play.run.index} ${play.run.status}` : phase.name}
    >
      {phase.name === 'setup' && <RunSetup mode={mode} onStart={start} />}
      {phase.name === 'loading' && <Loading message="Loading questions…" color={mode.accent} />}
      {phase.name === 'failed' && <LoadFailed message={phase.message} onRetry={() => start()} />}
      {phase.name === 'empty' && <NoRun mode={mode} code={code} />}
      {phase.name === 'playing' &&
        play &&
        (isOver(play.run) ? (
          <RunResults
            mode={mode}
            run={play.run}
            code={code}
            bestBefore={phase.bestBefore}
            fontPx={fontPx}
            onPlayAgain={() => start()}
          />
        ) : (
          <RunningRun
            mode={mode}
            play={play}
            opponent={phase.opponent}
            fontPx={fontPx}
            controls={controls}
          />
        ))}
    </PlayFrame>
  );
}
