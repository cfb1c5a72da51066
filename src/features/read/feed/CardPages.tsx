import {
  createContext,
  useCallback,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
} from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useDebouncedValue } from '../../../core/useDebouncedValue';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { focusPage } from '../../../platform/passFocus';
import { ACTIVE_X, MIN_X } from '../../../questions/questionSwipe';
import { Announcement } from '../../../ui/Announcement';
import { RoundButton } from '../../../ui/RoundButton';
import { resolveSwipeZone, type Step } from '../../../ui/swipe/decisions';
import { SwipeArea } from '../../../ui/swipe/SwipeArea';
import { stepBottomTab } from '../../../ui/swipe/SwipeSections';
import { useReduceMotion } from '../../../ui/useReduceMotion';
import type { DealtCard } from './dealtCard';

const REACH = { activeX: ACTIVE_X, failY: 14, minX: MIN_X };
/** A card becomes the current one when this part of it is visible. */
const CURRENT_FROM = 0.6;

interface CardPagesProps {
  cards: DealtCard[];
  index: number;
  onIndex: (index: number) => void;
  drawCard: (card: DealtCard) => ReactNode;
  /** Retries to load more cards. */
  onMore: () => void;
  /** Shown after the last card. */
  ending: ReactNode;
}

/** The pages count as at rest this long after the last scroll event. */
const STILL_MS = 100;
/** Delays the work for a card until the reader stays on it: passing many cards must be fast. */
export const LEAFING_MS = 500;

/**
 * To be called when a finger lets go of a scroll view within a card. On Android, scrolling past its end
 * moves the pages too, which may then rest between two cards.
 */
export const SettlePages = createContext(() => {});

/** The cards below each other, each as high as the page. Only those near the current one are there. */
export function CardPages(props: CardPagesProps) {
  const { cards, index, onIndex, drawCard, onMore, ending } = props;
  const [height, setHeight] = useState(0);
  const [isAtEnding, setAtEnding] = useState(false);
  /** The ending is the page after the last card. */
  const page = isAtEnding ? cards.length : index;
  const pageCount = cards.length + (ending ? 1 : 0);
  const scrollRef = useRef<ScrollView>(null);
  const offset = useRef(0);
  const reducesMotion = useReduceMotion();
  const { height: screenHeight } = useWindowDimensions();
  // The next card is always mounted. The one after it waits until React has time for it.
  const drawn = useDeferredValue(index, -1);
  const from = Math.max(0, index - 1);
  const near = cards.slice(from, Math.max(index + 1, drawn + 2) + 1);

  /** The card to which a button or a swipe is scrolling, until the pages have come to rest there. */
  const turning = useRef<number>(undefined);
  const isHeld = useRef(false);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Moves pages that have stopped between two cards to the nearest one. Memoised, because a new function would
  // re-render all cards at each turn.
  const settle = useCallback(() => {
    function checkAfter(wait: number) {
      clearTimeout(settling.current);
      settling.current = setTimeout(() => {
        const pages = scrollRef.current;
        const y = (turning.current ?? Math.round(offset.current / height)) * height;
        if (pages && isHeld.current) return checkAfter(wait);
        if (!pages || Math.abs(offset.current - y) < 1) {
          settling.current = turning.current = undefined;
          return;
        }
        // The scroll was interrupted, or hasn't started yet on a slow phone. It must be animated: a
        // browser adds the rest of a running scroll to a jump, and would rest between two cards.
        pages.scrollTo({ y, animated: !reducesMotion });
        checkAfter(2 * wait);
      }, wait);
    }
    checkAfter(STILL_MS);
  }, [height, reducesMotion]);

  function follow(y: number) {
    offset.current = y;
    if (settling.current) settle();
    const at = Math.round(y / height);
    setAtEnding(at >= cards.length);
    if (at < cards.length && Math.abs(y / height - at) <= 1 - CURRENT_FROM) onIndex(at);
  }

  const stayOnCard = useEffectEvent(() => {
    // The old offset was measured with the old height, and would now mean another card.
    if (turning.current === undefined) offset.current = page * height;
    scrollRef.current?.scrollTo({ y: (turning.current ?? page) * height, animated: false });
    settle();
  });
  useEffect(() => stayOnCard(), [height]);
  // A new card may have replaced the end of the deck, which the reader was looking at.
  const updateIndex = useEffectEvent(() => follow(offset.current));
  useEffect(() => updateIndex(), [cards.length]);

  function letGo() {
    isHeld.current = false;
  }

  function turn(step: Step) {
    const at = (turning.current ?? Math.round(offset.current / height)) + step;
    if (at >= cards.length) onMore();
    if (at < 0 || at >= pageCount) return;
    turning.current = at;
    // A card that was unmounted under the finger has never reported the end of the touch.
    letGo();
    scrollRef.current?.scrollTo({ y: at * height, animated: !reducesMotion });
    settle();
  }
  const { onTurn } = useStableCallbacks({ onTurn: turn });

  return (
    <SwipeArea
      reach={REACH}
      onSwipe={(step, startY) => {
        if (resolveSwipeZone({ startY, screenHeight }) === 'top') turn(step);
        else stepBottomTab('Feed', step);
      }}
    >
      <View
        className="flex-1"
        onTouchStart={() => {
          isHeld.current = true;
          turning.current = undefined;
          onMore();
        }}
        onTouchEnd={letGo}
        onTouchCancel={letGo}
        // In a browser, the height is 0 while another tab is in front.
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}
      >
        {height > 0 && (
          <ScrollView
            ref={scrollRef}
            className="snap-y snap-mandatory"
            showsVerticalScrollIndicator={false}
            // Android rounds down to whole pixels: a missing pixel would add up from card to card.
            snapToInterval={height + 0.01}
            disableIntervalMomentum
            decelerationRate="fast"
            scrollEventThrottle={16}
            // On a phone, the touch is cancelled as soon as the pages start to scroll.
            onScrollBeginDrag={() => {
              isHeld.current = true;
            }}
            onScrollEndDrag={letGo}
            onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
          >
            <View style={{ height: pageCount * height }}>
              <SettlePages value={settle}>
                {near.map((card, at) => (
                  <CardPage
                    key={card.uid}
                    card={card}
                    draw={drawCard}
                    top={(from + at) * height}
                    height={height}
                    isInFront={from + at === page}
                  />
                ))}
              </SettlePages>
              {ending && (
                <Page top={cards.length * height} height={height} isInFront={isAtEnding}>
                  {ending}
                </Page>
              )}
            </View>
          </ScrollView>
        )}
      </View>
      <Announcement of={isAtEnding}>{isAtEnding ? 'No more cards' : ''}</Announcement>
      <PageButtons isFirst={page === 0} isLast={isAtEnding} onTurn={onTurn} />
    </SwipeArea>
  );
}

interface PageProps {
  top: number;
  height: number;
  /** Other pages are visible only while scrolling, and hidden from screen readers. */
  isInFront: boolean;
  children: ReactNode;
}

function Page({ top, height, isInFront, children }: PageProps) {
  const ref = useRef<View>(null);
  // Hidden with a delay, because a browser then recomputes all styles in the page. Shown without one.
  const isLeft = useDebouncedValue(!isInFront, LEAFING_MS, false);
  useLayoutEffect(() => {
    if (isInFront) focusPage(ref);
  }, [isInFront]);
  return (
    <View
      ref={ref}
      aria-hidden={isLeft && !isInFront}
      // Android drops a View that only positions its children, unless it is hidden. Without this, each
      // turn would detach and attach two cards.
      collapsable={false}
      className="absolute inset-x-0 snap-start snap-always px-3"
      style={{ top, height }}
    >
      {children}
    </View>
  );
}

interface CardPageProps extends Omit<PageProps, 'children'> {
  card: DealtCard;
  draw: CardPagesProps['drawCard'];
}

/** Re-renders only if its own props change. */
function CardPage({ card, draw, ...page }: CardPageProps) {
  'use memo';
  return <Page {...page}>{draw(card)}</Page>;
}

interface PageButtonsProps {
  isFirst: boolean;
  isLast: boolean;
  onTurn: (step: Step) => void;
}

/** Lies between the capture button and the dock's bubble, which float over everything. */
function PageButtons({ isFirst, isLast, onTurn }: PageButtonsProps) {
  'use memo';
  const clearance = useDockClearance();
  return (
    <View className="flex-row justify-center gap-4 pt-3" style={{ height: clearance }}>
      <RoundButton
        icon="chevron-up"
        label="Previous card"
        disabled={isFirst}
        onPress={() => onTurn(-1)}
      />
      <RoundButton
        icon="chevron-down"
        label="Next card"
        disabled={isLast}
        onPress={() => onTurn(1)}
      />
    </View>
  );
}
