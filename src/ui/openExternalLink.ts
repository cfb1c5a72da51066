import { dialog } from '../core/dialog';
import { openLink } from '../platform/openLink';

/** Opens an address outside the app, or shows the address if nothing can open it. */
export async function openExternalLink(url: string): Promise<void> {
  if (!(await openLink(url))) dialog.error('Cannot open link', url);
}
