/*
 * Reviews the mistakes that the prepared data holds, once as a practice session and once as a
 * test. The session runs with the service present and with it gone, and has to end in the same
 * results both times. The second test goes back and forth between a chapter's test and one of
 * mistakes, and tells them apart by the number of answers.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute, openTool } from './phone';

test.use({ data: 'revision', hasOtherForms: true });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

for (const isStopped of [false, true]) {
  test(`a session of mistakes${isStopped ? ' while the service is gone' : ''}`, async ({
    page,
    service,
    signIn,
  }) => {
    await signIn(page);
    await changeStorage(page, { 'onboarding-practice-v1': '1' });
    await openTool(page, 'Mistakes');
    await button(page, 'Review 4 mistakes now').tap();
    await expect(page.getByText(/^1 \/ 4/)).toBeVisible();
    // The service goes only once the first question is shown, by which time the session has begun.
    if (isStopped) await service.stop();

    // Right, right and wrong; the fourth is left out.
    for (const city of ['Patna', 'Jaipur', 'Patna']) {
      await page.getByRole('button', { name: new RegExp(city) }).tap();
      await page.getByRole('button', { name: /^Next/ }).tap();
    }
    // Going back with the fourth question open ends the session and brings up its results.
    await page.goBack();
    const results = page.getByRole('dialog', { name: 'Session results' });
    // The lines account for all four: of the two right answers one is mastered and one moved on,
    // the wrong one is reset, and the one left out is still due.
    for (const line of [
      '🏆 1 mastered',
      '📅 1 moved to a later review',
      '🔁 1 reset to tomorrow',
      '1 more mistake still due for review.',
    ]) {
      await expect(results).toContainText(line);
    }
    await shot(page, 'results');

    await button(page, 'Continue').tap();
    // The session that follows holds only the question that was left out, and starts again from a
    // score of 0.
    await expect(page.getByText('1 / 1 · Score 0')).toBeVisible();
    await expect(page.getByRole('button', { name: /Ranchi/ })).toBeVisible();
  });
}

test('a test of mistakes leaves the unfinished one of their chapter as it was', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
  const answer = (city: string) => page.getByRole('radio', { name: city }).tap();
  const answered = (count: number) => page.getByText(`You answered ${count} of 4 questions.`);
  const openChapter = () => openRoute(page, 'TestRunner', deckRoute('Four questions'));
  const openMistakes = async () => {
    await openTool(page, 'Mistakes');
    await button(page, 'Review 4 mistakes now').tap();
    await button(page, 'Test').tap();
  };
  await openChapter();
  await answer('Patna');
  await openMistakes();
  await answer('Raipur');
  // No notice of earlier answers may appear here: the answer just given in the chapter belongs to
  // the other test.
  await expect(page.getByText(/^You answered/)).toBeHidden();
  await button(page, 'Next question').tap();
  await answer('Raipur');

  // The chapter has one answer and the test of mistakes two, so the numbers show that each came
  // back with its own.
  await openChapter();
  await expect(answered(1)).toBeVisible();
  await openMistakes();
  await expect(answered(2)).toBeVisible();
});
