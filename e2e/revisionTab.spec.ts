/*
 * Follows a new account from the home screen to the Revision tab, through a practice of three
 * questions, and back to the tab, which must show them without a reload. The daily goal is then
 * changed there, once for good and once with the change cancelled. Requests seen by the service
 * show that the tab's data isn't fetched before the tab is opened.
 */
import { deckRoute } from '../service/data/decks';
import { expect, shot, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { changeStorage } from './phone';

// After a restart, the daily goal is as old as the service's report.
test.use({ data: 'decks', hasOtherForms: false });

const COUNTS = ['/revision-schedule/due', '/quiz/power-check', '/notes/tree'];

test('a new account answers three questions and finds them in the tab it comes back to', async ({
  page,
  signIn,
  service,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await holdNavigation(page);
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'study-dock-hidden': '1' });
  await page.goto('/');
  await expect(button('Daily Quiz')).toBeVisible();
  // The result has the order of COUNTS, not that of the requests, so the comparison below holds in
  // whatever order they arrive.
  const asked = () => COUNTS.filter((count) => service.requests.some(({ path }) => path === count));
  expect(asked()).toEqual([]);
  await page.getByRole('tab', { name: 'Revision' }).tap();
  await expect(page.getByText('Daily goal 0/20')).toBeVisible();
  await expect.poll(asked).toEqual(COUNTS);

  await navigate(page, 'QuizRunner', deckRoute('Four questions'));
  for (const [index, city] of ['Patna', 'Jaipur', 'Patna'].entries()) {
    await expect(page.getByText(new RegExp(`^${index + 1} / 4`))).toBeVisible();
    await button(new RegExp(city)).tap();
    await expect(page.getByRole('img', { name: /^(Right|Wrong)$/ }).first()).toBeVisible();
    // After the third answer the practice is closed with the fourth question unanswered, hence
    // 3/20.
    if (index < 2) await button('Next question').tap();
  }
  await button('Close practice').tap();
  await expect(page.getByText('Daily goal 3/20')).toBeVisible();
  await expect(page.getByText('1 day', { exact: true })).toBeVisible();

  const field = page.getByRole('textbox', { name: 'Daily goal' });
  await button('Edit daily goal, currently 20').tap();
  // The goal is selected: what is typed takes its place.
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toBe('20');
  // The minus sign isn't kept: the goal becomes 3, which the three answers have just reached.
  await page.keyboard.type('-3');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Daily goal 3/3')).toBeVisible();
  await button('Edit daily goal, currently 3').tap();
  await field.fill('50');
  await button('Cancel editing goal').tap();
  await shot(page, 'reached');
  // Had the cancelled 50 been saved, the reload would bring up 3/50.
  await page.reload();
  await expect(page.getByText('Daily goal 3/3')).toBeVisible();
});
