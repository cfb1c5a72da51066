import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import type { FeedAnswers } from '../src/api/shapes/feed';
import { practise } from './deck';
import { expect, scrollTo, shot, test } from './fixtures';
import { answersArrived, changeStorage, GATE, logIn, logOut, openRoute } from './phone';

const SAVE = '/quiz/save-attempts-batch';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const answersOf = ({ state, accounts }: Service, account = 0) =>
  Object.values(state.users)
    .filter(({ profile }) => profile.email === accounts[account]?.email)
    .flatMap(({ exams }) => Object.values(exams).flatMap(({ answers }) => answers));

async function signInAtGate(page: Page, { accounts }: Service, account: number) {
  await logIn(page, accounts[account]!);
  await expect(page.getByText(accounts[account]!.email)).toBeVisible();
}

/** One answer in the feed, whose cards are dealt before something happens to the service. */
async function answerFeed(page: Page, happen: () => unknown) {
  const dealt = page.waitForResponse((response) => response.url().endsWith('/api/feed'));
  await page.getByRole('tab', { name: 'Feed' }).tap();
  const [first] = ((await (await dealt).json()) as FeedAnswers['getFeedPage']).data ?? [];
  if (first?.type !== 'mcq') throw new Error('The first card is no question.');
  const { options, answerIndex } = first.payload;
  await happen();
  await page.getByRole('button', { name: options[answerIndex]! }).first().tap();
  await expect(page.getByText('Correct', { exact: false }).first()).toBeVisible();
}

test.describe('after practice', () => {
  test.use({ data: 'decks' });

  test('the service has every answer that it refused before', async ({ page, signIn, service }) => {
    await signIn(page);
    const mend = service.faults.add({ path: SAVE, status: 503 });
    await changeStorage(page, { 'onboarding-practice-v1': '1' });
    await openRoute(page, 'QuizRunner', deckRoute('Ten questions'));
    await practise(page, '✓✓✓✓✗✗✗✗✗✗');
    await page.goBack();
    expect(answersOf(service)).toEqual([]);
    mend();
    await logOut(page);
    expect(answersOf(service)).toHaveLength(10);
    expect(Object.keys(service.state.sessions)).toHaveLength(0);
  });
});

test.describe('while the service is down', () => {
  test.beforeEach(async ({ page, signIn }) => {
    await signIn(page);
    // Its panel would lie over the cards.
    await changeStorage(page, { 'study-dock-hidden': '1' });
    await page.goto('/');
  });

  test('a sign-out keeps the answers for the same user', async ({ page, service }) => {
    const before = answersOf(service).length;
    await answerFeed(page, () => service.stop());
    await logOut(page, '1 answer is only on this device, which keeps it for you.');
    await shot(page, 'signed-out');
    await service.start();
    await signInAtGate(page, service, 0);
    await expect.poll(() => answersOf(service).length).toBe(before + 1);
    await answersArrived(page);
    await page.reload();
    await expect(page.getByText(service.accounts[0].email)).toBeVisible();
    expect(answersOf(service)).toHaveLength(before + 1);
  });

  test('the next user sees and sends nothing of the last one', async ({ page, service }) => {
    const before = [0, 1].map((account) => answersOf(service, account).length);
    await answerFeed(page, () => service.faults.add({ path: SAVE, status: 500 }));
    await logOut(page);
    service.faults.clear();
    await signInAtGate(page, service, 1);
    await expect(page.getByText(service.accounts[0].email)).toBeHidden();
    await expect(page.getByText(/ waiting /)).toBeHidden();
    expect([0, 1].map((account) => answersOf(service, account).length)).toEqual(before);
  });
});

test('a refused deletion says why and signs nobody out; the next one succeeds', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Analysis' }).click();
  const message = 'A payment is still open.';
  service.faults.add({ path: '/auth/account', status: 400, message, times: 1 });
  const remove = async () => {
    await scrollTo(page, page.getByText('Delete My Account'));
    await press(page, 'Delete My Account');
    await press(page, 'Delete Forever');
  };
  await remove();
  const refusal = page.getByRole('dialog', { name: 'Deletion failed' });
  await expect(refusal).toContainText(message);
  await refusal.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText(service.accounts[0].email)).toBeVisible();

  await remove();
  await page.getByRole('dialog', { name: 'Account deleted' }).getByText('OK').click();
  await expect(page.getByText(GATE)).toBeVisible();
});
