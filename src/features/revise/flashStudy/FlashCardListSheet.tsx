import { useDeferredValue } from 'react';
import { Text, View } from 'react-native';
import type { FlashCard } from '../../../api/shapes/questions';
import { textOf } from '../../../core/fields';
import { BookmarkMark } from '../../../questions/BookmarkMark';
import { DeckList, DeckRow, type DeckListRow } from '../../../questions/DeckList';
import { ListSearch } from '../../../ui/SearchField';
import { SideDrawer } from '../../../ui/SideDrawer';

interface CardsProps {
  /** The filtered cards in their current order. */
  cards: FlashCard[];
  index: number;
  savedIds: ReadonlySet<string>;
  /** Held by the screen: it outlasts the sheet's closing. */
  search: string;
  onJump: (index: number) => void;
  onToggleBookmark: (card: FlashCard) => void;
}

interface FlashCardListSheetProps extends CardsProps {
  visible: boolean;
  onSearch: (search: string) => void;
  onClose: () => void;
}

/** Lists all cards of the deck. A tap jumps to a card. */
export function FlashCardListSheet({
  visible,
  onSearch,
  onClose,
  ...cards
}: FlashCardListSheetProps) {
  return (
    <SideDrawer
      visible={visible}
      title="All Cards"
      heading={`All Cards (${cards.cards.length})`}
      width="w-[82%]"
      onClose={onClose}
    >
      <View className="px-3 pb-3">
        <ListSearch placeholder="Search cards…" search={cards.search} onSearch={onSearch} />
      </View>
      <Cards {...cards} />
    </SideDrawer>
  );
}

function Cards({ cards, index, savedIds, search, onJump, onToggleBookmark }: CardsProps) {
  // The drawer and its search field must respond at once; the list may follow a moment later.
  return useDeferredValue(
    <DeckList
      // Mounting a new list is faster than changing every row.
      key={search}
      items={cards}
      textOf={({ concept }) => concept}
      search={search}
      currentIndex={index}
      drawRow={(row, height) => (
        <CardRow
          row={row}
          height={height}
          isCurrent={row.index === index}
          isSaved={savedIds.has(textOf(row.item._id))}
          onJump={onJump}
          onToggleBookmark={onToggleBookmark}
        />
      )}
    />,
    null,
  );
}

interface CardRowProps extends Pick<CardsProps, 'onJump' | 'onToggleBookmark'> {
  row: DeckListRow<FlashCard>;
  height: number;
  isCurrent: boolean;
  isSaved: boolean;
}

function CardRow({ row, height, isCurrent, isSaved, onJump, onToggleBookmark }: CardRowProps) {
  'use memo';
  const { item: card, index, text } = row;
  return (
    <DeckRow
      height={height}
      isCurrent={isCurrent}
      onPress={() => onJump(index)}
      onHold={() => onToggleBookmark(card)}
    >
      <Text className="min-w-6 text-xs/6 font-bold text-secondary">{`${index + 1}.`}</Text>
      <Text
        numberOfLines={2}
        className={`flex-1 text-sm/6 ${isCurrent ? 'font-bold text-accent dark:text-accent-hover' : 'text-text'}`}
      >
        {text}
      </Text>
      {isSaved && <BookmarkMark />}
    </DeckRow>
  );
}
