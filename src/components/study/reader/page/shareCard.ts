import type { StudyBlock } from '../../../../api/shapes/blocks';
import { blockShareLabel } from '../../../../share/blocks/studyBlockShare';
import { drawBlock } from './block';
import { line } from './box';
import { element } from './element';
import { post, start } from './page';
import { withAnswers } from './recall';
import { fitInBox } from './shareFit';
import { STYLE } from './style';

const WIDTH = 1080;
const HEIGHT = 1350;

/** Draws the block on a card and posts its picture, or null. */
export function shareCard(block: StudyBlock, request: number): void {
  const answer = (dataUrl: string | null) => post({ type: 'shareImage', dataUrl, request });
  try {
    const card = drawCard(block);
    if (card) rasterize(card, answer);
    else answer(null);
  } catch {
    answer(null);
  }
}

/** The card as XML; its sizes are measured in the page, out of sight. */
function drawCard(block: StudyBlock): string | null {
  const drawn = withAnswers(() => drawBlock(block));
  if (!drawn) return null;

  const layer = element('div', 'layer', drawn);
  const space = element('div', 'space', layer);
  const { _page = 1, _pages = 1 } = block;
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
      element('div', 'label', blockShareLabel(block)),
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
  card.id = 'share';
  const hidden = element('div', 'out-of-sight', card);
  document.body.append(hidden);
  try {
    undoSystemTextSize(card);
    fitInBox(layer, space);
    card.removeAttribute('style');
    return new XMLSerializer().serializeToString(
      element('div', '', element('style', '', STYLE), card),
    );
  } finally {
    hidden.remove();
  }
}

/** On a phone it changes every text of a page, so also what is measured, but no picture. */
function undoSystemTextSize(card: HTMLElement) {
  const shown = getComputedStyle(card);
  const size = parseFloat(shown.getPropertyValue('--fs'));
  card.style.setProperty('--fs', `${size ** 2 / parseFloat(shown.fontSize)}px`);
}

/** XML has no place for them, and one would spoil the whole picture. */
const NOT_IN_XML = /[^\t\n\r\u0020-\ud7ff\ue000-\ufffd\u{10000}-\u{10ffff}]/gu;

function rasterize(xml: string, answer: (dataUrl: string | null) => void) {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">` +
    `<foreignObject width="100%" height="100%">${xml.replace(NOT_IN_XML, '')}</foreignObject></svg>`;
  const image = new Image();
  image.onerror = () => answer(null);
  image.onload = () => answer(pictureOf(image));
  // From a blob's address the canvas would let nothing out.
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
