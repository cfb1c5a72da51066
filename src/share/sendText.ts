import { dialog } from '../core/dialog';
import { shareSheet } from '../platform/shareSheet';

/** Opens the share sheet with a text. No error: whoever closes the sheet sees that nothing was sent. */
export async function sendText(text: string): Promise<void> {
  const outcome = await shareSheet.shareText(text).catch(() => null);
  if (outcome === 'copied') {
    dialog.success('Text copied', 'Paste it into the message that you want to send.');
  }
}
