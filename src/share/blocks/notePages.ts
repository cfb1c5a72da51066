import { splitStudyNoteTextForSharePages } from './noteSplitter';

export interface NotePage {
  body: string;
  /** Font size, in pixels of the image. */
  size: number;
}

/** In characters: no image can hold more. */
const MAX_LENGTH = 2500;
/** In characters: one word more or less isn't worth another measurement. */
const TOLERANCE = 12;

/**
 * Splits a passage into pages that fit on an image. The length that fits depends on the script and the
 * line breaks, so each try is drawn: `measure` returns the visible part of a page, 1 or more if all of
 * it is visible. `sizesOf` returns the font sizes for a text, the largest first.
 */
export async function notePages(
  text: string,
  sizesOf: (body: string) => number[],
  measure: (page: NotePage) => Promise<number>,
): Promise<NotePage[]> {
  const pages: NotePage[] = [];
  let rest = text.trim();
  while (rest) {
    // All pages get the letters of the first.
    const size = pages[0]?.size;
    const page = await firstPage(rest, size ? () => [size] : sizesOf, measure);
    pages.push(page);
    rest = rest.slice(page.body.length).trim();
  }
  return pages;
}

async function firstPage(
  text: string,
  sizesOf: (body: string) => number[],
  measure: (page: NotePage) => Promise<number>,
): Promise<NotePage> {
  const upTo = (limit: number) => splitStudyNoteTextForSharePages(text, limit)[0]!;
  let page = { body: upTo(MAX_LENGTH), size: 0 };
  let visiblePart = 0;
  for (const size of sizesOf(page.body)) {
    page = { ...page, size };
    visiblePart = await measure(page);
    if (visiblePart >= 1) return page;
  }

  let fitting = { ...page, body: upTo(1) };
  let [longest, tooLong] = [1, page.body.length];
  let limit = Math.floor(tooLong * visiblePart);
  while (tooLong - longest > TOLERANCE) {
    const shorter = { ...page, body: upTo(limit) };
    if ((await measure(shorter)) >= 1) [fitting, longest] = [shorter, limit];
    else tooLong = limit;
    limit = (longest + tooLong) >> 1;
  }
  return fitting;
}
