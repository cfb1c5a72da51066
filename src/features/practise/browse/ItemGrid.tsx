import { useDeferredValue, useRef } from 'react';
import { Text, useWindowDimensions, View, type ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useJustChanged } from '../../../core/doubleTap';
import { useHeldInPlace } from '../../../core/useHeldInPlace';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { countTicked, isDone, tickStateOf, type Ticked } from '../../../syllabus/progress';
import type { BrowseFilterState } from './browseFilters';
import { ItemCard, type CardActions } from './ItemCard';
import type { LastStudiedContext } from './lastStudied';
import { rowOf } from './levelFigures';
import type { ListPosition } from './ListPosition';
import { nameOf, type BrowseItem, type OpenLevel } from './openLevel';
import type { OwnProgress } from './ownProgress';
import { RowScroll, type RowScroller } from './RowScroll';
import { useHighlightScroll, type Highlight } from './useHighlightScroll';
import { wasLastStudied } from './wasLastStudied';

export interface ItemGridProps extends CardActions {
  open: OpenLevel;
  /** The scroll position in this level. Another level needs a new grid. */
  position: ListPosition;
  /** Filtered and sorted. */
  items: BrowseItem[];
  filters: BrowseFilterState;
  /** Null for a guest. */
  own: OwnProgress | null;
  /** Reserves height for figures that arrive later: they would push the cards below down. */
  reservesHeight: boolean;
  /** A card to highlight and scroll to. */
  highlight: Highlight | null;
  lastStudied: LastStudiedContext;
  /** The current time, for ages and dates. */
  now: number;
  refreshControl: ScrollViewProps['refreshControl'];
}

const COLUMNS = 2;
/** The height of a card without figures. */
const BARE_HEIGHT = 168;
/** The height that the figures add, with four lines. Few cards have more. */
const PANEL = { frame: 14, text: 64 };

const tickIn = (item: BrowseItem, ticked: Ticked) =>
  tickStateOf(item, countTicked(item.units, ticked), ticked);

/** The cards of a level. */
export function ItemGrid({
  position,
  open,
  items: listed,
  filters,
  own,
  reservesHeight,
  highlight,
  lastStudied,
  now,
  refreshControl,
  ...callbacks
}: ItemGridProps) {
  'use memo';
  const { bottom } = useSafeAreaInsets();
  const clearance = useDockClearance();
  const { fontScale } = useWindowDimensions();
  // A pin or a tick can move or hide its card: until the user scrolls, all cards stay where they are.
  const { settled, hold } = useHeldInPlace(listed, JSON.stringify(filters));
  const holdingCards = (act: (item: BrowseItem) => void) => (item: BrowseItem) => {
    hold();
    act(item);
  };
  const actions = useStableCallbacks({
    ...callbacks,
    onTick: holdingCards(callbacks.onTick),
    onPin: holdingCards(callbacks.onPin),
  });
  // Deferred: the pressed button is painted first, then the cards.
  const items = useDeferredValue(settled);
  // A new user's cards shrink once it is known that there are no figures: a tap may be meant for what was there before.
  const haveShrunk = useJustChanged(reservesHeight, false) && !reservesHeight;
  const lens = useDeferredValue(filters.cardLens);

  const isHighlighted = ({ title }: BrowseItem) =>
    highlight !== null && nameOf(title) === nameOf(highlight.title);
  const list = useRef<RowScroller>(null);
  const stopHighlightScroll = useHighlightScroll(list, highlight, {
    row: Math.floor(items.findIndex(isHighlighted) / COLUMNS),
    isSettled: !own || Object.values(own).every((part) => part !== null),
  });
  const childLabel = open.level === 'main' ? 'Subtopic' : open.scope === 'exam' ? 'Paper' : 'Topic';

  const drawCard = (item: BrowseItem) => (
    <ItemCard
      key={item.id}
      item={item}
      childLabel={childLabel}
      isGuest={!own}
      tick={own ? own.ticked && tickIn(item, own.ticked) : false}
      isDone={Boolean(own?.ticked && isDone(item, own.ticked))}
      isPinned={own ? (own.pinned?.has(item.key) ?? null) : false}
      hasFigures={Boolean(own?.figures)}
      row={own?.figures ? rowOf(own.figures, item) : undefined}
      lens={lens}
      leastHeight={
        reservesHeight ? BARE_HEIGHT + PANEL.frame + PANEL.text * fontScale : BARE_HEIGHT
      }
      showsStatus={filters.modeFilter !== 'all'}
      isHighlighted={isHighlighted(item)}
      isLastStudied={wasLastStudied(open, item, lastStudied)}
      now={now}
      actions={actions}
    />
  );

  return (
    <RowScroll
      ref={list}
      position={position}
      count={Math.ceil(items.length / COLUMNS)}
      drawRow={(row) => {
        const [left, right] = items.slice(row * COLUMNS);
        return (
          <>
            {drawCard(left!)}
            {right ? drawCard(right) : <View className="flex-1" />}
          </>
        );
      }}
      onTouchStart={stopHighlightScroll}
      contentContainerStyle={{
        padding: 12,
        paddingBottom: bottom + clearance,
        pointerEvents: haveShrunk ? 'none' : 'auto',
      }}
      refreshControl={refreshControl}
      empty={
        <Text className="px-6 py-12 text-center text-sm/6 text-secondary">
          {filters.filter === 'ticked' ? 'Nothing ticked yet.' : 'Nothing here yet.'}
        </Text>
      }
    />
  );
}
