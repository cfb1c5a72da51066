import { element } from '../../../../../components/study/reader/page/element';
import { TEXT_COLORS } from './colors';
import { apply } from './commands';
import { highlightDots } from './highlights';
import { icon, type IconName } from './icons';
import { openLinkDialog } from './linkDialog';
import { toolLine } from './toolLine';
import { wordLabel } from './wordCount';

type Tool = [title: string, face: IconName | Node, command: string, value?: string];

const FONT_SIZES = [
  ['XS', '1'],
  ['M', '3'],
  ['XL', '5'],
  ['3XL', '7'],
] as const;

function button(title: string, face: Node, onPress: () => void) {
  const made = element('button', 'tool', face);
  made.type = 'button';
  made.title = title;
  made.setAttribute('aria-label', title);
  made.onclick = onPress;
  return made;
}

const tools = (...listed: Tool[]) =>
  listed.map(([title, face, command, value]) => {
    const shown = typeof face === 'string' ? icon(face) : face;
    const made = button(title, shown, () => apply(command, value));
    made.toggleAttribute('data-repeats', /^(undo|redo|indent|outdent)$/.test(command));
    return made;
  });
const label = (name: string) => document.createTextNode(name);
const bar = () => element('span', 'bar');

function square(color: string) {
  const made = element('span', 'square');
  made.style.background = color;
  return made;
}

const more = button('More tools', label('More ▾'), () => {
  secondRow.hidden = !secondRow.hidden;
  more.setAttribute('aria-expanded', String(!secondRow.hidden));
});
more.classList.add('more');
more.setAttribute('aria-expanded', 'false');

const secondRow = toolLine(
  ...tools(
    ['Blockquote', 'quote', 'formatBlock', 'blockquote'],
    ['Code block', 'code', 'formatBlock', 'pre'],
    ['Horizontal line', 'rule', 'insertHorizontalRule'],
  ),
  bar(),
  ...tools(['Superscript', 'superscript', 'superscript'], ['Subscript', 'subscript', 'subscript']),
  bar(),
  button('Insert link', icon('link'), openLinkDialog),
  ...tools(['Remove link', 'unlink', 'unlink']),
  bar(),
  ...tools(
    ['Align left', 'left', 'justifyLeft'],
    ['Align center', 'center', 'justifyCenter'],
    ['Align right', 'right', 'justifyRight'],
    ['Justify', 'justify', 'justifyFull'],
  ),
  bar(),
  ...tools(
    ...TEXT_COLORS.map((color): Tool => [`Text ${color}`, square(color), 'foreColor', color]),
    ...FONT_SIZES.map(([name, size]): Tool => [`Font ${name}`, label(name), 'fontSize', size]),
  ),
  bar(),
  ...tools(['Clear formatting', 'clear', 'removeFormat']),
  bar(),
  element('span', 'caption', 'HL'),
  ...highlightDots(),
);
secondRow.hidden = true;

const firstRow = toolLine(
  ...tools(['Undo', 'undo', 'undo'], ['Redo', 'redo', 'redo']),
  bar(),
  ...tools(
    ['Bold', 'bold', 'bold'],
    ['Italic', 'italic', 'italic'],
    ['Underline', 'underline', 'underline'],
    ['Strikethrough', 'strike', 'strikeThrough'],
  ),
  bar(),
  ...tools(
    ['Bullet list', 'bullets', 'insertUnorderedList'],
    ['Numbered list', 'numbers', 'insertOrderedList'],
    ['Indent', 'indent', 'indent'],
    ['Outdent', 'outdent', 'outdent'],
  ),
  bar(),
  ...tools(
    ['Heading 1', label('H1'), 'formatBlock', 'h1'],
    ['Heading 2', label('H2'), 'formatBlock', 'h2'],
    ['Heading 3', label('H3'), 'formatBlock', 'h3'],
    ['Paragraph', label('¶'), 'formatBlock', 'p'],
  ),
);
firstRow.append(more);

export const toolbar = element('header', '', firstRow, secondRow, wordLabel);
