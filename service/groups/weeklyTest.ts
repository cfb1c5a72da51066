import { weeklyPaperAsked, weeklySubmission } from '../../src/api/shapes/weekly';
import type { WeeklyPaper, WeeklyVariant } from '../../src/api/shapes/weekly';
import { iso } from '../days';
import { bankFor, nowOf, ownRecords, recordsOf, signedIn, type Api } from '../http';
import { countOf, readBody } from '../input';
import { servePlaced } from '../questions';
import { refuse } from '../refusal';
import { savedPaper } from '../rules/savedTests';
import {
  drawPaper,
  markPaper,
  paperKey,
  poolOf,
  releaseOf,
  resultOf,
  sizeOf,
  variants,
  weekAt,
  weekLabel,
} from '../rules/weekly';
import { weeklyProgress } from '../rules/weeklyProgress';
import type { WeeklyPaperRecord } from '../state';

export function addWeeklyTest(api: Api) {
  api.get('/quiz/weekly/status', (c) => {
    const now = nowOf(c);
    const week = weekAt(now);
    const bank = bankFor(c);
    const records = recordsOf(c);
    const countIn = (variant: WeeklyVariant) =>
      records ? poolOf(bank, records, variant).length : 0;
    const pools = { easy: countIn('easy'), hard: countIn('hard'), fresh: countIn('fresh') };
    return c.json({
      success: true,
      data: {
        title: 'Weekly Test',
        questionCount: sizeOf(bank),
        enabled: true,
        isDevCycle: false,
        weekLabel: weekLabel(week),
        nextReleaseAt: iso(releaseOf(week + 1)),
        serverTime: iso(now),
        releaseDayOfWeek: 0,
        releaseTime: '11:00 AM',
        timezone: 'Asia/Kolkata',
        pools: { correct: pools.easy, wrong: pools.hard, solved: pools.easy + pools.hard },
        tests: variants.map((key) => {
          const paper = records?.weeklyPapers[paperKey(week, key)];
          return {
            key,
            poolAvailable: pools[key],
            ...(paper && { paper: describePaper(paper, sizeOf(bank)) }),
          };
        }),
      },
    });
  });

  api.post('/quiz/weekly/questions', signedIn, async (c) => {
    const { variant, mode } = await readBody(c, weeklyPaperAsked);
    const week = weekAt(nowOf(c));
    const bank = bankFor(c);
    const records = ownRecords(c);
    const key = paperKey(week, variant);
    if (mode === 'review' && !records.weeklyPapers[key]?.submission) {
      refuse(400, 'Submit this paper first.');
    }
    const seed = `${c.var.me.profile._id}:${key}`;
    const paper = records.weeklyPapers[key] ?? drawPaper(bank, records, variant, seed, nowOf(c));
    if (!paper.questionIds.length) refuse(400, 'There are no questions for this paper yet.');
    records.weeklyPapers[key] = paper;
    const completed = paper.submission !== undefined;
    const questionIds = completed && mode === 'start' ? [] : paper.questionIds;
    return c.json({
      success: true,
      data: {
        completed,
        questions: questionIds
          .flatMap((id) => bank.questionById.get(id) ?? [])
          .map((question) => servePlaced(question, records)),
        test: {
          weekIndex: week,
          weekLabel: weekLabel(week),
          durationMinutes: paper.questionIds.length,
        },
      },
    });
  });

  api.post('/quiz/weekly/submit', signedIn, async (c) => {
    const sent = await readBody(c, weeklySubmission);
    const now = nowOf(c);
    const records = ownRecords(c);
    const paper = records.weeklyPapers[paperKey(sent.weekIndex, sent.variant)];
    // A paper opened late on Saturday may be finished after the next release.
    if (!paper || sent.weekIndex < weekAt(now) - 1) {
      refuse(400, 'This paper is no longer open.');
    }
    if (paper.submission) refuse(400, 'You have already submitted this paper for this week');

    const questionResults = markPaper(bankFor(c), paper, sent);
    const notAttempted = questionResults.every(({ isUnattempted }) => isUnattempted);
    if (!notAttempted) {
      paper.submission = { ...sent, questionResults, submittedAt: iso(now) };
      records.tests.push(savedPaper(c.var.me.profile, paper.submission, paper.fromPrimary));
    }
    return c.json({ success: true, data: { notAttempted } });
  });

  api.get('/quiz/weekly/progress', signedIn, (c) => {
    const week = weekAt(nowOf(c));
    // Before the first release there was nothing to show.
    const weeks = Math.min(countOf(c, 'weeks', 12), week + 1);
    const data = weeklyProgress(bankFor(c), ownRecords(c), week, weeks);
    return c.json({ success: true, data });
  });

  // No screen lists them: the papers are among the finished tests.
  api.get('/quiz/weekly/history', signedIn, (c) => c.json({ success: true, data: [] }));
}

function describePaper(paper: WeeklyPaperRecord, requested: number): WeeklyPaper {
  const questionCount = paper.questionIds.length;
  const open = {
    questionCount,
    durationMinutes: questionCount,
    poolStats: {
      requested,
      fromPrimary: paper.fromPrimary,
      fromFallback: questionCount - paper.fromPrimary,
    },
  };
  if (!paper.submission) return { status: 'open', ...open };
  const { wrongCount: _, ...result } = resultOf(paper.submission);
  return { status: 'completed', ...open, result };
}
