import { requireOptionalNativeModule } from 'expo';
import type { Print } from './types';

// In points, as the library counts them; its own default is US letter.
const A4 = { width: 595, height: 842 };

export const print: Print = {
  isAvailable: () => requireOptionalNativeModule('ExpoPrint') !== null,

  async toPdf(html) {
    const { printToFileAsync } = await import('expo-print');
    // Paper doesn't follow the text size that the phone is set to.
    return (await printToFileAsync({ html, ...A4, textZoom: 100 })).uri;
  },
};
