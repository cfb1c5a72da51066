/*
 * Chooses the controls under a problem by its kind: options, two claims, a keypad, or a hint when
 * the answer is tapped on the board itself. Options, claims and keypad are all built from Key and
 * KeyText and report through the handlers in the board's props. Nothing is stored here: the draft
 * and the verdict come in as props. As soon as there is a verdict, the controls are disabled, so a
 * problem can't be answered twice.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Dot, Icon, type IconName } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { inkOn, useThemeColors, useTintInk, withAlpha } from '../../../../ui/theme';
import type { OptionChoice } from '../rules/problems/problem';
import {
  columnWidth,
  fittingSize,
  GAP,
  gapOf,
  scaledTo,
  useBoardWidth,
  useKeypadColumns,
} from './boardLayout';
import { boardColors, type BoardProps } from './boardTypes';

/** The controls below the problem, or a hint where the problem itself is tapped. */
export function AnswerInput(props: BoardProps) {
  const { problem, revealStep } = props;
  // Each kind returns from its own case. A new kind needs one too, or nothing appears below its
  // problem.
  switch (problem.kind) {
    case 'choice':
      // A choice without options is answered on the board's cells.
      return problem.options ? (
        <Options {...props} problem={problem} />
      ) : (
        <Note>Tap the right cell above</Note>
      );
    case 'match':
      return <Note>Tap two cards to flip them</Note>;
    case 'sequence':
      // Step 0 is the first of the sequence, so the test is for 0 or more; a plain truth test
      // would miss it.
      return <Note>{revealStep >= 0 ? 'Watch…' : 'Tap the pad above'}</Note>;
    case 'truefalse':
      return <TrueOrFalse {...props} />;
    case 'type':
      return <Keypad {...props} />;
  }
}

const Note = ({ children }: { children: string }) => (
  <Text className="text-center text-sm/6 text-secondary">{children}</Text>
);

interface KeyProps {
  /**
   * Needed where a key shows only an icon, which a screen reader couldn't name.
   */
  label?: string;
  onPress: () => void;
  disabled: boolean;
  /** False fades the key. By default, disabled keys are faded. */
  isOpaque?: boolean;
  className?: string;
  style: object;
  children: ReactNode;
}

/**
 * The default of isOpaque reads disabled, so disabled has to stay before it in the list: defaults
 * are evaluated from left to right.
 */
const Key = ({
  label,
  onPress,
  disabled,
  isOpaque = !disabled,
  className = '',
  style,
  children,
}: KeyProps) => (
  <Tappable
    label={label}
    disabled={disabled}
    className={`min-h-12 flex-row items-center justify-center gap-2 rounded-xl border px-1 py-1 active:opacity-60 ${isOpaque ? '' : 'opacity-50'} ${className}`}
    style={style}
    vibrates
    repeats
    onPress={onPress}
  >
    {children}
  </Tappable>
);

/**
 * The sizes passed in already follow the user's chosen text size and the key's width. The system's
 * scaling is off because it would enlarge them again and push the text out of the key. A size of
 * 16 gets a line height of 21.
 */
const KeyText = ({ text, size, color }: { text: string; size: number; color: string }) => (
  <Text
    allowFontScaling={false}
    className="shrink text-center font-bold"
    style={{ fontSize: size, lineHeight: Math.round(size * 1.3), color }}
  >
    {text}
  </Text>
);

/**
 * An option is reported by its position and not by its label.
 */
function Options({
  problem,
  verdict,
  fontPx,
  onPick,
}: Omit<BoardProps, 'problem'> & { problem: OptionChoice }) {
  'use memo';
  const { textStrong } = useThemeColors();
  const inkOf = useTintInk();
  const { options, answerIndex } = problem;
  // Up to four options stand in two columns, five or more in three.
  const width = columnWidth(useBoardWidth() + 18, options.length <= 4 ? 2 : 3);
  const labels = options.map(({ label }) => label);
  // One size for all options, found from all the labels together, so that they look alike. The
  // room for a label is smaller when there is a colour dot beside it. The first option decides
  // that for the whole set, and an empty set takes the smaller deduction.
  const fontSize = fittingSize(scaledTo(fontPx, 16), labels, width - (options[0]?.color ? 34 : 12));
  return (
    <View className="flex-row flex-wrap justify-center" style={{ gap: GAP }}>
      {options.map(({ label, color }, at) => {
        // Tints the border and ground. Only an option with a colour of its own also gets a dot and
        // coloured text.
        const tint = color ?? boardColors.option;
        // Depends on there being a verdict and not on whether it is good, so the right option is
        // also shown after a mistake.
        const isRight = verdict !== null && at === answerIndex;
        return (
          <Key
            key={at}
            onPress={() => onPick(at)}
            disabled={verdict !== null}
            // The right option isn't faded: its border would be missed while the verdict shows.
            isOpaque={!verdict || isRight}
            style={{
              width,
              borderWidth: 2,
              borderColor: isRight ? boardColors.right : withAlpha(tint, '66'),
              backgroundColor: withAlpha(tint, '1a'),
            }}
          >
            {color && <Dot size={12} color={color} />}
            <KeyText text={label} size={fontSize} color={color ? inkOf(color) : textStrong} />
          </Key>
        );
      })}
    </View>
  );
}

/**
 * What the user claims about the statement shown, and not whether the user is right: "Wrong" sends
 * false, which is the correct answer to a false statement.
 */
const claims: { text: string; isTrue: boolean; icon: IconName; color: string }[] = [
  { text: 'Correct', isTrue: true, icon: 'check', color: boardColors.right },
  { text: 'Wrong', isTrue: false, icon: 'x', color: boardColors.wrong },
];

const TrueOrFalse = ({ verdict, fontPx, onBool }: BoardProps) => (
  <View className="flex-row gap-2">
    {claims.map(({ text, isTrue, icon, color }) => (
      <Key
        key={text}
        onPress={() => onBool(isTrue)}
        disabled={verdict !== null}
        className="flex-1"
        style={{ minHeight: 56, borderColor: color, backgroundColor: color }}
      >
        <Icon name={icon} size={20} color="#ffffff" />
        <KeyText text={text} size={scaledTo(fontPx, 16)} color="#ffffff" />
      </Key>
    ))}
  </View>
);

const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

/**
 * Builds the draft one key at a time; the handlers change it and it comes back as a prop.
 */
function Keypad(props: BoardProps) {
  'use memo';
  const { problem, draft, verdict, fontPx, onDigit, onBack, onClear, onSubmit } = props;
  const { textStrong, surface1, muted } = useThemeColors();
  // The number of columns depends on the problem, and width, height and gaps follow from it: with
  // three columns the keys are at least 48 high, otherwise 42.
  const columns = useKeypadColumns(problem);
  const width = columnWidth(useBoardWidth() + 18, columns);
  const style = {
    width,
    minHeight: columns === 3 ? 48 : 42,
    borderColor: withAlpha(muted, '66'),
    backgroundColor: surface1,
  };
  // Shared by the digits, Clear and delete. These stay enabled while the draft is empty; only
  // Submit doesn't.
  const key = { disabled: verdict !== null, style };
  // Stops growing at 26, whatever text size the user has chosen.
  const size = Math.min(26, scaledTo(fontPx, 20));
  // The draft is a string, so "0" counts as an answer and only an empty draft turns Submit off.
  const isOff = verdict !== null || !draft;
  // Zero is drawn by a separate call after Clear, which puts it between Clear and delete: with
  // three columns, right under the 8.
  const digit = (text: string) => (
    <Key key={text} {...key} onPress={() => onDigit(text)}>
      <KeyText text={text} size={size} color={textStrong} />
    </Key>
  );
  return (
    <View className="mt-auto flex-row flex-wrap justify-center" style={{ gap: gapOf(columns) }}>
      {DIGITS.map(digit)}
      <Key {...key} onPress={onClear}>
        <KeyText
          text="Clear"
          size={fittingSize(scaledTo(fontPx, 16), ['Clear'], width - 10)}
          color={textStrong}
        />
      </Key>
      {digit('0')}
      <Key {...key} label="Delete last digit" onPress={onBack}>
        <Icon name="delete" size={22} color={textStrong} />
      </Key>
      <Key
        onPress={onSubmit}
        disabled={isOff}
        className="w-full"
        style={{
          borderColor: 'transparent',
          backgroundColor: boardColors.usual,
          opacity: isOff ? 0.4 : 1,
        }}
      >
        <KeyText text="Submit" size={scaledTo(fontPx, 16)} color={inkOn(boardColors.usual)} />
      </Key>
    </View>
  );
}
