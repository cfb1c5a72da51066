/*
 * Drives the syllabus browser through its cards, the dialogs that start practice and tests, and
 * the ways back up. Each test begins signed in at the start page, with storage set beforehand so
 * that hints and the dock stay out of the way. The first test is one long story: its practice run
 * and then its test run produce the figures that the later steps read, so their order matters. The
 * others are about timing: they hold back answers of the service, shift a clock or stop it, and
 * then check which taps still count.
 */
import type { Page, Request } from '@playwright/test';
import { browse, card, goDown } from './browse';
import { answerTest, practise, submitTest } from './deck';
import { expect, shot, test, topOf } from './fixtures';
import { changeStorage, currentRoute, holdBack } from './phone';

test.use({ data: 'decks' });

const SUBJECT = 'Indian Polity';
const CHAPTER = 'Constitution';
const DECK = 'Ten questions';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const asking = (page: Page) => page.getByRole('dialog', { name: 'Select Questions' });

/**
 * Each text is looked for on its own, so neither their order nor other words on the card matter.
 * The check retries, which gives new figures time to arrive.
 */
async function expectCard(page: Page, title: string, texts: string[]) {
  for (const text of texts) await expect(card(page, title)).toContainText(text);
}

const isDeal = (request: Request) => request.url().includes('/profile/random-questions/');

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  const known = { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' };
  // Its panel would lie over the cards.
  await changeStorage(page, { ...known, 'study-dock-hidden': '1' });
  await page.goto('/');
});

test('what was practised and tested shows at the return, on every level, and leads to the next step', async ({
  page,
}) => {
  await browse(page, SUBJECT, CHAPTER);
  await expect(page.getByText('3 items · 0/3 done', { exact: true })).toBeVisible();
  // No room is kept for figures that nobody has yet.
  const ends = button(page, `Practice ${DECK}`);
  // Both tops are measured anew at each poll, so the check holds as soon as the card has settled,
  // even if the list is still moving at first.
  await expect
    .poll(async () => (await topOf(ends)) - (await topOf(card(page, DECK))))
    .toBeLessThan(150);
  await card(page, DECK).tap();
  await page.getByRole('button', { name: /^Practice Mode/ }).tap();
  // Four right and six wrong give the 40% below. The deck's ten are then all seen, which leaves 7
  // in the chapter. Practising alone ticks nothing off, so it still says 0/3 done.
  await practise(page, '✓✓✓✓✗✗✗✗✗✗');
  await button(page, 'Close practice').tap();
  await expect(page.getByText('3 items · 0/3 done · 40% accuracy · 7 left')).toBeVisible();
  await expectCard(page, DECK, [
    'Shaky',
    '4 known',
    '✓4',
    '✗6',
    '○0 left',
    '→ Re-read, then retry the 6 you missed',
  ]);
  // The colours are strong at the edges only: words stand on the ground between them.
  const fill = card(page, DECK).locator('xpath=preceding-sibling::*').first();
  // The two measurements are started together and are still promises here; the next line awaits
  // them. The inner part has to be exactly 8 pixels narrower than the whole.
  const [whole, ground] = [fill, fill.locator('> :last-child')].map((part) => part.boundingBox());
  expect((await ground)!.width).toBe((await whole)!.width - 8);
  await shot(page, 'practised');

  await button(page, `Test ${DECK}`).tap();
  await button(page, 'Start Test').tap();
  // Six right and four wrong come to a score of 5, not 6, so the four mistakes together cost one
  // mark. The card's "Last test 50%" is this score, while the chart further down says 60%, which
  // is 6 of 10.
  await answerTest(page, '✓✓✓✓✓✓✗✗✗✗');
  await submitTest(page);
  await expect(page.getByText('Score 5 / 10')).toBeVisible();
  await page.goBack();
  await expectCard(page, DECK, ['Learning', '→ Fix the 4 you got wrong', 'Last test 50% · today']);
  await shot(page, 'tested');
  await button(page, 'Go back').tap();
  await expectCard(page, CHAPTER, ['→ Practice 7 unseen', 'Tests 50% · 1 of 3 chapters']);
  await button(page, 'Go back').tap();

  await button(page, `Practice ${SUBJECT}`).tap();
  // The latest answer to a question decides where it counts. Practice left 4 right and 6 wrong;
  // the test then got the fifth and sixth right as well, hence 6 and 4. With the 7 unsolved that
  // makes 17.
  const choices = { 'All Questions': 17, Unsolved: 7, Wrong: 4, Correct: 6 };
  for (const [choice, count] of Object.entries(choices)) {
    // The word boundary keeps a count from matching the end of a longer one: "7 questions" isn't
    // found in "17 questions".
    const name = new RegExp(`^${choice}.*\\b${count} questions`);
    await expect(asking(page).getByRole('radio', { name })).toBeVisible();
  }
  await asking(page).getByRole('radio', { name: 'Wrong' }).tap();
  await shot(page, 'choices');
  await button(page, 'Start Practice').tap();
  await expect(page.getByText('1 / 4 · Score 0')).toBeVisible();
  await button(page, 'Close practice').tap();

  await button(page, 'Show ranked chart').tap();
  await page.getByText('All Subtopics', { exact: true }).tap();
  const rows = page.getByRole('button', { name: /Done|In Progress|Not started/ });
  await expect(rows).toHaveCount(3);
  // The s flag lets the dots run across line breaks, should the row's name have some.
  await expect(rows.first()).toHaveAccessibleName(/^Ten questions.*Done.*60%/s);
  await page.getByText('Hide unattempted').tap();
  await expect(rows).toHaveCount(1);
  // A look at the cards changes none of it.
  await button(page, 'Show card grid').tap();
  // The chart comes back with "Hide unattempted" still on: one row, not three.
  await button(page, 'Show ranked chart').tap();
  await expect(rows).toHaveCount(1);
  await expect(rows).toHaveAccessibleName(/^Ten questions/);
  await shot(page, 'chart');
});

test('a cancelled start opens nothing, however late its questions come', async ({ page }) => {
  await browse(page);
  const letGo = await holdBack(page, '**/profile/random-questions/**');
  await button(page, `Practice ${SUBJECT}`).tap();
  await button(page, 'Start Practice').tap();
  // The disabled button shows that the start is under way, so the close below really cancels
  // something.
  await expect(button(page, 'Start Practice')).toBeDisabled();
  // The wait begins before the dialog is closed, since an event that has already fired would be
  // missed. Either ending will do: a cancelled request may be broken off or may still run to its
  // end.
  const isOver = Promise.race([
    page.waitForEvent('requestfinished', isDeal),
    page.waitForEvent('requestfailed', isDeal),
  ]);
  await asking(page).getByRole('button', { name: 'Close' }).tap();
  await goDown(page, SUBJECT);
  await button(page, `Test ${CHAPTER}`).tap();
  await expect(asking(page)).toContainText(CHAPTER);

  letGo();
  // Without this wait the checks below could pass before the late answer had any chance to do
  // harm.
  await isOver;
  // What another card asks stays open, and can be started.
  await expect(asking(page)).toContainText(CHAPTER);
  await expect(button(page, 'Start Test')).toBeEnabled();
  expect(await currentRoute(page)).toBe('Subject');
  await button(page, 'Start Test').tap();
  await expect.poll(() => currentRoute(page)).toBe('TestRunner');
  await expect(asking(page)).toBeHidden();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Subject');
});

test('back and a tap beside it close the picker; back then goes up level by level in the section in front', async ({
  page,
}) => {
  await browse(page, SUBJECT, CHAPTER);
  await card(page, DECK).tap();
  const picker = page.getByRole('dialog', { name: 'Select Mode' });
  await expect(picker).toBeVisible();
  await page.goBack();
  await expect(picker).toBeHidden();

  // A tap beside it closes it as well, and doesn't reach the tab below.
  const home = (await page.getByRole('tab', { name: 'Home' }).boundingBox())!;
  await card(page, DECK).tap();
  await expect(picker).toBeVisible();
  await page.evaluate(() => {
    // A second later: a double tap on the card leaves it open.
    const now = performance.now.bind(performance);
    performance.now = () => now() + 1_000;
  });
  // Tapped by its coordinates, because a tap on the tab's locator would wait for the picker to
  // stop covering it.
  await page.touchscreen.tap(home.x + home.width / 2, home.y + home.height / 2);
  await expect(picker).toBeHidden();

  // Starting with the chapter also proves that the tap left the section alone: had it reached
  // Home, this heading wouldn't be in sight. The last round goes back from the top level and so
  // leaves the section.
  for (const title of [CHAPTER, SUBJECT, 'All Subjects']) {
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await page.goBack();
  }
  await expect.poll(() => currentRoute(page)).not.toBe('Subject');
});

test('what lies under the finger once cards have moved up is not opened by a tap meant for another', async ({
  page,
}) => {
  const letGo = await holdBack(page, '**/api/profile/analytics/**');
  // The clock has to be installed before it can be paused below. Until then it runs on as usual,
  // so the way down to the chapter isn't affected.
  await page.clock.install();
  await browse(page, SUBJECT, CHAPTER);
  const inSecondRow = card(page, 'Long texts');
  const top = await topOf(inSecondRow);
  // Pausing jumps ahead to the given time, which therefore has to lie in the page's future. From
  // here on the page's timers wait for runFor.
  await page.clock.pauseAt(Date.now() + 60_000);
  letGo();
  await expect.poll(() => topOf(inSecondRow)).toBeLessThan(top);
  // Forced, so that the tap lands right after the move instead of waiting for Playwright's own
  // checks. For the page, hardly any time has passed since the cards moved.
  await inSecondRow.tap({ force: true });
  // Gives a picker that this tap might have opened the time to show, and takes the page beyond the
  // moment in which taps are ignored. The same tap works after it.
  await page.clock.runFor(1000);
  const mode = page.getByRole('button', { name: /^Practice Mode/ });
  await expect(mode).toBeHidden();
  await inSecondRow.tap();
  await expect(mode).toBeVisible();
});
