import { stepped } from './DateTimeStepper';

it.each([
  [[2025, 0, 31, 9], 'Month', 1, [2025, 2, 3, 9]],
  [[2024, 0, 31, 9], 'Month', 1, [2024, 2, 2, 9]],
  [[2024, 1, 29, 9], 'Year', 1, [2025, 2, 1, 9]],
  [[2025, 0, 1, 9], 'Day', -1, [2024, 11, 31, 9]],
  [[2025, 11, 31, 23, 59], 'Minute', 1, [2026, 0, 1]],
  [[2025, 0, 1, 0, 30], 'Hour', -1, [2024, 11, 31, 23, 30]],
] as const)('from %j a step of the %s by %s', (from, unit, by, to) => {
  const date = ([year = 0, month = 0, day, hour = 0, minute = 0]: readonly number[]) =>
    new Date(year, month, day, hour, minute);
  expect(stepped(date(from), unit, by)).toEqual(date(to));
});
