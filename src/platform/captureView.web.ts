import type { CaptureView } from './types';

export const captureView: CaptureView = async (view, { width, height }) => {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error('The view to capture is not mounted');
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const { default: html2canvas } = await import('html2canvas');
  // Drawn at the scale of the picture; enlarged afterwards, its text would be soft.
  const scale = width / element.getBoundingClientRect().width;
  await html2canvas(element, { canvas, scale, useCORS: true, logging: false });
  return canvas.toDataURL('image/png');
};
