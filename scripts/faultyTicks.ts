import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { browse, card } from '../e2e/browse';
import { seeded, type Random } from '../service/random';
import type { ExamRecords } from '../service/state';
import type { Service } from '../service/start';
import { between, createOutages, readWaiting, waitUntilSent } from './outages';
import { readNotice, REFUSALS, refuseAtFirst } from './refusals';

const CHAPTERS = [2, 3, 4, 5, 6];
const TOGGLE_TICK = '/study-progress/toggle';
/** As many as are mounted without scrolling. */
const SECTIONS = 6;
const LOST_ANSWERS = 0.3;
/** The first of so many ticks is refused. */
const BETWEEN_REFUSALS = 3;

/**
 * Ticks sections of the syllabus while the service comes and goes, and ends the app after each
 * chapter. Gives how many ticks the service hasn't got as the user has left them, unless the user has
 * read of it.
 */
export async function tickChapters(
  page: Page,
  service: Service,
  records: Pick<ExamRecords, 'ticks'>,
  random: Random,
  read: readonly string[],
): Promise<number> {
  await browse(page);
  // From then on the phone has the syllabus.
  await card(page, 'Subject 2').waitFor();
  const outages = createOutages(service, seeded(`ticks ${random()}`));
  const left = new Map<string, boolean>();
  for (const chapter of CHAPTERS) {
    await browse(page, 'Subject 2', `Chapter 2.${chapter}`);
    for (let number = 1; number <= SECTIONS; number++) {
      const title = `Section 2.${chapter}.${number}`;
      const box = page.getByRole('checkbox', { name: title, exact: true });
      left.set(title, !(await box.isChecked()));
      if (number % BETWEEN_REFUSALS === 1) {
        const status = REFUSALS[left.size % REFUSALS.length]!;
        refuseAtFirst(service, { path: TOGGLE_TICK, statuses: [status] });
      } else if (random() < LOST_ANSWERS) {
        service.faults.add({ path: TOGGLE_TICK, loseAnswer: true, times: 1 });
      }
      await box.click();
      await wait(between(random, 0, 1500));
    }
    // A page that is closed still tells of these, unseen; an app that is ended tells at its next start.
    if ((await readWaiting(page)).join().includes('"refusals"')) await waitUntilSent(page);
    // Offline, since nobody could read of a refusal that comes just before the end.
    await page.context().setOffline(true);
    await readNotice(page);
    await page.reload({ waitUntil: 'commit' });
    await page.context().setOffline(false);
  }
  const counts = await outages.end();
  await waitUntilSent(page);
  await readNotice(page);
  const ticked = new Set(records.ticks.map(({ subTopic }) => subTopic));
  const isTold = (title: string) => read.some((text) => text.includes(`“${title}”`));
  const refused = [...left].filter(([title, isOn]) => ticked.has(title) !== isOn);
  const wrong = refused.filter(([title]) => !isTold(title));
  console.log(
    `${left.size} sections ticked, ${refused.length} refused, ${wrong.length} lost or rolled back ` +
      `without a word. ${JSON.stringify(counts)}`,
  );
  return wrong.length;
}
