/*
 * Uses the app with keys alone, and checks where the focus is after each change of screen. "reach"
 * steps with Tab until the target has the focus, and "press" then uses a key on it; most tests are
 * chains of these two, so they also prove that each control can be reached. The test about lists
 * sets the focus directly, as only the place it goes to afterwards matters there. The last ones
 * look at what is announced to screen readers and at study material inside a frame.
 */
import type { Locator, Page } from '@playwright/test';
import { ask, signIn as signInAside } from '../jest/serviceClient';
import { CHAPTER, deckRoute, SUBJECT } from '../service/data/decks';
import { materialRoute } from '../service/data/reading';
import { card } from './browse';
import { expect, test } from './fixtures';
import { askAs } from './organisers';
import { changeStorage, openRoute, scroll } from './phone';

test.use({ data: 'decks' });

/** More than any way here takes. */
const STEPS = 80;

/** Goes to something as somebody without a finger does. */
async function reach(page: Page, target: Locator) {
  // The tabs lie at the end of the page, and so come first on the way back.
  const step = (await target.getAttribute('role')) === 'tab' ? 'Shift+Tab' : 'Tab';
  // The comparison runs in the target's own document, so it also works for something inside a
  // frame.
  const isReached = () => target.evaluate((element) => element === document.activeElement);
  // Looks before each press, so a target that already has the focus takes no step.
  for (let steps = 0; !(await isReached()); steps++) {
    // Fails after 80 presses and names the target, where the loop would otherwise go on until the
    // test times out.
    expect(steps, `${step} never comes to ${String(target)}`).toBeLessThan(STEPS);
    await page.keyboard.press(step);
  }
}

/**
 * Enter is the default; Space is given where ticking, choosing or typing is meant, and for some
 * buttons and tabs.
 */
async function press(page: Page, target: Locator, key: 'Enter' | 'Space' = 'Enter') {
  await reach(page, target);
  await page.keyboard.press(key);
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, {
    'onboarding-practice-v1': '1',
    'onboarding-test-v1': '1',
    'study-dock-hidden': '1',
  });
  // Home is loaded after the storage was changed, so that it starts with these values.
  await page.goto('/');
});

test('a test is found, taken and handed in by keyboard', async ({ page }) => {
  await press(page, tab(page, 'Study'), 'Space');
  await press(page, tab(page, 'Subject'), 'Space');
  // Each card opens the list that holds the next one, so the order is fixed.
  for (const title of [SUBJECT, CHAPTER, 'Four questions']) await press(page, card(page, title));
  await press(page, page.getByRole('dialog').getByRole('button', { name: /^Test/ }));

  const first = page.getByRole('radio', { name: 'Patna' });
  // Space on a chosen option clears it again. The third press leaves it chosen, as the count of
  // four answers below needs it.
  for (const isChosen of [true, false, true]) {
    await press(page, first, 'Space');
    await expect(first).toBeChecked({ checked: isChosen });
  }
  for (const city of ['Jaipur', 'Bhopal', 'Ranchi']) {
    await press(page, button(page, 'Next question'), 'Space');
    await press(page, page.getByRole('radio', { name: city }), 'Space');
  }
  await press(page, button(page, 'Submit'));
  const asked = page.getByRole('dialog', { name: 'Submit test?' });
  await expect(asked).toContainText('Answered: 4 of 4');
  await press(page, asked.getByRole('button', { name: 'Submit' }), 'Space');
  await expect(page.getByText('Score 4 / 4')).toBeVisible();
  // The dialog that held the focus is gone, so the focus must have been moved to the results.
  await expect(page.getByRole('heading', { name: 'Test results' })).toBeFocused();
});

test('the cards of the Feed are turned by keyboard, and only the one in front is met', async ({
  page,
}) => {
  await press(page, tab(page, 'Feed'));
  // The label changes once a card is saved; the pattern finds the button either way. Elements
  // hidden from screen readers are not found by role, so a count of one means that the other cards
  // cannot be met.
  const save = button(page, /^(Save to|Remove from) Revision$/);
  await expect(save).toHaveCount(1);
  await press(page, button(page, 'Next card'));
  await expect(page.getByText(/^Card 2\. /)).toBeAttached();
  await expect(button(page, 'Next card')).toBeFocused();
  await expect(save).toHaveCount(1);

  // What scrolls a card also turns it.
  await press(page, save);
  for (const step of ['Tab', 'Tab']) await page.keyboard.press(step);
  // The place in the Feed, in the form "2 / 40+".
  const place = page.getByText(/^\d+ \/ \d+\+$/);
  for (let turns = 0; turns < 2; turns++) {
    const before = (await place.textContent())!;
    // A key press may only scroll a long card, so it is repeated until the place changes; each
    // attempt waits up to two seconds for that.
    await expect(async () => {
      await page.keyboard.press('PageDown');
      await expect(place).not.toHaveText(before, { timeout: 2000 });
    }).toPass();
  }
  await expect(save).toHaveCount(1);
  await press(page, save);
});

test("a day's tasks are written down and ticked by keyboard", async ({ page }) => {
  const tile = button(page, 'To-Do');
  await press(page, tile);
  for (const words of ['Read the preamble', 'Buy an atlas']) {
    await press(page, button(page, 'New task'));
    const field = page.getByPlaceholder('Enter text...');
    await expect(field).toBeVisible();
    // This types a blank before the words. The search for "Buy an atlas" below matches part of a
    // name, so the blank does not matter.
    await press(page, field, 'Space');
    await page.keyboard.type(words);
    await press(page, page.getByRole('dialog').getByRole('button', { name: 'Add Task' }));
    // The next round needs the "New task" button, which lies behind the sheet.
    await expect(page.getByRole('dialog')).toBeHidden();
  }
  const task = page.getByRole('checkbox', { name: 'Buy an atlas' });
  await press(page, task, 'Space');
  await expect(task).toBeChecked();
  await press(page, button(page, 'Go back'));
  // Leaving the screen gives the focus back to the tile that opened it.
  await expect(tile).toBeFocused();
});

test('the way back leads to where the focus was', async ({ page }) => {
  await press(page, tab(page, 'Study'));
  await press(page, tab(page, 'Subject'));
  await press(page, card(page, SUBJECT));
  await press(page, card(page, CHAPTER));
  await press(page, button(page, 'Go back'));
  await expect(card(page, CHAPTER)).toBeFocused();
  // The browser's way back must do the same as the page's button above.
  await page.goBack();
  await expect(card(page, SUBJECT)).toBeFocused();

  await press(page, tab(page, 'Home'));
  await press(page, button(page, 'Search'));
  const field = page.getByPlaceholder(/^Type at least/);
  // The field has the focus by itself, so typing can begin without a step.
  await expect(field).toBeFocused();
  await page.keyboard.type('four');
  const hit = button(page, /^Four questions/);
  await press(page, hit);
  await expect(tab(page, 'Subject')).toBeVisible();
  await page.goBack();
  // The search and its hits are still there on return, and so is the focus on the hit that was
  // opened.
  await expect(hit).toBeFocused();
  await press(page, field, 'Space');
  await page.keyboard.type('teen');
  // The longer text no longer matches. The hit goes away, but the focus stays in the field being
  // written in.
  await expect(hit).toBeHidden();
  await expect(field).toBeFocused();
  await press(page, button(page, 'Go back'));
  await expect(button(page, 'Search')).toBeFocused();
});

test('what leaves a list leaves the focus to its neighbour', async ({ page, service }) => {
  const send = await askAs(service);
  for (const text of ['One', 'Two', 'Three', 'Four']) {
    await send('/todos', { text });
    await send('/habits', { title: text, habitType: 'good' });
    await send('/notes', { type: 'note', name: text });
    await send('/sticky-notes', { title: text, checklist: [{ text, done: false }] });
  }
  // Sets the focus without stepping there.
  async function actOn(target: Locator, key = 'Enter') {
    await target.focus();
    await page.keyboard.press(key);
  }
  /** Presses what deletes a row, and says yes. */
  async function remove(target: Locator) {
    await actOn(target);
    // The dialogs have different names that all begin with "Delete", so one pattern serves each
    // list.
    const asked = page.getByRole('dialog', { name: /^Delete/ });
    await actOn(asked.getByRole('button', { name: 'Delete' }));
    // The focus can be judged only when no dialog holds it any more.
    await expect(page.getByRole('dialog')).toBeHidden();
  }

  await openRoute(page, 'Todo');
  const tasks = button(page, 'Delete task');
  await remove(tasks.nth(1));
  await expect(tasks).toHaveCount(3);
  // The second of four was removed; the row that followed is now the second and gets the focus.
  await expect(tasks.nth(1)).toBeFocused();
  await remove(tasks.nth(2));
  // The last of three was removed, with no row after it, so the focus goes to the one before.
  await expect(tasks.nth(1)).toBeFocused();
  // A ticked row stays, and the focus has gone on in it.
  await actOn(button(page, 'Active, status'));
  const ticks = page.getByRole('checkbox');
  await actOn(ticks.first(), 'Space');
  // Moves on from the tick to the next control in the same row, before that row leaves the list of
  // active tasks.
  await page.keyboard.press('Tab');
  await scroll(page);
  await expect(ticks).toHaveCount(1);
  await expect(button(page, /^Pin/)).toBeFocused();
  await remove(tasks);
  await expect(page.getByText('No matching tasks')).toBeVisible();
  // With no row left to take it, the focus goes to a control outside the list.
  await expect(button(page, 'No Date')).toBeFocused();

  await openRoute(page, 'HabitTracker');
  // The first deletion fails, so the row stays and its own button gets the focus back. The second
  // attempt succeeds.
  service.faults.add({ path: '/habits/*', status: 500, times: 1 });
  await remove(button(page, 'Delete Two'));
  await expect(button(page, 'Delete Two')).toBeFocused();
  await remove(button(page, 'Delete Two'));
  await expect(button(page, 'Delete One')).toBeFocused();

  await openRoute(page, 'MyNotes');
  // The list of notes comes late after the deletion, and the focus must still end up on a
  // neighbour.
  service.faults.add({ path: '/notes/tree', delayMs: 1500 });
  await actOn(button(page, 'More for Two'));
  await remove(page.getByRole('dialog', { name: 'Two' }).getByRole('button', { name: 'Delete' }));
  await expect(button(page, 'More for Three')).toBeFocused();

  // In two columns, those that follow change places.
  await openRoute(page, 'StickyNotes');
  const cards = button(page, 'Delete note');
  await remove(cards.first());
  await expect(cards).toHaveCount(3);
  await expect(cards.first()).toBeFocused();
  await actOn(button(page, 'Archive note').last());
  await scroll(page);
  await expect(cards).toHaveCount(2);
  // The cards' buttons share their names, so this asks what the focused element is called, not
  // which card it is on.
  await expect(page.locator(':focus')).toHaveAccessibleName('Archive note');
});

for (const route of ['QuizRunner', 'TestRunner'] as const) {
  test(`${route} reads out the question that comes`, async ({ page }) => {
    await openRoute(page, route, deckRoute('Four questions'));
    const question = page.getByText('What is the capital of Bihar?');
    // It must be the same part of the page that changes, and tell the question once.
    const spoken = page.getByRole('status').filter({ has: question });
    // A handle stays with this one element, while a locator would look for it anew. If the runner
    // put another element in its place, the old question would still be read here.
    const part = await spoken.elementHandle();
    await press(page, button(page, 'Next question'));
    const next = 'What is the capital of Rajasthan?';
    await expect(page.getByText(next)).toBeVisible();
    // The whole text is compared, so a question told twice would fail.
    expect(await part!.textContent()).toBe(`Question 2 of 4.${next}`);
    await expect(button(page, 'Next question')).toBeFocused();
  });
}

test.describe('in the study material,', () => {
  test.use({ data: 'reading' });

  test('a highlight is changed, and only what was read counts as read', async ({
    page,
    service,
  }) => {
    // Collects "enrollOnly" from each touch the page sends. False is the value expected once the
    // material has been read to the end.
    const touches: boolean[] = [];
    page.on('request', (request) => {
      if (!request.url().endsWith('/revision-schedule/touch')) return;
      touches.push((request.postDataJSON() as { enrollOnly: boolean }).enrollOnly);
    });
    // The highlight is made directly at the service, before the page opens, so that it is there on
    // the first look.
    const { token } = await signInAside(service);
    const route = materialRoute('english');
    const { subTopicId, collectionName, mainTopic, topicTitle: topic, title: subTopic } = route;
    // The route and the service name two of these differently: the route's topicTitle is sent as
    // "topic" and its title as "subTopic".
    const place = { subTopicId, collectionName, mainTopic, topic, subTopic };
    // "Inflation" has nine letters, so it runs from 0 up to, but not including, 9.
    const marked = { text: 'Inflation', startOffset: 0, endOffset: 9, color: 'green', note: '' };
    const made = await ask(service, '/books/highlights', { token, body: { ...place, ...marked } });
    expect(made.status).toBe(200);
    await changeStorage(page, { 'onboarding-study-v1': '1' });
    await openRoute(page, 'StudyMode', route);

    // The material lies in a frame of its own, while the editor belongs to the page around it.
    const study = page.frameLocator('iframe[title="Study material"]');
    const mark = study.locator('mark');
    const editor = page.getByRole('dialog', { name: 'Edit Highlight' });
    const changeTo = async (color: string) => {
      await press(page, editor.getByRole('button', { name: color, exact: true }));
      await press(page, editor.getByRole('button', { name: 'Update' }));
      await expect(editor).toBeHidden();
    };
    await mark.waitFor();
    await press(page, mark);
    await changeTo('Summary');
    // The focus has to come back into the frame, to the mark from which the editor was opened.
    await expect(mark).toBeFocused();
    await expect(mark).toHaveCSS('background-color', 'rgba(156, 39, 176, 0.6)');
    const list = button(page, 'Highlights, 1');
    await list.press('Enter');
    await press(page, button(page, 'Edit highlight'));
    await changeTo('Definition');
    // Opened by way of the list, the editor gives the focus back to the button of that list.
    await expect(list).toBeFocused();

    // Stepping this far scrolls the material, as "Scroll to top" shows, and yet must not count as
    // reading.
    await reach(page, study.getByRole('button', { name: 'Recall mode' }));
    await expect(button(page, 'Scroll to top')).toBeVisible();
    await expect(page.getByText('% read')).toHaveCount(0);
    // Checked before End is pressed, as that is what makes the value false appear.
    expect(touches).not.toContain(false);
    await page.keyboard.press('End');
    await expect(page.getByText('100% read')).toBeVisible();
    await expect.poll(() => touches).toContain(false);
  });
});
