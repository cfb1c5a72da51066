/*
 * Publishes the syllabus anew while a user has ticks and a plan made from the old one, and checks
 * that both still count. The plan is sent to the service before the app opens, and the ticks are
 * read back from the service, not only from the screen. A second test looks at two shapes of
 * content: a chapter without subtopics, and an exam that has only old papers.
 */
import type { Page } from '@playwright/test';
import { ask, signIn as openSession } from '../jest/serviceClient';
import { createBank } from '../service/bank';
import { rajyaseva } from '../service/content/exams';
import { noonOf } from '../service/data/day';
import { otherContent } from '../service/data/other';
import { planFor } from '../service/data/planning';
import { dayOf } from '../service/days';
import { browse, card } from './browse';
import { expect, shot, test } from './fixtures';
import { openRoute } from './phone';
import { openToday } from './today';

test.use({ data: 'other' });

const POLITY = 'INDIAN POLITY & GOVERNANCE';
const [content] = otherContent();
/**
 * These are found by the beginning of their title, as the full one is what changes later; `POLITY`
 * is the corrected form.
 */
const subjects = content!.subjects.filter(({ title }) => title.startsWith('INDIAN POLITY'));

/**
 * Only what can be seen counts, so a button of the same name on a hidden screen is not taken.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const tick = (page: Page, name: string) =>
  page.getByRole('checkbox', { name, exact: true }).filter({ visible: true });
const firstQuestion = (page: Page) => page.getByText(/^1 \/ \d+ · Score 0$/);

test('ticks, plan and practice go on when the syllabus comes anew with other ids and a corrected title', async ({
  page,
  service,
}) => {
  // A Wednesday: the plan has no work for Sundays.
  const noon = noonOf(Date.UTC(2026, 11, 23));
  // Set before the session is opened and the plan is made, so that both belong to this day.
  // `Date.UTC` counts months from 0, so 11 is December.
  service.clock.set(noon);
  const { token } = await openSession(service, service.accounts[0]);
  // The plan is made from this subject alone and without papers, so its topics can be ticked in
  // the chapter opened below.
  const bank = createBank({ ...content!, subjects, papers: [] });
  const plan = planFor(bank, { ticks: [] } as never, dayOf(noon, -330), 5);
  expect(await ask(service, '/syllabus-plan', { token, body: plan })).toMatchObject({
    status: 200,
  });
  await openToday(page, service, noon);
  await browse(page, POLITY, 'Constitution');
  await tick(page, 'Introduction').tap();
  // The service may not know a list that is still empty.
  const ticks = async () =>
    ((await ask(service, '/study-progress', { token })).data ?? []) as object[];
  await expect.poll(ticks).toHaveLength(1);

  // Everything but the title is handed over as it was. The app is then opened again, to fetch the
  // new syllabus.
  service.publish([{ ...content!, subjects: subjects.map((old) => ({ ...old, title: POLITY })) }]);
  await page.goto('/');
  await browse(page, POLITY, 'Constitution');
  await expect(tick(page, 'Introduction')).toBeChecked();
  // Taking the tick away shows that it is tied to the topic. If it were looked for only under the
  // new id, the old entry would remain and the list would not become empty.
  await tick(page, 'Introduction').tap();
  await expect.poll(ticks).toEqual([]);
  await tick(page, 'Introduction').tap();
  await expect.poll(ticks).toHaveLength(1);

  await page.getByRole('tab', { name: 'Today' }).tap();
  // One of the five planned topics is ticked, which leaves 4, though the plan was made from the
  // old syllabus. The line need only be attached, as it may lie outside the view.
  await expect(page.getByText('1/5 topics · 4 left')).toBeAttached();
  await shot(page, 'today');
  await button(page, "Practice today's planned topics").tap();
  await expect(firstQuestion(page)).toBeVisible();
  await shot(page, 'practice');
});

test('a chapter without subtopics has questions, and an exam with old papers only leads to them', async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page);
  await browse(page, POLITY);
  await card(page, 'Panchayati Raj').tap();
  await page.getByRole('dialog').getByRole('button', { name: 'Start Practice' }).tap();
  await expect(firstQuestion(page)).toBeVisible();

  // The exam is changed directly in the service's state and before the second account signs in, so
  // that the app starts with it.
  for (const user of Object.values(service.state.users)) user.profile.selectedExam = rajyaseva;
  await signIn(page, service.accounts[1]);
  // The wait begins before the screen opens, as the answer could otherwise arrive unnoticed.
  const syllabus = page.waitForResponse('**/auth/categories');
  await openRoute(page, 'RevisionSchedule');
  await syllabus;
  await button(page, 'Go study something').tap();
  await expect(page.getByRole('heading', { name: 'All Exams' })).toBeVisible();
  await expect(card(page, 'Prelims 2019')).toBeVisible();
});
