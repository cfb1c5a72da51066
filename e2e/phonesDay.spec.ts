import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { expect, scrollTo, shot, test } from './fixtures';
import { askAs } from './organisers';
import { openToday } from './today';

test.use({ data: 'decks' });

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap();

for (const [zone, offset] of [
  ['Asia/Kolkata', '+05:30'],
  ['America/New_York', '-05:00'],
] as const) {
  test.describe(`a day in ${zone}`, () => {
    test.use({ timezoneId: zone });

    test('from five in the morning until after midnight, every screen counts its answers and exams', async ({
      page,
      service,
    }) => {
      test.slow();
      const at = (day: number, time: string) => Date.parse(`2027-01-${day}T${time}${offset}`);
      let now = at(13, '04:40');
      service.clock.set(now);
      let send = await askAs(service);
      const { collectionName, subTopicId } = deckRoute('Ten questions');
      const asked = await send('/quiz/questions', { collectionName, id: subTopicId });
      const [{ _id: questionId }] = asked.data.subTopicData as [{ _id: string }];
      const answer = (count: number) => {
        const attempt = { questionId, isCorrect: true, source: 'practice' };
        return send('/quiz/save-attempts-batch', { attempts: Array(count).fill(attempt) });
      };
      for (const [name, time] of [
        ['Prelims', at(13, '09:00')],
        ['Mains', at(16, '09:00')],
      ] as const) {
        await send('/countdowns', { name, examDateTime: new Date(time).toISOString() });
      }
      await answer(5);

      for (const [day, time, more, answered, exam] of [
        [13, '05:00', 0, 5, 'today!'],
        [13, '08:00', 2, 7, 'today!'],
        [13, '21:00', 3, 10, '3d'],
        [14, '00:30', 0, 0, '2d'],
      ] as const) {
        const moment = at(day, time);
        service.clock.set(moment);
        send = await askAs(service);
        if (more) await answer(more);
        if (time === '05:00') await openToday(page, service, moment);
        else await page.clock.fastForward(moment - now);
        now = moment;

        await openTab(page, 'Revision');
        await expect(shown(page, `Daily goal ${answered}/20`)).toBeVisible();
        await openTab(page, 'Study');
        await expect(shown(page, new RegExp(`^Practice\\s*${answered}/20$`))).toBeVisible();
        const name = exam === 'today!' ? 'Prelims' : 'Mains';
        await expect(shown(page, new RegExp(`^${name}\\s*· ${exam}$`))).toBeVisible();
        await shot(page, `${day}-${time.replace(':', '')}`);
      }
      const days = page.getByRole('img', { name: /^Last 7 days: / });
      await scrollTo(page, days);
      await expect(days).toHaveAttribute(
        'aria-label',
        /Mon none; Tue none; Wed 10 answered, 10 correct; Thu none$/,
      );
      await shot(page, 'week');
    });
  });
}
