/*
 * Taps controls twice in quick succession and checks what came of it, both on the page and in the
 * service's own records. A toggle or a step that took both taps would undo itself or go one too
 * far, so each test looks for the state that a single action leaves. Practice, test and study
 * challenge are opened with prepared data, the tips for new users being marked as seen beforehand.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { expect, test } from './fixtures';
import { askAs, changesOf } from './organisers';
import { changeStorage, openRoute, openTool } from './phone';
import { doubleTap } from './taps';

test.use({ data: 'decks' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
});

test('in practice, a double tap answers, saves and goes on once, but enlarges the text twice', async ({
  page,
  service,
}) => {
  await openRoute(page, 'QuizRunner', deckRoute('Four questions'));
  const [user] = Object.values(service.state.users);
  // Reads the service's state afresh at each call, because the poll below repeats it until the
  // records have arrived. While the user has no exam yet, it gives undefined answers and no
  // bookmarks instead of throwing.
  const records = () => {
    const [exam] = Object.values(user!.exams);
    const bookmarks = Object.keys(exam?.bookmarks ?? {}).length;
    return { answers: exam?.answers.map(({ isCorrect }) => isCorrect), bookmarks };
  };
  const size = page.getByText(/^\d\d$/);
  const before = Number(await size.innerText());
  await doubleTap(page, button(page, 'Increase text size'));
  // Both taps count here: from a size of 18, say, the text must reach 22.
  await expect(size).toHaveText(String(before + 4));
  await doubleTap(page, page.getByRole('button', { name: /Jaipur/ }));
  await expect(page.getByRole('img', { name: 'Wrong', exact: true })).toBeVisible();
  await doubleTap(page, button(page, 'Save'));
  await expect(button(page, 'Saved')).toBeVisible();
  await doubleTap(page, button(page, 'Next question'));
  // Had both taps gone on, this would be "3 / 4".
  await expect(page.getByText(/^2 \/ 4/)).toBeVisible();
  await button(page, 'Summary').tap();
  await expect.poll(records).toEqual({ answers: [false], bookmarks: 1 });
});

test('in a test, an option stays chosen after a double tap', async ({ page }) => {
  await openRoute(page, 'TestRunner', deckRoute('Ten questions'));
  const option = page.getByRole('radio', { name: 'Patna' });
  await doubleTap(page, option);
  await expect(option).toBeChecked();
  await doubleTap(page, button(page, 'Next question'));
  await expect(page.getByText('2 / 10')).toBeVisible();
  // One of ten questions is answered, so 9 are left; an option that the second tap had cleared
  // again would leave 10.
  await expect(page.getByLabel('9 left')).toBeVisible();
});

test('a double tap on "Edit" in the study challenge saves nothing yet', async ({
  page,
  service,
}) => {
  const send = await askAs(service);
  const path = '/six-month-challenge';
  const commitments = { will: ['Read one chapter a day'], wont: [] };
  await send(`${path}/start`, { months: 6, commitments });
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openTool(page, '6 Month Challenge', 'Revision');
  await doubleTap(page, button(page, 'Edit'));
  await page.getByLabel('I will…').fill('Solve 50 questions');
  await button(page, 'Save').tap();
  await expect(button(page, 'Edit')).toBeVisible();
  // The count is read once, without polling, so the wait for "Edit" has to come first. A second
  // tap that had landed on "Save" would make it 2.
  expect(changesOf(service, `${path}/commitments`)).toBe(1);
});
