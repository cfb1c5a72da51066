import { focusApi } from '../api/focusApi';
import type { ReportPeriod, StudyReportData } from '../api/shapes/study';
import { serviceNow } from '../core/serviceClock';
import { useToday } from '../core/useToday';
import { withFocusTime } from './focusInReport';
import { liveSeconds, logsFor } from './focusTimer';
import { useLiveSeconds } from './useLiveSeconds';

/** Each step re-renders a whole report: every 10 s in the first minute, then once a minute. */
const inSteps = (seconds: number) => seconds - (seconds % (seconds < 60 ? 10 : 60));

/**
 * A study report with the current focus time, as on the Focus screen. It sends no request, as the dock already
 * reads the focus logs. Until these have loaded, a reported focus time of 0 is left out: it may be wrong.
 */
export function useReportWithFocusTime(
  report: StudyReportData,
  period: ReportPeriod,
  anchor: string,
): StudyReportData {
  const { currentData } = focusApi.endpoints.getFocusLogs.useQueryState();
  const today = useToday();
  const logs = currentData && logsFor(today, currentData);
  const running = logs?.find(({ activeSince }) => activeSince);
  const seconds = useLiveSeconds(running, inSteps);
  if (!report.summary) return report;
  if (!logs) {
    const { focus, ...summary } = report.summary;
    return focus?.seconds ? report : { ...report, summary };
  }
  const days = logs.map(
    (log) => [log.date, log === running ? seconds : liveSeconds(log, 0)] as const,
  );
  const hour = anchor === today ? new Date(serviceNow()).getHours() : 23;
  return withFocusTime(report, { period, anchor, hour }, new Map(days));
}
