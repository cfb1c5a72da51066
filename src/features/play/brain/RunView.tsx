/*
 * Lays out a level in play: a slim header with the game's name, the text size and a way to give
 * up, then the problem board in a scroll view. It keeps no state of the game itself. The play
 * object carries everything that the board draws, and taps go back through the handlers in
 * controls. A verdict is also put into words for screen readers.
 */
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFloatingTop, useHighBar } from '../../../overlays/floatingBottom';
import { useContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import { ScreenReaderText } from '../../../ui/Announcement';
import { TextButton } from '../../../ui/TextButton';
import { useThemeColors } from '../../../ui/theme';
import { BrainProblemBoard } from './board/BrainProblemBoard';
import { verdictText } from './board/verdictText';
import type { LevelPlay } from './levelPlay';
import type { BrainGame } from './rules/catalogue';
import type { FairProblem } from './rules/fairness';
import { spokenText } from './symbols/symbolShapes';
import type { BoardHandlers } from './useLevelPlay';

/** Moves the floating buttons to the screen's edge and hides the dock, so that neither covers a cell. */
const LOW_BUTTONS = { height: 1, corners: 8, hidesDock: true };

interface RunViewProps {
  mode: BrainGame;
  play: LevelPlay;
  /**
   * Passed beside the play state, and used twice: for drawing the board and for wording the
   * verdict.
   */
  problem: FairProblem;
  /**
   * The board's handlers are kept apart from giving up, so that they can be spread onto the board
   * as they are.
   */
  controls: { giveUp: () => void; board: BoardHandlers };
}

/** A level being played. */
export function RunView({ mode, play, problem, controls }: RunViewProps) {
  'use memo';
  const { top, bottom } = useSafeAreaInsets();
  // One font state serves both the stepper and the board, so a step in the header resizes the
  // problem at once.
  const font = useContentFont();
  const { secondary } = useThemeColors();
  // A constant from outside the component, so the hook gets the same object at every render.
  useHighBar(LOW_BUTTONS);
  // No reveal means that no sequence is being shown. It reaches the board as step -1, because 0
  // already stands for the first step.
  const { run, verdict, reveal, draft, picks, flipped, matched, flips } = play;
  return (
    <View className="flex-1" style={{ paddingBottom: bottom + useFloatingTop() }}>
      <View className="flex-row items-center gap-1 px-3 pb-1" style={{ paddingTop: top + 6 }}>
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          className="flex-1 text-sm/5 font-bold text-text-strong"
        >
          {mode.label}
        </Text>
        <FontSizeStepper {...font} compact />
        <TextButton label="Give up" tint={secondary} className="px-2" onPress={controls.giveUp} />
      </View>
      <ScreenReaderText>
        {verdict ? spokenText(verdictText(problem, verdict)) : ''}
      </ScreenReaderText>
      <ScrollView className="flex-1" contentContainerClassName="grow px-3 pt-1 pb-2">
        <BrainProblemBoard
          run={run}
          problem={problem}
          draft={draft}
          verdict={verdict}
          revealStep={reveal?.step ?? -1}
          picks={picks}
          flipped={flipped}
          matched={matched}
          flips={flips}
          fontPx={font.fontPx}
          {...controls.board}
        />
      </ScrollView>
    </View>
  );
}
