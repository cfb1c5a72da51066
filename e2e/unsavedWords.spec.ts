import type { Page } from '@playwright/test';
import { materialRoute } from '../service/data/reading';
import { expect, shot, test } from './fixtures';
import { changeStorage, holdBack, logIn, openRoute } from './phone';

test.use({ data: 'reading', hasOtherForms: true });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const question = (page: Page) => page.getByRole('dialog', { name: 'Leave without saving?' });
const WORDS = 'सकाळी पाच वाजता उठून इतिहासाची उजळणी';

const deck = {
  questions: [{ _id: 'q1', question: 'Which one?', options: ['Patna', 'Jaipur'] }],
  title: 'Capitals',
};

/** A field in a sheet, which is a dialog only once it has come up. */
async function fieldInSheet(page: Page, name: string) {
  const field = page.getByRole('textbox', { name });
  await expect(page.getByRole('dialog').filter({ has: field })).toBeVisible();
  return field;
}

/** Opens a screen and gives the field in which the words are typed. */
const fields = {
  'a new habit': async (page: Page) => {
    await openRoute(page, 'HabitTracker');
    return page.getByRole('textbox', { name: 'New habit name' });
  },
  'what a challenge is for': async (page: Page) => {
    await openRoute(page, 'StudyChallenge');
    return page.getByRole('textbox', { name: /^What is it for/ });
  },
  'a report': async (page: Page) => {
    await openRoute(page, 'QuizRunner', deck);
    await button(page, 'Report').tap();
    return fieldInSheet(page, 'Report a problem');
  },
  'a query about a test': async (page: Page) => {
    await openRoute(page, 'TestRunner', deck);
    await button(page, 'Raise a query').tap();
    return fieldInSheet(page, 'Raise a query');
  },
  'a query about a material': async (page: Page) => {
    await openRoute(page, 'StudyMode', materialRoute('marathi'));
    await button(page, /Raise a query/i).tap();
    return fieldInSheet(page, 'Describe your concern or query');
  },
};

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, {
    'onboarding-study-v1': '1',
    'onboarding-practice-v1': '1',
    'onboarding-test-v1': '1',
    'study-dock-hidden': '1',
  });
});

for (const [name, open] of Object.entries(fields)) {
  test(`${name} is left only after a question`, async ({ page }) => {
    const field = await open(page);
    await field.tap();
    await field.fill(WORDS);
    // A sheet closes first, and keeps its words.
    const sheet = page.getByRole('dialog').filter({ has: field });
    if (await sheet.count()) {
      await sheet.getByRole('button', { name: 'Close' }).tap();
      await expect(sheet).toBeHidden();
    }
    await page.goBack();
    await question(page).getByRole('button', { name: 'Keep writing' }).tap();
    await expect(question(page)).toBeHidden();
    await page.goBack();
    await shot(page, name.replaceAll(' ', '-'));
    await question(page).getByRole('button', { name: 'Discard' }).tap();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  });
}

test('a time block asks about its name, not about a choice', async ({ page }) => {
  await openRoute(page, 'Timetable');
  const sheet = page.getByRole('dialog', { name: 'Add Time Block' });
  const open = () => button(page, 'Add').tap();
  await page.evaluate(() => {
    const note = () => document.body.classList.add('has-scrolled');
    document.addEventListener('scroll', note, { capture: true, once: true });
  });
  await open();
  await expect(sheet).toBeVisible();
  // The field had the focus while the sheet was below the screen: its layer stayed where it is.
  await expect(page.locator('body.has-scrolled')).toHaveCount(0);
  await button(page, 'Weekends').tap();
  await button(page, 'Cancel').tap();
  await expect(sheet).toBeHidden();

  // A sheet that is still coming in takes the step back: the screen stays.
  await open();
  await page.goBack();
  await expect(page.locator('[aria-modal]')).toHaveCount(0);

  await open();
  const field = page.getByRole('textbox', { name: 'Activity Name' });
  await field.fill(WORDS);
  for (const leave of [
    () => button(page, 'Cancel').tap(),
    () => sheet.getByRole('button', { name: 'Close' }).tap(),
    () => page.keyboard.press('Escape'),
  ]) {
    await leave();
    await question(page).getByRole('button', { name: 'Keep writing' }).tap();
    await expect(question(page)).toBeHidden();
    await expect(field).toHaveValue(WORDS);
  }
  await button(page, 'Cancel').tap();
  await shot(page, 'time-block');
  await question(page).getByRole('button', { name: 'Discard' }).tap();
  await expect(sheet).toBeHidden();
});

const capture = (page: Page) => page.getByRole('dialog', { name: 'New Task / Note' });

/** Opens Quick capture and gives its text. */
async function openCapture(page: Page) {
  await button(page, 'Quick capture').tap();
  return capture(page).getByPlaceholder('Enter text...');
}

test('what was written before a sign-out and as a guest stands there together', async ({
  page,
  service,
}) => {
  await page.goto('/');
  await (await openCapture(page)).fill(WORDS);
  for (const session of Object.values(service.state.sessions)) session.replaced = true;
  await button(page, 'Add Task').tap();
  await button(page, 'Got it').tap();

  const text = await openCapture(page);
  await expect(text).toHaveValue('');
  await text.fill('Fifty questions');
  await capture(page).getByRole('button', { name: 'Close' }).tap();
  await expect(capture(page)).toBeHidden();
  await openCapture(page);
  await button(page, 'Add Task').tap();
  await logIn(page, service.accounts[0], page.getByRole('dialog', { name: 'Not saved' }));
  await expect(text).toHaveValue(`${WORDS}\nFifty questions`);
  await shot(page, 'written-twice');
});

test('a task is on the phone until the service has it, though its sheet was closed', async ({
  page,
  service,
}) => {
  await page.goto('/');
  const text = await openCapture(page);
  await text.fill(WORDS);
  for (const isAnswered of [false, true]) {
    const letGo = await holdBack(page, '**/api/todos', 'POST');
    await button(page, 'Add Task').tap();
    await capture(page).getByRole('button', { name: 'Close' }).tap();
    await expect(capture(page)).toBeHidden();
    if (isAnswered) letGo();
    if (isAnswered) await expect(page.getByText('Task added successfully!')).toBeVisible();
    // The app ends.
    await page.reload();
    await openCapture(page);
    await expect(text).toHaveValue(isAnswered ? '' : WORDS);
    await page.unrouteAll();
  }
  expect(Object.values(service.state.users)[0]!.todos).toHaveLength(1);
});
