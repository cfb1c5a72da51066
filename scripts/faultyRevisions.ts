import type { Page } from '@playwright/test';
import { openRoute } from '../e2e/phone';
import type { ExamRecords } from '../service/state';
import type { Service } from '../service/start';
import { waitUntilSent } from './outages';
import { readNotice, REFUSALS, refuseAtFirst } from './refusals';

const RATE = '/revision-schedule/complete';

/**
 * Revises chapters without a connection; on its return the service refuses them at first. Gives how many
 * are neither recorded nor named in what the user has `read`.
 */
export async function reviseChapters(
  page: Page,
  service: Service,
  { revisionsDone }: Pick<ExamRecords, 'revisionsDone'>,
  read: readonly string[],
): Promise<number> {
  const before = revisionsDone.length;
  await openRoute(page, 'RevisionSchedule');
  await page.getByRole('button', { name: 'Start session' }).click();
  const sheet = page.getByRole('dialog', { name: 'Revision session' });
  const reconnect = service.faults.add({ path: RATE, refuse: true });
  for (let number = 1; number <= REFUSALS.length; number++) {
    await sheet.getByText(new RegExp(`^${number} of `)).waitFor();
    await sheet.getByRole('button', { name: /^Good/ }).click();
  }
  await page.reload();
  refuseAtFirst(service, { path: RATE });
  reconnect();
  await waitUntilSent(page);
  await readNotice(page);

  const recorded = revisionsDone.length - before;
  // A notice can be read twice while it closes.
  const told = new Set(read.join('\n').match(/The revision of “.*?”/g)).size;
  const wrong = Math.abs(REFUSALS.length - recorded - told);
  console.log(
    `${REFUSALS.length} chapters revised, ${told} refused, ${wrong} lost without a word or counted twice.`,
  );
  return wrong;
}
