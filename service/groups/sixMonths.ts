import { z } from 'zod';
import {
  newSixMonthsRun,
  sixMonthsCommitments,
  sixMonthsGoal,
} from '../../src/api/shapes/sixMonths';
import { momentOf, nowOf, signedIn, type Api, type AskedByUser } from '../http';
import { readBody } from '../input';
import { refuse } from '../refusal';
import {
  ALLOWED_MONTHS,
  DEFAULT_MONTHS,
  HISTORY_LIMIT,
  abandon,
  activeRun,
  fileFinished,
  newRun,
} from '../rules/sixMonths';

/** The user's runs, after those that have reached their end were filed. */
function runsOf(c: AskedByUser) {
  const { challengeRuns } = c.var.me;
  fileFinished(challengeRuns, nowOf(c));
  return challengeRuns;
}

const runningOf = (c: AskedByUser) =>
  activeRun(runsOf(c)) ?? refuse(400, 'No challenge is running.');

export function addSixMonths(api: Api) {
  api.get('/six-month-challenge', signedIn, (c) => {
    const runs = runsOf(c);
    return c.json({
      success: true,
      data: {
        active: activeRun(runs) ?? null,
        history: runs
          .filter(({ status }) => status !== 'active')
          .reverse()
          .slice(0, HISTORY_LIMIT),
        allowedMonths: ALLOWED_MONTHS,
        defaultMonths: DEFAULT_MONTHS,
        serverNow: momentOf(c),
        historyLimit: HISTORY_LIMIT,
      },
    });
  });

  api.post('/six-month-challenge/start', signedIn, async (c) => {
    const run = newRun(await readBody(c, newSixMonthsRun), nowOf(c), c.var.me.tzOffset);
    const runs = runsOf(c);
    if (activeRun(runs)) refuse(400, 'A challenge is already running.');
    runs.push(run);
    return c.json({ success: true });
  });

  api.post('/six-month-challenge/restart', signedIn, async (c) => {
    const asked = await readBody(c, newSixMonthsRun);
    const runs = runsOf(c);
    const old = activeRun(runs);
    const run = newRun({ commitments: old?.commitments, ...asked }, nowOf(c), c.var.me.tzOffset);
    if (old) abandon(old, nowOf(c));
    runs.push(run);
    return c.json({ success: true });
  });

  api.delete('/six-month-challenge', signedIn, (c) => {
    abandon(runningOf(c), nowOf(c));
    return c.json({ success: true });
  });

  api.patch('/six-month-challenge/goal', signedIn, async (c) => {
    const { goal } = await readBody(c, z.object({ goal: sixMonthsGoal }));
    runningOf(c).goal = goal;
    return c.json({ success: true });
  });

  api.patch('/six-month-challenge/commitments', signedIn, async (c) => {
    const commitments = await readBody(c, sixMonthsCommitments);
    runningOf(c).commitments = commitments;
    return c.json({ success: true });
  });
}
