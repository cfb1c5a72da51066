/*
 * Checks what the phone shows between the first answer of the server and a usable screen. The
 * tests with the icon hold a script back by its file name, look at the page as it stands, then
 * call the function that holdBack gave them to let the start go on.
 */
import { expect, shot, test } from './fixtures';
import { changeStorage, holdBack } from './phone';

test('the app opens, and knows who signed in', async ({ page, signIn, service }) => {
  await signIn(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  // Polled, since the request may reach the service later than the tab reaches the screen; the
  // last one counts, whatever an earlier one carried.
  await expect
    .poll(() => service.requests.filter(({ path }) => path === '/auth/me').at(-1)?.userId)
    .toBe(Object.keys(service.state.users)[0]);
  await shot(page, 'start');
});

// A chosen theme wins over the system's: a light phone with dark chosen has to be black from the
// start.
for (const [system, chosen, background] of [
  ['light', null, 'rgb(243, 244, 246)'],
  ['dark', null, 'rgb(0, 0, 0)'],
  ['light', 'dark', 'rgb(0, 0, 0)'],
  ['dark', 'light', 'rgb(243, 244, 246)'],
] as const) {
  test.describe(`on a phone in ${system} mode, with ${chosen ?? 'no theme'} chosen`, () => {
    test.use({ colorScheme: system });

    test('the icon shows until the app has started', async ({ page }) => {
      await changeStorage(page, { cv_theme: chosen });
      const start = await holdBack(page, '**/index-*.js');
      // Waiting for the load event, as goto does by default, could last as long as the script is
      // held.
      await page.goto('/', { waitUntil: 'commit' });
      const icon = page.locator('#start-icon');
      await expect(icon).toBeInViewport({ ratio: 1 });
      const root = page.locator(':root');
      await expect(root).toHaveCSS('background-color', background);
      await shot(page, 'icon');
      start();
      await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
      await expect(icon).toBeHidden();
      await expect(root).toHaveCSS('background-color', background);
    });
  });
}

test('the icon stays while the screen on which the app begins is fetched', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Revision' }).tap();
  await expect(page.getByText('Revision Hub')).toBeVisible();
  const fetched = await holdBack(page, '**/screens-*.js');
  await page.reload({ waitUntil: 'commit' });
  // The tabs are there by now, so the icon fills in for the missing screen alone.
  await expect(page.getByRole('tab', { name: 'Revision' })).toBeVisible();
  const icon = page.locator('#start-icon');
  await expect(icon).toBeInViewport({ ratio: 1 });
  fetched();
  await expect(page.getByText('Revision Hub')).toBeVisible();
  await expect(icon).toBeHidden();
});
