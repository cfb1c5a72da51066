import type { Browser, BrowserContext, Page } from '@playwright/test';
import { phone } from '../../playwright.config';

/** How much slower than this machine's a cheap phone's processor is taken to be. */
export const SLOWED = 4;

/** What a page leaves on the phone: cookies and the app's own store, but no cached files. */
export type Stored = Awaited<ReturnType<BrowserContext['storageState']>>;

export async function openPage(
  browser: Browser,
  options: { storageState?: Stored; baseURL?: string } = {},
): Promise<Page> {
  const context = await browser.newContext({ ...phone, ...options });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return page;
}

export function median(times: number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN;
}
