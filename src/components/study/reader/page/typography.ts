import { content, nearLines, paintNearLines } from './studyText';

const SETTLED_MS = 300;

/** Lines that already have the new size while the page still has the old one. */
let resizedLines: HTMLElement[] = [];
let settling: ReturnType<typeof setTimeout>;

function setSizes({ style }: HTMLElement, fontPx: number, lineHeight: number): void {
  style.setProperty('--fs', `${fontPx}px`);
  style.setProperty('--lh', String(lineHeight));
}

export function setPageTypography(fontPx: number, lineHeight: number): void {
  setSizes(document.documentElement, fontPx, lineHeight);
  for (const { style } of resizedLines.splice(0)) {
    style.removeProperty('--fs');
    style.removeProperty('--lh');
  }
  paintNearLines();
}

/** Resizes the lines near the screen at once. The rest waits for the last step: a long page is slow. */
export function setTypography(fontPx: number, lineHeight: number): void {
  clearTimeout(settling);
  const isOnlyTextVisible = content.getBoundingClientRect().bottom > innerHeight;
  if (!isOnlyTextVisible) return setPageTypography(fontPx, lineHeight);
  for (const { box } of nearLines()) {
    setSizes(box, fontPx, lineHeight);
    resizedLines.push(box);
  }
  settling = setTimeout(setPageTypography, SETTLED_MS, fontPx, lineHeight);
}
