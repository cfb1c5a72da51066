import { area } from './page';

const MARGIN = 8;

/** Puts a popup below its target, or above if there is no room, and never over the toolbar. */
export function positionPopup(popup: HTMLElement, { top, bottom, left, width }: DOMRect): void {
  const ownWidth = popup.offsetWidth || 280;
  const height = popup.offsetHeight || 48;
  const isLow = bottom + MARGIN + height > innerHeight - MARGIN;
  const ownTop = isLow ? top - height - MARGIN : bottom + MARGIN;
  const ownLeft = Math.min(left + width / 2 - ownWidth / 2, innerWidth - ownWidth - MARGIN);
  popup.style.top = `${Math.max(area.offsetTop + MARGIN, ownTop)}px`;
  popup.style.left = `${Math.max(MARGIN, ownLeft)}px`;
}
