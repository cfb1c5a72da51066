import { z } from 'zod';
import { text } from '../../src/api/shapes/common';
import {
  highlightChange,
  newHighlight,
  newMaterialQuery,
  studyBookmark,
} from '../../src/api/shapes/books';
import { bankFor, momentOf, ownRecords, signedIn, type Api, type Asked } from '../http';
import { newId } from '../ids';
import { byAge, countOf, fieldFilter, queryOf, readBody } from '../input';
import { findItem, pageOf, pagesOf, toggled, withoutItem } from '../items';

const MAX_LIMIT = 1000;

/** Readers that know only the titles, or some of them, send no real identifier. */
function findUnit(c: Asked) {
  const { units, unitById } = bankFor(c, queryOf(c, 'dataName'));
  const isThere = fieldFilter(c, 'mainTopic', 'topic');
  return (
    unitById.get(queryOf(c, 'subTopicId') ?? '') ??
    units.find(({ place }) => place.subTopic === queryOf(c, 'subTopic') && isThere(place))
  );
}

export function addBooks(api: Api) {
  api.get('/books/study-material', (c) => c.json({ success: true, data: findUnit(c)?.material }));

  api.post('/books/study-material/query', signedIn, async (c) => {
    const { subTopicId, query } = await readBody(c, newMaterialQuery);
    const asked = { _id: newId(), subTopicId, query, createdAt: momentOf(c) };
    ownRecords(c).materialQueries.unshift({ ...asked, status: 'open' });
    return c.json({ success: true });
  });

  api.get('/books/study-material/my-queries', signedIn, (c) => {
    const asked = queryOf(c, 'subTopicId');
    const data = ownRecords(c)
      .materialQueries.filter(({ subTopicId }) => subTopicId === asked)
      .map(({ subTopicId: _, ...query }) => query);
    return c.json({ success: true, data });
  });

  api.post('/books/highlights', signedIn, async (c) => {
    const highlight = {
      ...(await readBody(c, newHighlight)),
      _id: newId(),
      createdAt: momentOf(c),
    };
    ownRecords(c).highlights.push(highlight);
    return c.json({ success: true, data: highlight });
  });

  api.get('/books/highlights', signedIn, (c) => {
    const asked = queryOf(c, 'subTopicId');
    const data = ownRecords(c)
      .highlights.filter(({ subTopicId }) => subTopicId === asked)
      .sort((a, b) => a.startOffset - b.startOffset);
    return c.json({ success: true, data });
  });

  api.get('/books/highlights/all', signedIn, (c) => {
    const limit = Math.min(countOf(c, 'limit', 50), MAX_LIMIT);
    const chosen = ownRecords(c)
      .highlights.filter(fieldFilter(c, 'color', 'mainTopic', 'topic'))
      .sort(byAge(c));
    return c.json({
      success: true,
      data: pageOf(chosen, countOf(c, 'page', 1), limit),
      pagination: { pages: pagesOf(chosen.length, limit), total: chosen.length },
    });
  });

  api.put('/books/highlights/:id', signedIn, async (c) => {
    const change = await readBody(c, highlightChange);
    Object.assign(findItem(ownRecords(c).highlights, c.req.param('id')), change);
    return c.json({ success: true });
  });

  api.delete('/books/highlights/:id', signedIn, (c) => {
    const records = ownRecords(c);
    records.highlights = withoutItem(records.highlights, c.req.param('id'));
    return c.json({ success: true });
  });

  api.delete('/books/highlights', signedIn, async (c) => {
    const asked = await readBody(c, z.object({ subTopicId: text.optional() }));
    const records = ownRecords(c);
    records.highlights = asked.subTopicId
      ? records.highlights.filter(({ subTopicId }) => subTopicId !== asked.subTopicId)
      : [];
    return c.json({ success: true });
  });

  api.post('/books/bookmarks/toggle', signedIn, async (c) => {
    const { subTopicId } = await readBody(c, studyBookmark);
    const records = ownRecords(c);
    records.studyBookmarks = toggled(records.studyBookmarks, subTopicId);
    return c.json({ success: true });
  });

  api.get('/books/bookmarks/status', signedIn, (c) => {
    const isBookmarked = ownRecords(c).studyBookmarks.includes(queryOf(c, 'subTopicId') ?? '');
    return c.json({ success: true, data: { isBookmarked } });
  });

  api.get('/books/bookmarks', signedIn, (c) => {
    const { unitById } = bankFor(c);
    const chosen = ownRecords(c).studyBookmarks.flatMap((id) => unitById.get(id)?.place ?? []);
    const limit = Math.min(countOf(c, 'limit', 50), MAX_LIMIT);
    return c.json({
      success: true,
      data: pageOf(chosen, countOf(c, 'page', 1), limit),
      pagination: { pages: pagesOf(chosen.length, limit), total: chosen.length },
    });
  });
}
