/*
 * Draws one highlight from the reader: its number and colour, its place in the syllabus, the
 * marked text, and the user's note and date if there are any. The highlight's colour runs through
 * the border, the badge, the label and the marked text, while the note has a tint of its own.
 * `Passage` renders both texts, so they share the reading size. Opening and removing are passed up
 * to the parent.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { StudyHighlight } from '../../../../api/shapes/books';
import { highlightColors } from '../../../../components/study/highlightColors';
import { highlightId } from '../../../../components/study/highlights';
import { plainText } from '../../../../components/study/plainText';
import { formatYMD, localDateKey } from '../../../../core/dates';
import { Dot, Icon } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { NumberBadge, TopicPath } from '../CardParts';
import { colorLabel } from './highlightFilters';
import { MarkButtons } from './MarkButtons';

interface HighlightCardProps {
  highlight: StudyHighlight;
  /** From 1. */
  index: number;
  /**
   * Sets the size of the marked text and the note. The colour label, the note's heading and the
   * date have fixed sizes.
   */
  fontPx: number;
  /** False while it is unknown whether the highlight still exists. */
  canRemove: boolean;
  onOpen: (highlight: StudyHighlight) => void;
  /**
   * Can't be reached from a highlight whose `highlightId` is empty: the remove button needs both
   * `canRemove` and an id.
   */
  onRemove: (highlight: StudyHighlight) => void;
}

export function HighlightCard({
  highlight,
  index,
  fontPx,
  canRemove,
  onOpen,
  onRemove,
}: HighlightCardProps) {
  'use memo';
  const inkOf = useTintInk();
  // `note` may be empty or missing. It is tested with a ternary that ends in null, because an
  // empty string rendered straight into a `View` is an error in React Native.
  const { mainTopic, topic, subTopic, color, text, note, createdAt } = highlight;
  // `bg` is used as it is for lines and the dot; text in that colour goes through `inkOf` first.
  const { bg } = highlightColors(color);
  // A date that can't be parsed doesn't throw but gives an invalid `Date` whose time is NaN. The
  // check further down then leaves out the whole date row.
  const made = new Date(createdAt);
  return (
    <SurfaceCard
      level="sm"
      className="gap-2.5 px-3 pt-1 pb-3"
      style={{ borderLeftWidth: 4, borderLeftColor: bg }}
    >
      <View className="-mb-2 flex-row items-center gap-2">
        <NumberBadge index={index} tint={bg} />
        <View
          className="shrink flex-row items-center gap-1.5 rounded-full px-2.5 py-0.5"
          style={{ backgroundColor: withAlpha(bg, '1f') }}
        >
          <Dot size={8} color={bg} />
          <Text className="shrink text-[11px]/5 font-bold uppercase" style={{ color: inkOf(bg) }}>
            {colorLabel(color)}
          </Text>
        </View>
        <MarkButtons
          removeLabel="Remove highlight"
          canRemove={canRemove && highlightId(highlight) !== ''}
          onOpen={() => onOpen(highlight)}
          onRemove={() => onRemove(highlight)}
        />
      </View>
      <TopicPath titles={[mainTopic, topic, subTopic]} />
      <Passage tint={bg} fontPx={fontPx} isTinted>
        {plainText(text)}
      </Passage>
      {note ? (
        <View className="gap-1.5">
          <View className="flex-row items-center gap-1.5">
            <Icon name="file-text" size={12} color={inkOf(tints.indigo)} />
            <Text className="text-xs/5 font-bold" style={{ color: inkOf(tints.indigo) }}>
              My Note
            </Text>
          </View>
          <Passage tint={tints.indigo} fontPx={fontPx}>
            {note}
          </Passage>
        </View>
      ) : null}
      {Number.isNaN(made.getTime()) ? null : (
        <View className="flex-row items-center gap-1.5">
          <Icon name="calendar" size={11} color={tints.slate} />
          <Text className="text-xs/5 text-secondary">{formatYMD(localDateKey(made), 'long')}</Text>
        </View>
      )}
    </SurfaceCard>
  );
}

interface PassageProps {
  tint: string;
  /**
   * In pixels. The line height is one and a half times this, rounded to a whole number: 16 gives
   * 24, and 15 gives 22.5 and so 23.
   */
  fontPx: number;
  /**
   * Adds a pale fill in the tint, a thicker line and more padding, which sets the marked text
   * apart from the user's note. When false, the spread in the style adds nothing.
   */
  isTinted?: boolean;
  /**
   * Placed inside a `Text`, so it should be a string or other inline text.
   */
  children: ReactNode;
}

/** A text with a coloured line on its left. */
const Passage = ({ tint, fontPx, isTinted = false, children }: PassageProps) => (
  <View
    className={isTinted ? 'rounded-r-lg border-l-[3px] px-3 py-2' : 'border-l pl-3'}
    style={{ borderColor: tint, ...(isTinted && { backgroundColor: withAlpha(tint, '1a') }) }}
  >
    <Text className="text-text" style={{ fontSize: fontPx, lineHeight: Math.round(fontPx * 1.5) }}>
      {children}
    </Text>
  </View>
);
