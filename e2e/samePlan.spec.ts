/*
 * Checks that one study plan is described alike on every screen that tells of it. The plan is made
 * through the service's interface, with its clock set back so that the plan began two days ago;
 * the page then reads it on its third day and on its last. The clocks of service and page are
 * separate, and both have to be moved by the same time, or the screens would count from different
 * days.
 */
import type { Page } from '@playwright/test';
import { planOf, unit } from '../jest/samplePlan';
import { ask, signIn as openSession } from '../jest/serviceClient';
import { noonOf } from '../service/data/day';
import { addDays } from '../service/days';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { openRoute, scroll } from './phone';
import { jumpTo, openToday } from './today';

test.use({ data: 'planning' });

const DAY = 86_400_000;

/**
 * The en-CA locale writes a date as year-month-day. The time zone is fixed, so the day doesn't
 * depend on where the tests run.
 */
const keyOf = (moment: number) =>
  new Date(moment).toLocaleDateString('en-CA', { timeZone: 'Asia/Kolkata' });

const chapters = [
  unit('Preamble', 'Polity', 30),
  unit('Banking', 'Economy', 30),
  unit('Rights', 'Polity', 30),
  unit('Budget', 'Economy', 30),
];

/**
 * Signs in anew on each call, as the service's clock may have moved by days since the last one. An
 * index beyond the chapters gives undefined, and so the first chapter is studied instead.
 */
async function study(service: Service, { mainTopic, topic, subTopic } = chapters[0]!) {
  const { token } = await openSession(service);
  const body = { level: 'subtopic', mainTopic, topic, subTopic };
  expect(await ask(service, '/study-progress/toggle', { token, body })).toMatchObject({
    status: 200,
  });
}

/** One chapter for each day from the day before yesterday on, of which only the first was studied. */
async function plan(service: Service, noon: number) {
  // Comes before the sign-in and the study, so that both fall on the plan's first day. The clock
  // isn't set forward again here.
  service.clock.set(noon - 2 * DAY);
  const { token } = await openSession(service);
  const start = keyOf(noon - 2 * DAY);
  const items = chapters.map((chapter, index) => ({
    ...chapter,
    subTopicId: null,
    weight: 1,
    plannedDate: addDays(start, index),
  }));
  const body = planOf({ startDate: start, endDate: addDays(start, 9), items });
  expect(await ask(service, '/syllabus-plan', { token, body })).toMatchObject({ status: 200 });
  await study(service);
}

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first();
/** A figure with what it says, as screen readers hear it. */
const figure = (page: Page, name: string, value: string) =>
  page
    .getByText(name, { exact: true })
    .filter({ visible: true })
    .first()
    .locator('..')
    .getByText(value, { exact: true });

/**
 * What the screens should say, as exact text. The deadline has three wordings, one for each place.
 */
interface Standing {
  /** On Today, in its summary of the plan, and in the planner. */
  deadline: [string, string, string];
  day: string;
  late: number;
  pace: string;
}

/**
 * Starts on Today and ends in the planner. To call it again, the test must first go back to Today.
 */
async function expectSame(page: Page, { deadline, day, late, pace }: Standing) {
  const behind = `${late} ${late === 1 ? 'topic' : 'topics'}`;
  await expect(shown(page, deadline[0])).toBeVisible();
  await expect(shown(page, day)).toBeVisible();
  await jumpTo(page, 'Plan');
  await expect(figure(page, 'Deadline', deadline[1])).toBeVisible();
  await expect(figure(page, 'Your pace', pace)).toBeVisible();
  await expect(shown(page, behind)).toBeVisible();
  await jumpTo(page, 'Progress');
  await expect(shown(page, `${late} behind`)).toBeVisible();

  await page.getByRole('tab', { name: 'Analysis' }).tap();
  await expect(shown(page, `${late} behind`)).toBeVisible();
  await expect(page.getByText('(10 days)').filter({ visible: true })).toBeVisible();

  await openRoute(page, 'SyllabusPlanner');
  await expect(figure(page, 'Days left', deadline[2])).toBeVisible();
  await expect(shown(page, `Behind by ${late}`)).toBeVisible();
  await expect(shown(page, day)).toBeVisible();
  await scroll(page, 500);
  await expect(figure(page, 'Real pace (units/day)', pace)).toBeVisible();
}

test('a plan reads the same on Today, in Analysis and in the planner', async ({
  page,
  service,
}) => {
  const noon = noonOf(Date.now());
  await plan(service, noon);
  await openToday(page, service, noon);
  // The plan runs from day 1 to day 10, so day 3 leaves 7. Chapters were due on days 1, 2, 3 and
  // 4, and the first is done. The second is late; the third is due today and doesn't count yet.
  await expectSame(page, {
    deadline: ['7 days to deadline', '7d', '7'],
    day: 'Day 3 of 10',
    late: 1,
    pace: '—',
  });
  await shot(page, 'planner');

  // Four days on, it is day 7, when the second chapter is studied. Three more lead to day 10, with
  // the third and fourth chapters late. The page's clock makes the same seven days in one step.
  service.clock.advance(4 * DAY);
  await study(service, chapters[1]);
  service.clock.advance(3 * DAY);
  await page.clock.fastForward(7 * DAY);
  await page.getByRole('button', { name: 'Go back' }).tap();
  await page.getByRole('tab', { name: 'Study' }).tap();
  await expectSame(page, {
    deadline: ['Deadline today', 'Today', 'Today'],
    day: 'Day 10 of 10',
    late: 2,
    pace: '0.3',
  });
});
