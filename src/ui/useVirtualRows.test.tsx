import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { LazyScrollProvider, useLazyScroll } from './lazySections';
import * as measuring from './topWithin';
import { useVirtualRows } from './useVirtualRows';

jest.mock('./topWithin');
const { topWithin, onMoved } = jest.mocked(measuring);

const HEIGHT = 50;
const rowsOf = (count: number) => Array.from({ length: count }, (_, index) => index);

function Rows({ count }: { count: number }) {
  const { containerProps, drawNear } = useVirtualRows(rowsOf(count), HEIGHT);
  return (
    <View {...containerProps} testID="rows">
      {drawNear((row) => (
        <Text key={row}>{row}</Text>
      ))}
    </View>
  );
}

function Page({ count = 100 }) {
  const { onScroll, lazyCtx } = useLazyScroll();
  return (
    <LazyScrollProvider value={lazyCtx}>
      <ScrollView testID="page" onScroll={onScroll}>
        <Rows count={count} />
      </ScrollView>
    </LazyScrollProvider>
  );
}

const scroll = (y: number, height = 200) =>
  fireEvent.scroll(screen.getByTestId('page'), {
    nativeEvent: { contentOffset: { y }, layoutMeasurement: { height } },
  });

/** Expects the rows from `first` to `last`, and the very first and last, each at its right position. */
function expectRows(first: number, last: number, count = 100) {
  const drawn = [];
  let row = 0;
  for (const { props } of screen.getByTestId('rows').children as ReactTestInstance[]) {
    if (typeof props.children === 'number') {
      expect(row).toBe(props.children);
      drawn.push(row++);
    } else row += StyleSheet.flatten(props.style).height / HEIGHT;
  }
  const isDrawn = (row: number) => !row || row === count - 1 || (row >= first && row <= last);
  expect(drawn).toEqual(rowsOf(count).filter(isDrawn));
}

beforeEach(() => {
  topWithin.mockReturnValue(1000);
  onMoved.mockReturnValue(() => {});
});

test('the first row, the last, and those within a screenful of the viewport are drawn; spacers replace the others', () => {
  render(<Page />);
  expectRows(0, 3);
  // The viewport ends 600 below the first row's top.
  scroll(1400);
  expectRows(4, 15);
  scroll(5800);
  expectRows(92, 99);
  scroll(0);
  expectRows(0, 3);
});

test('rows on a hidden screen stay as they are; after a move on the page, others are drawn', () => {
  render(<Page />);
  scroll(3000);
  expectRows(36, 47);
  topWithin.mockReturnValue(null);
  scroll(0);
  expectRows(36, 47);
  topWithin.mockReturnValue(0);
  fireEvent(screen.getByTestId('rows'), 'layout');
  expectRows(0, 7);
});

test('a short list is drawn whole', () => {
  render(<Page count={3} />);
  expectRows(0, 2, 3);
});
