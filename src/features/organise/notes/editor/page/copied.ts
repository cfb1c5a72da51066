import { pasted } from './cleaning';
import { apply } from './commands';
import { text } from './page';
import { keepReadable } from './readable';

// What comes from elsewhere, by a paste or a finger that drags it here.

export function insertCopied(
  data: DataTransfer,
  put: (command: string, copied: string) => void = apply,
): void {
  const plain = data.getData('text/plain');
  const html = pasted(data.getData('text/html'), plain);
  if (html) put('insertHTML', html);
  // Or what was selected would be deleted for nothing.
  else if (plain.trim()) put('insertText', plain);
  keepReadable();
}

text.addEventListener('paste', (paste) => {
  const data = paste.clipboardData;
  // A plain text the browser puts in by itself.
  if (!data?.getData('text/html')) return;
  paste.preventDefault();
  insertCopied(data);
});
