import type { Page } from '@playwright/test';
import { openRoute } from '../e2e/phone';
import type { Random } from '../service/random';
import type { ExamRecords } from '../service/state';
import type { Service } from '../service/start';
import { waitUntilSent } from './outages';
import { submitHindered } from './faultyTests';
import { refuseAtFirst } from './refusals';

const PAPERS = ['Retention Test', 'Recovery Test', 'New Ground'];

/**
 * Takes the week's papers and ends the app as they are submitted. Each can be taken only once. Gives
 * how many are missing, and how many are offered again.
 */
export async function submitPapers(
  page: Page,
  service: Service,
  { tests }: Pick<ExamRecords, 'tests'>,
  random: Random,
): Promise<number> {
  const before = tests.length;
  let offeredAgain = 0;
  refuseAtFirst(service, { path: '/quiz/weekly/submit' });
  for (const title of PAPERS) {
    const start = page.getByRole('button', { name: `Start ${title}` });
    await openRoute(page, 'WeeklyTest');
    await start.click();
    const mend = await submitHindered(page, service, random);
    await openRoute(page, 'WeeklyTest');
    await page.getByText('Next papers in').waitFor();
    offeredAgain += await start.count();
    mend();
    await waitUntilSent(page);
  }
  const missing = PAPERS.length - (tests.length - before);
  console.log(
    `${PAPERS.length} weekly papers submitted, refused at first, while the app was ended: ${missing} lost, ` +
      `${offeredAgain} offered again.`,
  );
  return Math.abs(missing) + offeredAgain;
}
