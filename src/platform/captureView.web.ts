import type { CaptureView } from './types';
import { validXml } from './validXml';

/**
 * Lets the browser draw a copy of the element as HTML inside an SVG image. Such an image can't load anything, so
 * styles and pictures are embedded in the copy.
 */
export const captureView: CaptureView = async (view, { width, height }) => {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error('The view to capture is not mounted');
  const drawn = element.getBoundingClientRect();
  const copy = element.cloneNode(true) as HTMLElement;
  await Promise.all([...copy.querySelectorAll<HTMLElement>('img, [style*="url("]')].map(embed));
  const style = document.createElement('style');
  style.textContent = [...document.styleSheets]
    .flatMap(({ cssRules }) => [...cssRules])
    .map(({ cssText }) => cssText)
    .join('\n');
  copy.prepend(style);

  const picture = new Image();
  picture.src = `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${drawn.width} ${drawn.height}">` +
      `<foreignObject width="100%" height="100%">${validXml(new XMLSerializer().serializeToString(copy))}</foreignObject></svg>`,
  )}`;
  await picture.decode();

  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  canvas.getContext('2d')?.drawImage(picture, 0, 0, width, height);
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!file) throw new Error('The picture could not be written');
  const address = URL.createObjectURL(file);
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
  return address;
};

/** React Native's browser version draws a picture as the background of a box; the `img` element itself is hidden. */
async function embed(element: HTMLElement) {
  const [, address] = /url\("(.+?)"\)/.exec(element.style.backgroundImage) ?? [];
  if (address) element.style.backgroundImage = `url("${await dataAddress(address)}")`;
  else if (element instanceof HTMLImageElement) element.remove();
}

async function dataAddress(address: string): Promise<string> {
  if (address.startsWith('data:')) return address;
  const content = await (await fetch(address)).blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(new Error('A picture could not be read'));
    reader.readAsDataURL(content);
  });
}
