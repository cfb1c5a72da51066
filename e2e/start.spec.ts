import { expect, shot, test } from './fixtures';

test('the app opens, and knows who signed in', async ({ page, signIn, service }) => {
  await signIn(page);
  await expect(page.locator('#root')).not.toBeEmpty();
  await expect
    .poll(() => service.requests.filter(({ path }) => path === '/auth/me').at(-1)?.userId)
    .toBe(Object.keys(service.state.users)[0]);
  await shot(page, 'start');
});
