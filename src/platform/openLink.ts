import { Linking } from 'react-native';

/** Opens an address outside the app. False when no app can open it or it isn't an ordinary link. */
export async function openLink(url: string): Promise<boolean> {
  if (!/^(https?:\/\/|mailto:|tel:)/i.test(url)) return false;
  try {
    // Not asked beforehand: Android hides the apps for mail and calls from `canOpenURL`.
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}
