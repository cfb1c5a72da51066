/*
 * Draws the current range and page between two buttons, and keeps no state of its own: a press
 * reports the wanted page to the parent, which passes the new numbers back in. Whether a button
 * works is decided in one place, by comparing the page it would lead to with the current one.
 */
import { Text, View } from 'react-native';
import { withNoBreakSpaces } from '../core/withNoBreakSpaces';
import { Icon } from './icons';
import { Tappable } from './Tappable';
import { tints, useThemeColors, useTintInk, withAlpha } from './theme';
import type { PaginationState } from './usePagination';

/**
 * Takes the fields of `usePagination` under their own names, so a caller can spread the hook's
 * result into the bar.
 */
interface PagerBarProps extends Omit<PaginationState<unknown>, 'pageRows' | 'setPage'> {
  onPageChange: (page: number) => void;
  /** What the rows are, in the plural: "tests". */
  label?: string;
  color?: string;
}

/** Turns the pages of a list. Draws nothing for a single page. */
export function PagerBar({
  page,
  pages,
  from,
  to,
  total,
  onPageChange,
  label = 'items',
  color = tints.indigo,
}: PagerBarProps) {
  // Written as a negation so that NaN is caught as well as 0 and 1.
  if (!(pages > 1)) return null;
  const button = (name: 'Prev' | 'Next') => {
    // Clamped to 1 up to `pages`. On page 3 of 3, "Next" gives 4, clamped to 3, which equals the
    // current page, so the button gets `false` instead of a handler.
    const next = Math.min(Math.max(page + (name === 'Prev' ? -1 : 1), 1), pages);
    return (
      <TurnButton
        name={name}
        label={label}
        color={color}
        onPress={next !== page && (() => onPageChange(next))}
      />
    );
  };
  return (
    <View className="flex-row items-center justify-between gap-2">
      {button('Prev')}
      <Text className="shrink text-center text-xs/5 text-secondary">
        <Text className="font-bold text-text">
          {from}–{to}
        </Text>
        {` of ${total} ${label} · ${withNoBreakSpaces(`page ${page}/${pages}`)}`}
      </Text>
      {button('Next')}
    </View>
  );
}

interface TurnButtonProps {
  name: 'Prev' | 'Next';
  label: string;
  color: string;
  /** False if there is no such page. */
  onPress: false | (() => void);
}

/**
 * `onPress` doubles as the enabled flag: `false` disables the button, mutes its ink and drops the
 * tinted background.
 */
function TurnButton({ name, label, color, onPress }: TurnButtonProps) {
  const { muted } = useThemeColors();
  const inkOf = useTintInk();
  const ink = onPress ? inkOf(color) : muted;
  const isBack = name === 'Prev';
  return (
    <Tappable
      label={`${isBack ? 'Previous' : 'Next'} ${label}`}
      disabled={!onPress}
      className="min-h-11 justify-center active:opacity-60 disabled:opacity-40"
      vibrates
      repeats
      onPress={onPress || undefined}
    >
      <View
        className="min-h-8 flex-row items-center gap-0.5 rounded-full px-2.5"
        style={onPress && { backgroundColor: withAlpha(color, '1a') }}
      >
        {isBack && <Icon name="chevron-left" size={14} color={ink} />}
        <Text className="text-xs/5 font-bold" style={{ color: ink }}>
          {name}
        </Text>
        {!isBack && <Icon name="chevron-right" size={14} color={ink} />}
      </View>
    </Tappable>
  );
}
