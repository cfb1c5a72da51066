/*
 * Drives `PagedFlatList` with a stubbed pager that always has more pages, and counts the calls of
 * `more` as the rows change between renders.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList, Text } from 'react-native';
import { PagedFlatList, type Paging } from './PagedFlatList';

const more = jest.fn();
const list = (rows: string[]) => (
  <PagedFlatList
    paged={{ hasLoaded: true, hasMore: true, list: { more } } as unknown as Paging}
    rows={rows}
    keyOf={String}
    renderItem={({ item }) => <Text>{item}</Text>}
    loading={<Text>Loading</Text>}
    empty={<Text>Nothing</Text>}
    onRefreshFailed={() => {}}
  />
);

test('at the end, pages are loaded until one has a row that matches the filters', () => {
  render(list(['a']));
  expect(more).not.toHaveBeenCalled();
  fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
  // `endReached` stores a row count of 1 and asks for the first page.
  expect(more).toHaveBeenCalledTimes(1);

  screen.rerender(list(['a']));
  // Still one row, equal to the stored count, so the effect asks again.
  expect(more).toHaveBeenCalledTimes(2);
  screen.rerender(list(['a', 'b']));
  // Another list that happens to have as many rows as the first.
  screen.rerender(list(['c']));
  // Two rows cleared the stored count, so a single row no longer matches it.
  expect(more).toHaveBeenCalledTimes(2);
});
