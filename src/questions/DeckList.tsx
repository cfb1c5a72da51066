import type { ReactElement, ReactNode } from 'react';
import { FlatList, Platform, Text, useWindowDimensions } from 'react-native';
import { confirmFeedback } from '../ui/haptics';
import { Tappable } from '../ui/Tappable';
import { withLineBreaks } from './question';

const LINE = 24;
const SPACE = 12;

export interface DeckListRow<Item> {
  item: Item;
  /** Its position in the deck. */
  index: number;
  /** On one line. */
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

/** The items of a long deck that the filter keeps and whose text contains what is searched for. */
export function DeckList<Item>({
  items,
  textOf,
  keeps = () => true,
  search,
  currentIndex,
  drawRow,
}: DeckListProps<Item>) {
  const wanted = search.trim().toLowerCase();
  const rows = items
    .map((item, index): DeckListRow<Item> => {
      const text = withLineBreaks(textOf(item)).replace(/\r?\n/g, ' ');
      return { item, index, text };
    })
    .filter(({ item, text }) => keeps(item) && text.toLowerCase().includes(wanted));
  const { fontScale, height: screen } = useWindowDimensions();
  // Every row has room for two lines, so that the list knows where each one is without drawing it.
  const height = 2 * LINE * fontScale + SPACE;
  // The row before the current one shows that there is more above.
  const first = wanted ? 0 : rows.findIndex(({ index }) => index >= currentIndex) - 1;
  // A list that can't scroll, but is told to begin further down, never draws its first rows.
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
      // A browser would take the scroll to the first row for a drag, and the focus from the search.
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

/** Leads to its place in the deck; holding it saves what stands there. */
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
