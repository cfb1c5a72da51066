/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Europe/Berlin"}
 */
import { setLanguage } from '../../jest/setLanguage';
import { daysAgo } from './daysAgo';
import {
  addDays,
  dateAndTime,
  dateWithYearIfFar,
  formatYMD,
  daysUntil,
  daysLater,
  localDateKey,
  dateRangeText,
  rangeDates,
} from './dates';
import { shortAge } from './shortAge';

const at = (moment: string) => new Date(moment).getTime();

test.each([
  // now, the moment, its distance in days
  ['2027-03-10T08:00', '2027-03-09T18:36', -1],
  ['2027-03-10T08:00', '2027-03-10T18:36', 0],
  ['2027-03-10T08:00', '2027-03-11T18:36', 1],
  ['2027-03-10T08:00', '2027-03-11T00:00', 1],
  ['2027-03-10T21:00', '2027-03-10T07:00', 0],
  ['2027-03-10T21:00', '2027-03-11T07:00', 1],
  ['2027-03-10T21:00', '2027-03-12T07:00', 2],
  ['2027-03-10T23:59', '2027-03-11T00:00', 1],
  ['2027-03-11T00:00', '2027-03-10T23:59', -1],
  // Clocks change on both days: 28 March has 23 hours, 31 October has 25.
  ['2027-03-27T21:00', '2027-03-28T07:00', 1],
  ['2027-03-28T00:30', '2027-03-29T00:00', 1],
  ['2027-03-29T08:00', '2027-03-27T23:30', -2],
  ['2027-10-30T21:00', '2027-10-31T07:00', 1],
  ['2027-10-31T00:00', '2027-10-31T23:59', 0],
  ['2027-11-01T08:00', '2027-10-30T18:36', -2],
])('at %s, %s is %d days away', (now, moment, days) => {
  expect(daysUntil(at(moment), at(now))).toBe(days);
  expect(addDays(localDateKey(new Date(now)), days)).toBe(moment.slice(0, 10));
  if (days < 0) {
    const words = days === -1 ? 'yesterday' : `${-days}d ago`;
    expect(daysAgo(new Date(moment).toISOString(), at(now))).toBe(words);
  }
});

test('a day of 25 hours is over before yesterday begins', () => {
  expect(shortAge(at('2027-10-31T00:10'), at('2027-10-31T23:50'))).toBe('1d ago');
  expect(daysLater(at('2027-10-30T09:00'), 3)).toEqual(new Date('2027-11-02T09:00'));
});

test.each([
  ['2026-12-01', 'Dec 1, 2026'],
  ['2026-11-30T23:30:00.000Z', 'Dec 1, 2026'],
  ['2026-12-01T22:30:00+01:00', 'Dec 1, 2026'],
  ['2026-12-01T23:30:00.000Z', 'Dec 2, 2026'],
  ['soon', 'soon'],
])('the service’s day "%s" reads "%s"', (day, text) => expect(formatYMD(day, 'long')).toBe(text));

test('what is no date is in no number of days', () => {
  expect(daysUntil('soon', 0)).toBeNaN();
  expect([daysAgo(null, 0), daysAgo('', 0)]).toEqual([null, null]);
});

test.each([
  ['en-IN', '2026-12-21', '21 – 27 December 2026'],
  ['en-US', '2026-12-21', 'December 21 – 27, 2026'],
  ['en-IN', '2026-11-30', '30 November – 6 December 2026'],
  ['en-IN', '2026-12-28', '28 December 2026 – 3 January 2027'],
  ['en-US', '2026-12-28', 'December 28, 2026 – January 3, 2027'],
  ['mr-IN', '2026-12-21', '21 – 27 डिसेंबर, 2026'],
  ['ja', '2026-12-21', '2026年12月21 – 27日'],
])('in %s, the week from %s on reads %s', (language, monday, text) => {
  const format = new Intl.DateTimeFormat(language, {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    numberingSystem: 'latn',
  });
  expect(dateRangeText(format, monday, addDays(monday, 6))).toBe(text);
});

test.each([
  ['2026-12-31', '2027-01-05', 'short', 'Dec 31'],
  ['2027-01-04', '2026-12-30', 'weekdayAndDate', 'Mon, Jan 4'],
  // Of another year, half a year is far.
  ['2027-06-28', '2026-12-30', 'short', 'Jun 28'],
  ['2027-06-29', '2026-12-30', 'short', 'Jun 29, 2027'],
  ['2027-10-28', '2027-01-01', 'short', 'Oct 28'],
  ['2027-10-29', '2027-01-01', 'short', 'Oct 29, 2027'],
  ['2027-01-01', '2027-10-29', 'weekdayAndDate', 'Fri, Jan 1, 2027'],
] as const)('%s, seen on %s, %s: %s', (day, today, form, text) => {
  expect(dateWithYearIfFar(day, today, form)).toBe(text);
});

test.each([
  ['2026-05-01', '2027-06-05', '2026-12-30', 'May 1, 2026 → Jun 5, 2027'],
  ['2026-11-20', '2027-01-15', '2026-12-30', 'Nov 20 → Jan 15'],
  ['2026-05-01', '2026-11-05', '2026-12-30', 'May 1 → Nov 5'],
  // One end is far from today.
  ['2026-11-20', '2027-07-15', '2026-12-30', 'Nov 20, 2026 → Jul 15, 2027'],
  ['2026-11-20', '2027-01-15', '2027-06-30', 'Nov 20, 2026 → Jan 15, 2027'],
])('the range from %s to %s, seen on %s: %s', (first, last, today, text) => {
  expect(rangeDates(first, last, today).join(' → ')).toBe(text);
});

test.each([
  ['en-IN', 'Sat, 2 Jan', '2/1/2027'],
  ['hi-IN', 'शनि, 2 जन॰', '2/1/2027'],
  ['mr-IN', 'शनि, 2 जाने', '2/1/2027'],
  // Dates in a right-to-left language would scramble the English sentences around them.
  ['ur-IN', 'Sat, 2 Jan', '2/1/2027'],
  ['ar', 'Sat, 2 Jan', '2/1/2027'],
])('on a phone in %s, a day reads "%s", "%s"', (language, inWords, inFigures) => {
  setLanguage(language);
  jest.isolateModules(() => {
    const dates = jest.requireActual<typeof import('./dates')>('./dates');
    expect(dates.formatYMD('2027-01-02', 'weekdayAndDate')).toBe(inWords);
    expect(dates.dateInFigures('2027-01-02T14:05')).toBe(inFigures);
  });
  setLanguage('en-US');
});

test.each([
  [new Date(2025, 0, 5, 9, 5), 'Jan 5, 2025, 09:05'],
  ['soon', ''],
])('the moment %s is written as "%s"', (moment, text) => expect(dateAndTime(moment)).toBe(text));
