/*
 * Checks when the list asks for its next page. Layout and content size are sent as events, since
 * nothing is measured in the test.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList, Text } from 'react-native';
import { PagedFlatList } from './PagedFlatList';
import type { PagedList } from './usePagedRows';

const more = jest.fn();
const list = (rows: string[]) => (
  <PagedFlatList
    paged={
      { hasLoaded: rows.length > 0, hasMore: true, list: { more } } as unknown as PagedList<string>
    }
    rows={rows}
    keyOf={String}
    renderItem={({ item }) => <Text>{item}</Text>}
    loading={<Text>Loading</Text>}
    empty={<Text>Nothing</Text>}
    onRefreshFailed={() => {}}
  />
);
const lengthen = (length: number) =>
  fireEvent(screen.UNSAFE_getByType(FlatList), 'contentSizeChange', 320, length);

test('the next page waits until the end of the measured rows is near', () => {
  render(list([]));
  fireEvent(screen.UNSAFE_getByType(FlatList), 'layout', {
    nativeEvent: { layout: { height: 600 } },
  });
  lengthen(500);
  // The empty list, 500 long in a room of 600, has already asked; those calls mustn't count below.
  more.mockClear();

  screen.rerender(list(['a', 'b']));
  // The end is now 3400 below the visible part, too far to ask for more.
  lengthen(4000);
  expect(more).not.toHaveBeenCalled();
  // What is left after removals can't be scrolled.
  lengthen(700);
  expect(more).toHaveBeenCalled();
});
