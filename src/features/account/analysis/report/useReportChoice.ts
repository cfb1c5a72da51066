import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { localDateKey } from '../../../../core/dates';
import { kv, trySet, tryStore } from '../../../../core/kv';
import type { StoredKey } from '../../../../core/storedKeys';
import { useToday } from '../../../../core/useToday';
import { BASES, type ReportBasis } from './reportFigures';
import { isDayKey, isLatestPeriod, PERIODS, stepAnchor } from './reportPeriods';

const PERIOD_KEY = 'study-report-period';
const ANCHOR_KEY = 'study-report-anchor';
const BASIS_KEY = 'study-report-basis';

const stored = (key: StoredKey) => tryStore(() => kv.getString(key));

function storedOption<Value extends string>(
  key: StoredKey,
  options: readonly { value: Value }[],
  usual: Value,
): Value {
  const text = stored(key);
  return options.find(({ value }) => value === text)?.value ?? usual;
}

interface Choice {
  period: ReportPeriod;
  anchor: string;
  /** The day on which it was chosen. */
  chosenOn: string;
}

const chooseNow = (period: ReportPeriod, anchor: string): Choice => ({
  period,
  anchor,
  chosenOn: localDateKey(),
});

function initialChoice(initialDate: string | undefined): Choice {
  if (isDayKey(initialDate)) return chooseNow('day', initialDate);
  const anchor = stored(ANCHOR_KEY);
  const period = storedOption(PERIOD_KEY, PERIODS, 'day');
  return chooseNow(period, isDayKey(anchor) ? anchor : localDateKey());
}

/** On a new day, a choice of the current period moves on to that day; any other choice stays. */
function followToday(choice: Choice, today: string): Choice {
  const { period, anchor, chosenOn } = choice;
  if (chosenOn === today) return choice;
  const isFollowing = isLatestPeriod(anchor, period, chosenOn);
  return { period, anchor: isFollowing ? today : anchor, chosenOn: today };
}

/**
 * The anchor for the period that `day` lies in: today if that is the current period, so that choosing "Day" afterwards
 * opens today and not the period's first day.
 */
const anchorFor = (period: ReportPeriod, day: string): string =>
  isLatestPeriod(day, period) ? localDateKey() : day;

/** The period that the report shows, and how it counts. `initialDate` opens that day. */
export function useReportChoice(initialDate?: string) {
  const [choice, setChoice] = useState(() => initialChoice(initialDate));
  const [basis, setBasis] = useState(() => storedOption(BASIS_KEY, BASES, 'attempts'));
  const [openedWith, setOpenedWith] = useState(initialDate);
  if (openedWith !== initialDate) {
    setOpenedWith(initialDate);
    if (isDayKey(initialDate)) setChoice(chooseNow('day', initialDate));
  }

  const isFocused = useIsFocused();
  const today = useToday();
  if (isFocused && choice.chosenOn !== today) setChoice(followToday(choice, today));

  const { period, anchor } = choice;
  function open(next: ReportPeriod, day: string) {
    trySet(PERIOD_KEY, next);
    // The current period is stored without a day: the next visit shows the period that is current then.
    trySet(ANCHOR_KEY, isLatestPeriod(day, next) ? '' : day);
    setChoice(chooseNow(next, day));
  }
  return {
    period,
    anchor,
    basis,
    /** Moves on to today first: a new day may have begun since the last choice. */
    choosePeriod: (next: ReportPeriod) => open(next, followToday(choice, localDateKey()).anchor),
    chooseBasis(next: ReportBasis) {
      trySet(BASIS_KEY, next);
      setBasis(next);
    },
    step: (steps: -1 | 1) => open(period, anchorFor(period, stepAnchor(anchor, period, steps))),
    goToToday: () => open(period, localDateKey()),
    /** Opens a day or month out of a longer period. */
    open: (next: ReportPeriod, day: string) => open(next, anchorFor(next, day)),
  };
}
export type ReportChoice = ReturnType<typeof useReportChoice>;
