import { useState } from 'react';
import { useGetStudyReportQuery } from '../../../../api/reportApi';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { tzOffset } from '../../../../core/dates';
import type { Report } from './reportFigures';

/** An answer, and the period for which it was asked. */
export interface ShownReport {
  period: ReportPeriod;
  anchor: string;
  report: Report;
}

/** In seconds. */
const FRESH_FOR = 60;

interface Asked {
  period: ReportPeriod;
  anchor: string;
  /** Another part of the screen asks for this week's report, and asks again when it is old. */
  isWeekKept: boolean;
}

/** The chosen period's report. Until it comes the last one stays, unless it can't be had. */
export function useShownReport({ period, anchor, isWeekKept }: Asked) {
  const [offset] = useState(tzOffset);
  const query = useGetStudyReportQuery(
    { period, date: anchor, tzOffset: offset },
    // Any other answer may be from before a practice that has just ended.
    { refetchOnMountOrArgChange: isWeekKept && period === 'week' ? FRESH_FOR : true },
  );

  const [last, setLast] = useState<ShownReport | null>(null);
  const report = query.currentData?.data;
  let shown = last;
  if (report) {
    const isSame = last?.report === report && last.period === period && last.anchor === anchor;
    if (!isSame) shown = { period, anchor, report };
  } else if (query.error) {
    shown = null;
  }
  if (shown !== last) setLast(shown);

  return {
    shown,
    /** It belongs to another period. */
    isOutdated: !report && shown !== null,
    isFetching: query.isFetching,
    /** Also while it is asked for again. */
    hasFailed: query.error !== undefined,
    refetch: query.refetch,
    cameAt: query.fulfilledTimeStamp,
  };
}
