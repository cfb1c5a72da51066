/*
 * Checks the geometry of the chart with numbers that can be worked out by hand: labels, touches,
 * the place of "Today", and the paths of lines and bars.
 */
import { item, planOf } from '../../../jest/samplePlan';
import { buildStudiedSet } from '../plan/planUnits';
import { axisValue, chartShapes, gridLabel, indexAt, todayLabelX } from './chartShapes';
import { measurePlan } from './planProgress';

const WIDTH = 244; // The plot is 200 wide.

/**
 * Nothing is studied, and one topic falls on each end of the plan.
 */
const pointsOf = (startDate: string, endDate: string, today: string) =>
  measurePlan({
    plan: planOf({ startDate, endDate, items: [item('a', startDate), item('b', endDate)] }),
    studiedSet: buildStudiedSet([]),
    progressItems: [],
    dailyDays: [],
    today,
  }).points;

test('values beside the grid', () => {
  expect([0, 17.5, 999, 1000, 1250, 15_000].map(axisValue)).toEqual([
    '0',
    '18',
    '999',
    '1k',
    '1.3k',
    '15k',
  ]);
  expect([0.5, 1, 1.5, 12.5].map(gridLabel)).toEqual(['', '1', '', '13']);
});

// Five points stand 50 apart, from 34 to 234. A touch at 58 gives 24 / 200 * 4 = 0.48 and rounds
// to 0; at 60 it is 0.52 and rounds to 1.
test('a finger means the nearest point, also beside the plot', () => {
  expect([0, 34, 58, 60, 234, 400].map((x) => indexAt(x, 5, WIDTH))).toEqual([0, 0, 0, 1, 4, 4]);
  expect(indexAt(200, 1, WIDTH)).toBe(0);
});

test('"Today" stands only where it is clear of the dates at the edges', () => {
  const shown = (index: number, count: number) => todayLabelX(index, count, WIDTH) !== null;
  expect([-1, 0, 1, 2, 3, 4].map((index) => shown(index, 5))).toEqual([
    false,
    false,
    false,
    true,
    false,
    false,
  ]);
  // Point 50 of 100 lies at about 135, which leaves 101 on the left and 99 on the right. That
  // clears the 80 needed, but not the 104 at a text scale of 1.3.
  expect([20, 50, 80].map((index) => shown(index, 100))).toEqual([false, true, false]);
  // Large text needs more room.
  expect(todayLabelX(50, 100, WIDTH, 1.3)).toBeNull();
});

test('lines need two points, and what lies ahead is not drawn as nothing done', () => {
  const total = { metric: 'topics', view: 'total' } as const;
  const oneDay = chartShapes(pointsOf('2026-12-24', '2026-12-24', '2026-12-24'), total, WIDTH);
  expect(oneDay).toMatchObject({
    plan: null,
    done: null,
    area: null,
    lastDone: { x: 134, y: 150 },
  });

  // The planned total is 1 until the last day and then 2, so its line runs at half height, 75, and
  // ends at 0, the top. The done line stops at today, the second point.
  const week = pointsOf('2026-12-21', '2026-12-25', '2026-12-22');
  expect(chartShapes(week, total, WIDTH)).toMatchObject({
    plan: 'M34 75L84 75L134 75L184 75L234 0',
    done: 'M34 150L84 150',
  });
  // Two closed shapes are the flat bars of the two days up to today; the three days ahead get
  // none.
  const days = chartShapes(week, { metric: 'topics', view: 'daily' }, WIDTH);
  expect(days.idleDays.match(/Z/g)).toHaveLength(2);
  expect(days).toMatchObject({ busyDays: '', done: null });
});
