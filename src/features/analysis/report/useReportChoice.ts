/*
 * Holds the report's period, its anchor day and its way of counting. They start from the given
 * date or from what was stored, and the returned methods change the state and, for most choices,
 * the store as well. Each place also notes the day on which it was chosen. When the screen gets
 * the focus or the app comes to the foreground, that note tells whether the anchor meant "today"
 * and has to move on.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { ReportPeriod } from '../../../api/shapes/study';
import { localDateKey } from '../../../core/dates';
import { kv, trySet, tryStore } from '../../../core/kv';
import { onForeground } from '../../../core/onForeground';
import { BASES, type ReportBasis } from './reportFigures';
import { isDayKey, PERIODS, stepAnchor } from './reportPeriods';

const PERIOD_KEY = 'study-report-period';
const ANCHOR_KEY = 'study-report-anchor';
const BASIS_KEY = 'study-report-basis';

const stored = (key: string) => tryStore(() => kv.getString(key));

/**
 * A stored text counts only if it is among the options. A missing or unknown one gives `usual`.
 */
function storedOption<Value extends string>(
  key: string,
  options: readonly { value: Value }[],
  usual: Value,
): Value {
  const text = stored(key);
  return options.find(({ value }) => value === text)?.value ?? usual;
}

interface Place {
  period: ReportPeriod;
  anchor: string;
  /** The day on which it was chosen. */
  chosenOn: string;
}

const placed = (period: ReportPeriod, anchor: string): Place => ({
  period,
  anchor,
  chosenOn: localDateKey(),
});

/**
 * A valid date wins over the stored place and isn't stored itself. Otherwise a missing or
 * malformed anchor becomes today, while the stored period still holds.
 */
function firstPlace(initialDate: string | undefined): Place {
  if (isDayKey(initialDate)) return placed('day', initialDate);
  const anchor = stored(ANCHOR_KEY);
  const period = storedOption(PERIOD_KEY, PERIODS, 'day');
  return placed(period, isDayKey(anchor) ? anchor : localDateKey());
}

/** What stood on today goes on with the new day; what stood elsewhere stays. */
function followToday(place: Place): Place {
  const today = localDateKey();
  // The same object makes React skip the update, so calling this often costs nothing.
  if (place.chosenOn === today) return place;
  // Chosen on Monday with Monday as anchor, it moves to Tuesday when followed on Tuesday. Chosen
  // on Monday with the Friday before, it stays on that Friday.
  const anchor = place.anchor === place.chosenOn ? today : place.anchor;
  return { ...place, anchor, chosenOn: today };
}

/** Which period the report shows, and how it counts. With a date it opens that day. */
export function useReportChoice(initialDate?: string) {
  const [place, setPlace] = useState(() => firstPlace(initialDate));
  const [basis, setBasis] = useState(() => storedOption(BASIS_KEY, BASES, 'attempts'));
  const [openedWith, setOpenedWith] = useState(initialDate);
  // Setting state while rendering makes React render again at once, before the old place can be
  // seen. `openedWith` has to be set first and in each case, or this would loop. A new date that
  // isn't a valid day leaves the place as it is.
  if (openedWith !== initialDate) {
    setOpenedWith(initialDate);
    if (isDayKey(initialDate)) setPlace(placed('day', initialDate));
  }

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    // Passes an updater, so the effect needs no `place` among its dependencies and works on the
    // latest one.
    const follow = () => setPlace(followToday);
    // Midnight may have passed while another screen had the focus, when nothing was listening.
    follow();
    return onForeground(follow);
  }, [isFocused]);

  const { period, anchor } = place;
  return {
    period,
    anchor,
    basis,
    // The anchor stays, so the new period is shown around the same day.
    choosePeriod(next: ReportPeriod) {
      trySet(PERIOD_KEY, next);
      setPlace(placed(next, anchor));
    },
    chooseBasis(next: ReportBasis) {
      trySet(BASIS_KEY, next);
      setBasis(next);
    },
    step(steps: -1 | 1) {
      const next = stepAnchor(anchor, period, steps);
      trySet(ANCHOR_KEY, next);
      setPlace(placed(period, next));
    },
    goToToday: () => setPlace(placed(period, localDateKey())),
    /** From a calendar: the next visit begins where the last step led. */
    openDay(day: string) {
      trySet(PERIOD_KEY, 'day');
      setPlace(placed('day', day));
    },
    /** A part of a longer period. */
    open(next: ReportPeriod, day: string) {
      trySet(PERIOD_KEY, next);
      trySet(ANCHOR_KEY, day);
      setPlace(placed(next, day));
    },
  };
}
export type ReportChoice = ReturnType<typeof useReportChoice>;
