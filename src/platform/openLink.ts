import { Linking } from 'react-native';

/** Opens an address outside the app. False when no app can open it or it isn't an ordinary link. */
export async function openLink(url: string): Promise<boolean> {
  if (!/^(https?:\/\/|mailto:|tel:)/i.test(url)) return false;
  try {
    // Doesn't ask `canOpenURL` first: Android hides mail and phone apps from it.
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}
