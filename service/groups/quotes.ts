import { z } from 'zod';
import { day } from '../../src/api/shapes/common';
import { rajyaseva } from '../content/exams';
import { marathiQuotes } from '../content/marathiQuotes';
import { quotes } from '../content/quotes';
import { marathiUpdates, updates } from '../content/updates';
import { INDIA, addDays, dateInWords, dayNumber, dayOf, timeOf } from '../days';
import { bankFor, dataNameOf, nowOf, type Api, type Asked } from '../http';
import { readQuery } from '../input';

const UPDATE_DAYS = 14;
const UPDATES_A_DAY = 3;

const isMarathi = (c: Asked) => dataNameOf(c) === rajyaseva.dataName;

const written = (date: string) => dateInWords(timeOf(date), { month: 'long' });

/** The same item for the same day, another one the next day. */
const ofDay = <Item>(items: Item[], date: string): Item =>
  items.at(dayNumber(timeOf(date)) % items.length)!;

/** What Home shows anew each day. */
export function addQuotes(api: Api) {
  api.get('/quotes/today', (c) => {
    const { date = dayOf(nowOf(c), INDIA) } = readQuery(c, z.object({ date: day.optional() }));
    const usual = isMarathi(c) ? marathiQuotes : quotes;
    const quote = ofDay(bankFor(c).quotes ?? usual, date);
    return c.json({ success: true, data: { ...quote, displayDate: written(date) } });
  });

  api.get('/updates', (c) => {
    const items = isMarathi(c) ? marathiUpdates : updates;
    const today = dayOf(nowOf(c), INDIA);
    // No update stands there twice.
    const length = Math.min(UPDATE_DAYS, Math.floor(items.length / UPDATES_A_DAY));
    const data = Array.from({ length }, (_, ago) => {
      const date = addDays(today, -ago);
      const titles = Array.from({ length: UPDATES_A_DAY }, (__, index) => {
        const place = dayNumber(timeOf(date)) * UPDATES_A_DAY + index;
        return { title: items[place % items.length]! };
      });
      return { date: written(date), updates: titles };
    });
    return c.json({ success: true, data });
  });
}
