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
import { useStable } from '../../../core/useStable';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { focusPage } from '../../../platform/passFocus';
import { ACTIVE_X, MIN_X } from '../../../questions/questionSwipe';
import { RoundButton } from '../../../ui/RoundButton';
import { resolveSwipeZone, type Step } from '../../../ui/swipe/decisions';
import { SwipeArea } from '../../../ui/swipe/SwipeArea';
import { stepBottomTab } from '../../../ui/swipe/SwipeSections';
import { useReduceMotion } from '../../../ui/useReduceMotion';
import type { DealtCard } from './dealtCard';

const REACH = { activeX: ACTIVE_X, failY: 14, minX: MIN_X };
/** A card is the current one as soon as so much of it shows. */
const MOSTLY = 0.6;

interface CardPagesProps {
  cards: DealtCard[];
  index: number;
  onIndex: (index: number) => void;
  drawCard: (card: DealtCard) => ReactNode;
  /** Asks again for cards that couldn't be loaded. */
  onMore: () => void;
  /** Stands after the last card. */
  ending: ReactNode;
}

const STILL_MS = 100;
/** What only matters once a card is read waits so long: it must not hold up whoever leafs on. */
export const LEAFING_MS = 500;

/**
 * To be called when a finger has let go of what scrolls within a card: on Android it takes the pages
 * along past the card's end, and they may stay between two cards.
 */
export const SettlePages = createContext(() => {});

/** The cards one below the other, each as high as the page. Only those near the current one are there. */
export function CardPages(props: CardPagesProps) {
  const { cards, index, onIndex, drawCard, onMore, ending } = props;
  const [height, setHeight] = useState(0);
  const scrollRef = useRef<ScrollView>(null);
  const offset = useRef(0);
  const isStill = useReduceMotion();
  const { height: screenHeight } = useWindowDimensions();
  // The next card is always there. The one after it is drawn once there is time for it.
  const drawn = useDeferredValue(index, -1);
  const from = Math.max(0, index - 1);
  const near = cards.slice(from, Math.max(index + 1, drawn + 2) + 1);

  /** The card to which a button or a swipe is just turning, until the pages rest there. */
  const turning = useRef<number>(undefined);
  const isHeld = useRef(false);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The same function, or each turn would draw all cards anew.
  const settle = useCallback(() => {
    function lookIn(wait: number) {
      clearTimeout(settling.current);
      settling.current = setTimeout(() => {
        const pages = scrollRef.current;
        const y = (turning.current ?? Math.round(offset.current / height)) * height;
        if (pages && isHeld.current) return lookIn(wait);
        if (!pages || Math.abs(offset.current - y) < 1) {
          settling.current = turning.current = undefined;
          return;
        }
        // Broken off, or not yet begun on a slow phone. Never a jump: a browser would add to it what
        // is left of the glide, and rest between two cards.
        pages.scrollTo({ y, animated: !isStill });
        lookIn(2 * wait);
      }, wait);
    }
    lookIn(STILL_MS);
  }, [height, isStill]);

  function follow(y: number) {
    offset.current = y;
    if (settling.current) settle();
    const at = Math.round(y / height);
    if (at < cards.length && Math.abs(y / height - at) <= 1 - MOSTLY) onIndex(at);
  }

  const keepPlace = useEffectEvent(() => {
    // Measured by the old height, it would tell of another card.
    if (turning.current === undefined) offset.current = index * height;
    scrollRef.current?.scrollTo({ y: (turning.current ?? index) * height, animated: false });
    settle();
  });
  useEffect(() => keepPlace(), [height]);
  // A new card may stand where the deck had ended.
  const lookAgain = useEffectEvent(() => follow(offset.current));
  useEffect(() => lookAgain(), [cards.length]);

  function letGo() {
    isHeld.current = false;
  }

  function turn(step: Step) {
    const at = (turning.current ?? Math.round(offset.current / height)) + step;
    if (at >= cards.length) onMore();
    if (at < 0 || at >= cards.length) return;
    turning.current = at;
    // A card that was taken away under the finger never told.
    letGo();
    scrollRef.current?.scrollTo({ y: at * height, animated: !isStill });
    settle();
  }
  const { onTurn } = useStable({ onTurn: turn });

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
        // In a browser it has no height while another tab hides it.
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}
      >
        {height > 0 && (
          <ScrollView
            ref={scrollRef}
            className="snap-y snap-mandatory"
            showsVerticalScrollIndicator={false}
            // Android cuts it to whole pixels: one too few would add up from card to card.
            snapToInterval={height + 0.01}
            disableIntervalMomentum
            decelerationRate="fast"
            scrollEventThrottle={16}
            // On a phone, the touch counts as cancelled as soon as the pages follow the finger.
            onScrollBeginDrag={() => {
              isHeld.current = true;
            }}
            onScrollEndDrag={letGo}
            onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
          >
            <View style={{ height: (cards.length + (ending ? 1 : 0)) * height }}>
              <SettlePages value={settle}>
                {near.map((card, at) => (
                  <CardPage
                    key={card.uid}
                    card={card}
                    draw={drawCard}
                    top={(from + at) * height}
                    height={height}
                    isInFront={from + at === index}
                  />
                ))}
              </SettlePages>
              {ending && (
                <Page
                  top={cards.length * height}
                  height={height}
                  // No button turns to it: whoever reads on after the last card comes there.
                  isInFront={index === cards.length - 1}
                >
                  {ending}
                </Page>
              )}
            </View>
          </ScrollView>
        )}
      </View>
      <PageButtons isFirst={index === 0} onTurn={onTurn} />
    </SwipeArea>
  );
}

interface PageProps {
  top: number;
  height: number;
  /** The others are only seen, while the pages turn. */
  isInFront: boolean;
  children: ReactNode;
}

function Page({ top, height, isInFront, children }: PageProps) {
  const ref = useRef<View>(null);
  // Hidden later: a browser then styles all that is in it anew. What comes in front is open at once.
  const isLeft = useDebouncedValue(!isInFront, LEAFING_MS, false);
  useLayoutEffect(() => {
    if (isInFront) focusPage(ref);
  }, [isInFront]);
  return (
    <View
      ref={ref}
      aria-hidden={isLeft && !isInFront}
      // Android has no view of its own for one that only places others, unless it is hidden: each turn
      // would take two cards out of the window and put them in again.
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

/** Drawn again only when something about it has changed. */
function CardPage({ card, draw, ...place }: CardPageProps) {
  'use memo';
  return <Page {...place}>{draw(card)}</Page>;
}

/** Between the capture button and the dock's bubble, which float over everything else. */
function PageButtons({ isFirst, onTurn }: { isFirst: boolean; onTurn: (step: Step) => void }) {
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
      <RoundButton icon="chevron-down" label="Next card" onPress={() => onTurn(1)} />
    </View>
  );
}
