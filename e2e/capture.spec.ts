/*
 * Tries out the button for quick capture and the sheet it opens: where the button can be dragged,
 * what opens the sheet, and what becomes of a saved or refused entry. The helpers find button and
 * sheet afresh at each use, as both move or vanish between steps. Results are checked on the page
 * and, for what is saved, in the state of the service.
 */
import type { Page } from '@playwright/test';
import type { NoteNode } from '../src/api/shapes/notes';
import { expect, shot, test } from './fixtures';

// Somebody without a note or a task.
test.use({ data: 'inbox', hasOtherForms: true });

const opener = (page: Page) => page.getByRole('button', { name: 'Quick capture' });
const sheet = (page: Page) => page.getByRole('dialog', { name: 'New Task / Note' });
const boxOf = async (page: Page) => (await opener(page).boundingBox())!;

/** With the mouse: only there does a browser take the end of a drag for a click. */
async function drag(page: Page, x: number, y: number) {
  // The parameters are distances, while these are the button's present corner and size. It is
  // measured at each drag because the one before has moved it.
  const { x: left, y: top, width, height } = await boxOf(page);
  await page.mouse.move(left + width / 2, top + height / 2);
  await page.mouse.down();
  // Several small moves instead of one jump, as a hand would make them.
  await page.mouse.move(left + width / 2 + x, top + height / 2 + y, { steps: 8 });
  await page.mouse.up();
}

test('the button goes where it is dragged, and opens by a tap and a key alone', async ({
  page,
}) => {
  await page.goto('/');
  const before = await boxOf(page);
  await drag(page, -120, -200);
  const after = await boxOf(page);
  // The button moved by about -120, so adding 120 should leave nearly nothing; less than 8 pixels
  // may be lost either way.
  expect(Math.abs(after.x - before.x + 120)).toBeLessThan(8);
  expect(Math.abs(after.y - before.y + 200)).toBeLessThan(8);
  // Even a drag of 6 pixels has to count as one and must not open the sheet.
  await drag(page, 6, 0);
  await expect(sheet(page)).toBeHidden();
  // Together the drags lead 86 pixels to the right of the start (-120 + 6 + 200). However near the
  // edge that is, enough of the button has to stay in sight to get hold of it.
  await drag(page, 200, 0);
  await expect(opener(page)).toBeInViewport({ ratio: 0.4 });

  await opener(page).tap();
  await expect(sheet(page)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await opener(page).press('Enter');
  await expect(sheet(page)).toBeVisible();
});

test('a save that fails says so, also on a phone without animations', async ({
  page,
  signIn,
  service,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await signIn(page);
  // Only the sending of a task fails; loading the list goes on as usual.
  service.faults.add({ path: '/todos', method: 'POST', status: 400, message: 'Not now' });
  await opener(page).tap();
  await sheet(page).getByPlaceholder('Enter text...').fill('Revise the writs');
  await sheet(page).getByRole('button', { name: 'Add Task' }).tap();
  // The opacity is checked too, since a message whose fade-in never ran would have its text and
  // still not be seen.
  await expect(sheet(page).getByRole('alert')).toHaveCSS('opacity', '1');
  await expect(sheet(page).getByRole('alert')).toHaveText('Not now');
});

test('a task and two notes are captured from anywhere, with a topic for their context', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  const [user] = Object.values(service.state.users);
  const text = sheet(page).getByPlaceholder('Enter text...');
  const save = (name: string) => sheet(page).getByRole('button', { name }).click();

  await opener(page).click();
  await expect(sheet(page).getByRole('button', { name: 'Add Task' })).toBeDisabled();
  await text.fill('Revise the writs');
  await sheet(page).getByPlaceholder('Search subjects, topics, subtopics...').fill('fiscal');
  await sheet(page).getByRole('button', { name: 'Budget and Fiscal Policy' }).click();
  // Only "fiscal" was typed: choosing the topic fills in the subject above it.
  await expect(sheet(page).getByLabel('Subject', { exact: true })).toHaveValue('Indian Economy');
  await shot(page, 'context');
  await save('Add Task');
  await expect(sheet(page)).toBeHidden();
  // The new task stands first, with a medium priority that nobody chose here.
  expect(user!.todos[0]).toMatchObject({ text: 'Revise the writs', priority: 'medium' });

  // Two rounds, so that the second note meets a folder that already exists; below there must still
  // be just one "Default". Each text has a character that means something in HTML.
  for (const line of ['if a <b and c', 'Fish & chips']) {
    await opener(page).click();
    await expect(text).toHaveValue('');
    await text.fill(`${line}\nsecond line`);
    await save('Add Note');
    await expect(sheet(page)).toBeHidden();
  }
  const folders = user!.notes.filter(({ name }: NoteNode) => name === 'Default');
  expect(folders).toHaveLength(1);
  // Notes are stored as HTML in the order they were captured. "<" becomes "&lt;", "&" becomes
  // "&amp;" and a line break becomes "<br>", so "a <b" isn't read as the start of a tag.
  expect(folders[0]!.children!.map(({ body }) => body)).toEqual([
    'if a &lt;b and c<br>second line',
    'Fish &amp; chips<br>second line',
  ]);
});
