import { DAY_MS, iso } from '../days';
import {
  bankFor,
  nowOf,
  ownRecords,
  signedIn,
  type Api,
  type Asked,
  type AskedByUser,
} from '../http';
import { countOf, fieldFilter } from '../input';
import { metaOf, serve } from '../questions';
import { isDue, isFresh, isKnown } from '../rules/answers';
import {
  byChapter,
  countItems,
  practisedIn,
  weakChapters,
  type Practised,
} from '../rules/chapters';

const KNOWN_FOR_DAYS = 90;

const practisedBy = (c: AskedByUser) => practisedIn(bankFor(c), ownRecords(c));

function chapterFilter(c: Asked) {
  const isThere = fieldFilter(c, 'mainTopic', 'topic');
  return ({ entry }: Practised) => isThere(entry.unit.place);
}

export function addReview(api: Api) {
  api.get('/quiz/due-review', signedIn, (c) => {
    const now = nowOf(c);
    const practised = practisedBy(c);
    const overdueMs = countOf(c, 'overdueDays', 0, 0) * DAY_MS;
    const due = practised.filter(({ record }) => isDue(record, now));
    const chosen = due
      .filter(({ record }) => record.review!.nextReviewAt <= now - overdueMs)
      .filter(chapterFilter(c))
      .sort((a, b) => a.record.review!.nextReviewAt - b.record.review!.nextReviewAt)
      .slice(0, countOf(c, 'limit', 20));
    const records = ownRecords(c);
    return c.json({
      success: true,
      data: chosen.map(({ entry, record }) => ({
        question: serve(entry, records),
        meta: metaOf(entry),
        srs: {
          nextReviewAt: iso(record.review!.nextReviewAt),
          wrongCount: record.wrong,
          srsConsecutiveCorrect: record.review!.run,
        },
        lastAttempt: {
          selectedAnswer: record.last.selectedAnswer,
          correctAnswer: record.last.correctAnswer,
          isTimedOut: record.last.isTimedOut ?? false,
          source: record.last.source,
        },
      })),
      stats: {
        dueNow: due.length,
        upcoming: practised.filter(({ record }) => record.review && !isDue(record, now)).length,
        mastered: practised.filter(({ record }) => record.masteredAt).length,
      },
    });
  });

  api.get('/quiz/power-check', signedIn, (c) => {
    const now = nowOf(c);
    const days = countOf(c, 'days', KNOWN_FOR_DAYS, 0);
    const known = practisedBy(c).filter(({ record }) => isKnown(record));
    const fading = known.filter(({ record }) => !isFresh(record, now, days));
    const chosen = fading
      .filter(chapterFilter(c))
      .sort((a, b) => a.record.last.at - b.record.last.at)
      .slice(0, countOf(c, 'limit', 20));
    const records = ownRecords(c);
    return c.json({
      success: true,
      data: chosen.map(({ entry, record }) => ({
        question: serve(entry, records),
        meta: metaOf(entry),
        power: {
          mastered: record.masteredAt !== undefined,
          correctCount: record.right,
          lastAttemptedAt: iso(record.last.at),
        },
      })),
      stats: {
        strong: known.length,
        fading: fading.length,
        fresh: known.length - fading.length,
      },
    });
  });

  api.get('/quiz/weak-topics', signedIn, (c) => {
    const now = nowOf(c);
    return c.json({
      success: true,
      data: weakChapters(practisedBy(c), now).slice(0, countOf(c, 'limit', 8)),
    });
  });

  api.get('/quiz/strong-topics', signedIn, (c) => {
    const now = nowOf(c);
    const days = countOf(c, 'days', KNOWN_FOR_DAYS, 0);
    const chapters = byChapter(practisedBy(c)).map(({ items, ...chapter }) => {
      const known = countItems(items, isKnown);
      const fresh = countItems(items, (record) => isFresh(record, now, days));
      const mastered = countItems(items, (record) => record.masteredAt !== undefined);
      return { ...chapter, known, mastered, fading: known - fresh, fresh };
    });
    return c.json({
      success: true,
      data: chapters
        .filter(({ known }) => known > 0)
        .sort((a, b) => b.known - a.known)
        .slice(0, countOf(c, 'limit', 8)),
    });
  });

  api.get('/quiz/memory-stats', signedIn, (c) => {
    const now = nowOf(c);
    const days = countOf(c, 'days', 30, 0);
    const items = practisedBy(c);
    const learning = countItems(items, (record) => record.review !== undefined);
    const solid = countItems(items, (record) => isFresh(record, now, days));
    const fading = countItems(items, isKnown) - solid;
    const mastered = countItems(items, (record) => record.masteredAt !== undefined);
    return c.json({
      success: true,
      stats: { solved: learning + solid + fading, solid, fading, learning, mastered, days },
    });
  });
}
