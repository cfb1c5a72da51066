/*
 * Feeds a stepper from the rules in `PERIODS` and keeps no state: a move goes to `onOpen` as the
 * first day of a period.
 */
import { PeriodStepper } from '../../../ui/PeriodStepper';
import { distanceText, PERIODS, type PeriodKind } from './periods';

interface PeriodNavigatorProps {
  kind: PeriodKind;
  start: string;
  today: string;
  onOpen: (start: string) => void;
}

/** Leads to earlier weeks, months or years, and back. */
export function PeriodNavigator({ kind, start, today, onOpen }: PeriodNavigatorProps) {
  const { startOf, after, between, label } = PERIODS[kind];
  const current = startOf(today);
  // Counted from the current period: last week gives -1, and from 0 on `isLast` is set.
  const offset = between(current, start);
  return (
    <PeriodStepper
      kind={kind}
      title={label(start)}
      detail={distanceText(kind, offset)}
      isLast={offset >= 0}
      onStep={(by) => onOpen(after(start, by))}
      isCurrent={offset === 0}
      onToday={() => onOpen(current)}
    />
  );
}
