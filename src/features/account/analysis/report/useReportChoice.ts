import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { localDateKey } from '../../../../core/dates';
import { kv, trySet, tryStore } from '../../../../core/kv';
import { useToday } from '../../../../core/useToday';
import { BASES, type ReportBasis } from './reportFigures';
import { isDayKey, isLatestPeriod, PERIODS, stepAnchor } from './reportPeriods';

const PERIOD_KEY = 'study-report-period';
const ANCHOR_KEY = 'study-report-anchor';
const BASIS_KEY = 'study-report-basis';

const stored = (key: string) => tryStore(() => kv.getString(key));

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

function firstPlace(initialDate: string | undefined): Place {
  if (isDayKey(initialDate)) return placed('day', initialDate);
  const anchor = stored(ANCHOR_KEY);
  const period = storedOption(PERIOD_KEY, PERIODS, 'day');
  return placed(period, isDayKey(anchor) ? anchor : localDateKey());
}

/** What showed the current period goes on with the new day; what stood elsewhere stays. */
function followToday(place: Place, today: string): Place {
  const { period, anchor, chosenOn } = place;
  if (chosenOn === today) return place;
  const isFollowing = isLatestPeriod(anchor, period, chosenOn);
  return { period, anchor: isFollowing ? today : anchor, chosenOn: today };
}

/** The day by which a period is opened: of the current one today, or "Day" would end on its first. */
const dayIn = (period: ReportPeriod, day: string): string =>
  isLatestPeriod(day, period) ? localDateKey() : day;

/** Which period the report shows, and how it counts. With a date it opens that day. */
export function useReportChoice(initialDate?: string) {
  const [place, setPlace] = useState(() => firstPlace(initialDate));
  const [basis, setBasis] = useState(() => storedOption(BASIS_KEY, BASES, 'attempts'));
  const [openedWith, setOpenedWith] = useState(initialDate);
  if (openedWith !== initialDate) {
    setOpenedWith(initialDate);
    if (isDayKey(initialDate)) setPlace(placed('day', initialDate));
  }

  const isFocused = useIsFocused();
  const today = useToday();
  if (isFocused && place.chosenOn !== today) setPlace(followToday(place, today));

  const { period, anchor } = place;
  function open(next: ReportPeriod, day: string) {
    trySet(PERIOD_KEY, next);
    // Whoever looks at the current one wants the one that is current then.
    trySet(ANCHOR_KEY, isLatestPeriod(day, next) ? '' : day);
    setPlace(placed(next, day));
  }
  return {
    period,
    anchor,
    basis,
    /** It may have become another day since the last one was chosen. */
    choosePeriod: (next: ReportPeriod) => open(next, followToday(place, localDateKey()).anchor),
    chooseBasis(next: ReportBasis) {
      trySet(BASIS_KEY, next);
      setBasis(next);
    },
    step: (steps: -1 | 1) => open(period, dayIn(period, stepAnchor(anchor, period, steps))),
    goToToday: () => open(period, localDateKey()),
    /** A part of a longer period. */
    open: (next: ReportPeriod, day: string) => open(next, dayIn(next, day)),
  };
}
export type ReportChoice = ReturnType<typeof useReportChoice>;
