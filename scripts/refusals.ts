import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from '@playwright/test';
import type { Service } from '../service/start';

/** What a service says, or a firewall before it, when it doesn't take a write. */
export const REFUSALS = [400, 401, 403, 404, 413, 422, 429, 500];

interface Refused {
  path: string;
  method?: 'POST' | 'PUT';
  statuses?: number[];
}

/** The next writes to a path are refused, each with another status, before one is taken. */
export function refuseAtFirst(
  { faults }: Service,
  { path, method = 'POST', statuses = REFUSALS }: Refused,
): void {
  for (const status of statuses) {
    // The app asks who it is after the first 401, and sends the write once more.
    faults.add({ path, method, status, times: status === 401 ? 2 : 1 });
  }
}

/** How often each status has met a write. */
export function countRefusals({ requests }: Service): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { method, status = 0 } of requests) {
    if (method !== 'GET' && REFUSALS.includes(status)) counts[status] = (counts[status] ?? 0) + 1;
  }
  return counts;
}

/** Gives what people read of changes that were rolled back. */
export async function answerDialogs(page: Page): Promise<string[]> {
  const read: string[] = [];
  // Without waiting for it: the app may be ended meanwhile.
  const press = (name: string) => (dialog: Locator) =>
    dialog
      .getByRole('button', { name, exact: true })
      .evaluateAll((buttons) => (buttons as HTMLElement[]).forEach((button) => button.click()));
  const kept = page.getByRole('dialog', { name: /couldn’t be saved$/ });
  await page.addLocatorHandler(kept, press('Try again'));
  const rolledBack = page.getByRole('dialog', { name: /^(Not saved|No answer|Could not save)$/ });
  await page.addLocatorHandler(rolledBack, async (dialog) => {
    // Met once more while it closes, it may be gone by now.
    read.push(...(await dialog.allInnerTexts()));
    await press('OK')(dialog);
  });
  return read;
}

/** From a refusal until its notice is drawn: half a second on a busy machine. */
const NOTICE_MS = 2000;

/** Of what was refused until now: any attempt to press something else answers an open notice. */
export async function readNotice(page: Page): Promise<void> {
  await wait(NOTICE_MS);
  await page.locator('body').click({ trial: true });
}
