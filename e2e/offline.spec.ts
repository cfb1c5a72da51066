/*
 * Checks that writes which the service refused or never received stay on the phone and arrive
 * later, in order and without doubles. startWithWaitingWrites puts two ticks straight into the
 * app's stored queue and starts the app against a service that refuses them; the tests lift that
 * fault with mend before they expect an arrival. The last test fills the queue by practising
 * offline while a second tab is open.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import { practise } from './deck';
import { expect, shot, test } from './fixtures';
import { answersArrived, changeStorage, openRoute } from './phone';

// Somebody who hasn't ticked anything yet.
test.use({ data: 'inbox' });

/**
 * The order counts: expectArrival compares the ticks with this list, so History before Polity
 * fails, and so does a subject that arrives twice.
 */
const SUBJECTS = ['Polity', 'History'];
const TICK = '/study-progress/toggle';

/** Leaves two subjects ticked off on the phone, which the service does not take yet. */
async function startWithWaitingWrites(page: Page, service: Service, status: number) {
  await openRoute(page, 'Notifications');
  await expect(page.getByRole('button', { name: 'Mark all read' })).toBeVisible();
  const { _id: userId, selectedExam } = Object.values(service.state.users)[0]!.profile;
  // The entries carry times one millisecond apart, Polity first, so their order is plain from the
  // times, too.
  const queue = SUBJECTS.map((mainTopic, index) => ({
    userId,
    dataName: selectedExam?.dataName,
    url: TICK,
    method: 'POST',
    body: { level: 'subject', mainTopic },
    at: Date.now() + index,
    // After a second one, the app waits a minute before it retries by itself.
    refusals: 1,
  }));
  // This closes the app before it writes, so a running app can't replace the queue with its own.
  await changeStorage(page, { 'offline.queue.v1': queue });
  // Must come before the app starts again, or that start would deliver the queue at once.
  const mend = service.faults.add({ path: TICK, status });
  await openRoute(page, 'Notifications');
  const pill = page.getByRole('button', { name: '2 updates waiting — tap to sync' });
  await expect(pill).toBeVisible();
  return { pill, mend };
}

const expectArrival = (service: Service) =>
  expect
    .poll(() =>
      Object.values(service.state.users)
        .flatMap(({ exams }) => Object.values(exams))
        .flatMap(({ ticks }) => ticks.map(({ mainTopic }) => mainTopic)),
    )
    .toEqual(SUBJECTS);

test('writes that the service did not take wait for a tap, and arrive in order', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  const { pill, mend } = await startWithWaitingWrites(page, service, 500);
  // The start of the app sends them, too: that must be over.
  const sent = () => service.requests.filter(({ path }) => path === TICK).length;
  // One refused request for each subject. If the fault went earlier, the start itself could
  // deliver them and the tap would prove nothing.
  await expect.poll(sent).toBe(SUBJECTS.length);
  mend();
  await pill.click();
  await expectArrival(service);
  await expect(pill).toBeHidden();
});

test('while the service is away the screen stays and says so; later all writes arrive', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  const { mend } = await startWithWaitingWrites(page, service, 503);
  await shot(page, 'waiting');
  await service.stop();

  const markAll = page.getByRole('button', { name: 'Mark all read' });
  await markAll.click();
  // Nobody knows whether it has arrived.
  const failure = page.getByRole('dialog', { name: 'No answer' });
  await failure.getByRole('button', { name: 'OK' }).click();
  // Still two: the failed "Mark all read" has not joined the queue.
  const banner = page.getByLabel("Can't reach Corvanta — showing saved content · 2 pending sync");
  await expect(banner).toBeVisible();
  // The count hasn't dropped either, since nobody confirmed the change.
  await expect(page.getByLabel('12 unread', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Unread Your query/ })).toBeVisible();
  await shot(page, 'away');

  mend();
  await service.start();
  await markAll.click();
  await expect(markAll).toBeHidden();
  // Nothing taps the pill here; the queue leaves by itself once the service answers again.
  await expectArrival(service);
  await expect(banner).toBeHidden();
});

test.describe('in two tabs', () => {
  test.use({ data: 'decks' });

  test('answers given offline arrive once each', async ({ page, context, signIn, service }) => {
    await signIn(page);
    await changeStorage(page, { 'onboarding-practice-v1': '1' });
    await openRoute(page, 'QuizRunner', deckRoute('Ten questions'));
    await expect(page.getByText('1 / 10 · Score 0')).toBeVisible();
    const other = await context.newPage();
    // Not where the first tab is.
    await changeStorage(other, { 'pl-nav-state-v1': null });
    await other.goto('/');
    const revision = other.getByRole('tab', { name: 'Revision' });
    await expect(revision).toBeVisible();
    // Cuts off both tabs, as they belong to one context.
    await context.setOffline(true);
    // A request that fails tells the tab that it is offline.
    await revision.click();
    await expect(other.getByText(/^You're offline/).first()).toBeVisible();
    await practise(page, '✗✗✗');
    await page.getByRole('button', { name: 'Close practice' }).click();
    await expect(page.getByText(/ · \d+ pending sync$/)).toBeVisible();

    await context.setOffline(false);
    // Waits until the phone's storage holds no unsent writes, before the tabs and the service are
    // looked at.
    await answersArrived(page);
    for (const tab of [page, other]) {
      await expect(tab.getByText(/offline|syncing/)).toHaveCount(0);
    }
    const answers = Object.values(service.state.users)
      .flatMap(({ exams }) => Object.values(exams))
      .flatMap((records) => records.answers);
    // Both tabs share one storage and could each send the same queue; three answers given must not
    // become six.
    expect(answers).toHaveLength(3);
  });
});
