/*
 * Times the planning screens: first their openings, then work in the plan and its wizard, then the
 * ranges of the activity screen. Storage is changed before the first opening. The last two parts
 * use a watch of their own, started once their screen has come to rest, and print it separately.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute, scroll } from '../../e2e/phone';
import { timeOpenings } from './openings';
import { watch } from './slowPhone';

/** After a tick the lists follow once the finger rests. */
const REST_MS = 2500;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const timeline = '//*[.="Plan timeline"]/following::';

async function timePlan(page: Page) {
  await openRoute(page, 'SyllabusPlanner');
  await page.getByText('Days left', { exact: true }).waitFor();
  // What lies further down is drawn when it comes near.
  await scroll(page, 10_000);
  await page.getByText('Plan timeline').waitFor();
  await page.waitForTimeout(REST_MS);
  const watched = await watch(page);
  const tick = async (name: string, path: string) => {
    // Looked up anew for each tick, so it is the first circle after that heading that still has
    // this label.
    const circle = page.locator(`${path}*[@aria-label="Mark as studied"]`).first();
    await circle.scrollIntoViewIfNeeded();
    await watched.inputAndAfter(name, async () => {
      await circle.tap();
      await page.waitForTimeout(REST_MS);
    });
  };
  for (let turn = 0; turn < 5; turn++) {
    // The heading is found by how it begins, so whatever follows the bracket doesn't matter.
    await tick('a tick in "Missed"', '//*[starts-with(., "Missed (")]/following::');
    await tick('a tick in the timeline', timeline);
  }
  for (let turn = 0; turn < 3; turn++) {
    // The order counts: "Show less" is tapped after "Show more" has opened the list, and each turn
    // starts from the short one again.
    for (const name of ['Show more', 'Show less']) {
      await button(page, name).scrollIntoViewIfNeeded();
      await watched.inputAndAfter(`"${name}"`, () => button(page, name).tap());
    }
  }
  await watched.scroll('it');

  const open = button(page, 'New plan');
  await open.scrollIntoViewIfNeeded();
  // The wizard's heading is awaited inside the action, so the longest task covers the whole way
  // until it shows.
  await watched.inputAndAfter('opening the wizard', async () => {
    await open.tap();
    await page.getByText('Plan your syllabus').waitFor();
  });
  // Two up and one down, so both directions are timed under one name.
  for (const name of ['More days', 'More days', 'Fewer days']) {
    await watched.inputAndAfter("a step of the wizard's day counter", () =>
      button(page, name).tap(),
    );
  }
  for (const days of ['30d', '365d', '120d']) {
    await watched.inputAndAfter('a chip of the wizard', () => button(page, days).tap());
  }
  // Each of the two subjects is tapped twice, which times choosing and undoing alike.
  for (const turn of [0, 1, 0, 1]) {
    await watched.inputAndAfter('a subject of the wizard', () =>
      page.getByRole('checkbox').nth(turn).tap(),
    );
  }
  watched.print('The plan of 3,300 subtopics');
}

async function timeActivity(page: Page) {
  await openRoute(page, 'StudyPlan');
  await page.getByRole('group', { name: 'Time range' }).waitFor();
  await page.waitForTimeout(REST_MS);
  const watched = await watch(page);
  // No range comes twice in a row, so each tap asks for another one; the seven figures share one
  // name.
  for (const range of ['Month', 'Year', 'All time', '7 days', 'Month', 'Year', 'All time']) {
    await watched.inputAndAfter('a range', () => button(page, range).tap());
  }
  watched.print('StudyPlan');
}

/** The plan of the whole syllabus, and what was practised. */
export async function timePlanning(page: Page): Promise<void> {
  await changeStorage(page, {
    'pl-syllabus-planner-draft-v1': null,
    'pl-study-plan-activity-range-v1': null,
  });
  await timeOpenings(page, 'Planning screens', [
    {
      tile: /^Syllabus Planner/,
      name: 'the planner',
      content: () => page.getByText('Days left', { exact: true }),
    },
    {
      tile: /^Study Plan/,
      name: 'StudyPlan',
      content: () => page.getByRole('group', { name: 'Time range' }),
    },
  ]);
  await timePlan(page);
  await timeActivity(page);
}
