import { requireOptionalNativeModule } from 'expo';
import type { Print } from './types';

// In points. The library's default is US letter.
const A4 = { width: 595, height: 842 };

export const print: Print = {
  isAvailable: () => requireOptionalNativeModule('ExpoPrint') !== null,

  async toPdf(html) {
    const { printToFileAsync } = await import('expo-print');
    // The phone's text size must not apply to paper.
    return (await printToFileAsync({ html, ...A4, textZoom: 100 })).uri;
  },
};
