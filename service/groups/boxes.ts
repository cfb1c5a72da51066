import { z } from 'zod';
import { text } from '../../src/api/shapes/common';
import { blockBookmark } from '../../src/api/shapes/feed';
import { ownRecords, signedIn, type Api } from '../http';
import { newId } from '../ids';
import { countOf, queryOf, readBody } from '../input';
import { boxId, previewOf } from '../rules/boxes';

export function addBoxes(api: Api) {
  api.post('/block-bookmarks/toggle', signedIn, async (c) => {
    const box = await readBody(c, blockBookmark);
    const records = ownRecords(c);
    const others = records.boxes.filter((saved) => boxId(saved) !== boxId(box));
    // A second tap on "remove" names a box that is gone, and brings nothing to save.
    if (others.length === records.boxes.length && box.snapshot) {
      others.unshift({ ...box, _id: newId(), preview: previewOf(box.snapshot) });
    }
    records.boxes = others;
    return c.json({ success: true });
  });

  api.get('/block-bookmarks', signedIn, (c) => {
    const skip = countOf(c, 'skip', 0, 0);
    const limit = countOf(c, 'limit', 20);
    const kind = queryOf(c, 'kind');
    const boxes = ownRecords(c).boxes.filter((box) => !kind || box.kind === kind);
    return c.json({
      success: true,
      data: boxes.slice(skip, skip + limit),
      total: boxes.length,
      hasMore: boxes.length > skip + limit,
    });
  });

  api.post('/block-bookmarks/status', signedIn, async (c) => {
    const shape = z.object({ items: z.array(z.object({ subTopicId: text })) });
    const { items } = await readBody(c, shape);
    const asked = new Set(items.map(({ subTopicId }) => subTopicId));
    const saved = ownRecords(c).boxes.filter(({ subTopicId }) => asked.has(subTopicId));
    return c.json({ success: true, saved: saved.map(boxId) });
  });
}
