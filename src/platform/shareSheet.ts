import { requireOptionalNativeModule } from 'expo';
import { Share } from 'react-native';
import type { ShareSheet } from './types';

export const shareSheet: ShareSheet = {
  isAvailable: () => requireOptionalNativeModule('ExpoSharing') !== null,

  async shareFile(uri, { mimeType, title }) {
    const { shareAsync } = await import('expo-sharing');
    await shareAsync(uri, { mimeType, dialogTitle: title });
    return 'shared';
  },

  async shareText(text) {
    const { action } = await Share.share({ message: text });
    return action === Share.dismissedAction ? 'dismissed' : 'shared';
  },
};
