import { render, screen } from '@testing-library/react-native';
import { ChartFrame } from './ChartFrame';
import { linesOf } from './chartLines';

test.each([
  ['a column without one breaks the line', [50, 100, null, 0, 25], ['10,50 30,0', '70,100 90,75']],
  ['a lone one is a point', [null, null, 50, null, null], ['50,50']],
  ['the only one stands in the middle', [50], ['50,50']],
  ['nothing leaves the plot', [130, -20], ['25,0 75,100']],
  ['none, no line', [null], []],
])('percentages as lines: %s', (_, percents, lines) => {
  const drawn = linesOf(percents, 100, 100);
  expect(drawn.map((line) => line.map(({ x, y }) => `${x},${y}`).join(' '))).toEqual(lines);
});

test('a bridged line goes on', () => {
  expect(linesOf([50, null, 100], 90, 100, true)).toEqual([
    [
      { x: 15, y: 50 },
      { x: 75, y: 0 },
    ],
  ]);
});

const hours = Array.from({ length: 24 }, (_, hour) => `${hour % 12 || 12}${hour < 12 ? 'A' : 'P'}`);
const days = (count: number, text: (day: number) => string) =>
  Array.from({ length: count }, (_, index) => text(index + 1));

test.each([
  ['a week', days(7, (day) => `D${day}`), false, 'D1 D2 D3 D4 D5 D6 D7'],
  ['the hours of a day', hours, false, '12A 3A 6A 9A 12P 3P 6P 9P'],
  ['a month', days(31, String), false, '1 5 9 13 17 21 25 29'],
  [
    'days up to today',
    days(28, (day) => `${day}/12`),
    true,
    '4/12 8/12 12/12 16/12 20/12 24/12 28/12',
  ],
  [
    'weeks up to this one',
    days(12, (day) => `${day} Nov`),
    true,
    '2 Nov 4 Nov 6 Nov 8 Nov 10 Nov 12 Nov',
  ],
  ['a single day', ['1/12'], true, '1/12'],
])('the labels of %s', (_, labels, endsToday, shown) => {
  render(
    <ChartFrame height={100} labels={labels} endsToday={endsToday}>
      {null}
    </ChartFrame>,
  );
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(
    shown.match(/\S+( Nov)?/g),
  );
});

// At the largest text size in a chart.
test.each([
  ['100%', 28],
  ['64.5h', 30],
])('%s has the room that it takes beside the plot', (mark, width) => {
  render(
    <ChartFrame height={100} marks={[mark, '0']}>
      {null}
    </ChartFrame>,
  );
  expect(screen.getByText(mark).props.style.width).toBeGreaterThanOrEqual(width);
});

test('no two dates run into each other on a narrow phone', () => {
  for (let count = 1; count <= 40; count++) {
    const labels = days(count, () => '24/12');
    const { unmount } = render(
      <ChartFrame height={100} labels={labels}>
        {null}
      </ChartFrame>,
    );
    const positions = screen
      .getAllByText('24/12')
      .map(({ props }) => (parseFloat(props.style.left) / 100) * 226);
    const gaps = positions.slice(1).map((position, index) => position - positions[index]!);
    // Such a date takes 26 points.
    expect(Math.min(Infinity, ...gaps)).toBeGreaterThan(28);
    unmount();
  }
});

test.each([
  ['the last of many narrow columns', days(30, () => '24/12'), true, 226 / 30],
  ['one without a label', days(30, () => '24/12'), false, Infinity],
  ['a wide one', days(7, () => 'Mon'), true, Infinity],
])('no label stands out of the chart: %s', (_, labels, endsToday, column) => {
  const { root } = render(
    <ChartFrame height={100} labels={labels} endsToday={endsToday}>
      {null}
    </ChartFrame>,
  );
  // Such a date takes 26 points.
  const least = Math.max(0, (26 - column) / 2);
  expect(root.props.style.paddingRight).toBeGreaterThanOrEqual(least);
  expect(root.props.style.paddingRight > 0).toBe(least > 0);
});
