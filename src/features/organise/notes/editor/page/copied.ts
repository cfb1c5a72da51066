import { endLooks } from './atCaret';
import { leaveFirstBlock } from './blocks';
import { pasted } from './cleaning';
import { apply } from './commands';
import { insertWithLine } from './lineBelow';
import { pauseMarking } from './marking';
import { text, title } from './page';
import { keepReadable } from './readable';
import { rememberSelection } from './selection';

// What comes from elsewhere, by a paste or a finger that drags it here.

function makeRoom(): void {
  pauseMarking();
  leaveFirstBlock();
  // The browser tells of a new place only later.
  rememberSelection();
}

function insert(data: DataTransfer): void {
  const html = pasted(data);
  const plain = html ? '' : data.getData('text/plain');
  if (html || plain.trim()) makeRoom();
  if (html) {
    insertWithLine(html, (whole) => apply('insertHTML', whole));
    // What is written after "km²" or "[3]" would be as high.
    endLooks('superscript', 'subscript');
  }
  // Or what was selected would be deleted for nothing.
  else if (plain.trim()) apply('insertText', plain);
  keepReadable();
}

text.addEventListener('paste', (paste) => {
  const data = paste.clipboardData;
  if (!data?.types.includes('text/html')) {
    // A plain text the browser puts in by itself.
    if (data?.getData('text/plain')) makeRoom();
    return;
  }
  paste.preventDefault();
  insert(data);
});

/** What is dragged from the note itself. The browser moves it, but would add the look of the page. */
let own = '';
text.addEventListener('dragstart', ({ dataTransfer }) => {
  own = dataTransfer ? pasted(dataTransfer) : '';
  if (own) dataTransfer?.setData('text/html', own);
});
text.addEventListener('beforeinput', (input) => {
  const { inputType, dataTransfer } = input;
  if (inputType !== 'insertFromDrop' || !dataTransfer) return;
  if (own && dataTransfer.getData('text/html') === own) return;
  input.preventDefault();
  insert(dataTransfer);
});

/** The browser would open a file, or a link beside the text, in place of the note. */
function stayHere(drag: DragEvent) {
  const place = drag.target as Node;
  const isText = drag.dataTransfer?.types.some((type) => /^text\/(plain|html)$/.test(type));
  if (isText && (place === title || text.contains(place))) return;
  drag.preventDefault();
  if (drag.dataTransfer) drag.dataTransfer.dropEffect = 'none';
}
addEventListener('dragover', stayHere);
addEventListener('drop', stayHere);
