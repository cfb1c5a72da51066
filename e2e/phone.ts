import { expect, type Locator, type Page } from '@playwright/test';
import type { RootStackParams } from '../src/app/routes';

const PREFIX = 'corvanta.app\\';
/** An address of the app's origin where no app runs, which could write over what is put there. */
const APP_CLOSED = '/api/health';

async function closeApp(page: Page) {
  if (!page.url().endsWith(APP_CLOSED)) await page.goto(APP_CLOSED);
}

const readStorage = (page: Page, name: string) =>
  page.evaluate((key) => localStorage.getItem(key), PREFIX + name);

/** Closes the app and changes what it keeps on the phone; null removes an entry. */
export async function changeStorage(page: Page, values: Record<string, unknown>): Promise<void> {
  await closeApp(page);
  const entries = Object.entries(values).map(([name, value]) => ({
    key: PREFIX + name,
    text: typeof value === 'string' ? value : JSON.stringify(value),
    isGone: value === null,
  }));
  await page.evaluate((all) => {
    for (const { key, text, isGone } of all) {
      if (isGone) localStorage.removeItem(key);
      else localStorage.setItem(key, text);
    }
  }, entries);
}

/** Starts the app on a screen above the tabs, as if whoever is signed in had left it there. */
export async function openRoute<
  Name extends Exclude<keyof RootStackParams, 'Tabs' | 'RunPlay' | 'GamePlay'>,
>(page: Page, name: Name, params?: RootStackParams[Name]): Promise<void> {
  await closeApp(page);
  const held = await readStorage(page, 'cv_auth_user');
  const { _id: owner = '' } = JSON.parse(held ?? '{}') as { _id?: string };
  const state = { routes: [{ name: 'Tabs' }, { name, params }] };
  // By the phone's clock, which a journey may have changed: the app forgets where it was a week ago.
  const savedAt = await page.evaluate(() => Date.now());
  await changeStorage(page, { 'pl-nav-state-v1': { owner, savedAt, state } });
  await page.goto('/');
}

/** Starts the app on Home, wherever it was left, and opens a tool by its tile. */
export async function openTool(page: Page, name: string, tab: 'Home' | 'Revision' = 'Home') {
  await changeStorage(page, { 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.getByRole('tab', { name: tab }).tap();
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).tap();
}

/** Presses "Sign in", wherever the screen or a dialog has it, and fills in the form. */
export async function logIn(
  page: Page,
  { email, password }: Record<'email' | 'password', string>,
  dialog: Page | Locator = page,
) {
  await dialog.getByRole('button', { name: 'Sign in', exact: true }).first().click();
  await page.getByLabel('Email', { exact: true }).fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Sign In', exact: true }).first().click();
}

/** What a guest finds in place of the analysis. */
export const GATE = 'Sign in to view your analysis';

/** From one of the tabs. */
export async function logOut(page: Page, says = 'Are you sure you want to log out?') {
  await page.getByRole('tab', { name: 'Analysis' }).click();
  await page.getByRole('button', { name: 'Logout', exact: true }).click();
  const asked = page.getByRole('dialog', { name: 'Logout' });
  await expect(asked).toContainText(says);
  await asked.getByRole('button', { name: 'Logout' }).click();
  await expect(page.getByText(GATE)).toBeVisible({ timeout: 20_000 });
  await expect(asked).toBeHidden();
}

interface SavedState {
  /** Absent until the navigation has taken over a state that it was given: the last one is in front. */
  index?: number;
  routes: { name: string; state?: SavedState }[];
}

/** The screen in front, as the app keeps it for its next start. */
export async function currentRoute(page: Page): Promise<string> {
  const record = await readStorage(page, 'pl-nav-state-v1');
  let state = (JSON.parse(record ?? '{}') as { state?: SavedState }).state;
  let name = '';
  while (state) {
    const route: SavedState['routes'][number] = state.routes.at(state.index ?? -1)!;
    name = route.name;
    state = route.state;
  }
  return name;
}

/** Keeps requests, all or those of one method, from the service until the function it gives is called. */
export async function holdBack(page: Page, path: string, method?: string): Promise<() => void> {
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  await page.route(path, async (route) => {
    if (!method || route.request().method() === method) await held;
    await route.continue();
  });
  return letGo;
}

/** Until then a restart would send the last answers again: the phone can't know that they arrived. */
export const answersArrived = (page: Page) =>
  expect
    .poll(async () => [
      await readStorage(page, 'pl-unsent-writes-v1'),
      (await readStorage(page, 'offline.queue.v1')) ?? '[]',
    ])
    .toEqual([null, '[]']);

/** No voice is installed here. This one goes on with a passage until the journey ends it. */
export const addVoice = (page: Page) =>
  page.addInitScript(() => {
    const { prototype } = SpeechSynthesis;
    prototype.getVoices = () => [{} as SpeechSynthesisVoice];
    prototype.speak = (passage) => Object.assign(window, { passage });
  });

/** Sends the app to the background or back. */
export const setInFront = (page: Page, isInFront: boolean) =>
  page.evaluate(
    (state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isInFront ? 'visible' : 'hidden',
  );

/** Scrolls down a little: only then does a long page mount what lies far below. */
export async function scroll(page: Page, by = 50): Promise<void> {
  const { width, height } = page.viewportSize()!;
  await page.mouse.move(width / 2, height / 2);
  await page.mouse.wheel(0, by);
}

/** Draws a finger over the middle of the upper or the lower half of the screen. */
export async function swipe(page: Page, direction: 'left' | 'right', half: 'top' | 'bottom') {
  const { width, height } = page.viewportSize()!;
  const y = height * (half === 'top' ? 0.3 : 0.7);
  const sign = direction === 'left' ? -1 : 1;
  const finger = await page.context().newCDPSession(page);
  const begin = Date.now() / 1000;
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', travel?: number, time = 0) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      timestamp: begin + time / 1000,
      touchPoints: travel === undefined ? [] : [{ x: width / 2 + sign * travel, y }],
    });
  await touch('touchStart', 0);
  for (const travel of [20, 40, 60, 80, 100]) await touch('touchMove', travel, travel);
  // It rests before it goes up: the browser would take a tap that follows for the end of a fling.
  await touch('touchMove', 100, 300);
  await touch('touchEnd', undefined, 310);
  await finger.detach();
}
