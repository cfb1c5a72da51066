/*
 * Measures the screens that put question sets together, and the weekly papers made from them by
 * the service. The list of subjects is first lengthened on its way to the page, so that the
 * openings and the two choosing screens have forty rows to draw. That interception ends before the
 * weekly papers, which are opened, answered in part and submitted. Each screen has its own watcher
 * and its own printed block.
 */
import type { Page } from '@playwright/test';
import { submitTest } from '../../e2e/deck';
import { changeStorage, openRoute } from '../../e2e/phone';
import type { CategoryMain } from '../../src/api/shapes/auth';
import { timeOpenings } from './openings';
import { watch } from './slowPhone';

/**
 * The length to which the answer of the service is filled up. The waits for the last row and the
 * printed titles count on it too.
 */
const SUBJECTS = 40;
const ANSWERS = 7;

/**
 * The exact match matters for plain names only; Playwright ignores it for a regular expression.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/** Both list every subject of the syllabus. */
async function timeChoices(page: Page) {
  await openRoute(page, 'CustomTest');
  // Positions count from zero, so this waits for checkbox 39, the fortieth, and with it for the
  // filled-up list.
  await page
    .getByRole('checkbox')
    .nth(SUBJECTS - 1)
    .waitFor();
  await page.waitForTimeout(1500);
  let watched = await watch(page);
  // Rows 0 and 3 come twice, so that a second tap on a box is timed as well as the first.
  const ticks = [0, 3, 5, 3, 7, 0];
  for (const row of ticks) {
    await watched.input('a tick', () => page.getByRole('checkbox').nth(row).tap());
  }
  await watched.input('all', () => button(page, 'All').tap());
  await watched.input('a count for each', () => button(page, 'Custom: Per subject').tap());
  await watched.input('a tick with a count for each', () =>
    page.getByRole('checkbox').nth(2).tap(),
  );
  const field = page.getByRole('textbox', { name: /^Questions: / }).first();
  // The keys below go to whatever has the focus, so the field must be tapped first.
  await field.tap();
  for (const key of ['1', '2', 'Backspace']) {
    await watched.input('a digit', () => page.keyboard.press(key));
  }
  await watched.input('none', () => button(page, 'Clear').tap());
  watched.print(`Custom Test, ${SUBJECTS} subjects`);

  await openRoute(page, 'PracticeByStatus');
  // Position 40 is the forty-first button: the group has to hold one more than there are subjects.
  await page.getByRole('group', { name: 'Subjects' }).getByRole('button').nth(SUBJECTS).waitFor();
  await page.waitForTimeout(1500);
  // A fresh watcher keeps the figures of this screen apart from those of the one before.
  watched = await watch(page);
  for (const name of ['Not practiced for', 'Time taken', 'Difficulty', 'Subjects']) {
    // The first chip comes last, so each group is left with that one tapped.
    for (const chip of [1, 2, 0]) {
      const chosen = page.getByRole('group', { name }).getByRole('button').nth(chip);
      await watched.inputAndAfter('a chip', () => chosen.tap());
    }
  }
  watched.print(`Practice by Status, ${SUBJECTS} subjects`);
}

async function timeWeeklyPapers(page: Page) {
  await openRoute(page, 'WeeklyTest');
  await button(page, /^Start /)
    .first()
    .waitFor();
  await page.waitForTimeout(1500);
  const watched = await watch(page);
  for (const paper of ['Retention Test', 'Recovery Test', 'New Ground']) {
    await watched.inputAndAfter('opening it', async () => {
      await button(page, `Start ${paper}`).tap();
      // Waiting inside the action makes the first question part of the opening.
      await page.getByRole('radio').first().waitFor();
    });
    for (let answer = 0; answer < ANSWERS; answer++) {
      // Whichever option stands first is taken, right or wrong. Seven questions are answered in
      // this way before the paper is submitted.
      await watched.input('an answer', () => page.getByRole('radio').first().tap());
      await watched.input('the next question', () => button(page, 'Next question').tap());
    }
    await watched.inputAndAfter('its results', () => submitTest(page));
    // The next round looks for its start button in the list behind the results.
    await button(page, 'Close').tap();
  }
  watched.print('A weekly paper of 100 questions');
}

/** Screens on which users put questions together themselves, and the papers of a week. */
export async function timeDealtSets(page: Page): Promise<void> {
  await changeStorage(page, {
    'onboarding-test-v1': '1',
    'study-dock-hidden': '1',
    'pl-custom-test-config': null,
  });
  // Must be in place before a screen asks for the subjects. The request still goes to the service,
  // and only its answer is changed.
  await page.route('**/auth/categories*', async (route) => {
    // The browser's own value is replaced: if it matched, the answer would be a 304 without a
    // body, and there would be no JSON to extend.
    const headers = { ...route.request().headers(), 'if-none-match': '' };
    const answer = await route.fetch({ headers });
    const found = (await answer.json()) as { categories: { subject: CategoryMain[] } };
    const { subject } = found.categories;
    // With 12 subjects found, numbers 13 to 40 are added, which makes 28. With 40 or more nothing
    // is added.
    for (let number = subject.length + 1; number <= SUBJECTS; number++) {
      subject.push({ mainTopic: `Subject ${number} of many`, questionCount: 0, topics: [] });
    }
    await route.fulfill({ response: answer, json: found });
  });
  await timeOpenings(page, 'Screens that deal questions', [
    {
      tile: /^Custom Test/,
      name: 'Custom Test',
      content: () => page.getByRole('checkbox').first(),
    },
    {
      tile: /^Practice by Status/,
      name: 'Practice by Status',
      content: () => button(page, 'Any').first(),
    },
    {
      tile: /^Weekly Test/,
      name: 'the weekly papers',
      content: () => button(page, /^Start /).first(),
    },
  ]);
  await timeChoices(page);
  // From here on the page gets the subjects as the service sends them.
  await page.unroute('**/auth/categories*');
  await timeWeeklyPapers(page);
}
