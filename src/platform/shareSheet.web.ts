import { clipboard } from './clipboard.web';
import type { ShareSheet } from './types';

/** Null when the browser has no share sheet for this, or refuses to open it. */
async function openSheet(data: ShareData): Promise<'shared' | 'dismissed' | null> {
  if (!('canShare' in navigator) || !navigator.canShare(data)) return null;
  try {
    await navigator.share(data);
    return 'shared';
  } catch (error) {
    return (error as Error).name === 'AbortError' ? 'dismissed' : null;
  }
}

export const shareSheet: ShareSheet = {
  isAvailable: () => true,

  async shareFile(uri, { mimeType, title }) {
    const content = await (await fetch(uri)).blob();
    const name = `${title}.${mimeType.split('/')[1]}`;
    const file = new File([content], name, { type: mimeType });
    const outcome = await openSheet({ files: [file], title });
    if (outcome) return outcome;

    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
    return 'downloaded';
  },

  async shareText(text) {
    const outcome = await openSheet({ text });
    if (outcome) return outcome;
    await clipboard.write(text);
    return 'copied';
  },
};
