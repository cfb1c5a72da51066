/** @jest-environment jsdom */
import type { StudyHighlight } from '../../api/shapes/books';
import {
  applyHighlightsToContent,
  clearSelection,
  getTextSelection,
  highlightsOverlap,
} from './highlightsInHtml';

/**
 * Highlights share the identifier "h" unless a case sets its own.
 */
const highlight = (fields: object) => ({ _id: 'h', color: 'green', ...fields }) as StudyHighlight;
const at = (startOffset: number, endOffset: number) => ({ startOffset, endOffset });

test('ranges that only touch do not overlap', () => {
  expect(highlightsOverlap(at(0, 5), at(5, 9))).toBe(false);
  expect(highlightsOverlap(at(0, 5), at(4, 9))).toBe(true);
});

describe('highlights in HTML', () => {
  // Offsets count in `PLAIN`, not in the markup: `&amp;` is one character there and `<br/>` is a
  // line break, so 4 to 15 covers "& duty", the break and "rose".
  const HTML = '<p>Tax &amp; duty<br/>rose.</p> Tax fell';
  const PLAIN = 'Tax & duty\nrose. Tax fell';

  /** The HTML, with each mark as [its identifier: its content]. */
  const marked = (...highlights: object[]) =>
    applyHighlightsToContent(HTML, highlights.map(highlight), PLAIN)
      .replace(/<mark data-highlight-id="(.*?)".*?>/g, '[$1: ')
      .replaceAll('</mark>', ']');

  // The "Tax" that is sought near 12 occurs at 0 and at 17, and 17 is nearer. In the last case the
  // ranges 6 to 10 and 0 to 8 share "du", which goes to the one that starts later. Marks aren't
  // nested, so "duty" is cut in two at 8.
  test.each([
    [
      'an entity and a line break are one character each',
      [at(4, 15)],
      '<p>Tax [h: &amp; duty<br/>rose].</p> Tax fell',
    ],
    [
      'a stale range gives way to the text',
      [{ ...at(20, 23), text: 'duty' }],
      '<p>Tax &amp; [h: duty]<br/>rose.</p> Tax fell',
    ],
    [
      'the nearest occurrence holds',
      [{ ...at(12, 15), text: 'Tax' }],
      '<p>Tax &amp; duty<br/>rose.</p> [h: Tax] fell',
    ],
    ['a text that is gone is left out', [{ ...at(90, 95), text: 'Cess' }], HTML],
    [
      'an identifier counts once',
      [at(0, 3), at(6, 10)],
      '<p>[h: Tax] &amp; duty<br/>rose.</p> Tax fell',
    ],
    [
      'the later one covers what two share',
      [{ ...at(6, 10), _id: 'b' }, at(0, 8)],
      '<p>[h: Tax &amp; ][b: du][b: ty]<br/>rose.</p> Tax fell',
    ],
  ])('%s', (_case, highlights, expected) => {
    expect(marked(...highlights)).toBe(expected);
  });

  test('identifier and colour stay inside their attributes', () => {
    // The quote and the bracket would end the attribute and create a real image if they were
    // inserted as they are.
    const evil = '"><img src=x onerror=alert(1)>';
    document.body.innerHTML = applyHighlightsToContent(
      HTML,
      [highlight({ _id: evil, color: evil, ...at(0, 3) })],
      PLAIN,
    );
    expect(document.querySelector('img')).toBeNull();
    const mark = document.querySelector('mark');
    expect(mark?.dataset).toMatchObject({ highlightId: evil, highlightColor: evil });
    expect(mark?.textContent).toBe('Tax');
    // The colour is unknown, so the background is the yellow one, while the data attribute keeps
    // the value as it was given.
    expect(mark?.getAttribute('style')).toContain('background: rgba(255, 235, 59, 0.6) !important');
  });
});

describe('the selection', () => {
  /** Selects a range of the page's text, and returns what `getTextSelection` says about it. */
  function select(html: string, from: number, to: number, plain?: string) {
    // `from` and `to` count only the characters of text nodes. A `<br>` adds none, so "June" after
    // "May<br>" starts at 3 here but at 4 in the plain text.
    document.body.innerHTML = html;
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const range = document.createRange();
    let passed = 0;
    for (let node = texts.nextNode() as Text | null; node; node = texts.nextNode() as Text | null) {
      const end = passed + node.length;
      // Where two nodes meet, a start goes to the beginning of the next node and an end to the end
      // of the previous one, so the range doesn't reach into a neighbour.
      if (from >= passed && from < end) range.setStart(node, from - passed);
      if (to > passed && to <= end) range.setEnd(node, to - passed);
      passed = end;
    }
    // A selection that already has a range ignores `addRange`, so the one of the case before has
    // to go first.
    clearSelection();
    document.getSelection()!.addRange(range);
    // No selection comes back as null, which becomes three undefined values here.
    const { text, startOffset, endOffset } = getTextSelection(document.body, plain) ?? {};
    return [text, startOffset, endOffset];
  }

  const TEXT = 'The tax rose in May. The tax fell in June. The tax rose in July.';

  // "tax" occurs three times, and the one at 47 is found at 56 because "Summary. " puts 9
  // characters before it. If the plain text lacks the passage, the page's own offsets stay.
  // Without a plain text, the three letters inside the element with `data-highlight-id` aren't
  // counted, so 8 becomes 5.
  test.each([
    ['where its neighbours agree', TEXT, 47, 50, `Summary. ${TEXT}`, ['tax', 56, 59]],
    ['after a line break of the page', 'May<br>June', 3, 7, 'May\nJune', ['June', 4, 8]],
    [
      'without a stray start of the next paragraph',
      'The tax rose.\nIn',
      0,
      16,
      'The tax rose.\nIn',
      ['The tax rose.', 0, 13],
    ],
    ['in a text that lacks it', 'The tax rose', 4, 7, 'Nothing', ['tax', 4, 7]],
    [
      'without a plain text',
      'The <b data-highlight-id="h">tax</b> rose',
      8,
      12,
      undefined,
      ['rose', 5, 9],
    ],
  ])('has its range %s', (_case, html, from, to, plain, expected) => {
    expect(select(html, from, to, plain)).toEqual(expected);
  });

  test('outside the container or blank is none', () => {
    select('<p>One</p><p> </p>', 0, 3);
    // The selection is in the first paragraph, and the container is the second.
    expect(getTextSelection(document.querySelector('p + p'))).toBeNull();
    expect(select('One  two', 3, 5)).toEqual([undefined, undefined, undefined]);
    clearSelection();
    expect(getTextSelection(document.body)).toBeNull();
  });
});
