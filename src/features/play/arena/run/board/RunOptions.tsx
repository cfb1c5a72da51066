/*
 * Lists the answers to a question as tappable rows and, once an answer is shown, marks the right
 * and the wrong one. The same shown value drives the marks, the locking of the rows and the spoken
 * verdict, so they change together. A tap gives haptic feedback and passes the option's index up;
 * the rows change only when new props arrive.
 */
import { Text, View } from 'react-native';
import type { Question } from '../../../../../api/shapes/questions';
import { optionLetter } from '../../../../../questions/question';
import { tapFeedback } from '../../../../../ui/haptics';
import { Icon, type IconName } from '../../../../../ui/icons';
import { ScreenReaderText } from '../../../../../ui/Announcement';
import { Tappable } from '../../../../../ui/Tappable';
import { inkOn, tints } from '../../../../../ui/theme';
import type { RunPlay } from '../runPlay';

/**
 * The frame styles the whole row, the square styles the tile that holds the letter, and the ink
 * colors the icon in that tile.
 */
interface Mark {
  icon: IconName;
  label: string;
  frame: string;
  square: string;
  ink: string;
}

const RIGHT: Mark = {
  icon: 'check',
  label: 'Right',
  frame: 'border-[#10b981] bg-[#10b981]/10',
  square: 'bg-[#10b981]',
  ink: inkOn(tints.emerald),
};
const WRONG: Mark = {
  icon: 'x',
  label: 'Wrong',
  frame: 'border-[#f43f5e] bg-[#f43f5e]/10',
  square: 'bg-[#f43f5e]',
  ink: inkOn(tints.rose),
};

/**
 * Options beyond the sixth are numbered: index 5 still gets a letter, index 6 becomes "7".
 */
const LETTERS = 6;
const nameOf = (option: number) => (option < LETTERS ? optionLetter(option) : String(option + 1));

interface RunOptionsProps {
  question: Question;
  hidden: number[];
  /**
   * Null while the question is open. Its picked option is null when the time ran out.
   */
  shown: RunPlay['shown'];
  fontPx: number;
  onAnswer: (option: number) => void;
}

export function RunOptions({ question, hidden, shown, fontPx, onAnswer }: RunOptionsProps) {
  // Made a number because the comparisons below are strict.
  const answer = Number(question.answerIndex);
  // The right answer is tested first, so a correct pick is never marked wrong. With answer 1 and
  // pick 0, row 1 is right, row 0 wrong and the rest stay plain; after a timeout only row 1 is
  // marked.
  const markOf = (option: number) => {
    if (!shown) return null;
    return option === answer ? RIGHT : option === shown.picked ? WRONG : null;
  };
  return (
    <View className="gap-2">
      {question.options?.map((text, option) => (
        <OptionRow
          key={option}
          name={nameOf(option)}
          text={text}
          fontPx={fontPx - 1}
          mark={markOf(option)}
          isHidden={hidden.includes(option)}
          disabled={shown !== null || hidden.includes(option)}
          onPress={() => {
            tapFeedback();
            onAnswer(option);
          }}
        />
      ))}
      {/* In the middle of the options: Android announces only what is on the screen. */}
      <View className="absolute top-1/2">
        <ScreenReaderText>{shown && verdict(shown.picked, answer)}</ScreenReaderText>
      </View>
    </View>
  );
}

/**
 * Names the answer as its row does, because the mark has replaced the letter there by the time
 * this is read out.
 */
function verdict(picked: number | null, answer: number): string {
  if (picked === answer) return 'Right';
  return `${picked === null ? "Time's up" : 'Wrong'}, the answer is ${nameOf(answer)}`;
}

interface OptionRowProps {
  name: string;
  text: string;
  fontPx: number;
  mark: Mark | null;
  /** Ruled out by a lifeline. */
  isHidden: boolean;
  /**
   * True for ruled-out rows and, once an answer is shown, for every row, which prevents a second
   * answer.
   */
  disabled: boolean;
  onPress: () => void;
}

/**
 * A ruled-out option stays in place, faded and struck through, so the rows below it don't move
 * under the player's finger.
 */
const OptionRow = ({ name, text, fontPx, mark, isHidden, disabled, onPress }: OptionRowProps) => (
  <Tappable
    disabled={disabled}
    className={`min-h-12 flex-row items-center gap-3 rounded-xl border px-2.5 py-2 active:opacity-60 ${mark?.frame ?? 'border-border bg-surface1'} ${isHidden ? 'opacity-25' : ''}`}
    onPress={onPress}
  >
    <View
      // Android would keep the label for the next question.
      key={mark?.label}
      role={mark ? 'img' : undefined}
      aria-label={mark?.label}
      collapsable={false}
      className={`size-8 items-center justify-center rounded-lg ${mark?.square ?? 'bg-surface2'}`}
    >
      {mark ? (
        <Icon name={mark.icon} size={18} color={mark.ink} />
      ) : (
        <Text className="text-sm font-bold text-text">{name}</Text>
      )}
    </View>
    <Text
      className={`min-w-0 flex-1 text-text-strong ${isHidden ? 'line-through' : ''}`}
      style={{ fontSize: fontPx, lineHeight: 1.4 * fontPx }}
    >
      {text}
    </Text>
  </Tappable>
);
