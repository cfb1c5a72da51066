import type { StudyBlock } from '../../../../api/shapes/blocks';
import { validXml } from '../../../../platform/validXml';
import { readablePages } from '../../../../share/blocks/readablePages';
import {
  blockShareLabel,
  type PageContent,
  type SharePage,
} from '../../../../share/blocks/studyBlockShare';
import { drawBlock } from './block';
import { countingFrom, line } from './box';
import { element } from './element';
import { post, start } from './page';
import { withAnswers } from './recall';
import { fitInBox, isTooLong, isTooWide } from './shareFit';
import { STYLE } from './style';

const WIDTH = 1080;
const HEIGHT = 1350;

/** Draws one page of a block as a picture, counted from 1, and posts it; null if that fails. */
export function shareCard(block: StudyBlock, page: number, request: number): void {
  let pages: SharePage[] = [];
  const answer = (dataUrl: string | null) =>
    post({ type: 'shareImage', dataUrl, pages: pages.length, request });
  try {
    pages = pagesOf(block);
    const drawn = pages[page - 1];
    if (drawn) rasterize(drawCard(drawn), answer);
    else answer(null);
  } catch {
    answer(null);
  }
}

/** Cached: the app asks for the pages of a block one by one. */
let lastSplit = { block: '', pages: [] as SharePage[] };

function pagesOf(block: StudyBlock): SharePage[] {
  const text = JSON.stringify(block);
  if (lastSplit.block !== text) {
    const measure = { isTooLong: onCard(isTooLong), isTooWide: onCard(isTooWide) };
    lastSplit = { block: text, pages: readablePages(block, measure) };
  }
  return lastSplit.pages;
}

const onCard = (measure: typeof isTooLong) => (page: PageContent) => {
  const { layer, space } = boxFor(page);
  return whileLaidOut(element('div', '', space), () => measure(layer, space));
};

function boxFor(page: PageContent) {
  const drawn = withAnswers(() => countingFrom(page._from, () => drawBlock(page)));
  const layer = element('div', 'layer', drawn);
  return { layer, space: element('div', 'space', layer) };
}

/** Returns the card as XML. */
function drawCard(page: SharePage): string {
  const { layer, space } = boxFor(page);
  const { _page, _pages } = page;
  const card = element(
    'div',
    '',
    element('div', 'ribbon'),
    element(
      'div',
      'head',
      element(
        'div',
        'grow',
        element('div', 'name', 'Visual Notes'),
        element('div', 'brand', 'Corvanta'),
      ),
      element('div', 'label', blockShareLabel(page)),
    ),
    line('crumb', start.crumb),
    space,
    element(
      'div',
      'foot',
      element('div', 'grow', start.siteHost),
      _pages > 1 && element('div', 'pages', `${_page} / ${_pages}`),
    ),
  );
  whileLaidOut(card, () => fitInBox(layer, space));
  return new XMLSerializer().serializeToString(
    element('div', '', element('style', '', STYLE), card),
  );
}

/** Puts the card into the page, out of sight, for as long as it is measured. */
function whileLaidOut<Result>(card: HTMLElement, measure: () => Result): Result {
  card.id = 'share';
  const hidden = element('div', 'out-of-sight', card);
  document.body.append(hidden);
  try {
    undoSystemTextSize(card);
    return measure();
  } finally {
    card.removeAttribute('style');
    hidden.remove();
  }
}

/** The system's text size changes the page in which the card is measured, but not the picture. */
function undoSystemTextSize(card: HTMLElement) {
  const shown = getComputedStyle(card);
  const size = parseFloat(shown.getPropertyValue('--fs'));
  card.style.setProperty('--fs', `${size ** 2 / parseFloat(shown.fontSize)}px`);
}

function rasterize(xml: string, answer: (dataUrl: string | null) => void) {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">` +
    `<foreignObject width="100%" height="100%">${validXml(xml)}</foreignObject></svg>`;
  const image = new Image();
  image.onerror = () => answer(null);
  image.onload = () => answer(pictureOf(image));
  // With a blob URL, the canvas would be tainted and couldn't be read.
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
}

function pictureOf(image: HTMLImageElement): string | null {
  const canvas = element('canvas');
  canvas.width = WIDTH;
  canvas.height = HEIGHT;
  try {
    canvas.getContext('2d')!.drawImage(image, 0, 0, WIDTH, HEIGHT);
    return canvas.toDataURL('image/png');
  } catch {
    return null;
  }
}
