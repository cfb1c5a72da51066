/*
 * Draws images and diagrams, and takes a picture away again if it fails to load.
 */
import type { BlockOf } from '../../../../api/shapes/blocks';
import { textOf } from '../../../../core/fields';
import { box, line, numberRow, rows } from './box';
import { element } from './element';

function picture(address: unknown, description: unknown, onFail: () => void) {
  const drawn = element('img');
  drawn.alt = textOf(description);
  // Set before `src`, so the handler is in place when loading begins.
  drawn.onerror = onFail;
  drawn.src = textOf(address);
  return drawn;
}

export function image({ url, alt, caption }: BlockOf<'IMAGE'>) {
  if (!url) return null;
  const figure = element('figure');
  // A failed image takes its caption with it, as both are in the figure.
  figure.append(picture(url, alt, () => figure.remove()));
  const text = line('muted', caption);
  if (text) figure.append(text);
  return figure;
}

export function diagram(block: BlockOf<'DIAGRAM'>) {
  // Here just the picture goes; the numbered parts and the caption stay. The callback runs after
  // `drawn` has been assigned.
  const drawn = block.image ? picture(block.image, block.title, () => drawn?.remove()) : null;
  const parts = rows(block.parts, ({ label, detail }, index) =>
    numberRow('teal', index, label, detail),
  );
  return box('teal', 'Diagram', block.title, drawn, parts, line('muted', block.caption));
}
