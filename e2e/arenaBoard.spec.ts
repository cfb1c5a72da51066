/*
 * These tests play two Arena modes through their buttons, using the helpers that look up the right
 * answer to the question on the screen. One spends the lifelines of a run and walks away from it,
 * the other banks points and then loses.
 */
import { answerQuestion, answerRun, openPlay } from './arena';
import { expect, test } from './fixtures';

test.use({ data: 'arena' });

test('each lifeline helps once, and a run for prizes can be left', async ({ page, signIn }) => {
  await signIn(page);
  await openPlay(page, 'RunPlay', { modeId: 'millionaire' });
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const options = button(/^[A-D] /).and(page.locator(':not([aria-disabled=true])'));
  await expect(options).toHaveCount(4);
  await button('50:50').tap();
  await expect(options).toHaveCount(2);
  await expect(button(/^Walk away/)).toBeHidden();

  await button('Skip').tap();
  await expect(page.getByLabel('Question 2 of 15')).toBeVisible();
  await expect(options).toHaveCount(4);
  await expect(button('50:50')).toBeDisabled();
  await button('Walk away with 0').tap();
  await expect(page.getByText('Walked away')).toBeVisible();
});

test('what is banked is safe from a wrong answer', async ({ page, signIn }) => {
  await signIn(page);
  await openPlay(page, 'RunPlay', { modeId: 'double' });
  // `answerRun` would tap "Double it" as soon as it shows. The third answer goes through
  // `answerQuestion`, which leaves the choice between doubling and banking open.
  await answerRun(page, '✓✓');
  await answerQuestion(page, '✓');
  await expect(page.getByRole('button', { name: 'Double it' })).toBeVisible();
  await page.getByRole('button', { name: 'Bank 400' }).tap();
  await answerRun(page, '✓✗');
  await expect(page.getByText('Banked 400')).toBeVisible();
  await expect(page.getByText('At stake 0')).toBeVisible();
});
