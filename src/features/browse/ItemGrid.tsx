import { FlatList, Pressable, Text } from 'react-native';
import type { LastStudiedContext } from './lastStudied';
import type { CardLens } from './lenses';
import type { BrowseItem, OpenLevel } from './openLevel';
import type { OwnProgress } from './ownProgress';

export interface ItemGridProps {
  open: OpenLevel;
  /** As they are to be shown. */
  items: BrowseItem[];
  /** Null for a guest. */
  own: OwnProgress | null;
  lens: CardLens;
  /** The status filter is on: each card shows its status. */
  showsStatus: boolean;
  /** The title of a card to mark and bring into sight. */
  highlight: string | null;
  lastStudied: LastStudiedContext;
  /** What ages and dates are told by. */
  now: number;
  emptyText: string;
  isRefreshing: boolean;
  onRefresh: () => void;
  onOpen: (item: BrowseItem) => void;
  onTick: (item: BrowseItem) => void;
  onPin: (item: BrowseItem) => void;
  onShare: (item: BrowseItem) => void;
  /** Asks which of its questions to practise. */
  onPractise: (item: BrowseItem) => void;
}

export function ItemGrid({ items, onOpen }: ItemGridProps) {
  return (
    <FlatList
      data={items}
      keyExtractor={({ id }) => id}
      numColumns={2}
      renderItem={({ item }) => (
        <Pressable accessibilityRole="button" className="flex-1 p-4" onPress={() => onOpen(item)}>
          <Text className="text-text">{item.title}</Text>
        </Pressable>
      )}
    />
  );
}
