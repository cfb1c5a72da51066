import { useEffect } from 'react';
import { localDateKey } from '../dates';
import { useToday } from '../useToday';

interface Asked {
  /** When the last answer came. */
  fulfilledTimeStamp?: number;
  refetch: () => unknown;
}

/** Today's day key. As a new day begins, asks anew for an answer of an earlier one. */
export function useNewDay(
  { fulfilledTimeStamp, refetch }: Asked,
  dayOf: (moment?: Date) => string = localDateKey,
): string {
  const day = useToday(dayOf);
  const isOld = fulfilledTimeStamp !== undefined && dayOf(new Date(fulfilledTimeStamp)) !== day;
  useEffect(() => {
    if (isOld) void refetch();
  }, [isOld, refetch]);
  return day;
}
