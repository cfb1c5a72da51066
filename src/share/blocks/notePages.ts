import { splitStudyNoteTextForSharePages } from './noteSplitter';

export interface NotePage {
  body: string;
  /** Of its letters, in pixels of the image. */
  size: number;
}

/** In characters: more than any image can hold. */
const MOST = 2500;
/** In characters: a word more or less isn't worth another look. */
const CLOSE = 12;

/**
 * Cuts a passage where its lines no longer fit on an image. How many characters that are depends on the script and
 * on its line breaks: `measure` tells which part of a page can be seen, 1 or more for the whole. `sizesOf` tells in
 * which sizes a body can be set, the largest first.
 */
export async function notePages(
  text: string,
  sizesOf: (body: string) => number[],
  measure: (page: NotePage) => Promise<number>,
): Promise<NotePage[]> {
  const pages: NotePage[] = [];
  let rest = text.trim();
  while (rest) {
    const page = await firstPage(rest, sizesOf, measure);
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
  let page = { body: upTo(MOST), size: 0 };
  let seen = 0;
  for (const size of sizesOf(page.body)) {
    page = { ...page, size };
    seen = await measure(page);
    if (seen >= 1) return page;
  }

  let fitting = { ...page, body: upTo(1) };
  let [longest, tooLong] = [1, page.body.length];
  let limit = Math.floor(tooLong * seen);
  while (tooLong - longest > CLOSE) {
    const shorter = { ...page, body: upTo(limit) };
    if ((await measure(shorter)) >= 1) [fitting, longest] = [shorter, limit];
    else tooLong = limit;
    limit = (longest + tooLong) >> 1;
  }
  return fitting;
}
