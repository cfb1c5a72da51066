import type { SixMonthsRun } from '../../../api/shapes/sixMonths';
import { dialog } from '../../../core/dialog';
import { track } from '../../../core/telemetry/analytics';
import { commitmentsOf, restartBodyOf, summariseRun } from './runs';
import type { SixMonths } from './useSixMonths';

/** Starts a past run again, once the user has confirmed it. */
export function useRestartFromHistory({ allowedMonths, offset, startAgain }: SixMonths) {
  return (run: SixMonthsRun) => {
    const { title, totalDays } = summariseRun(run);
    const { will, wont } = commitmentsOf(run);
    const promises = will.length + wont.length ? ', carrying over the promises you made' : '';
    dialog.confirm({
      title: 'Start this challenge again?',
      message: `"${title}" starts again from this moment and runs for ${totalDays} days${promises}. It begins at day 1 — the attempt in your history stays where it is.`,
      confirmLabel: 'Restart',
      onConfirm: () =>
        startAgain(restartBodyOf(run, allowedMonths, Date.now() + offset), () =>
          track('six_month_challenge_restart', {
            fromHistory: true,
            months: run.durationMonths ?? null,
          }),
        ),
    });
  };
}
