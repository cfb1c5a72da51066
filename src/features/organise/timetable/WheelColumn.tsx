import { useEffect, useEffectEvent, useRef, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { twoDigits } from '../../../core/duration';
import { clampBetween } from '../../../core/clampBetween';
import { Tappable } from '../../../ui/Tappable';
import { tints, withAlpha } from '../../../ui/theme';

const PICKER_ITEM_HEIGHT = 40;
const WHEEL_HEIGHT = 5 * PICKER_ITEM_HEIGHT;
const MARGIN = (WHEEL_HEIGHT - PICKER_ITEM_HEIGHT) / 2;
/** A wheel can only be scrolled once its dialog is laid out. */
const LAYOUT_MS = 40;
/** Browsers don't report the end of a scroll: it has ended when nothing has moved for so long. */
const REST_MS = 120;

interface WheelColumnProps {
  label: string;
  items: number[];
  selected: number;
  onSelect: (item: number) => void;
}

/** A wheel of numbers: the one in the middle is selected. */
export function WheelColumn({ label, items, selected, onSelect }: WheelColumnProps) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const offset = useRef(items.indexOf(selected) * PICKER_ITEM_HEIGHT);
  const isHeld = useRef(false);
  /** The wheel turns to a row by itself: the rows on its way aren't selected. */
  const isOnItsWay = useRef(false);
  /** The newest props: the other wheel may have changed the time since this one last moved. */
  const latest = useRef({ selected, onSelect });
  useEffect(() => {
    latest.current = { selected, onSelect };
  });

  function scrollTo(index: number) {
    offset.current = index * PICKER_ITEM_HEIGHT;
    isOnItsWay.current = true;
    scroll.current?.scrollTo({ y: offset.current, animated: true });
    settleAtRest();
  }
  function selectMiddleRow() {
    const index = clampBetween(
      Math.round(offset.current / PICKER_ITEM_HEIGHT),
      0,
      items.length - 1,
    );
    if (items[index] !== latest.current.selected) latest.current.onSelect(items[index]!);
    return index;
  }
  // If the dialog is closed while the wheel turns, the row in the middle is selected.
  const selectBeforeUnmount = useEffectEvent(selectMiddleRow);
  useEffect(() => {
    const scrollToSelected = () => scroll.current?.scrollTo({ y: offset.current, animated: false });
    const timer = setTimeout(scrollToSelected, LAYOUT_MS);
    return () => {
      clearTimeout(timer);
      clearTimeout(rest.current);
      selectBeforeUnmount();
    };
  }, []);

  function settle() {
    isOnItsWay.current = false;
    if (isHeld.current) return;
    const index = selectMiddleRow();
    if (offset.current !== index * PICKER_ITEM_HEIGHT) scrollTo(index);
  }
  function settleAtRest() {
    clearTimeout(rest.current);
    rest.current = setTimeout(settle, REST_MS);
  }
  function hold(isHolding: boolean) {
    isHeld.current = isHolding;
    if (isHolding) isOnItsWay.current = false;
    else settleAtRest();
  }

  return (
    <View role="group" aria-label={label} className="w-20" style={{ height: WHEEL_HEIGHT }}>
      <View
        className="absolute inset-x-0 border-y border-accent"
        style={{
          top: MARGIN,
          height: PICKER_ITEM_HEIGHT,
          backgroundColor: withAlpha(tints.indigo, '1a'),
          pointerEvents: 'none',
        }}
      />
      <ScrollView
        ref={scroll}
        showsVerticalScrollIndicator={false}
        snapToInterval={PICKER_ITEM_HEIGHT}
        decelerationRate="fast"
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingVertical: MARGIN }}
        onTouchStart={() => hold(true)}
        onTouchEnd={() => hold(false)}
        onTouchCancel={() => hold(false)}
        // Android cancels the touch as soon as it becomes a drag.
        onScrollBeginDrag={() => hold(true)}
        onScrollEndDrag={() => hold(false)}
        onScroll={({ nativeEvent }) => {
          if (!isOnItsWay.current) offset.current = nativeEvent.contentOffset.y;
          settleAtRest();
        }}
      >
        {items.map((item, index) => (
          <Tappable
            key={item}
            label={`${label} ${twoDigits(item)}`}
            selected={item === selected}
            className="items-center justify-center"
            style={{ height: PICKER_ITEM_HEIGHT }}
            onPress={() => {
              onSelect(item);
              scrollTo(index);
            }}
          >
            <Text
              maxFontSizeMultiplier={1.2}
              className={`text-xl font-bold tabular-nums ${item === selected ? 'text-accent' : 'text-secondary'}`}
            >
              {twoDigits(item)}
            </Text>
          </Tappable>
        ))}
      </ScrollView>
    </View>
  );
}
