/*
 * Keeps the reader's font size and line height in stored settings, and steps through a fixed list
 * of line heights.
 */
import { useStored } from '../../../core/useStored';
import { useStoredFont } from '../../../questions/contentFont';

export const READER_FONT = { min: 12, max: 32 };
const LINE_HEIGHTS = [1.4, 1.8, 2.2];

/**
 * Anything that isn't in the list, such as null, becomes 1.8.
 */
const readLineHeight = (stored: string | null): number =>
  LINE_HEIGHTS.find((height) => height === Number(stored)) ?? 1.8;

export type Typography = ReturnType<typeof useTypography>;

/** The font size and line height that were last chosen on this phone. */
export function useTypography() {
  const font = useStoredFont('booksFontPx', READER_FONT);
  const [lineHeight, setLineHeight] = useStored('booksLineHeight', readLineHeight);
  return {
    ...font,
    lineHeight,
    nextLineHeight() {
      // After 2.2, at is 3, and 3 % 3 leads back to 1.4.
      const at = LINE_HEIGHTS.indexOf(lineHeight) + 1;
      setLineHeight(LINE_HEIGHTS[at % LINE_HEIGHTS.length]!);
    },
  };
}
