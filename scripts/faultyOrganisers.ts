import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { openRoute } from '../e2e/phone';
import { seeded, type Random } from '../service/random';
import type { User } from '../service/state';
import type { Service } from '../service/start';
import { createOutages } from './outages';
import { readNotice } from './refusals';

const TIMES = 6;
const LOST_ANSWERS = 0.5;
const PATIENCE_MS = 1000;

/** Where something new is written down: screen, path, the form's opener if any, field and button. */
const FORMS = {
  task: ['Todo', '/todos', 'New task', 'Enter text...', 'Add Task'],
  habit: ['HabitTracker', '/habits', '', 'New habit name…', 'Add'],
  note: ['StickyNotes', '/sticky-notes', 'New sticky note', 'Title (optional)', 'Add note'],
  exam: ['Countdown', '/countdowns', 'Add Exam', 'e.g. MPSC Prelims 2026', 'Add Countdown'],
} as const;

/** Whether each thing of that name is ticked. */
const thingsOf = ({ todos, habits, stickyNotes, countdowns }: User, name: string) =>
  [...todos, ...habits, ...stickyNotes, ...countdowns]
    .filter((thing) => Object.values(thing).includes(name))
    .map((thing) => ({ isCompleted: false, completedDates: [], ...thing }))
    .map(({ isCompleted, completedDates }) => isCompleted || completedDates.length > 0);

/** People who see no change for a while press once more. A notice may lie over the button. */
async function press(page: Page, name: string) {
  await page.click(`role=button[name="${name}"s]`, { timeout: 500 }).catch(() => {});
  await wait(PATIENCE_MS);
}

/**
 * Writes tasks, habits, sticky notes and exam dates, ticks some and deletes some, while answers are lost
 * and the service comes and goes. Gives how many the service hasn't got, or not ticked as the user has left
 * them without the user having `read` of it.
 */
export async function organise(
  page: Page,
  service: Service,
  user: User,
  random: Random,
  read: readonly string[],
): Promise<number> {
  const outages = createOutages(service, seeded(`organisers ${random()}`));
  const left = new Map<string, boolean[]>();
  const readBefore = read.join('').length;
  for (const [kind, [screen, path, opener, field, saver]] of Object.entries(FORMS)) {
    const mayLose = (method: string) =>
      random() < LOST_ANSWERS &&
      service.faults.add({ path: `${path}*`, method, loseAnswer: true, times: 1 });
    await outages.pauseFor(async () => {
      await openRoute(page, screen);
      // What was there before, the app knows by its list alone.
      await page.waitForLoadState('networkidle');
    });
    for (let number = 1; number <= TIMES; number++) {
      const name = `New ${kind} ${number}`;
      const words = page.getByPlaceholder(field);
      while (opener && !(await words.isVisible())) await press(page, opener);
      await words.fill(name, { timeout: 90_000 });
      mayLose('POST');
      // A form that was opened closes with its words.
      while (await (opener ? words.isVisible() : words.inputValue())) await press(page, saver);

      const isTicked = number % 3 === 1 && (kind === 'task' || kind === 'habit');
      const isDeleted = number % 3 === 2 && kind === 'task';
      left.set(name, isDeleted ? [] : [isTicked]);
      if (kind === 'task') await page.getByPlaceholder('Search tasks…').fill(name);
      const box = page.getByRole('checkbox', { name: new RegExp(`^${name}(, today)?$`) }).first();
      if (!isTicked && !isDeleted) continue;
      while (!(await box.isVisible())) await press(page, 'Try again');
      mayLose(isDeleted ? 'DELETE' : kind === 'task' ? 'PUT' : 'PATCH');
      if (isTicked) await box.click();
      while (isDeleted && (await box.count())) {
        await press(page, 'Delete task');
        await press(page, 'Delete');
      }
    }
  }
  const counts = await outages.end();

  const findWrong = () =>
    [...left].filter(([name, ticks]) => String(thingsOf(user, name)) !== String(ticks));
  // The last change may still be on its way.
  for (let tries = 0; tries < 30 && findWrong().length; tries++) await wait(1000);
  await readNotice(page);
  const wrong = findWrong();
  // What stands there twice was saved again after a lost reply: nobody loses it.
  const missing = wrong.filter(([name, { length }]) => thingsOf(user, name).length < length);
  const ticks = wrong.filter(([name, { length }]) => thingsOf(user, name).length === length);
  // Not every notice can name what it is about.
  const readSince = read.join('').slice(readBefore);
  const told = readSince.match(/No answer|Not saved/g)?.length ?? 0;
  const silent = missing.length + Math.max(0, ticks.length - told);
  console.log(
    `${left.size} tasks, habits, notes and exam dates written, ticked or deleted: ${wrong.length} not ` +
      `as they were left, ${silent} of them without a word. ${JSON.stringify(counts)}`,
  );
  return silent;
}
