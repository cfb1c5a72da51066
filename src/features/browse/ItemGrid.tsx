/*
 * Lays the cards of one level out in rows of two and scrolls to a highlighted one. ItemGrid finds
 * the place kept for the open level and mounts a LevelGrid under that place's key; LevelGrid turns
 * items into rows for RowScroll and gives each card its own share of the user's progress. The
 * items and the lens are deferred, and the callbacks pass through useSteady, both to keep
 * redrawing of the cards cheap.
 */
import { useDeferredValue, useLayoutEffect, useRef, useState } from 'react';
import { RefreshControl, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDockClearance } from '../../overlays/floatingBottom';
import { useThemeColors } from '../../ui/theme';
import { ItemCard, type CardActions } from './ItemCard';
import type { LastStudiedContext } from './lastStudied';
import type { CardLens } from './lenses';
import { rowOf } from './levelFigures';
import type { ListPlace } from './ListPlace';
import { nameOf, type BrowseItem, type OpenLevel } from './openLevel';
import type { OwnProgress } from './ownProgress';
import { RowScroll, type RowScroller } from './RowScroll';
import { useHighlightScroll, type Highlight } from './useHighlightScroll';
import { useListPlace } from './useListPlace';
import { wasLastStudied } from './wasLastStudied';

export interface ItemGridProps extends CardActions {
  open: OpenLevel;
  /** As they are to be shown. */
  items: BrowseItem[];
  /** Null for a guest. */
  own: OwnProgress | null;
  lens: CardLens;
  /** The status filter is on: each card shows its status. */
  showsStatus: boolean;
  /** A card to mark and to bring into sight. */
  highlight: Highlight | null;
  lastStudied: LastStudiedContext;
  /** What ages and dates are told by. */
  now: number;
  emptyText: string;
  isRefreshing: boolean;
  onRefresh: () => void;
}

/**
 * The row count, the slice for a row and the highlighted row all rest on this, but drawRow takes
 * exactly two cards from its slice. Changing the number alone would leave cards out or show them
 * twice.
 */
const COLUMNS = 2;

/** The cards of a level. A level to which the user goes back stands where he has left it. */
export function ItemGrid(props: ItemGridProps) {
  // The path is the key, so another level gets a fresh LevelGrid: no ref, deferred list or scroll
  // position carries over from the level before.
  const place = useListPlace(props.open);
  return <LevelGrid key={place.path} place={place.list} {...props} />;
}

function LevelGrid({
  place,
  open,
  items: given,
  own,
  lens: chosenLens,
  showsStatus,
  highlight,
  lastStudied,
  now,
  emptyText,
  isRefreshing,
  onRefresh,
  ...callbacks
}: ItemGridProps & { place: ListPlace }) {
  'use memo';
  const { bottom } = useSafeAreaInsets();
  const clearance = useDockClearance();
  const { accent } = useThemeColors();
  // The rest object holds whatever props are not named above. A new prop that is no card action
  // must be named there, or it ends up among the callbacks.
  const actions = useSteady(callbacks);
  // A pin and a lens answer the finger first; then the cards follow.
  const items = useDeferredValue(given);
  const lens = useDeferredValue(chosenLens);

  // Both titles go through nameOf before they are compared; without a highlight no card matches.
  const isHighlighted = ({ title }: BrowseItem) =>
    highlight !== null && nameOf(title) === nameOf(highlight.title);
  const list = useRef<RowScroller>(null);
  // The row comes from the index: item 5 gives floor(5 / 2) = 2, and an item that isn't found
  // gives floor(-1 / 2) = -1. A guest's list is settled at once, a user's only when no part of the
  // progress is null any more. The returned function is called when the user touches the list.
  const letGo = useHighlightScroll(list, highlight, {
    row: Math.floor(items.findIndex(isHighlighted) / COLUMNS),
    isSettled: !own || Object.values(own).every((part) => part !== null),
  });
  const childLabel =
    open.level === 'main' ? 'Subtopics' : open.scope === 'exam' ? 'Papers' : 'Topics';

  // Ticks and pins have three states here: for a guest they are plainly false, for a user they are
  // null until the set has come, and then true or false.
  const drawCard = (item: BrowseItem) => (
    <ItemCard
      key={item.id}
      item={item}
      childLabel={childLabel}
      isGuest={!own}
      isTicked={own ? (own.ticked?.has(item.key) ?? null) : false}
      isPinned={own ? (own.pinned?.has(item.key) ?? null) : false}
      hasFigures={Boolean(own?.figures)}
      row={own?.figures ? rowOf(own.figures, item) : undefined}
      lens={lens}
      showsStatus={showsStatus}
      isHighlighted={isHighlighted(item)}
      isLastStudied={wasLastStudied(open, item, lastStudied)}
      now={now}
      actions={actions}
    />
  );

  return (
    <RowScroll
      ref={list}
      place={place}
      count={Math.ceil(items.length / COLUMNS)}
      drawRow={(row) => {
        // Five items make ceil(5 / 2) = 3 rows, and the last row finds only a left card. An empty
        // view then fills the right half, as the card would otherwise stretch over the whole row.
        // The left one exists in each row because the count comes from the same list.
        const [left, right] = items.slice(row * COLUMNS);
        return (
          <>
            {drawCard(left!)}
            {right ? drawCard(right) : <View className="flex-1" />}
          </>
        );
      }}
      onTouchStart={letGo}
      contentContainerStyle={{ padding: 12, paddingBottom: bottom + clearance }}
      refreshControl={
        <RefreshControl
          refreshing={isRefreshing}
          onRefresh={onRefresh}
          colors={[accent]}
          tintColor={accent}
        />
      }
      empty={<Text className="px-6 py-12 text-center text-sm/6 text-muted">{emptyText}</Text>}
    />
  );
}

/** The same functions at every drawing, so that no card is drawn again for them. */
function useSteady(given: CardActions): CardActions {
  const latest = useRef(given);
  // It has no dependency list and so runs after each commit, before the screen is painted; a tap
  // therefore reaches the callbacks of the latest drawing.
  useLayoutEffect(() => {
    latest.current = given;
  });
  // The initialiser runs once per mount. Each wrapper looks up `latest.current` when it is called
  // and not when it is made, which lets its identity stay the same while the function behind it
  // changes.
  const [steady] = useState<CardActions>(() => ({
    onOpen: (item) => latest.current.onOpen(item),
    onTick: (item) => latest.current.onTick(item),
    onPin: (item) => latest.current.onPin(item),
    onShare: (item) => latest.current.onShare(item),
    onPractise: (item) => latest.current.onPractise(item),
  }));
  return steady;
}
