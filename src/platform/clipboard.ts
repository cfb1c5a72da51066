import { requireOptionalNativeModule } from 'expo';
import type { Clipboard } from './types';

const load = () => import('expo-clipboard');

export const clipboard: Clipboard = {
  isAvailable: () => requireOptionalNativeModule('ExpoClipboard') !== null,
  read: async () => (await load()).getStringAsync(),
  write: async (text) => {
    await (await load()).setStringAsync(text);
  },
};
