import { content, nearLines, paintNearLines } from './studyText';

const SETTLED_MS = 300;

let ahead: HTMLElement[] = [];
let settling: ReturnType<typeof setTimeout>;

function setSizes({ style }: HTMLElement, fontPx: number, lineHeight: number): void {
  style.setProperty('--fs', `${fontPx}px`);
  style.setProperty('--lh', String(lineHeight));
}

export function setPageTypography(fontPx: number, lineHeight: number): void {
  setSizes(document.documentElement, fontPx, lineHeight);
  for (const { style } of ahead.splice(0)) {
    style.removeProperty('--fs');
    style.removeProperty('--lh');
  }
  paintNearLines();
}

/** A long page takes a slow phone long: the text on the screen goes ahead, the rest follows the last step. */
export function setTypography(fontPx: number, lineHeight: number): void {
  clearTimeout(settling);
  const isTextAlone = content.getBoundingClientRect().bottom > innerHeight;
  if (!isTextAlone) return setPageTypography(fontPx, lineHeight);
  for (const { box } of nearLines()) {
    setSizes(box, fontPx, lineHeight);
    ahead.push(box);
  }
  settling = setTimeout(setPageTypography, SETTLED_MS, fontPx, lineHeight);
}
