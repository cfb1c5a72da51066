import { inTime } from './printInTime';
import type { Print } from './types';

export const print: Print = {
  isAvailable: () => true,

  async toPdf(html, { isWanted }) {
    const frame = document.createElement('iframe');
    // Same origin, so that this page may open the dialog; without scripts, so that the document
    // can't use it.
    frame.sandbox.add('allow-same-origin', 'allow-modals');
    frame.style.cssText = 'position:fixed;width:0;height:0;border:0';
    frame.srcdoc = html;
    const loading = new Promise((resolve) => {
      frame.onload = resolve;
      document.body.append(frame);
    });
    await inTime(loading);
    const page = frame.contentWindow;
    if (!page || !isWanted()) {
      frame.remove();
      return null;
    }
    // The browser would put off the dialog until all pictures are there.
    page.stop();
    page.addEventListener('afterprint', () => frame.remove());
    page.print();
    return null;
  },
};
