/*
 * Spoils the line between app and service while something is being saved, then looks into the
 * service's own state to see that it was written once and whole. Each test opens its screen first
 * and adds its faults afterwards, so that only the saving meets them. Where long waits are needed,
 * the page's clock is installed and moved on, while the service keeps real time.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { materialRoute } from '../service/data/reading';
import { expect, test } from './fixtures';
import { askAs } from './organisers';
import { changeStorage, logOut, openRoute } from './phone';

test.use({ hasOtherForms: true });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Lets the phone's clock run ten times as fast as the service's until something has happened. */
async function hurry(page: Page, isOver: () => Promise<boolean> | boolean) {
  // The installed clock runs on by itself, so nine times the time that passed makes ten in all: a
  // round of 60 ms adds 540 ms. The time is measured, as `isOver` takes some too. There is no
  // limit here; if nothing happens, the test's own timeout ends the loop.
  let last = Date.now();
  while (!(await isOver())) {
    await wait(50);
    const now = Date.now();
    await page.clock.fastForward(9 * (now - last));
    last = now;
  }
}

const NAME = 'Fifty questions';

/** What can be made, by the screen, the opener of the form, its field and button, and the service's lists. */
const forms = {
  'a task': ['Todo', 'New task', 'Enter text...', 'Add Task', '/todos', '/todos'],
  'a note': ['MyNotes', 'New note', 'Note title…', 'Create', '/notes', '/notes/tree'],
} as const;

for (const [name, [screen, opener, field, saver, path, list]] of Object.entries(forms)) {
  test(`${name} can be made on a slow connection that has broken once`, async ({
    page,
    service,
    signIn,
  }) => {
    await signIn(page);
    await changeStorage(page, { 'study-dock-hidden': '1' });
    // The clock is installed before the screen opens, so that the timers which the screen sets can
    // be hurried.
    await page.clock.install();
    await openRoute(page, screen);
    await button(page, opener).tap();
    await page.getByPlaceholder(field).fill(NAME);

    // Only the first attempt is refused. The second tap on the same button finds the way open,
    // with nothing but the delays left.
    service.faults.add({ path, method: 'POST', refuse: true, times: 1 });
    // By the phone's clock, an answer takes 12 s, and three years of notes take half a minute.
    if (list !== path) service.faults.add({ path: list, delayMs: 3_300 });
    service.faults.add({ path: '*', delayMs: 1_200 });
    const save = button(page, saver);
    await save.tap();
    // `count()` answers at once instead of waiting for the text, so the loop can go on moving the
    // clock.
    await hurry(page, async () => (await page.getByText(/offline|responding/).count()) > 0);
    await save.tap();
    await hurry(page, async () => !(await save.isVisible()));
    const { todos, notes } = Object.values(service.state.users)[0]!;
    // Splitting at the name gives one piece more than there are copies: two pieces mean that it
    // was made once, three would mean that the second attempt had made a duplicate.
    expect(JSON.stringify([todos, notes]).split(NAME)).toHaveLength(2);
  });
}

test.describe('while reading', () => {
  test.use({ data: 'reading' });

  test('an old colour without an answer doesn’t take back the note written since', async ({
    page,
    service,
    signIn,
  }) => {
    await signIn(page);
    await page.clock.install();
    await openRoute(page, 'StudyMode', materialRoute('marathi'));
    await button(page, 'Skip tour').click();
    const text = page.frameLocator('iframe[title="Study material"]').locator('#content');
    await text.evaluate((content) => {
      // The material's last element is selected as a whole, to have something for the highlight.
      getSelection()!.selectAllChildren(content.lastElementChild!);
    });
    await button(page, 'Create').click();
    const mark = text.locator('mark').first();
    await mark.click();

    // Only one request is held for 30 s, the one with the colour. The note that is sent later gets
    // its answer without this delay.
    service.faults.add({ path: '/books/highlights/*', method: 'PUT', delayMs: 30_000, times: 1 });
    await button(page, 'Definition').click();
    await button(page, 'Update').click();
    await button(page, 'Cancel').click();
    await mark.click();
    await page.getByPlaceholder('Add a note…').fill('Asked in 2019');
    await button(page, 'Update').click();
    // The colour is given up first.
    await page.clock.fastForward(9_000);
    await expect(button(page, 'Update')).toBeHidden();
    const [exam] = Object.values(Object.values(service.state.users)[0]!.exams).filter(
      ({ highlights }) => highlights.length,
    );
    // Both have to be there: the colour from the change that got no answer, and the note that was
    // written after it.
    expect(exam!.highlights[0]).toMatchObject({ color: 'blue', note: 'Asked in 2019' });
  });
});

async function signOut(page: Page) {
  await page.goBack();
  await logOut(page);
}

// `holds` picks out one request by its content. After the first tick "Revise" is still undone, so
// that request hangs for a minute; after the second tick the text no longer fits, and the later
// ones pass.
for (const [name, leave, fault] of [
  ['the app is ended on a slow line', (page: Page) => page.close(), { delayMs: 2_000 }],
  [
    'a sign-out while the first hangs',
    signOut,
    { delayMs: 60_000, holds: '"Revise","done":false' },
  ],
] as const) {
  test(`three boxes ticked just before ${name} are all saved`, async ({
    page,
    service,
    signIn,
  }) => {
    const boxes = ['Read', 'Revise', 'Rest'];
    const checklist = boxes.map((text) => ({ text, done: false }));
    // The note is made through the service before the app signs in, so the screen has it from the
    // start.
    await (
      await askAs(service)
    )('/sticky-notes', { title: 'Today', checklist });
    await signIn(page);
    await changeStorage(page, { 'study-dock-hidden': '1' });
    await openRoute(page, 'StickyNotes');
    service.faults.add({ path: '/sticky-notes/*', method: 'PUT', ...fault });
    // Nothing waits for a save between the taps, so the page is left with requests still under
    // way.
    for (const box of boxes) await page.getByRole('checkbox', { name: box }).tap();
    await leave(page);
    const [user] = Object.values(service.state.users);
    const note = () => user!.stickyNotes.find(({ title }) => title === 'Today')!;
    // Gives the texts of the ticked boxes in their order, so after the first save it is only
    // ["Read"]. The note is looked up anew each time, which finds it even if a save has put
    // another object in its place.
    const saved = () => note().checklist.flatMap(({ text, done }) => (done ? text : []));
    await expect.poll(saved).toEqual(boxes);
  });
}
