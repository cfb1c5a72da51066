/*
 * Checks what becomes of answers that were given offline and that the service then refuses. Each
 * test answers the same deck without a connection, sets its faults while still offline so that the
 * first sync meets them, and then reconnects. The outcome is read from the service's own state as
 * well as from the page. Question ids are collected with their repeats, so comparing their number
 * with the size of a Set of them reveals an answer stored twice.
 */
import type { Locator, Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import { practise } from './deck';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute } from './phone';

test.use({ data: 'decks' });

const SAVE = '/quiz/save-attempts-batch';

const button = (page: Page | Locator, name: string | RegExp) => page.getByRole('button', { name });
const waiting = (page: Page) => button(page, /waiting — tap to sync$/);

/** The questions answered, each as often as its answer has arrived. */
const answered = ({ state }: Service) =>
  Object.values(state.users)
    .flatMap(({ exams }) => Object.values(exams))
    .flatMap(({ answers }) => answers.map(({ questionId }) => questionId));

/** Ten answers given without a connection, in a deck that is left before it returns. */
async function answerOffline(page: Page) {
  await changeStorage(page, { 'onboarding-practice-v1': '1' });
  await openRoute(page, 'QuizRunner', deckRoute('Ten questions'));
  await expect(page.getByText('1 / 10 · Score 0')).toBeVisible();
  await page.context().setOffline(true);
  await practise(page, '✓✓✓✓✓✗✗✗✗✗');
  await button(page, 'Close practice').tap();
  await expect(page.getByText(/ · \d+ pending sync$/)).toBeVisible();
}

test('answers given offline arrive once each, however the service refuses them at first', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await answerOffline(page);
  // Each fault is used up by one request: after three refusals, the path accepts saves again.
  for (const status of [403, 413, 500]) service.faults.add({ path: SAVE, status, times: 1 });
  await page.context().setOffline(false);
  await expect(waiting(page)).toBeVisible();
  await shot(page, 'refused');
  await waiting(page).tap();
  // The reload follows the tap at once and may cut off a save that is under way. All ten must
  // arrive even so, and none of them twice.
  await page.reload();
  await expect.poll(() => answered(service).length).toBe(10);
  await expect(waiting(page)).toBeHidden();
  expect(new Set(answered(service)).size).toBe(10);
});

/** The identifier of the deck's first question. */
async function firstQuestion(page: Page): Promise<string> {
  // The route to the deck carries its identifier, so the questions asked for here are those that
  // the practice shows. A deck without questions would make the last line throw.
  const data = { id: deckRoute('Ten questions').subTopicId };
  const answer = await page.request.post('/api/quiz/questions', { data });
  const deck = (await answer.json()) as { data: { subTopicData: { _id: string }[] } };
  return deck.data.subTopicData[0]!._id;
}

for (const end of ['is tried again', 'is let go'] as const) {
  test(`an answer that the service goes on refusing holds up no other, is told, and ${end}`, async ({
    page,
    signIn,
    service,
  }) => {
    await signIn(page);
    const refused = await firstQuestion(page);
    await answerOffline(page);
    // Only requests that hold this question are refused, without a limit on how often, until the
    // returned function is called. The other nine can arrive only in requests that leave it out.
    const accept = service.faults.add({ path: SAVE, status: 422, holds: refused });
    await page.context().setOffline(false);
    await expect.poll(() => answered(service).length).toBe(9);
    expect(answered(service)).not.toContain(refused);

    const told = page.getByRole('dialog', { name: '1 answer couldn’t be saved' });
    // The dialog may not be there after the first reload, so each try reloads again and gives it
    // three seconds.
    await expect(async () => {
      await page.reload();
      await expect(told).toBeVisible({ timeout: 3000 });
    }).toPass();
    await shot(page, 'told');
    if (end === 'is tried again') {
      accept();
      await button(told, 'Try again').tap();
    } else {
      await button(told, 'Delete…').tap();
      const asked = page.getByRole('dialog', { name: 'Delete 1 answer?' });
      await button(asked, 'Delete').tap();
    }
    await expect(waiting(page)).toBeHidden();
    // When the answer was deleted, the refusal has lasted until here. Lifted before the reload, it
    // would let through an answer that was still kept somewhere, and the count would be 10 instead
    // of 9.
    accept();
    await page.reload();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await expect(waiting(page)).toBeHidden();
    await expect.poll(() => answered(service).length).toBe(end === 'is let go' ? 9 : 10);
    expect(new Set(answered(service)).size).toBe(answered(service).length);
  });
}
