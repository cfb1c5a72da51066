import { useState } from 'react';
import { useGetStudyReportQuery } from '../../../../api/reportApi';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { tzOffset } from '../../../../core/dates';
import type { Report } from './reportFigures';

/** A report and its period. */
export interface ShownReport {
  period: ReportPeriod;
  anchor: string;
  report: Report;
}

/** In seconds. A younger report of the week isn't refetched. */
const FRESH_FOR = 60;

interface Asked {
  period: ReportPeriod;
  anchor: string;
  /** Another part of the screen also uses this week's report, and keeps it up to date. */
  isWeekKept: boolean;
}

/** The chosen period's report. The previous one stays until it arrives; if it fails, nothing is shown. */
export function useShownReport({ period, anchor, isWeekKept }: Asked) {
  const [offset] = useState(tzOffset);
  const query = useGetStudyReportQuery(
    { period, date: anchor, tzOffset: offset },
    // Other periods are always refetched: a cached report may lack a practice that has just ended.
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
    /** The shown report belongs to another period. */
    isOutdated: !report && shown !== null,
    isFetching: query.isFetching,
    /** Stays true during a retry. */
    hasFailed: query.error !== undefined,
    refetch: query.refetch,
    loadedAt: query.fulfilledTimeStamp,
  };
}
