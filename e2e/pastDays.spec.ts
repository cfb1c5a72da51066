/*
 * Leads one account through four days of January and checks that the week's chart, the planner's
 * record and the streak keep what belongs to each day. study sends work to the service without the
 * page; openAt then leaves the app, moves the clocks of service and browser together and starts
 * the app again. The steps build on each other: ten answers on Tuesday, none on Wednesday, four on
 * Thursday, so changing one changes the texts expected later.
 */
import type { Page } from '@playwright/test';
import { ask, signIn } from '../jest/serviceClient';
import { createBank } from '../service/bank';
import { planFor, planningContent } from '../service/data/planning';
import type { Service } from '../service/start';
import { expect, scrollTo, shot, test } from './fixtures';
import { jumpTo } from './today';
import { changeStorage, openRoute, scroll } from './phone';

test.use({ data: 'planning' });

/** Of January 2027, whose 12th is a Tuesday, in India. */
const at = (day: number, time: string) => Date.parse(`2027-01-${day}T${time}+05:30`);

const bank = createBank(planningContent()[0]!);
/** A chapter a day, from that Tuesday on. */
const plan = planFor(bank, { ticks: [] } as never, '2027-01-12', 1);
const [questionId] = bank.questionById.keys();

/** What somebody does between two looks at the screens that count it. */
async function study(service: Service, answers: number, ...titles: string[]) {
  const { token } = await signIn(service, service.accounts[1]);
  // The same question repeated: ten attempts at it count as ten answers.
  const attempts = Array(answers).fill({ questionId, isCorrect: true, source: 'practice' });
  await ask(service, '/quiz/save-attempts-batch', { token, body: { attempts } });
  for (const { subTopic, topic, mainTopic } of plan.items) {
    const body = { level: 'subtopic', mainTopic, topic, subTopic };
    // Marks just the chapters of the plan that are named; a title that the plan lacks is passed
    // over silently.
    if (titles.includes(subTopic!)) await ask(service, '/study-progress/mark', { token, body });
  }
}

const text = (page: Page, words: string) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).first();

/** Opens the app on a later day, or at a later hour. */
async function openAt(page: Page, service: Service, moment: number) {
  // Leaves the app first, so that it doesn't live through the jump in time but starts on the new
  // day.
  await page.goto('about:blank');
  service.clock.set(moment);
  await page.clock.setSystemTime(moment);
  await page.goto('/');
}

async function expectWeek(page: Page, week: string) {
  await page.getByRole('tab', { name: 'Study' }).tap();
  await jumpTo(page, 'Progress');
  const days = page.getByRole('img', { name: /^Last 7 days: / });
  await scrollTo(page, days);
  // The label is compared as a whole, so all seven days must fit, from the oldest to today.
  await expect(days).toHaveAttribute('aria-label', `Last 7 days: ${week}`);
}

test('what was done on a day stays with it, also when the plan is laid out anew', async ({
  page,
  service,
}) => {
  service.clock.set(at(12, '08:00'));
  await page.clock.install({ time: at(12, '08:00') });
  const { token } = await signIn(service, service.accounts[1]);
  await ask(service, '/syllabus-plan', { token, body: plan });
  await page.request.post('/api/auth/login', { data: service.accounts[1] });
  await page.goto('/');
  await changeStorage(page, { 'study-dock-hidden': '1', 'onboarding-practice-v1': '1' });
  await page.goto('/');
  const before = 'Wed none; Thu none; Fri none; Sat none; Sun none; Mon none';
  await expectWeek(page, `${before}; Tue none`);
  // Moves the service's clock alone: the work is done on Tuesday evening, while the page stays
  // where it was.
  service.clock.set(at(12, '20:00'));
  await study(service, 10, 'Preamble');

  // On Wednesday the app stays closed.
  await openAt(page, service, at(14, '08:00'));
  const since = 'Tue 10 answered, 10 correct; Wed none';
  await expectWeek(page, `Fri none; Sat none; Sun none; Mon none; ${since}; Thu none`);
  await study(service, 4, 'Duties');

  await openAt(page, service, at(15, '08:00'));
  await openRoute(page, 'SyllabusPlanner');
  const record = page.getByLabel(/^(Last 30 days: |Days cleared |Days studied )/);
  // Begins at the top and scrolls down to the last entry, as a long page mounts its lower parts
  // late.
  const readRecord = async () => {
    await scroll(page, -5000);
    await scrollTo(page, record.last());
    return record.evaluateAll((all) => all.map((each) => each.getAttribute('aria-label')));
  };
  // Tuesday and Thursday are cleared and Wednesday is missed: 2 of 3 days, rounded to 67%.
  const past = [
    'Days cleared 67% 2/3 days',
    'Days studied 2 1 missed',
    'Last 30 days: 2 cleared, 1 missed, 1 upcoming',
  ];
  // Until the newest ticks have come, the phone's own are shown.
  await expect.poll(readRecord).toEqual(past);
  await scroll(page, -5000);
  await page.getByRole('button', { name: 'Rebalance', exact: true }).first().tap();
  await page.getByText(/^Rebalanced/).waitFor();
  // The new layout may move what lies ahead but must leave the three past days alone.
  expect(await readRecord()).toEqual(past);
  await shot(page, 'record');

  // Yesterday's four answers are a streak that the morning doesn't end.
  await openRoute(page, 'StudyPlan');
  await expect(text(page, '1 day streak')).toBeVisible();
  await openRoute(page, 'Focus');
  await page.getByRole('button', { name: 'Start', exact: true }).tap();
  // The recording must have begun before the app is closed, or there would be nothing to carry on.
  await text(page, 'Recording…').waitFor();
  await openAt(page, service, at(15, '10:00'));
  await page.getByRole('button', { name: 'Go back' }).tap();
  const now = 'Tue 10 answered, 10 correct; Wed none; Thu 4 answered, 4 correct; Fri none';
  await expectWeek(page, `Sat none; Sun none; Mon none; ${now}`);
  // From 08:00 to 10:00, although the app was closed in between: the time comes from the clock and
  // not from a page that kept running.
  await expect(text(page, '120 min')).toBeVisible();
  await shot(page, 'today');
});
