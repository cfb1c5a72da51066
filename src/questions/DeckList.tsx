import type { ReactElement, ReactNode } from 'react';
import { FlatList, Platform, Text, useWindowDimensions } from 'react-native';
import { displayText } from '../core/displayText';
import { searchQuery, searchText } from '../core/searchText';
import { confirmFeedback } from '../ui/haptics';
import { Tappable } from '../ui/Tappable';

const LINE = 24;
const SPACE = 12;

export interface DeckListRow<Item> {
  item: Item;
  /** The item's position in the whole deck, not among the matches. */
  index: number;
  /** The item's text without its line breaks. */
  text: string;
}

interface DeckListProps<Item> {
  items: Item[];
  textOf: (item: Item) => unknown;
  keeps?: (item: Item) => boolean;
  search: string;
  currentIndex: number;
  /** Draws a `DeckRow`. */
  drawRow: (row: DeckListRow<Item>, height: number) => ReactElement;
}

/** The items of a long deck that pass the filter and match the search. */
export function DeckList<Item>({
  items,
  textOf,
  keeps = () => true,
  search,
  currentIndex,
  drawRow,
}: DeckListProps<Item>) {
  const wanted = searchQuery(search);
  const rows = items
    .map((item, index): DeckListRow<Item> => {
      const text = displayText(textOf(item)).replaceAll('\n', ' ');
      return { item, index, text };
    })
    .filter(({ item, text }) => keeps(item) && searchText(text).includes(wanted));
  const { fontScale, height: screen } = useWindowDimensions();
  // All rows are two lines high, so that the list can scroll to any of them without drawing the rest.
  const height = 2 * LINE * fontScale + SPACE;
  // Starts one row early, which shows that there is more above.
  const first = wanted ? 0 : rows.findIndex(({ index }) => index >= currentIndex) - 1;
  // A list that is too short to scroll never draws the rows before its `initialScrollIndex`.
  const canScroll = rows.length * height > screen;
  return (
    <FlatList
      className="flex-1"
      data={rows}
      keyExtractor={({ index }) => String(index)}
      getItemLayout={(_, at) => ({ length: height, offset: height * at, index: at })}
      initialScrollIndex={canScroll ? Math.max(0, first) : 0}
      initialNumToRender={14}
      maxToRenderPerBatch={14}
      windowSize={9}
      keyboardShouldPersistTaps="handled"
      // A browser takes the scroll to the first row for a drag, which would blur the search field.
      keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
      renderItem={({ item: row }) => drawRow(row, height)}
      ListEmptyComponent={
        <Text className="py-10 text-center text-sm/6 text-secondary">No matches.</Text>
      }
    />
  );
}

interface DeckRowProps {
  height: number;
  isCurrent: boolean;
  onPress: () => void;
  onHold: () => void;
  children: ReactNode;
}

/** A press jumps to the item, a long press bookmarks it. */
export function DeckRow({ height, isCurrent, onPress, onHold, children }: DeckRowProps) {
  return (
    <Tappable
      selected={isCurrent}
      className={`flex-row items-center gap-2.5 border-b border-border px-3 active:bg-surface2 ${isCurrent ? 'bg-accent/15' : ''}`}
      style={{ height }}
      delayLongPress={450}
      onPress={onPress}
      onLongPress={() => {
        confirmFeedback();
        onHold();
      }}
    >
      {children}
    </Tappable>
  );
}
