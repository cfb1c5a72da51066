import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute, swipe } from './phone';

const OPEN_TABS = { Home: 'Corvanta', Feed: 'Feed', Study: 'Subjects', Play: /, \d+ \w+ \d{4}$/ };
const GATED_TABS = {
  Revision: 'Sign in to view your Revision Hub',
  Analysis: 'Sign in to view your analysis',
};
const STRONG_TEXT = { light: 'rgb(17, 24, 39)', dark: 'rgb(255, 255, 255)' };

test('a guest walks through the tabs and meets the gates, in both colour schemes', async ({
  page,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name });
  await page.goto('/');
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme });
    for (const [name, title] of Object.entries(OPEN_TABS)) {
      await tab(name).click();
      const heading = page.getByRole('heading', { name: title }).first();
      await expect(heading).toHaveCSS('color', STRONG_TEXT[colorScheme]);
    }
    for (const [name, title] of Object.entries(GATED_TABS)) {
      await tab(name).click();
      await expect(page.getByText(title)).toHaveCSS('color', STRONG_TEXT[colorScheme]);
    }
    await shot(page, `gate-${colorScheme}`);
    await page.getByRole('button', { name: 'Sign in' }).click();
    await expect(page.getByRole('heading', { name: 'Welcome Back' })).toBeVisible();
    await page.getByRole('button', { name: 'Go back' }).click();
    await expect(page.getByText(GATED_TABS.Analysis)).toBeVisible();
  }

  // The scheme that was chosen in the app stands above the system's.
  await changeStorage(page, { cv_theme: 'light' });
  await page.goto('/');
  await expect(page.getByText(GATED_TABS.Analysis)).toHaveCSS('color', STRONG_TEXT.light);
});

test('a swipe above steps through the sections, a swipe below through the tabs', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('tab', { name: 'Study' }).click();
  // Until a section has slid in, the finger lands on the one before it.
  const shows = (title: string) =>
    expect(page.getByRole('heading', { name: title })).toBeInViewport({ ratio: 1 });
  await shows('Subjects');
  await swipe(page, 'left', 'top');
  await shows('Exams');
  await swipe(page, 'left', 'top');
  await shows('eBooks');
  // At the last section nothing happens, so the way back leads to the one before it.
  await swipe(page, 'left', 'top');
  await swipe(page, 'right', 'top');
  await shows('Exams');
  // An enlarged one, too: here, a finger can't move it sideways.
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setPageScaleFactor', { pageScaleFactor: 1.2 });
  await swipe(page, 'left', 'bottom');
  await expect(page.getByRole('tab', { name: 'Play' })).toHaveAttribute('aria-selected', 'true');
});

test('the app opens where it was left, unless that screen failed', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openRoute(page, 'Notifications');
  await page.getByRole('button', { name: /^Unread आजची प्रश्नमंजुषा/ }).click();
  const playTab = page.getByRole('tab', { name: 'Play' });
  await expect(playTab).toHaveAttribute('aria-selected', 'true');
  await page.reload();
  await expect(playTab).toHaveAttribute('aria-selected', 'true');

  const [user] = Object.values(service.state.users);
  Object.assign(user!.notifications[0]!, { title: { en: 'No text' } });
  await openRoute(page, 'Notifications');
  await expect(page.getByText("Couldn't load this")).toBeVisible();
  await expect(page.getByRole('button', { name: 'Go back' })).toBeVisible();
  await shot(page, 'failed');
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Corvanta' }).first()).toBeVisible();
});
