/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { setZone } from '../../jest/setZone';
import { createBank } from '../../service/bank';
import { dataSets } from '../../service/data/sets';
import { startService, type Service } from '../../service/start';
import { daysUpTo } from '../core/dates';

/** Local time, number of answers, and the streak expected if the days are looked at afterwards. */
const VISITS = [
  ['2026-12-28T08:00', 2, 1],
  ['2026-12-28T21:00', 10, null],
  // On the next day the app stays closed.
  ['2026-12-30T08:00', 0, 0],
  ['2026-12-30T20:30', 7, null],
  ['2026-12-31T23:50', 4, null],
  ['2027-01-01T00:20', 3, 3],
  ['2027-01-01T20:00', 5, null],
  ['2027-01-02T07:00', 0, 3],
  // Two days without the app.
  ['2027-01-05T04:40', 6, 1],
  ['2027-01-05T21:30', 1, null],
  // Three days without the app, and then a week.
  ['2027-01-09T19:00', 2, null],
  ['2027-01-16T09:00', 0, 0],
] as const;
/**
 * Counted back from the last visit on 16 January, 20 days begin on 28 December, the day of the
 * first visit, so the final look covers the whole table.
 */
const DAYS = 20;
/**
 * Takes just the first id of the bank. The same question is answered again and again, so repeated
 * answers have to count towards a day's total.
 */
const [questionId] = createBank(dataSets.decks.content!()[0]!).questionById.keys();

let service: Service;
beforeEach(async () => {
  service = await startService({ data: 'decks' });
});
afterEach(() => service.stop());

async function openAt(phone: ReturnType<typeof createPhone>, moment: string): Promise<App> {
  const app = await phone.open();
  // The moments carry no offset, so they are read as local time in the zone in force, and the same
  // table serves both zones.
  jest.setSystemTime(new Date(moment));
  return app;
}

/**
 * Right and wrong answers alternate, beginning with a right one: a count of 7 gives 4 right and 3
 * wrong, and the day's total has to include both. unwrap() makes a failed save fail the test.
 */
async function answer({ store }: App, count: number) {
  const { questionsApi } = await import('../api/questionsApi');
  const attempts = Array.from({ length: count }, (_, index) => ({
    questionId,
    isCorrect: index % 2 === 0,
  }));
  const save = questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts } as never);
  await store.dispatch(save).unwrap();
}

/** Reads the answered days as a card does when it comes near the viewport. */
async function lookAtDays({ renderHook, wrapper }: App) {
  const [userId] = Object.keys(service.state.users);
  const { useAnsweredDays } = await import('../questions/useAnsweredDays');
  const { useGetDailyTestProgressQuery } = await import('../api/profileApi');
  const { result, unmount } = renderHook(
    () => {
      // currentData stays undefined until there is an answer for exactly these arguments.
      const { currentData } = useGetDailyTestProgressQuery({ userId: userId!, days: DAYS });
      return useAnsweredDays(currentData, { skip: false });
    },
    { wrapper },
  );
  await until(() => result.current.days !== undefined);
  // Stored answers show at once; wait for their refetch.
  await jest.advanceTimersByTimeAsync(3000);
  unmount();
  return result.current;
}

test.each(['Asia/Kolkata', 'America/New_York'])(
  'in %s, what was answered stays with its day, on this phone and on the next one',
  async (zone) => {
    setZone(zone);
    const phone = createPhone(service);
    const nextPhone = createPhone(service);
    await phone.signIn();
    await nextPhone.signIn();
    const byHand = new Map<string, number>();

    // A streak may rest on yesterday: on 2 January nothing is answered yet, but 30 December to 1
    // January still give 3. On 30 December at 8:00 it is 0, because the 29th was missed.
    for (const [moment, count, streak] of VISITS) {
      const [today] = moment.split('T') as [string];
      // Visits on one day add up: 2 and 10 answers make 12 for 28 December. The sum is made before
      // the look, which comes after this visit's answers.
      byHand.set(today, (byHand.get(today) ?? 0) + count);
      let app = await openAt(phone, moment);
      await app.signIn();
      if (count) await answer(app, count);
      if (streak !== null) {
        for (const each of [phone, nextPhone]) {
          // The first phone's app ends before the next phone opens at the same moment. app then
          // refers to the new one, so the end() after the loop closes whichever is still open.
          if (each === nextPhone) {
            app.end();
            app = await openAt(each, moment);
            await app.signIn();
          }
          const looked = await lookAtDays(app);
          const shown = new Map(looked.days!.map((day) => [day.date, day.totalQuestions]));
          // A day missing from the answer becomes undefined and fails against the 0 counted by
          // hand, so empty days such as 29 December have to be listed too.
          const asShown = daysUpTo(today, DAYS - 1).map((day) => [day, shown.get(day)]);
          const asCounted = daysUpTo(today, DAYS - 1).map((day) => [day, byHand.get(day) ?? 0]);
          expect(asShown).toEqual(asCounted);
          expect(looked.today).toMatchObject({ answers: byHand.get(today), streak });
        }
      }
      app.end();
    }
  },
);
