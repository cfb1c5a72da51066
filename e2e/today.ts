import type { Page } from '@playwright/test';
import { noonOf } from '../service/data/day';
import type { Service } from '../service/start';
import { expect } from './fixtures';
import { changeStorage } from './phone';

/** Opens the Today page, at noon in India unless told otherwise, without what floats over it. */
export async function openToday(
  page: Page,
  service: Service,
  at: number = noonOf(Date.now()),
): Promise<void> {
  service.clock.set(at);
  await page.clock.install({ time: at });
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'study-dock-hidden': '1' });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Study' }).tap();
}

const PLACES = {
  Plan: 'Your plan',
  Practice: 'Practice & test',
  Track: 'Stay on track',
  Progress: 'Your progress',
  Tools: 'All your tools',
};

/** Scrolls the page by its bar. Where that itself scrolls under the finger, the tap is no press. */
export async function jumpTo(page: Page, place: keyof typeof PLACES): Promise<void> {
  const there = page.getByText(PLACES[place], { exact: true }).first();
  await expect(async () => {
    await page.getByRole('button', { name: `Jump to ${place}` }).tap();
    await expect(there).toBeInViewport({ timeout: 3000 });
  }).toPass();
  // To tap what still moves, Playwright scrolls all that it is in, the row of tabs as well.
  let last: number | undefined;
  const rests = async () => last === (last = (await there.boundingBox())?.y);
  await expect.poll(rests).toBe(true);
}
