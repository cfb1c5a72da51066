/*
 * Sets the clocks of service and page to chosen days in March and checks what the screens say
 * after a night. The first test builds a history through the service, finishes a revision in the
 * app and reads the next date on three screens. The second sends the phone to sleep and wakes it
 * with the network still down. The service's clock and the page's are separate, so each jump in
 * time has to be made on both.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { deckRoute } from '../service/data/decks';
import { browse, card } from './browse';
import { expect, scrollTo, shot, test } from './fixtures';
import { askAs } from './organisers';
import { changeStorage, openRoute, setInFront } from './phone';
import { openToday } from './today';

test.use({ data: 'decks' });

const DECK = 'Ten questions';

/** Of March 2026, in India. */
const at = (day: string, time: string) => Date.parse(`2026-03-${day}T${time}+05:30`);

test('the morning after a revision, every screen names the same day for the next one', async ({
  page,
  service,
}) => {
  service.clock.set(at('09', '18:00'));
  let send = await askAs(service);
  const { collectionName, subTopicId } = deckRoute(DECK);
  const asked = await send('/quiz/questions', { collectionName, id: subTopicId });
  const ids = asked.data.subTopicData.map(({ _id }: { _id: string }) => _id) as string[];
  const answer = (questions: string[], isCorrect: boolean) =>
    send('/quiz/save-attempts-batch', {
      attempts: questions.map((questionId) => ({ questionId, isCorrect, source: 'practice' })),
    });
  // The first question is answered wrongly and all the others rightly, which gives it a schedule
  // of its own.
  await answer(ids.slice(0, 1), false);
  await answer(ids.slice(1), true);
  await send('/revision-schedule/touch', { subTopicId, enrollOnly: true });

  // Both come back in two days: the question that was wrong, and the subtopic.
  const evening = at('10', '18:36');
  service.clock.set(evening);
  // More than a day has passed on the service's clock, so the session is opened anew before
  // anything else is sent.
  send = await askAs(service);
  await answer(ids.slice(0, 1), true);
  await page.clock.install({ time: evening });
  // Requests of `page.request` share their cookies with the page, so the app is signed in when it
  // opens.
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  await changeStorage(page, { 'onboarding-study-v1': '1', 'study-dock-hidden': '1' });
  await openRoute(page, 'RevisionSchedule');
  await page.getByRole('button', { name: `Done: ${DECK}` }).tap();
  await page.getByRole('button', { name: 'Hard' }).tap();
  await expect(page.getByText('Next in 2 days.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByText(/^in 2d · 12 Mar/)).toBeVisible();

  const morning = at('11', '08:00');
  service.clock.set(morning);
  // This is 13 h 24 min, from 18:36 to 08:00. The page isn't loaded again, so it has to notice the
  // new day by itself. A moment 48 hours after that evening is still 34 h 36 min away, which
  // rounded up would be two days; by the calendar, 12 March is tomorrow.
  await page.clock.fastForward(morning - evening);
  await expect(page.getByText(/^tomorrow · 12 Mar/)).toBeVisible();
  await expect(page.getByLabel('Thursday: 1 revision')).toBeVisible();
  await shot(page, 'schedule');

  await page.goBack();
  await page.getByRole('tab', { name: 'Study' }).tap();
  await scrollTo(page, page.getByText(/^Coming up: Ten questions in.1d$/));
  await shot(page, 'today');

  await browse(page, 'Indian Polity', 'Constitution');
  // The browser has to agree with the schedule, though the card speaks of what is known and not of
  // a date.
  await expect(card(page, DECK)).toContainText('Known · review tomorrow');
  await shot(page, 'browser');
});

test.describe('a phone whose network needs a moment after waking', () => {
  test.use({ data: 'day' });

  test('has the day on Today soon after', async ({ page, service }) => {
    let now = at('09', '21:00');
    await openToday(page, service, now);
    const missing = page.getByText(/^(Not known right now|Not loaded yet\.)/);
    // Now all of the page is mounted.
    await scrollTo(page, page.getByText('All your tools').filter({ visible: true }).first());
    // Requests that are still under way would otherwise be caught by the faults below.
    await page.waitForLoadState('networkidle');
    // The network comes back later each day, from 0.3 s to 3 s after waking, so the app cannot
    // rely on one quick second attempt.
    for (const [day, gapMs] of [
      ['10', 300],
      ['11', 1_000],
      ['12', 3_000],
    ] as const) {
      await setInFront(page, false);
      const morning = at(day, '07:00');
      service.clock.set(morning);
      // Set first, as a sleeping phone asks for nothing.
      const mend = service.faults.add({ path: '*', refuse: true });
      // The first night lasts 10 hours, from 21:00 to 07:00, and the later ones 24.
      await page.clock.fastForward(morning - now);
      now = morning;
      await setInFront(page, true);
      // Both are needed: the gap has to pass in real time, and a failure has to be on the page.
      // Without the second, the check for nothing missing could succeed before anything had
      // failed.
      await Promise.all([wait(gapMs), missing.first().waitFor({ state: 'attached' })]);
      // Removes the fault. The 15 s allowed below are less than the usual pause, so waiting that
      // out would not be enough.
      mend();
      // The usual pause after a failure is 30 seconds.
      await expect(missing, `after ${gapMs} ms`).toHaveCount(0, { timeout: 15_000 });
    }
  });
});
