/*
 * Lays out one problem: the run's status, then a card with the prompt, the tiles and the verdict,
 * then the answer input below it. The problem's kind and its cells decide which tiles appear and
 * whether a typed entry is shown. The props are handed on to these parts, so a tap goes straight
 * to the parent's handlers and comes back as new props. The prompt and the tiles get their sizes
 * from boardLayout, where they share one budget of height.
 */
import { Text, View } from 'react-native';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { useThemeColors, useTintInk } from '../../../../ui/theme';
import { SymbolText } from '../symbols/SymbolText';
import { AnswerInput } from './AnswerInput';
import { scaledTo, usePromptSize } from './boardLayout';
import { boardColors, type BoardProps } from './boardTypes';
import { LevelStatus } from './LevelStatus';
import { MatchCards } from './MatchCards';
import { ProblemCells } from './ProblemCells';
import { SequencePad } from './SequencePad';
import { verdictText } from './verdictText';

/** With larger text, the typed number and the verdict don't fit on one line. */
const MAX_BESIDE_PX = 18;

/** One problem of a level. Stateless: its parent holds what has been tapped. */
export function BrainProblemBoard(props: BoardProps) {
  'use memo';
  const { run, problem, fontPx } = props;
  // Not every kind has `cells`, and a kind that has the field may leave it undefined. The grid
  // below therefore hangs on the value, while the layout of the verdict also asks for the kind.
  const cells = 'cells' in problem ? problem.cells : undefined;
  // At a font size of 20 this gives 18: the typed number gets size 34 instead of 38, and the
  // verdict 16 instead of 18.
  const besidePx = Math.min(MAX_BESIDE_PX, fontPx);
  return (
    <View className="w-full max-w-[504px] grow gap-3 self-center">
      <LevelStatus run={run} />
      <SurfaceCard level="sm" className="gap-2.5 px-2 py-3">
        <Prompt {...props} />
        {problem.kind === 'match' && <MatchCards {...props} problem={problem} />}
        {problem.kind === 'sequence' && <SequencePad {...props} problem={problem} />}
        {cells && <ProblemCells {...props} cells={cells} />}
        {problem.kind === 'type' && cells ? (
          // Below cells to count, there is room for one line only.
          <View className="flex-row items-center gap-2">
            <View className="flex-1" />
            <TypedEntry {...props} fontPx={besidePx} />
            <View className="flex-1">
              <Verdict {...props} fontPx={besidePx} />
            </View>
          </View>
        ) : (
          <>
            {problem.kind === 'type' && <TypedEntry {...props} />}
            <Verdict {...props} />
          </>
        )}
      </SurfaceCard>
      <AnswerInput {...props} />
    </View>
  );
}

function Prompt({ run, problem, revealStep, fontPx }: BoardProps) {
  'use memo';
  const { textStrong } = useThemeColors();
  const { prompt, instruction, promptColor = textStrong, reminder } = problem;
  // False for other kinds. An empty recall prompt also takes the plain branch below, which shows
  // `prompt` throughout.
  const recallPrompt = problem.kind === 'sequence' && problem.recallPrompt;
  // Both prompts share one look: usePromptSize measures the longer of them, so the size stays the
  // same when the recall prompt replaces the sequence's own.
  const look = {
    size: usePromptSize(problem, fontPx).size,
    color: promptColor,
    hasLookalikes: run.modeId === 'hunt',
  };
  return (
    <View className="items-center gap-1">
      {instruction && (
        <Text className="text-center text-sm/5 font-semibold text-text uppercase">
          {instruction}
        </Text>
      )}
      {recallPrompt ? (
        // The recall prompt always takes its space: the pad must not move once the sequence has played.
        <View className="w-full justify-center">
          <View aria-hidden={revealStep >= 0} style={{ opacity: revealStep >= 0 ? 0 : 1 }}>
            <SymbolText {...look} text={recallPrompt} />
          </View>
          {revealStep >= 0 && (
            <View className="absolute inset-x-0">
              <SymbolText {...look} text={prompt} />
            </View>
          )}
        </View>
      ) : (
        <SymbolText {...look} text={prompt} />
      )}
      {reminder && (
        <Text className="text-center text-base/6 font-semibold text-text">{reminder}</Text>
      )}
    </View>
  );
}

function TypedEntry({ draft, verdict, fontPx }: BoardProps) {
  const { border, muted, textStrong } = useThemeColors();
  const inkOf = useTintInk();
  // Size 30 at the usual font size of 16, capped at 38 from 20 upwards. As `fontPx` already scales
  // it, the text below turns off the system's font scaling, or it would grow twice.
  const size = Math.min(38, scaledTo(fontPx, 30));
  // Null until there is a verdict: the line then has the theme's border colour, and the ink tells
  // a draft from the placeholder.
  const tint = verdict && (verdict.correct ? boardColors.right : boardColors.wrong);
  return (
    <View className="min-w-20 self-center border-b-2 px-3" style={{ borderColor: tint ?? border }}>
      <Text
        allowFontScaling={false}
        accessibilityLabel={draft ? `Your answer: ${draft}` : 'Your answer'}
        className="text-center font-extrabold tabular-nums"
        style={{
          fontSize: size,
          lineHeight: Math.round(size * 1.3),
          color: tint ? inkOf(tint) : draft ? textStrong : muted,
        }}
      >
        {draft || '?'}
      </Text>
    </View>
  );
}

/** Keeps its line while empty, so that nothing below moves under the finger. */
function Verdict({ problem, verdict, fontPx }: BoardProps) {
  // Without a verdict the colour falls to the one for wrong answers, which doesn't show, because
  // the text is then a single space.
  const inkOf = useTintInk();
  return (
    <View aria-hidden={!verdict} className="items-center">
      <SymbolText
        text={verdict ? verdictText(problem, verdict) : ' '}
        size={scaledTo(fontPx, 14)}
        color={inkOf(verdict?.correct ? boardColors.right : boardColors.wrong)}
      />
    </View>
  );
}
