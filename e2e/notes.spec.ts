/*
 * Drives the notes tool in a browser and compares what the page shows with what the service holds,
 * while saving is slow, refused, cut off or in conflict with another device. notesOf talks to the
 * service directly and stands in for another device, whereas openNotes and type work on the page
 * as its user. PUT requests from both sides end up in the one list that saves reads, so an
 * expected count has to include the test's own writes. Faults go in once the notes are open and
 * are lifted by the function that adding them returned.
 */
import type { Browser, Page } from '@playwright/test';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { askAs } from './organisers';
import { changeStorage, holdBack, openTool, setInFront } from './phone';
import { pauseBetweenTaps } from './taps';

test.use({ hasOtherForms: true });

interface Node {
  _id: string;
  name: string;
  body?: string;
  children?: Node[];
}
/**
 * A parent comes before its children, however deep they lie: a folder Polity that holds Writs
 * gives Polity, Writs. A node without children counts as a leaf.
 */
const flat = (nodes: Node[]): Node[] => nodes.flatMap((one) => [one, ...flat(one.children ?? [])]);

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
/** That of the open note: one that was left may still be there. */
const written = (page: Page) =>
  page
    .locator('iframe[title="Note"]:visible')
    .contentFrame()
    .getByRole('textbox', { name: 'Note', exact: true });
const saves = ({ requests }: Service) => requests.filter(({ method }) => method === 'PUT');

/**
 * Signs in once and reuses that token. Each read fetches the tree anew, so the functions can be
 * polled until a change has arrived.
 */
async function notesOf(service: Service) {
  const send = await askAs(service);
  // Names needn't be unique: after a conflict two notes share one, so this gives a list in the
  // order of the tree.
  async function named(name: string) {
    const { tree } = (await send('/notes/tree')) as { tree: Node[] };
    return flat(tree).filter((node) => node.name === name);
  }
  return {
    // Undefined when no note has the name, which is how a deletion is checked.
    read: async (name: string) => (await named(name))[0],
    // Tags go and &nbsp; becomes a plain space, so "<p>alpha&nbsp;beta</p>" compares as "alpha
    // beta". An empty list means that no such note exists, an empty string that it has no text.
    textsOf: async (name: string) =>
      (await named(name)).map(({ body = '' }) =>
        body.replace(/<[^>]*>/g, '').replace(/&nbsp;/g, ' '),
      ),
    add: (name: string) => send('/notes', { type: 'note', name }),
    write: ({ _id, name }: Node, body: string) => send(`/notes/${_id}`, { name, body }, 'PUT'),
  };
}

async function openNotes(page: Page) {
  // It would lie over the notes.
  await changeStorage(page, { 'study-dock-hidden': '1' });
  // openTool starts the app afresh, so a second openNotes in the middle of a test serves as a
  // restart that keeps the phone's storage.
  await openTool(page, 'My Notes');
}

/** At the end of what stands there, and without the pause after which the page saves. */
async function type(page: Page, text: string) {
  await written(page).click();
  // The click gives the editor the focus but puts the caret wherever it lands; this moves it
  // behind the last word.
  await page.keyboard.press('Control+End');
  await page.keyboard.type(text);
}

test('what was written elsewhere shows, and reading a note saves nothing', async ({
  page,
  service,
  signIn,
}) => {
  const notes = await notesOf(service);
  const writs = (await notes.read('Writs'))!;
  // Its page has a line more.
  await notes.write(writs, `${writs.body}<table><tbody><tr><td>226</td></tr></tbody></table>`);
  await signIn(page);
  await openNotes(page);
  await button(page, 'Polity').click();
  await button(page, 'Writs').click();
  await expect(written(page)).toContainText('Habeas corpus');
  // The stored body ends with the table, so this empty paragraph exists in the editor alone. It
  // must not count as a change, or reading would save.
  await expect(written(page).locator('table + p')).toHaveText('');
  await button(page, 'Go back').click();
  await expect(page.locator('iframe[title="Note"]')).toHaveCount(0);
  // The one PUT is the test's own write above; opening and leaving the note added none.
  expect(saves(service)).toHaveLength(1);

  await notes.write(writs, '<p>alpha beta</p>');
  await button(page, 'Writs').click();
  await expect(written(page)).toHaveText('alpha beta');
  await notes.write(writs, '<p>alpha beta gamma</p>');
  // The page hears of a change made elsewhere when it comes back to the front, so it has to be
  // hidden first.
  await setInFront(page, false);
  await setInFront(page, true);
  await expect(written(page)).toHaveText('alpha beta gamma');
  // Three calls of notes.write, and still nothing from the page.
  expect(saves(service)).toHaveLength(3);

  // The page's own words are no reason to load it anew.
  await type(page, ' delta');
  // The fourth PUT is the page's first. Waiting for it makes the service's text differ from the
  // one loaded earlier, by the page's own doing.
  await expect.poll(() => saves(service).length).toBe(4);
  await setInFront(page, false);
  await setInFront(page, true);
  // Typed without a click: had the note been loaded anew, the caret would be gone and these words
  // would not follow "delta".
  await page.keyboard.type(' epsilon');
  // Words leave at once then, and not after the pause between two uploads.
  await setInFront(page, false);
  await expect.poll(async () => (await notes.read('Writs'))?.body).toContain('delta epsilon');
});

const ways: [string, (page: Page) => Promise<unknown>][] = [
  ['the arrow', (page) => button(page, 'Go back').click()],
  ['the path', (page) => button(page, 'My Notes').click()],
  ['the back button', (page) => page.goBack()],
  ['the background', (page) => setInFront(page, false)],
];
for (const [way, leave] of ways) {
  test(`the last words arrive when a note is left by ${way}`, async ({ page, service, signIn }) => {
    const notes = await notesOf(service);
    await signIn(page);
    await openNotes(page);
    await button(page, 'Things to ask in class').click();
    await type(page, ' last words');
    // Nothing waits between typing and leaving, so the words are still unsaved when the note goes
    // away.
    await leave(page);
    await expect
      .poll(async () => (await notes.read('Things to ask in class'))?.body)
      .toContain('last words');
  });
}

test("a note's dialog covers the app's header, too, and Back closes it", async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await openNotes(page);
  await button(page, 'Polity').click();
  await button(page, 'Writs').click();
  const note = page.locator('iframe[title="Note"]:visible').contentFrame();
  await note.getByRole('button', { name: 'More tools' }).tap();
  await note.getByRole('button', { name: 'Insert link' }).tap();
  const remove = button(page, 'Delete note');
  // A trial tap checks whether the button could be hit without pressing it, so the note survives.
  // While the dialog lies on top, the check runs out after 500 ms with an error that names what
  // intercepts the tap.
  await expect(remove.tap({ trial: true, timeout: 500 })).rejects.toThrow('intercepts');
  await page.goBack();
  await expect(note.getByRole('dialog')).toBeHidden();
  await remove.tap({ trial: true });
});

test('notes written in turn keep their own words while the service is slow', async ({
  page,
  service,
  signIn,
}) => {
  const notes = await notesOf(service);
  for (const name of ['One', 'Two']) await notes.add(name);
  await signIn(page);
  await openNotes(page);
  await button(page, 'One').waitFor();
  // At 700 ms a save can still be under way when the other note is opened and written in, which is
  // where words could end up in the wrong note.
  service.faults.add({ path: '/notes/*', method: 'PUT', delayMs: 700 });
  for (let round = 1; round <= 4; round++) {
    for (const name of ['One', 'Two']) {
      await button(page, name).click();
      await type(page, `${name}${round} `);
      await button(page, 'Go back').click();
    }
  }
  for (const name of ['One', 'Two']) {
    // For One this is "One1 One2 One3 One4": a lost, doubled or misplaced round breaks the
    // equality. The space typed after the last round is trimmed below.
    const all = [1, 2, 3, 4].map((round) => name + round).join(' ');
    await expect
      .poll(async () => (await notes.read(name))?.body?.replace(/&nbsp;/g, ' ').trim(), {
        timeout: 15_000,
      })
      .toBe(all);
  }
});

for (const [when, slow] of [
  ['hangs before it', [{ method: 'PUT', holds: 'Last words', delayMs: 8_000 }]],
  [
    'leaves after it',
    [
      { method: 'GET', delayMs: 2_000 },
      { method: 'PUT', holds: 'Remedies', delayMs: 4_000 },
    ],
  ],
] as const) {
  test(`a note that is renamed at once keeps its new name, though its text ${when}`, async ({
    page,
    service,
    signIn,
  }) => {
    const notes = await notesOf(service);
    await notes.add('Writs of today');
    const { _id } = (await notes.read('Writs of today'))!;
    await signIn(page);
    await openNotes(page);
    await button(page, 'Writs of today').click();
    await type(page, 'Last');
    // The service must have "Last" before the faults are added, so that " words" is the part still
    // on its way when the name changes.
    await expect.poll(() => saves(service)).toHaveLength(1);
    // Each fault strikes once and for this note alone; later requests run at normal speed.
    for (const fault of slow) service.faults.add({ path: `/notes/${_id}`, times: 1, ...fault });
    await type(page, ' words');
    await button(page, 'Go back').click();
    await button(page, 'More for Writs of today').click();
    await button(page, 'Rename').click();
    await page.getByPlaceholder('New name…').fill('Remedies');
    const answered = saves(service).length;
    await page.getByRole('dialog').getByRole('button', { name: 'Rename' }).click();
    await expect(page.getByText('Renamed', { exact: true })).toBeVisible();
    const sent = saves(service).slice(answered);
    // The rename sends the name without a body, so it can't put an older text back.
    expect(sent.map(({ body }) => body)).toContainEqual({ name: 'Remedies' });
    // One entry in the list also proves that the rename left no second note behind.
    await expect.poll(() => notes.textsOf('Remedies')).toEqual(['Last words']);
    await expect(button(page, 'Remedies')).toBeVisible();
    await expect(button(page, 'Writs of today')).toBeHidden();
  });
}

test('a refused text is still there after a restart, and arrives later', async ({
  page,
  service,
  signIn,
}) => {
  const notes = await notesOf(service);
  await signIn(page);
  await openNotes(page);
  const refuse = service.faults.add({ path: '/notes/*', method: 'PUT', status: 500 });
  await button(page, 'Things to ask in class').click();
  await type(page, ' refused words');
  // Waits until the service has seen an attempt, so that the restart comes after a refusal and not
  // before the first try.
  await expect.poll(() => saves(service).length).toBeGreaterThan(0);

  await openNotes(page);
  await expect(page.getByText(/refused words/)).toBeVisible();
  await button(page, 'Things to ask in class').click();
  await expect(written(page)).toContainText('refused words');
  // The words on the screen therefore come from the phone and not from the service.
  expect((await notes.read('Things to ask in class'))?.body).not.toContain('refused');
  refuse();
  // Nothing more is typed or tapped: the app has to try again by itself, hence the longer wait.
  await expect
    .poll(async () => (await notes.read('Things to ask in class'))?.body, { timeout: 20_000 })
    .toContain('refused words');
});

test('a note that the service finds too long says so, until it is short enough', async ({
  page,
  service,
  signIn,
}) => {
  const notes = await notesOf(service);
  await signIn(page);
  await openNotes(page);
  const accept = service.faults.add({ path: '/notes/*', method: 'PUT', status: 413 });
  await button(page, 'Things to ask in class').click();
  await type(page, ' far too long');
  const notice = page.getByRole('alert').filter({ hasText: 'on this device only' });
  await expect(notice).toBeVisible();
  await shot(page, 'refused');
  accept();
  // Shortens "long" to "lon". The edit also gives the page something new to save once the fault is
  // gone.
  await page.keyboard.press('Backspace');
  await expect(notice).toBeHidden();
  // Read once, without polling: the notice may go only after the service has the text.
  expect((await notes.read('Things to ask in class'))?.body).toContain('far too lon');

  // The header and the page count the same words.
  const count = await page
    .frameLocator('iframe[title="Note"]')
    .getByText(/^\d+ words$/)
    .textContent();
  // A search on the page doesn't look into frames, so this finds the count outside the editor.
  await expect(page.getByText(count!, { exact: true })).toBeVisible();
});

test('a note that was deleted while it was being saved stays deleted', async ({
  page,
  service,
  signIn,
}) => {
  const notes = await notesOf(service);
  await signIn(page);
  await openNotes(page);
  await button(page, 'Things to ask in class').click();
  const letGo = await holdBack(page, '**/api/notes/*', 'PUT');
  // Listening starts before the typing, or a quick request could pass unnoticed.
  const saving = page.waitForRequest((request) => request.method() === 'PUT');
  await type(page, ' late');
  await saving;
  // These words come while the first save is held back, so there is a further change that the
  // deletion must discard.
  await page.keyboard.type(' later');
  await button(page, 'Delete note').click();
  await button(page, 'Delete').click();
  await expect(page.getByText('Deleted', { exact: true })).toBeVisible();
  await expect(page.getByText('Your saved notes')).toBeVisible();
  await expect(button(page, 'Things to ask in class')).toHaveCount(0);
  letGo();
  // The held save reaches the service after the deletion and finds no note. It must not bring the
  // note back.
  await expect.poll(() => saves(service).map(({ status }) => status)).toEqual([404]);
  // A restart would send whatever the phone still kept for the deleted note; the count below stays
  // at one.
  await openNotes(page);
  await button(page, 'Polity').waitFor();
  expect(await notes.read('Things to ask in class')).toBeUndefined();
  expect(saves(service)).toHaveLength(1);
});

const SHARED = 'Things to ask in class';
const noticeOf = (page: Page) => page.getByRole('alert').filter({ hasText: 'on another device' });

/** Opens the same note on a second phone, too. */
async function openOnTwoPhones(
  page: Page,
  browser: Browser,
  service: Service,
  signIn: (page: Page) => Promise<unknown>,
) {
  // A context of its own has its own storage and session, as a second phone would. Whoever calls
  // this closes it.
  const other = await (await browser.newContext({ baseURL: service.url })).newPage();
  await pauseBetweenTaps(other);
  for (const phone of [page, other]) {
    await signIn(phone);
    await openNotes(phone);
    await button(phone, SHARED).click();
    // Both editors stand open on the same text before either phone writes; without that there
    // would be no conflict.
    await written(phone).waitFor();
  }
  return other;
}

test('what two phones write in a note stays, side by side', async ({
  page,
  service,
  signIn,
  browser,
}) => {
  const notes = await notesOf(service);
  const other = await openOnTwoPhones(page, browser, service, signIn);
  const texts = () => notes.textsOf(SHARED);
  const notice = noticeOf(page);

  // The first has no connection, while the second writes.
  await page.route('**/api/**', (route) => route.abort());
  await type(page, ' from the tunnel');
  // The words must be in the phone's storage before the other phone writes, as they can't leave it
  // yet.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain('tunnel');
  await type(other, ' from the desk');
  await expect.poll(texts).toEqual([expect.stringContaining('from the desk')]);
  await page.unroute('**/api/**');
  await expect(notice).toContainText(`“${SHARED}” was changed`, { timeout: 30_000 });
  await shot(page, 'two versions');
  // Whoever was writing goes on.
  await page.keyboard.type(' and out of it');
  await expect
    .poll(texts)
    .toEqual([
      'Money Bill or Finance Bill? from the desk',
      'Money Bill or Finance Bill? from the tunnel and out of it',
    ]);
  await notice.getByRole('button', { name: 'OK' }).click();
  await expect(notice).toBeHidden();
  await button(page, 'Go back').click();
  // Two notes bear this name now; the first in the list is the one from the desk.
  await button(page, SHARED).first().click();
  await expect(written(page)).toContainText('from the desk');
  await other.context().close();
});

test('what is written in a note that another phone deletes stays', async ({
  page,
  service,
  signIn,
  browser,
}) => {
  const notes = await notesOf(service);
  const other = await openOnTwoPhones(page, browser, service, signIn);
  await button(other, 'Delete note').click();
  await button(other, 'Delete').click();
  await expect.poll(() => notes.textsOf(SHARED)).toEqual([]);
  await type(page, ' Last');
  await expect(noticeOf(page)).toContainText(`“${SHARED}” was deleted`);
  await shot(page, 'deleted elsewhere');
  await page.keyboard.type(' words');
  // The note comes back once, with its old text and everything typed before and after the notice.
  await expect
    .poll(() => notes.textsOf(SHARED))
    .toEqual(['Money Bill or Finance Bill? Last words']);
  await other.context().close();
});
