import { element } from '../../../../../components/study/reader/page/element';

// Words that only a page's styles kept apart: "A" beside "Jaipur", a question above its answer. What it
// lets people press is text as well.

const BLOCKS =
  /^(address|article|aside|blockquote|br|d[dlt]|div|figcaption|figure|footer|h[1-6r]|header|li|main|nav|[ou]l|p|pre|section|table|t[dhr])$/;
const FOLDED = /^(summary|details)$/;
const BUTTON = /^(button|label)$/;

/** "A" into "Jaipur", but no word into its question mark. */
export const runsInto = (before: string, after: string) =>
  /[^\s([{“‘/-]$/.test(before) && /^[^\s)\]}”’?.,;:!%/-]/.test(after);

export function keepApart(copy: DocumentFragment): void {
  /** What was read last in the same line, the button it stood on, and what lies behind it. */
  let last: Text | undefined;
  let lastButton: Element | undefined;
  let gap: '' | 'blank' | 'line' = '';

  function readText(text: Text, button?: Element) {
    if (text.data.trim()) {
      // A button within a sentence is a word of it; two are two lines.
      const isLine = gap === 'line' || (button && lastButton && button !== lastButton);
      const isApart = gap || button !== lastButton;
      if (isLine) last?.after(element('br'));
      else if (last && isApart && runsInto(last.data, text.data)) last.data += ' ';
      [last, lastButton, gap] = [text, button, ''];
    } else if (last) last = text;
  }

  function read(within: Node, isRow: boolean, button?: Element) {
    for (const part of [...within.childNodes]) {
      if (part instanceof Text) readText(part, button);
      if (!(part instanceof HTMLElement)) continue;
      const { localName: name } = part;
      const display = part.hasAttribute('style') ? part.style.display : '';
      const isBlock = BLOCKS.test(name) && !button;
      const isCell = isRow || button || /^inline-/.test(display);
      const isLine = FOLDED.test(name) || /^(block|flex|grid)$/.test(display);
      const passEdge = () => {
        if (isBlock) [last, gap] = [undefined, ''];
        else if (isCell) gap ||= 'blank';
        else if (isLine) gap = 'line';
      };
      passEdge();
      const isButton = BUTTON.test(name);
      read(part, /flex|grid/.test(display), isButton && display !== 'inline' ? part : button);
      passEdge();
      const isText = isButton || FOLDED.test(name) || (button && name === 'div');
      if (isText) part.replaceWith(...part.childNodes);
    }
  }
  read(copy, false);
}
