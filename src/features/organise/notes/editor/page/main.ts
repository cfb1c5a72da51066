import '../../../../../components/study/reader/page/doubleTaps';
import { element } from '../../../../../components/study/reader/page/element';
import '../../../../../components/study/reader/page/lightCopies';
import { leaveBlock } from './blocks';
import { sanitized } from './cleaning';
import { dropLookOfPage, marksToSpans } from './colors';
import './copying';
import './pasting';
import { popup, showPopupSoon } from './highlights';
import { addEdgeLines } from './edgeLines';
import { replaceByEmptyLine } from './horizontalLine';
import { closeLinkDialog, linkDialog } from './linkDialog';
import { linkOffer } from './links';
import { markSpoken, pauseMarking } from './marking';
import css from './page.css';
import { area, post, setLook, start, text, title } from './page';
import { keepReadable } from './readable';
import { afterEdit, save, saveSoon, updatePlaceholder } from './saving';
import { rememberSelection, showCaret } from './selection';
import { counter } from './steps';
import { toolbar } from './toolbar';
import { showWords, showWordsSoon } from './wordCount';

/** Makes the title as high as its text. */
function growTitle() {
  title.style.height = 'auto';
  title.style.height = `${title.scrollHeight}px`;
}

setLook(start);
document.head.append(element('style', '', css));
document.body.append(toolbar, area, popup, linkOffer, linkDialog, counter);

try {
  // Colours become styles, as the web editor writes them.
  document.execCommand('styleWithCSS', false, 'true');
} catch {
  // An engine without this command writes its own markup.
}
title.value = start.name;
const body = sanitized(start.body);
marksToSpans(body);
text.append(body);
// This also measures the page's colours. Done at the first letter, it would end the step that "Undo" takes back.
dropLookOfPage();
addEdgeLines();
keepReadable();
updatePlaceholder();

window.__setTtsChunk = markSpoken;
window.__sendText = () => post({ type: 'text', text: text.innerText });
window.__flush = () => save(true);
window.__setLook = setLook;
window.__closeDialog = closeLinkDialog;

title.addEventListener('input', () => {
  growTitle();
  saveSoon();
});
text.addEventListener('input', afterEdit);
text.addEventListener('beforeinput', (input) => {
  pauseMarking();
  if (input.inputType === 'insertParagraph' && leaveBlock()) input.preventDefault();
  if (input.inputType === 'deleteContentBackward' && replaceByEmptyLine()) input.preventDefault();
});
document.addEventListener('selectionchange', () => {
  rememberSelection();
  showPopupSoon();
});
for (const bar of [toolbar, popup, linkOffer]) {
  // Pressing a button would clear the selection in the text.
  bar.addEventListener('mousedown', (press) => press.preventDefault());
}
addEventListener('resize', showCaret);
// The title has no width before the first layout of the page.
new ResizeObserver(growTitle).observe(title);

showWords();
// Before the first layout, the last word of a block and the first of the next may count as one.
showWordsSoon();
