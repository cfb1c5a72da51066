const BOX_HEIGHT = 940;
const WIDENINGS = 4;
const GROWTHS = [1.35, 1.3, 1.25, 1.2, 1.15, 1.1, 1.05];
/** Shares of the box's height: a layer lower than `LOW` is enlarged, at most up to `FULL`. */
const LOW = 0.9;
const FULL = 0.96;
/** Letters can still be read on a phone. At a scale of 1, most are 30 px high. */
const READABLE_SCALE = 0.79;
const SHRINKS = [0.95, 0.9, 0.85, READABLE_SCALE];
/** Only for content that can't be split into more pages. */
const LEAST_SCALE = 0.45;

/** Widens, enlarges or shrinks the layer until it fills the box well and nothing is cut off. */
export function fitInBox(layer: HTMLElement, space: HTMLElement): void {
  const fullWidth = widthOf(space);
  const scaleTo = (scale: number) => {
    if (scale !== 1) layer.style.transform = `scale(${scale})`;
  };

  const width = widen(layer, fullWidth);
  if (width === fullWidth && layer.offsetHeight < LOW * BOX_HEIGHT) {
    for (const growth of GROWTHS) {
      layOut(layer, Math.round(fullWidth / growth));
      const fits = layer.offsetHeight * growth <= FULL * BOX_HEIGHT;
      if (fits && clippedWidth(layer) <= 1) return scaleTo(growth);
    }
    layOut(layer, fullWidth);
  }
  const scaleAt = (laidOut: number) =>
    Math.min(1, BOX_HEIGHT / (layer.offsetHeight || 1), fullWidth / laidOut);
  let best = { width, scale: scaleAt(width) };
  if (best.scale < READABLE_SCALE) {
    for (const shrink of SHRINKS) {
      const wider = layOutFor(shrink, layer, width, fullWidth);
      if (scaleAt(wider) > best.scale) best = { width: wider, scale: scaleAt(wider) };
    }
    layOut(layer, best.width);
  }
  scaleTo(Math.max(best.scale, LEAST_SCALE));
}

/** Whether the layer is too high for the box even with the smallest readable letters. */
export function isTooLong(layer: HTMLElement, space: HTMLElement): boolean {
  const fullWidth = widthOf(space);
  const width = layOutFor(READABLE_SCALE, layer, widen(layer, fullWidth), fullWidth);
  return layer.offsetHeight * (fullWidth / width) > BOX_HEIGHT;
}

export function isTooWide(layer: HTMLElement, space: HTMLElement): boolean {
  const fullWidth = widthOf(space);
  return Math.floor(widen(layer, fullWidth) * READABLE_SCALE) > fullWidth;
}

const widthOf = (space: HTMLElement) => space.clientWidth || 968;

function layOut(layer: HTMLElement, width: number): number {
  layer.style.width = `${width}px`;
  return width;
}

/** Lays out for a later `scale`: the smaller the letters, the wider the lines may be. */
const layOutFor = (scale: number, layer: HTMLElement, width: number, fullWidth: number) =>
  layOut(layer, Math.max(width, Math.floor(fullWidth / scale)));

/** Widens the layer until its frames hide nothing. */
function widen(layer: HTMLElement, fullWidth: number): number {
  let width = layOut(layer, fullWidth);
  for (let pass = 0; pass < WIDENINGS && clippedWidth(layer) > 1; pass++) {
    width = layOut(layer, width + clippedWidth(layer));
  }
  return width;
}

/** How many pixels the most overflowing frame hides. */
const clippedWidth = (layer: HTMLElement) =>
  Math.max(
    0,
    ...Array.from(
      layer.querySelectorAll('.frame'),
      (frame) => frame.scrollWidth - frame.clientWidth,
    ),
  );
