/*
 * Takes one revision session from its start to its end: three subtopics are rated in a sheet, with
 * a visit to the material and a refused rating on the way. The sheet's own count, such as "2 of
 * 3", shows after each step whether the session moved on, and the service's list of requests
 * confirms it at the end.
 */
import { parseFault } from '../service/faults';
import { expect, shot, test } from './fixtures';
import { changeStorage, openTool } from './phone';

test.use({ data: 'revision', hasOtherForms: true });

test('a session goes through what is due, to its end', async ({ page, signIn, service }) => {
  const sheet = page.getByRole('dialog', { name: 'Revision session' });
  const button = (name: string | RegExp) => sheet.getByRole('button', { name });
  await signIn(page);
  await changeStorage(page, { 'onboarding-study-v1': '1' });
  await openTool(page, 'Revision Schedule');
  await page.getByRole('button', { name: 'Start session' }).click();
  await expect(sheet).toContainText('1 of 3');
  // The second click must not rate the subtopic that comes next: the session stands at 2, not at
  // 3.
  await button(/^Good/).dblclick();
  await expect(sheet).toContainText('2 of 3');

  await button('Open the material').click();
  await expect(page.getByRole('button', { name: 'Read aloud' })).toBeVisible();
  await expect(sheet).toBeHidden();
  await page.goBack();
  await expect(sheet).toContainText('2 of 3');
  await shot(page, 'session');

  // Refuses one rating only. The session has to stay at 2 of 3, so that the same subtopic can be
  // rated again.
  service.faults.add({ ...parseFault('/revision-schedule/complete=500'), times: 1 });
  await button(/^Good/).click();
  await expect(page.getByText("Couldn't record the revision. Try again.")).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(sheet).toContainText('2 of 3');
  await button(/^Good/).click();
  await expect(sheet).toContainText('3 of 3');

  await button(/^Easy/).click();
  await expect(sheet).toContainText('You reviewed 3 subtopics.');
  const caughtUp = page.getByText('All caught up — nothing due right now. 🎉');
  await expect(caughtUp).toBeAttached();
  // The list behind the sheet is already empty, yet the sheet stays until Done is tapped.
  await expect(sheet).toBeVisible();
  await button('Done').click();
  await expect(sheet).toBeHidden();
  await expect(caughtUp).toBeVisible();
  const rated = service.requests.filter(({ path }) => path === '/revision-schedule/complete');
  // Three ratings that were accepted and one that was refused; a fifth would come from the double
  // click.
  expect(rated).toHaveLength(4);
});
