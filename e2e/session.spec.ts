import type { Page } from '@playwright/test';
import { rajyaseva } from '../service/content/exams';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import { submitTest } from './deck';
import { expect, shot, test } from './fixtures';
import { changeStorage, holdBack, logIn, logOut, openRoute } from './phone';

test.use({ hasOtherForms: true });

const MINUTE = 60_000;

const gate = (page: Page) => page.getByText('Sign in to view notifications');

/**
 * Signs in at the inbox's gate. What happens then, happens between the first requests of the inbox and
 * of the tabs below it and their answers.
 */
async function signInAtGate(
  page: Page,
  signIn: (page: Page) => Promise<void>,
  happen: () => void = () => {},
) {
  await openRoute(page, 'Notifications');
  await expect(gate(page)).toBeVisible();
  const paths = ['**/api/notifications?*', '**/api/quiz/daily/status'];
  const letGo = await Promise.all(paths.map((path) => holdBack(page, path)));
  const asked = Promise.all(paths.map((path) => page.waitForRequest(path)));
  await signIn(page);
  await asked;
  happen();
  for (const go of letGo) go();
}

const statuses = ({ requests }: Service, asked: string) =>
  requests.filter(({ path }) => path === asked).map(({ status }) => status);

test('requests that meet an expired token renew it once, and the inbox shows', async ({
  page,
  signIn,
  service,
}) => {
  await signInAtGate(page, signIn, () => service.clock.advance(16 * MINUTE));
  await expect(page.getByRole('button', { name: /Time for a Power Check/ })).toBeVisible();
  await expect.poll(() => statuses(service, '/quiz/daily/status')).toEqual([401, 200]);
  expect(statuses(service, '/notifications')).toEqual([401, 200]);
  expect(statuses(service, '/auth/refresh')).toEqual([200]);
});

test('a sign-in on another phone signs this one out, and says so once', async ({
  page,
  signIn,
  service,
}) => {
  await signInAtGate(page, signIn, () => {
    for (const session of Object.values(service.state.sessions)) session.replaced = true;
  });
  const notice = page.getByRole('dialog', { name: 'Signed out' });
  await expect(notice).toBeVisible();
  await shot(page, 'signed-out');
  await notice.getByRole('button', { name: 'Got it' }).click();
  await expect(notice).toBeHidden();
  await expect(gate(page)).toBeVisible();
  // Both of the first requests were sent, and neither again.
  expect(statuses(service, '/notifications')).toHaveLength(1);
  expect(statuses(service, '/quiz/daily/status')).toHaveLength(1);

  // The next start is a guest's, without another notice in the way.
  await page.reload();
  await page.getByRole('tab', { name: 'Revision' }).click();
  await expect(page.getByText('Sign in to view your Revision Hub')).toBeVisible();
});

test('whoever is signed out while writing finds the words again, and nobody else does', async ({
  page,
  signIn,
  service,
}) => {
  const words = 'सकाळी पाच वाजता इतिहासाची उजळणी';
  const sheet = page.getByRole('dialog', { name: 'New Task / Note' });
  const text = sheet.getByPlaceholder('Enter text...');
  const capture = () => page.getByRole('button', { name: 'Quick capture' }).tap();
  // With their user all screens go, since guests are shown another exam.
  const [user] = Object.values(service.state.users);
  user!.profile.selectedExam = rajyaseva;
  await signIn(page);
  await capture();
  await text.fill(words);
  for (const session of Object.values(service.state.sessions)) session.replaced = true;
  await sheet.getByRole('button', { name: 'Add Task' }).tap();
  const notice = page.getByRole('dialog', { name: 'Signed out' });
  await expect(notice).toBeVisible();
  await expect(sheet).toBeHidden();
  await shot(page, 'signed-out-while-writing');
  await notice.getByRole('button', { name: 'Got it' }).tap();
  await expect(page.getByRole('dialog')).toBeHidden();

  for (const [account, found] of [
    [1, ''],
    [0, words],
  ] as const) {
    await signIn(page, service.accounts[account]);
    await capture();
    await expect(text).toHaveValue(found);
    await shot(page, `words-of-${account}`);
  }
  await sheet.getByRole('button', { name: 'Add Task' }).tap();
  await expect(sheet).toBeHidden();
  await page.reload();
  await capture();
  await expect(text).toHaveValue('');
});

test('a tab follows a sign-in in another one, and what was written there waits for its user', async ({
  page,
  context,
  signIn,
  service,
}) => {
  const words = 'Ask about the map of rivers';
  const sheet = page.getByRole('dialog', { name: 'New Task / Note' });
  const text = sheet.getByPlaceholder('Enter text...');
  const capture = () => page.getByRole('button', { name: 'Quick capture' }).tap();
  await signIn(page);
  await capture();
  await text.fill(words);
  const other = await context.newPage();
  await other.goto('/');
  await logOut(other);
  for (const [account, found] of [
    [1, ''],
    [0, words],
  ] as const) {
    await logIn(other, service.accounts[account]!);
    await expect(page.getByText(service.accounts[account]!.email)).toBeVisible();
    await capture();
    await expect(text).toHaveValue(found);
    await sheet.getByRole('button', { name: 'Close' }).tap();
    if (!found) await logOut(other);
  }
});

test('a sign-out that never reached the service is repeated, and nobody is signed in', async ({
  page,
  signIn,
  service,
}) => {
  await signInAtGate(page, signIn);
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
  await changeStorage(page, { cv_auth_user: null, 'pl-logout-pending-v1': '1' });
  const mend = service.faults.add({ path: '/auth/logout', status: 503 });

  await openRoute(page, 'Notifications');
  await expect(gate(page)).toBeVisible();
  expect(Object.keys(service.state.sessions)).toHaveLength(1);

  mend();
  await page.reload();
  await expect(gate(page)).toBeVisible();
  expect(Object.keys(service.state.sessions)).toHaveLength(0);
});

test.describe('signed out in the middle', () => {
  test.use({ data: 'decks' });

  /** How many answers and tests the service has of each account. */
  const records = ({ state }: Service) =>
    Object.values(state.users).map(({ exams }) =>
      Object.values(exams).reduce(
        (sum, { answers, tests }) => sum + answers.length + tests.length,
        0,
      ),
    );

  async function handInWhileReplaced(page: Page, { state }: Service) {
    await changeStorage(page, { 'onboarding-test-v1': '1', 'study-dock-hidden': '1' });
    await openRoute(page, 'TestRunner', deckRoute('Ten questions'));
    await page.getByRole('radio', { name: 'Patna' }).click();
    for (const session of Object.values(state.sessions)) session.replaced = true;
    await submitTest(page);
    await page.getByRole('button', { name: 'Got it' }).click();
    await expect(page.getByText('Sign in to see your result')).toBeVisible();
  }

  test('people find their result and their screens again once they are back', async ({
    page,
    signIn,
    service,
  }) => {
    await signIn(page);
    await handInWhileReplaced(page, service);
    await shot(page, 'handed-in');
    await logIn(page, service.accounts[0]);
    await expect(page.getByText('Score 1 / 10')).toBeVisible();
    await expect.poll(() => records(service)).toEqual([2, 0]);

    // Now the session has run out, and the app still knows its user.
    service.state.sessions = {};
    await page.getByRole('button', { name: 'Done' }).click();
    await page.getByRole('tab', { name: 'Analysis' }).click();
    await expect(
      page.getByText('Your session has expired. Please log in again.').first(),
    ).toBeVisible();
    await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0);
    await shot(page, 'run-out');
    await logIn(page, service.accounts[0]);
    await expect(page.getByText('Overall Accuracy')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Sign in', exact: true })).toHaveCount(0);
    expect(records(service)).toEqual([2, 0]);
  });

  test('a test in one tab keeps its answers, and its user is told why, though another tab learns it first', async ({
    page,
    context,
    signIn,
    service,
  }) => {
    await signIn(page);
    await changeStorage(page, { 'onboarding-test-v1': '1', 'study-dock-hidden': '1' });
    await openRoute(page, 'TestRunner', deckRoute('Ten questions'));
    await page.getByRole('radio', { name: 'Patna' }).click();
    for (const session of Object.values(service.state.sessions)) session.replaced = true;
    await (await context.newPage()).goto('/');
    const notice = page.getByRole('dialog', { name: 'Signed out' });
    await expect(notice).toBeVisible();
    await shot(page, 'signed-out-in-a-test');
    await notice.getByRole('button', { name: 'Got it' }).click();
    await logIn(page, service.accounts[0]);
    await expect(page.getByText('You answered 1 of 10 questions.')).toBeVisible();
  });

  test('somebody else sees none of it', async ({ page, signIn, service }) => {
    await signIn(page);
    await handInWhileReplaced(page, service);
    await logIn(page, service.accounts[1]!);
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await expect(page.getByText('Test results')).toHaveCount(0);
    expect(records(service)).toEqual([0, 0]);

    // Nor where nobody was signed out in between.
    service.state.sessions = {};
    await page.getByRole('button', { name: /^To-Do/ }).click();
    const search = page.getByPlaceholder('Search tasks');
    await search.fill('mine');
    await logIn(page, service.accounts[0]);
    await expect(page.getByText('No tasks yet')).toBeVisible();
    await expect(search).toHaveValue('');
    await expect.poll(() => records(service)).toEqual([2, 0]);
  });
});
