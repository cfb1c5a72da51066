import { DAY_MS } from '../days';
import { dataNameOf, signedIn, type Api } from '../http';
import { isRecord, readBody, textOf, type Fields } from '../input';
import { refuse } from '../refusal';
import { examRecords } from '../state';

/** An answer as it came, with the time of its arrival: the phone sends none. */
export type Answer = Fields & { questionId: string; answeredAt: number };

export interface Bookmark {
  questionId: string;
  itemType: 'mcq' | 'flashcard';
  bookmarkedAt: string;
}

/** Midnight in India of the day of the first daily quiz. */
const FIRST_WINDOW = Date.parse('2026-01-01T00:00+05:30');

export function addQuiz(api: Api) {
  api.get('/quiz/daily/status', (c) => {
    const serverTime = c.var.backend.clock.now();
    const periodIndex = Math.floor((serverTime - FIRST_WINDOW) / DAY_MS);
    const periodStart = FIRST_WINDOW + periodIndex * DAY_MS;
    return c.json({
      success: true,
      data: {
        enabled: true,
        configured: true,
        hasSelectedExamDb: true,
        hasQuestionPool: false,
        title: 'Daily Quiz',
        questionCount: 20,
        durationMinutes: 30,
        intervalMinutes: 0,
        intervalHours: 24,
        periodIndex,
        periodStart,
        nextPeriodStart: periodStart + DAY_MS,
        serverTime,
        availableSubjects: [],
      },
    });
  });

  api.post('/quiz/save-attempts-batch', signedIn, async (c) => {
    const body = await readBody(c);
    const attempts = readItems(body.attempts);
    const flips = readItems(body.bookmarkOps);
    const now = c.var.backend.clock.now();
    const records = examRecords(c.var.me, dataNameOf(c, body.dataName));
    records.answers.push(...attempts.map((attempt) => ({ ...attempt, answeredAt: now })));
    for (const { questionId, itemType } of flips) {
      const others = records.bookmarks.filter((bookmark) => bookmark.questionId !== questionId);
      if (others.length === records.bookmarks.length) {
        others.push({
          questionId,
          itemType: itemType === 'flashcard' ? 'flashcard' : 'mcq',
          bookmarkedAt: new Date(now).toISOString(),
        });
      }
      records.bookmarks = others;
    }
    return c.json({ success: true });
  });
}

/** A refused batch is lost to the phone, so one unusable item must not take the others along. */
function readItems(list: unknown): (Fields & { questionId: string })[] {
  if (list === undefined) return [];
  if (!Array.isArray(list)) refuse(400, 'These answers could not be read.');
  return list
    .filter(isRecord)
    .map((item) => ({ ...item, questionId: textOf(item.questionId) }))
    .filter(({ questionId }) => questionId !== '');
}
