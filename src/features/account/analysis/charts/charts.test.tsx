import { fireEvent, render, screen } from '@testing-library/react-native';
import { addDays, localDateKey } from '../../../../core/dates';
import type { ReportBucket } from '../report/reportFigures';
import { AttemptBarChart } from './AttemptBarChart';
import { ConsistencyGrid } from './ConsistencyGrid';
import { chartColors } from './chartShapes';
import { OutcomeDonut } from './OutcomeDonut';
import { TestPerformanceChart } from './TestPerformanceChart';

const { correct, wrong } = chartColors;
const bucket = {
  key: 0,
  label: '12A',
  attempted: 10,
  correct: 4,
  tests: 1,
  testCorrect: 7,
  testWrong: 3,
  testAvgAccuracy: 70,
  focusSeconds: 0,
} as ReportBucket;

test('in tests wrong answers stand on the right ones', () => {
  render(<TestPerformanceChart buckets={[bucket]} period="day" />);
  const drawn = JSON.stringify(screen.toJSON());
  const bars = drawn.match(
    new RegExp(`"height":[\\d.]+,"backgroundColor":"(${correct}|${wrong})`, 'g'),
  );
  expect(bars).toEqual([
    `"height":45,"backgroundColor":"${wrong}`,
    `"height":105,"backgroundColor":"${correct}`,
  ]);
});

test('so they do in practice; midnight can be chosen', () => {
  const onSelect = jest.fn();
  const noon = { ...bucket, key: 12, attempted: 1, correct: 1 };
  render(
    <AttemptBarChart buckets={[bucket, noon]} period="day" selectedKey={0} onSelect={onSelect} />,
  );
  expect(screen.getAllByRole('button')[0]).toBeSelected();
  const drawn = JSON.stringify(screen.toJSON());
  expect(drawn.match(/"opacity":[\d.]+/g)).toEqual(['"opacity":1', '"opacity":0.45']);
  const colors = drawn.match(new RegExp(`${correct}|${wrong}`, 'g'));
  expect(colors).toEqual([wrong, correct, correct]);
  fireEvent.press(screen.getAllByRole('button')[0]!);
  expect(onSelect).toHaveBeenCalledWith(0);
});

test('in the grid, today can be tapped before anything is done, and tomorrow not', () => {
  const days = [localDateKey(), addDays(localDateKey(), 1)];
  const buckets = days.map((key) => ({ key, attempted: 0 })) as ReportBucket[];
  const onSelectDay = jest.fn();
  render(<ConsistencyGrid report={{}} period="week" {...{ buckets, onSelectDay }} />);
  screen.getAllByRole('button').forEach((cell) => fireEvent.press(cell));
  expect(onSelectDay.mock.calls).toEqual([[days[0]]]);
});

test.each([
  [1, true, '1 question'],
  [2, true, '2 questions'],
  [1, false, '1 answered'],
])('the ring has %i in its middle (different questions: %s)', (attempted, isUnique, text) => {
  const figures = { attempted, correct: 1, wrong: 0, accuracy: 100 };
  render(<OutcomeDonut {...figures} isUnique={isUnique} />);
  expect(screen.getByText(text)).toBeTruthy();
});
