const BOX_HEIGHT = 940;
const WIDENINGS = 4;
const GROWTHS = [1.35, 1.3, 1.25, 1.2, 1.15, 1.1, 1.05];
/** Of the box's height: what is lower than this may grow, up to the other. */
const LOW = 0.9;
const FULL = 0.96;
const LEAST_SCALE = 0.45;

/** Widens, enlarges or shrinks the layer until it fills the box well and nothing is cut off. */
export function fitInBox(layer: HTMLElement, space: HTMLElement): void {
  const fullWidth = space.clientWidth || 968;
  const layOut = (width: number) => {
    layer.style.width = `${width}px`;
  };
  const scaleTo = (scale: number) => {
    if (scale !== 1) layer.style.transform = `scale(${scale})`;
  };

  let width = fullWidth;
  layOut(width);
  for (let pass = 0; pass < WIDENINGS && clippedWidth(layer) > 1; pass++) {
    width += clippedWidth(layer);
    layOut(width);
  }

  if (width === fullWidth && layer.offsetHeight < LOW * BOX_HEIGHT) {
    for (const growth of GROWTHS) {
      layOut(Math.round(fullWidth / growth));
      const fits = layer.offsetHeight * growth <= FULL * BOX_HEIGHT;
      if (fits && clippedWidth(layer) <= 1) return scaleTo(growth);
    }
    layOut(fullWidth);
  }
  const scale = Math.min(1, BOX_HEIGHT / (layer.offsetHeight || 1), fullWidth / width);
  scaleTo(Math.max(scale, LEAST_SCALE));
}

/** How much the widest frame hides at its side. */
const clippedWidth = (layer: HTMLElement) =>
  Math.max(
    0,
    ...Array.from(
      layer.querySelectorAll('.frame'),
      (frame) => frame.scrollWidth - frame.clientWidth,
    ),
  );
