import { z } from 'zod';
import {
  bookmarkNote,
  itemType,
  questionQuery,
  type BookmarkItemType,
} from '../../src/api/shapes/bookmarks';
import { text } from '../../src/api/shapes/common';
import type { Unit } from '../bank';
import {
  bankFor,
  momentOf,
  nowOf,
  ownRecords,
  signedIn,
  type Api,
  type AskedByUser,
} from '../http';
import { newId } from '../ids';
import { choiceOf, commaList, countOf, fieldFilter, queryOf, readBody, readQuery } from '../input';
import { pageOf, pagesOf } from '../items';
import { metaOf, serve } from '../questions';
import { shuffled } from '../random';
import { refuse, refuseUnknown } from '../refusal';
import { statusOf } from '../rules/answers';
import { toggleBookmark } from '../rules/bookmarks';
import type { Bookmark } from '../state';

const MAX_LIMIT = 1000;

interface Saved {
  id: string;
  bookmark: Bookmark;
  unit: Unit;
}

/** The bookmarks of a kind that fit the place and status asked for, the newest first. */
function savedItems(c: AskedByUser, itemType: BookmarkItemType) {
  const bank = bankFor(c);
  const { bookmarks, questions } = ownRecords(c);
  const isThere = fieldFilter(c, 'mainTopic', 'topic', 'subTopic');
  const [type, status] = [queryOf(c, 'type'), queryOf(c, 'status')];
  return Object.entries(bookmarks)
    .flatMap(([id, bookmark]): Saved[] => {
      const unit = bank.questionById.get(id)?.unit ?? bank.cardById.get(id)?.unit;
      return unit && bookmark.itemType === itemType ? [{ id, bookmark, unit }] : [];
    })
    .filter(({ unit }) => isThere(unit.place))
    .filter(({ unit }) => !type || unit.scope === type)
    .filter(({ id }) => !status || statusOf(questions[id]) === status)
    .sort((a, b) => b.bookmark.bookmarkedAt.localeCompare(a.bookmark.bookmarkedAt));
}

function serveSaved(c: AskedByUser, { id, bookmark, unit }: Saved) {
  const bank = bankFor(c);
  const question = bank.questionById.get(id);
  return {
    _id: id,
    questionId: id,
    question: question ? serve(question, ownRecords(c)) : bank.cardById.get(id)?.card,
    meta: { ...metaOf({ unit }), itemType: bookmark.itemType },
    note: bookmark.note,
    bookmarkedAt: bookmark.bookmarkedAt,
  };
}

export function addBookmarks(api: Api) {
  api.post('/bookmarks/toggle', signedIn, async (c) => {
    const { questionId } = await readBody(c, z.object({ questionId: text }));
    const isKnown = toggleBookmark(ownRecords(c), bankFor(c), questionId, nowOf(c));
    if (!isKnown) refuseUnknown();
    return c.json({ success: true });
  });

  api.get('/bookmarks/list', signedIn, (c) => {
    const units = savedItems(c, 'mcq').map(({ unit }) => unit);
    const distinct = (valueOf: (unit: Unit) => string) => [...new Set(units.map(valueOf))].sort();
    return c.json({
      success: true,
      filters: {
        types: distinct(({ scope }) => scope),
        mainTopics: distinct(({ place }) => place.mainTopic),
        topics: distinct(({ place }) => place.topic),
        subTopics: distinct(({ place }) => place.subTopic),
      },
    });
  });

  api.get('/bookmarks/questions', signedIn, (c) => {
    const limit = Math.min(countOf(c, 'limit', 20), MAX_LIMIT);
    const saved = savedItems(c, choiceOf(c, 'itemType', itemType.options, 'mcq'));
    if (choiceOf(c, 'order', ['asc', 'desc'], 'desc') === 'asc') saved.reverse();
    return c.json({
      success: true,
      data: pageOf(saved, countOf(c, 'page', 1), limit).map((item) => serveSaved(c, item)),
      total: saved.length,
      totalPages: pagesOf(saved.length, limit),
      limit,
    });
  });

  api.get('/bookmarks/random', signedIn, (c) => {
    const { excludeIds } = readQuery(c, z.object({ excludeIds: commaList }));
    const saved = savedItems(c, 'mcq').filter(({ id }) => !excludeIds.includes(id));
    const dealt = shuffled(saved).slice(0, countOf(c, 'limit', 50));
    return c.json({ success: true, data: dealt.map((item) => serveSaved(c, item)) });
  });

  api.patch('/bookmarks/note', signedIn, async (c) => {
    const { questionId, note } = await readBody(c, bookmarkNote);
    const { bookmarks } = ownRecords(c);
    // A plain look-up would also find what every object inherits, and change it for all of them.
    const bookmark = Object.hasOwn(bookmarks, questionId) && bookmarks[questionId];
    if (!bookmark) refuse(400, 'This item is not bookmarked.');
    bookmark.note = note;
    return c.json({ success: true });
  });

  api.post('/queries', signedIn, async (c) => {
    const query = await readBody(c, questionQuery);
    ownRecords(c, query.dataName).questionQueries.push({
      ...query,
      _id: newId(),
      createdAt: momentOf(c),
    });
    return c.json({ success: true });
  });

  api.get('/queries/my-queries', signedIn, (c) => {
    const subTopicId = queryOf(c, 'subTopicId');
    const own = ownRecords(c).questionQueries.filter((query) => query.subTopicId === subTopicId);
    return c.json({ success: true, data: own });
  });
}
