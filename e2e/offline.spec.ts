import type { Page } from '@playwright/test';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute } from './phone';

// Somebody who hasn't ticked anything yet.
test.use({ data: 'inbox' });

const SUBJECTS = ['Polity', 'History'];

/** Leaves two subjects ticked off on the phone, which the service does not take yet. */
async function startWithWaitingWrites(page: Page, service: Service) {
  await openRoute(page, 'Notifications');
  await expect(page.getByRole('button', { name: 'Mark all read' })).toBeVisible();
  const { _id: userId, selectedExam } = Object.values(service.state.users)[0]!.profile;
  const queue = SUBJECTS.map((mainTopic, index) => ({
    userId,
    dataName: selectedExam?.dataName,
    url: '/study-progress/toggle',
    method: 'POST',
    body: { level: 'subject', mainTopic },
    at: Date.now() + index,
  }));
  await changeStorage(page, { 'offline.queue.v1': queue });
  const mend = service.faults.add({ path: '/study-progress/toggle', status: 503 });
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
  const { pill, mend } = await startWithWaitingWrites(page, service);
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
  const { mend } = await startWithWaitingWrites(page, service);
  await shot(page, 'waiting');
  await service.stop();

  const markAll = page.getByRole('button', { name: 'Mark all read' });
  await markAll.click();
  // Nobody knows whether it has arrived.
  const failure = page.getByRole('dialog', { name: 'No answer' });
  await failure.getByRole('button', { name: 'OK' }).click();
  const banner = page.getByLabel("Can't reach Corvanta — showing saved content · 2 pending sync");
  await expect(banner).toBeVisible();
  await expect(page.getByLabel('12 unread', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Unread Your query/ })).toBeVisible();
  await shot(page, 'away');

  mend();
  await service.start();
  await markAll.click();
  await expect(markAll).toBeHidden();
  await expectArrival(service);
  await expect(banner).toBeHidden();
});
