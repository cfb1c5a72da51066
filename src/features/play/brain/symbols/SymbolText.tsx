import { Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { LETTER_SHAPES } from './letterShapes';
import type { Shape } from './shapes';
import { spokenText, SYMBOL_SHAPES } from './symbolShapes';

interface SymbolTextProps {
  text: string;
  size: number;
  color: string;
  /** Single letters are drawn as shapes, too, since they stand among lookalikes. */
  hasLookalikes?: boolean;
  /** The parent has a spoken label: another one would be a second stop for screen readers. */
  isLabelled?: boolean;
}

/** Beside words, symbols shrink to little more than the height of a capital. */
const BESIDE_WORDS = 0.85;

/** A text of the games. Its symbols are drawn as shapes, which look the same on every phone. */
export function SymbolText({
  text,
  size,
  color,
  hasLookalikes = false,
  isLabelled = false,
}: SymbolTextProps) {
  const isDrawn = (word: string) =>
    word in SYMBOL_SHAPES || (hasLookalikes && word in LETTER_SHAPES);
  const words = text.split(/ +/);
  if (!words.some(isDrawn)) return <Words text={text} size={size} color={color} />;
  const hasWords = !words.every(isDrawn);
  const symbolSize = hasWords ? Math.round(size * BESIDE_WORDS) : size;
  const row = 'flex-row items-center justify-center';
  const gap = { columnGap: size * 0.25 };
  return (
    <View
      accessible={!isLabelled}
      accessibilityRole={isLabelled ? undefined : 'image'}
      accessibilityLabel={isLabelled ? undefined : spokenText(text)}
      className={`${row} max-w-full flex-wrap`}
      style={gap}
    >
      {(hasWords ? withQuestionMarks(words) : inHalves(words)).map((part, at) => (
        <View key={at} className={`${row} max-w-full shrink`} style={gap}>
          {part.map((word, index) => {
            const symbol = SYMBOL_SHAPES[word];
            if (symbol) return <Drawn key={index} shape={symbol} size={symbolSize} color={color} />;
            const line = hasLookalikes ? LETTER_SHAPES[word] : undefined;
            if (line)
              return <Drawn key={index} shape={{ line }} size={size} color={color} isBold />;
            return <Words key={index} text={word} size={size} color={color} />;
          })}
        </View>
      ))}
    </View>
  );
}

/** Keeps a question mark on the line of the word before it. */
const withQuestionMarks = (words: string[]): string[][] =>
  words.flatMap((word, at) => (word === '?' ? [] : [words[at + 1] === '?' ? [word, '?'] : [word]]));

/** Five symbols that need two lines stand as three and two, not as four and one. */
function inHalves(words: string[]): string[][] {
  const half = Math.ceil(words.length / 2);
  return [words.slice(0, half), words.slice(half)].filter((part) => part.length > 0);
}

/** Ignores the system's text size, since the board has to fit. The stepper beside the game scales it. */
const Words = ({ text, size, color }: Pick<SymbolTextProps, 'text' | 'size' | 'color'>) => (
  <Text
    allowFontScaling={false}
    className="text-center font-bold"
    style={{ color, fontSize: size, lineHeight: Math.round(size * 1.3) }}
  >
    {text}
  </Text>
);

/** Lets a symbol shrink instead of overflowing its cell. */
const SHRINKING = { flexShrink: 1, minWidth: 0 };

interface DrawnProps {
  shape: Shape;
  size: number;
  color: string;
  /** As heavy as the bold letters beside it. */
  isBold?: boolean;
}

function Drawn({ shape: { fill, line }, size, color, isBold = false }: DrawnProps) {
  const edge = {
    stroke: color,
    strokeWidth: isBold ? 3 : 2,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24" style={[SHRINKING]}>
      {fill && <Path d={fill} fill={color} fillRule="evenodd" {...edge} />}
      {line && <Path d={line} fill="none" {...edge} />}
    </Svg>
  );
}
