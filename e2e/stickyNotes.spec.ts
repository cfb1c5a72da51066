/*
 * Drives the sticky notes as a user would and compares the result with what the service has
 * stored. The tests reach into the service's state directly: they prepare notes there before the
 * app loads them, and read them back after a save. Whatever a test changes by hand must therefore
 * come before the tool is opened. Sheets and cards are found by their accessible names, which hold
 * the note's title.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage, openTool, scroll } from './phone';

test.use({ hasOtherForms: true });

/**
 * Playwright ignores exact when the name is a regular expression, so patterns need their own
 * anchors.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const card = (page: Page, name: string) => button(page, `Sticky note: ${name}. Tap to edit.`);
const sheet = (page: Page) => page.getByRole('dialog', { name: /sticky note$/ });

/**
 * This is the service's own array and not a copy: a test that pushes to it or sets a field changes
 * what the app will be given.
 */
const notesOf = (service: Service) => Object.values(service.state.users)[0]!.stickyNotes;
const noteOf = (service: Service, title: string) =>
  notesOf(service).find((note) => note.title === title)!;

/**
 * When this returns, the card of Writs is on the screen, so the notes have arrived and a test may
 * look for others at once.
 */
async function open(page: Page, signIn: (page: Page) => Promise<void>) {
  await signIn(page);
  // The dock lies over the cards until it is moved.
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openTool(page, 'Sticky Notes');
  await expect(card(page, 'Writs')).toBeVisible();
}

test('a checklist is written line by line, each begun by Enter', async ({ page, signIn }) => {
  await signIn(page);
  await openTool(page, 'Sticky Notes');
  await button(page, 'New sticky note').tap();
  await button(page, 'Add checklist item').tap();
  await page.keyboard.type('First');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Third');
  // Back to the line First, so that Enter has to put the new line right after it and not at the
  // end of the list.
  await sheet(page).getByRole('textbox', { name: 'List item' }).first().focus();
  await page.keyboard.press('Enter');
  await page.keyboard.type('Second');
  // The first Enter begins an empty line below Second. The second one, pressed on that empty line,
  // adds nothing and leaves the list, which is why four lines are expected and the third has no
  // focus.
  for (let times = 0; times < 2; times++) await page.keyboard.press('Enter');
  const lines = sheet(page).getByRole('textbox', { name: 'List item' });
  const written = () =>
    lines.evaluateAll((all) => all.map((line) => (line as HTMLInputElement).value));
  await expect.poll(written).toEqual(['First', 'Second', '', 'Third']);
  await expect(lines.nth(2)).not.toBeFocused();
});

test('a note is written, refused without losing a word, kept, changed and ticked', async ({
  page,
  signIn,
  service,
}) => {
  await open(page, signIn);
  await button(page, 'New sticky note').tap();
  const field = (name: string) => sheet(page).getByRole('textbox', { name, exact: true });
  await expect(button(page, 'Add note')).toBeDisabled();
  await field('Title').fill('Schedules');
  await button(page, 'Add checklist item').tap();
  await field('List item').fill('Tenth: defection');
  await field('Add a tag').fill('#polity');

  // Until mend is called, saving is answered with 500. The sheet has to stay open behind the
  // message with its words intact, so that the same button can send them again.
  const mend = service.faults.add({ path: '/sticky-notes', method: 'POST', status: 500 });
  await button(page, 'Add note').tap();
  const failure = page.getByRole('dialog', { name: 'Could not save' });
  await failure.getByRole('button', { name: 'OK' }).tap();
  await expect(failure).toBeHidden();
  await expect(field('List item')).toHaveValue('Tenth: defection');
  mend();
  await button(page, 'Add note').tap();
  await expect(sheet(page)).toBeHidden();
  // The tag was typed with a # and never confirmed by Enter, yet it is saved, and without the
  // sign. Yellow is what a note gets when no colour is picked.
  expect(noteOf(service, 'Schedules')).toMatchObject({ color: 'yellow', tags: ['polity'] });

  await page.getByRole('checkbox', { name: 'Tenth: defection' }).tap();
  // The tick shows at once but is stored by a request of its own, hence the polling.
  await expect.poll(() => noteOf(service, 'Schedules').checklist[0]!.done).toBe(true);

  const leftOf = async (words: string) =>
    (await page.getByText(words, { exact: true }).boundingBox())!.x;
  expect(await leftOf('1/1')).toBe(await leftOf('Schedules'));
  // A tap goes to the middle of an element unless told otherwise; near the corner it keeps clear
  // of the checklist.
  await card(page, 'Schedules').tap({ position: { x: 20, y: 20 } });
  await button(page, 'Key Point colour').tap();
  await field('Note').fill('Twelve in all');
  await button(page, 'Save').tap();
  await expect(sheet(page)).toBeHidden();
  // The tick made on the card must survive an edit of the note's other fields.
  expect(noteOf(service, 'Schedules')).toMatchObject({
    body: 'Twelve in all',
    color: 'green',
    checklist: [{ text: 'Tenth: defection', done: true }],
  });
});

test('four notes can be pinned, and an archived one is found again', async ({
  page,
  signIn,
  service,
}) => {
  const [writs] = notesOf(service);
  writs!.isPinned = true;
  for (const title of ['One', 'Two', 'Three']) {
    // Writs, One and Two are pinned and Three is not, which gives the 3 of 4 expected below. The
    // spread is shallow: the copies share their lists with Writs, so changing one in place would
    // change it in the others.
    notesOf(service).push({ ...writs!, _id: title, title, isPinned: title !== 'Three' });
  }
  await open(page, signIn);
  const pins = button(page, 'Pin note to float over the app');
  await expect(page.getByText(/^3 of 4 notes float/)).toBeVisible();
  await pins.first().tap();
  await expect(page.getByText(/^4 of 4 notes float/)).toBeVisible();
  // With four pinned, the notes left over can't be pinned. The method all doesn't wait, but takes
  // the buttons that are there at that moment.
  for (const pin of await pins.all()) await expect(pin).toBeDisabled();
  // The one just pinned stands first, and takes no second tap so soon.
  await button(page, 'Unpin note').last().tap();
  await expect(page.getByText(/^3 of 4 notes float/)).toBeVisible();
  await expect(pins.first()).toBeEnabled();

  // The search has to leave a single note, To buy, or the button to archive would match several
  // and the tap would fail.
  await page.getByPlaceholder('Search notes, tags, checklists…').fill('graph paper');
  await expect(card(page, 'Writs')).toBeHidden();
  await button(page, 'Archive note').tap();
  await expect(button(page, 'Restore note')).toBeVisible();
  await shot(page, 'archived');
  await scroll(page);
  await expect(page.getByText('No notes match these filters')).toBeVisible();
  await button(page, 'Show archived notes').tap();
  await button(page, 'Restore note').tap();
  await expect.poll(() => noteOf(service, 'To buy').isArchived).toBe(false);
});

test('on the board, a held note follows the finger and a quick one scrolls', async ({
  page,
  signIn,
  service,
}) => {
  // A place far outside the phone's board, as a wider screen could have stored it. The board has
  // to bring the card into view without changing the stored numbers, which the end of the test
  // compares.
  const far = noteOf(service, 'To buy');
  far.x = 900;
  far.y = 1000;
  // Out of the way.
  noteOf(service, 'उजळणी').y = 900;
  await open(page, signIn);
  await button(page, 'Board view — drag notes anywhere').tap();
  await expect(page.getByText(/^Press and hold a note/)).toBeVisible();
  const placeOf = async (name: string) => (await card(page, name).boundingBox())!;
  // Writs is stored at x 16, so its left edge less 16 is where the board begins. From there To buy
  // is expected at 170 instead of 900.
  const board = (await placeOf('Writs')).x - 16;
  await expect.poll(async () => (await placeOf('To buy')).x - board).toBe(170);
  await shot(page, 'board');

  // Playwright's own touchscreen can just tap, so the moves are sent through the DevTools
  // protocol, which needs Chromium.
  const finger = await page.context().newCDPSession(page);
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...at: { x: number; y: number }[]
  ) => finger.send('Input.dispatchTouchEvent', { type, touchPoints: at });
  // For a held note the finger rests until the card is lifted, shown by its shadow, and moves
  // after that. Otherwise it moves at once, and the browser takes it for scrolling. The way is cut
  // into five: for 40 by 120 the first move ends 8 to the right and 24 down.
  async function draw(name: string, by: { x: number; y: number }, isHeld: boolean) {
    const { x, y } = await placeOf(name);
    const at = (share: number) => ({ x: x + 30 + by.x * share, y: y + 90 + by.y * share });
    await touch('touchStart', at(0));
    const lifted = page.locator('.shadow-2xl');
    if (isHeld) await expect(lifted).toBeVisible();
    for (const share of [0.2, 0.4, 0.6, 0.8, 1]) await touch('touchMove', at(share));
    await touch('touchEnd');
    await expect(lifted).toBeHidden();
  }

  await draw('Writs', { x: 40, y: 120 }, true);
  // From 16 and 20, moved by 40 and 120, the note comes to 56 and 140.
  await expect.poll(() => noteOf(service, 'Writs')).toMatchObject({ x: 56, y: 140 });
  await expect(sheet(page)).toBeHidden();
  // 56 less 80 would be -24, so the note stops at the edge, at 0.
  await draw('Writs', { x: -80, y: 0 }, true);
  await expect.poll(() => noteOf(service, 'Writs')).toMatchObject({ x: 0, y: 140 });

  const before = await placeOf('Writs');
  // Without the hold the card moves up with the page, while its stored place remains as it was.
  await draw('Writs', { x: 0, y: -100 }, false);
  await expect.poll(async () => (await placeOf('Writs')).y).toBeLessThan(before.y - 50);
  expect(noteOf(service, 'Writs')).toMatchObject({ x: 0, y: 140 });
  expect(noteOf(service, 'To buy')).toMatchObject({ x: 900, y: 1000 });
});
