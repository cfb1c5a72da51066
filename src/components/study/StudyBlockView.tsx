/*
 * Turns one study block into native views. `StudyBlockView` checks the block, looks up the drawing
 * for its kind in `DRAWINGS`, passes the block through `displayTexts` and calls the drawing with
 * the result and the text size. The drawings are plain functions that put together shared parts,
 * and leave questions, tables, charts and trees to components of their own. Fields may be missing
 * or of the wrong type, so the drawings read them through `textOf`, `listOf` and `recordsOf` or
 * hand them to parts that do. A block that has no drawing gives `otherwise`.
 */
import type { ReactNode } from 'react';
import { Image, Text, View } from 'react-native';
import type { BlockKind, BlockOf, StudyBlock } from '../../api/shapes/blocks';
import { displayTexts } from '../../core/displayText';
import { isRecord, listOf, recordsOf, textOf } from '../../core/fields';
import { pictureAddress } from '../../core/pictureAddress';
import { tints } from '../../ui/theme';
import { BlockQuestion } from './BlockQuestion';
import { BlockChart, BlockTable, BlockTree } from './blockFigures';
import { BlockText, BulletRow, sized, Well } from './blockParts';

/**
 * The two colours of a `ToneWell`: `tint` is a colour value for its border and background, `ink`
 * holds the class names for its heading in the light and the dark theme.
 */
interface Tone {
  tint: string;
  /** The same colour, with enough contrast for small text. */
  ink: string;
}

const GREEN: Tone = { tint: tints.emerald, ink: 'text-emerald-700 dark:text-emerald-500' };
const RED: Tone = { tint: tints.rose, ink: 'text-rose-700 dark:text-rose-400' };
const BLUE: Tone = { tint: tints.blue, ink: 'text-blue-700 dark:text-blue-400' };

/**
 * Tied to a kind, so that each drawing below sees only the fields of its own block. The mapped
 * type of `DRAWINGS` also makes the compiler ask for an entry when a kind is added.
 */
type Drawing<Type extends BlockKind> = (block: BlockOf<Type>, fontPx: number) => ReactNode;

/** Null for kinds that make no sense outside a whole material. */
const DRAWINGS: { [Type in BlockKind]: Drawing<Type> | null } = {
  HEADING: null,
  PARAGRAPH: null,

  // Only the exact style "NUMBERED" gives numbers. Any other value, or none, gives bullets.
  LIST: ({ title, items, style }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      <Points points={items} isNumbered={style === 'NUMBERED'} fontPx={fontPx} />
    </>
  ),

  // A question has state, and drawings are called as functions while `StudyBlockView` renders. A
  // hook used directly in a drawing would run for some kinds and not for others, so the state
  // needs a component of its own.
  QUESTION: (block, fontPx) => <BlockQuestion block={block} fontPx={fontPx} />,

  // `fontPx` comes after the spread so that a field of the same name in the block can't replace
  // it. The chart below does the same.
  TABLE: (block, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={block.title} />
      <BlockTable {...block} fontPx={fontPx} />
    </>
  ),

  // `BlockText` renders nothing for an empty text, so a definition without a note needs no check
  // here.
  DEFINITION: ({ term, meaning, note }, fontPx) => (
    <Well>
      <BlockText as="title" fontPx={fontPx} text={term} />
      <BlockText as="body" fontPx={fontPx} text={meaning} />
      <BlockText as="note" fontPx={fontPx} text={note} />
    </Well>
  ),

  // The lines of `where` and the example get a prefix, which would make even an empty text
  // visible. That is why the example is checked before its "e.g." is added.
  FORMULA: ({ title, formula, where, example }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      <Well>
        <Text
          className="text-center font-mono font-bold text-text-strong"
          style={sized(fontPx, 1.06)}
        >
          {textOf(formula)}
        </Text>
      </Well>
      {listOf(where).map((line, at) => (
        <BlockText key={at} as="note" fontPx={fontPx} text={`• ${textOf(line)}`} />
      ))}
      {!!example && <BlockText as="note" fontPx={fontPx} text={`e.g. ${textOf(example)}`} />}
    </>
  ),

  // The heading is fixed, so without the check an example that has no solution would still show a
  // box that says "SOLUTION".
  EXAMPLE: ({ title, text, solution }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      <BlockText as="body" fontPx={fontPx} text={text} />
      {!!solution && <ToneWell tone={GREEN} heading="SOLUTION" text={solution} fontPx={fontPx} />}
    </>
  ),

  // The title goes through `textOf` first because `toUpperCase` exists only on strings. An empty
  // heading is left out by `ToneWell`, and an unknown or missing tone is drawn in blue.
  FACT: ({ title, text, tone }, fontPx) => (
    <ToneWell
      tone={tone === 'WARNING' ? RED : tone === 'TIP' ? GREEN : BLUE}
      heading={textOf(title).toUpperCase()}
      text={text}
      fontPx={fontPx}
    />
  ),

  SUMMARY: ({ title, points }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title || 'In short'} />
      <Points points={points} fontPx={fontPx} />
    </>
  ),

  TREE: ({ title, nodes }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      <BlockTree nodes={nodes} fontPx={fontPx} />
    </>
  ),

  // Each arrow belongs to the step below it, so three steps get two arrows and a single step gets
  // none. The numbers come from the position in the filtered list and thus have no gaps.
  FLOWCHART: ({ title, steps }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      {recordsOf(steps).map(({ label, note }, at) => (
        <View key={at} className="gap-1">
          {at > 0 && <BlockText as="note" fontPx={fontPx} text="↓" className="text-center" />}
          <Well>
            <BulletRow bullet={`${at + 1}`} fontPx={fontPx}>
              <BlockText as="label" fontPx={fontPx} text={label} />
              <BlockText as="note" fontPx={fontPx} text={note} />
            </BulletRow>
          </Well>
        </View>
      ))}
    </>
  ),

  // The left column has a least and a greatest width: short dates still line up, and a long one
  // wraps before it takes the room of the event.
  TIMELINE: ({ title, events }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      {recordsOf(events).map(({ when, what }, at) => (
        <View key={at} className="flex-row gap-2.5 border-l-2 border-accent py-0.5 pl-2.5">
          <View className="max-w-2/5 min-w-13.5">
            <BlockText as="body" fontPx={fontPx} text={when} className="font-bold" />
          </View>
          <View className="flex-1">
            <BlockText as="body" fontPx={fontPx} text={what} />
          </View>
        </View>
      ))}
    </>
  ),

  CHART: (block, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={block.title || 'Chart'} />
      <BlockChart {...block} fontPx={fontPx} />
    </>
  ),

  // Branches are objects and are read with `recordsOf`, while their children are plain texts and
  // are read with `listOf`.
  MINDMAP: ({ center, branches }, fontPx) => (
    <>
      <Well className="self-center">
        <Text className="text-center font-bold text-text-strong" style={sized(fontPx, 1)}>
          {textOf(center)}
        </Text>
      </Well>
      {recordsOf(branches).map(({ label, children }, at) => (
        <View key={at} className="gap-1.5">
          <Text className="font-semibold" style={[{ color: tints.violet }, sized(fontPx, 0.88)]}>
            {textOf(label)}
          </Text>
          <View className="flex-row flex-wrap gap-1.5">
            {listOf(children).map((child, index) => (
              // Fully rounded corners would cut into a text of several lines.
              <View
                key={index}
                className="max-w-full rounded-[20px] border border-border px-3 py-1"
              >
                <Text className="text-text" style={sized(fontPx, 0.76)}>
                  {textOf(child)}
                </Text>
              </View>
            ))}
          </View>
        </View>
      ))}
    </>
  ),

  // The operator `||` also passes over empty strings, so the picture has a spoken label even if
  // `alt` is sent empty.
  IMAGE: ({ url, caption, alt }, fontPx) => (
    <>
      <Picture url={url} label={alt || caption || 'Figure'} className="h-50" />
      <BlockText as="note" fontPx={fontPx} text={caption} className="text-center" />
    </>
  ),

  // A picture without a usable address is left out by `Picture`. The parts and the caption are
  // drawn all the same.
  DIAGRAM: ({ title, image, parts, caption }, fontPx) => (
    <>
      <BlockText as="title" fontPx={fontPx} text={title} />
      <Picture url={image} label={caption || title || 'Diagram'} className="h-45" />
      {recordsOf(parts).map(({ label, detail }, at) => (
        <View key={at}>
          <BlockText as="label" fontPx={fontPx} text={label} />
          <BlockText as="note" fontPx={fontPx} text={detail} />
        </View>
      ))}
      <BlockText as="note" fontPx={fontPx} text={caption} />
    </>
  ),
};

interface StudyBlockViewProps {
  block: StudyBlock | null | undefined;
  fontPx?: number;
  /** Shown instead of a block that can't be drawn. */
  otherwise?: ReactNode;
}

/** A single block, outside its material. */
export function StudyBlockView({ block, fontPx = 16, otherwise = null }: StudyBlockViewProps) {
  // The order matters: reading `type` of null would throw, so `isRecord` comes first.
  // `Object.hasOwn` keeps out names that each object inherits, such as "toString", which would
  // otherwise be called as a drawing.
  if (!isRecord(block) || !Object.hasOwn(DRAWINGS, block.type)) return otherwise;
  // The table pairs each kind with its own drawing, which the compiler can't follow here.
  const draw = DRAWINGS[block.type] as Drawing<BlockKind> | null;
  // A kind whose entry is null passes the check above and ends up here, with the same result as an
  // unknown kind.
  return draw ? <View className="gap-2">{draw(displayTexts(block), fontPx)}</View> : otherwise;
}

interface PointsProps {
  points: string[] | undefined;
  isNumbered?: boolean;
  fontPx: number;
}

/** As wide as a digit: it aligns the texts behind 9 and 10. */
const DIGIT_SPACE = '\u2007';

/**
 * Bullets are padded to the number of digits in the count. With 12 points `length` is 2, so the
 * first bullet is a digit space and "1.", as wide as the "10." further down.
 */
function Points({ points, isNumbered, fontPx }: PointsProps) {
  const all = listOf(points);
  const { length } = String(all.length);
  const bulletOf = (at: number) =>
    isNumbered ? `${String(at + 1).padStart(length, DIGIT_SPACE)}.` : '•';
  return all.map((point, at) => (
    <BulletRow key={at} bullet={bulletOf(at)} fontPx={fontPx}>
      <BlockText as="body" fontPx={fontPx} text={point} />
    </BulletRow>
  ));
}

interface ToneWellProps {
  tone: Tone;
  heading: string;
  text: unknown;
  fontPx: number;
}

/**
 * The text is of unknown type because `BlockText` converts it. The heading has to be a string
 * already, as it is rendered directly.
 */
const ToneWell = ({ tone, heading, text, fontPx }: ToneWellProps) => (
  <Well tint={tone.tint}>
    {!!heading && (
      <Text className={`font-bold ${tone.ink}`} style={sized(fontPx, 0.76, 1.14)}>
        {heading}
      </Text>
    )}
    <BlockText as="body" fontPx={fontPx} text={text} />
  </Well>
);

/**
 * `pictureAddress` decides whether an address may be loaded and gives the full one. If it gives
 * nothing, no empty frame is drawn. The caller's classes set the height, since the width is that
 * of the row.
 */
function Picture({ url, label, className }: { url: unknown; label: string; className: string }) {
  const uri = pictureAddress(url);
  if (!uri) return null;
  return (
    <Image
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      source={{ uri }}
      resizeMode="contain"
      className={`w-full rounded-xl bg-surface2 ${className}`}
    />
  );
}
