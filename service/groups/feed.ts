import { z } from 'zod';
import { feedAsked, seenReport } from '../../src/api/shapes/feed';
import { mainsOf } from '../bank';
import { bankFor, dataNameOf, nowOf, ownRecords, recordsOf, signedIn, type Api } from '../http';
import { readAsked, readBody } from '../input';
import { feedPage } from '../rules/feed';

export function addFeed(api: Api) {
  api.post('/feed', async (c) => {
    const asked = await readAsked(c, feedAsked);
    const data = feedPage(bankFor(c), recordsOf(c), asked, nowOf(c));
    return c.json({ success: true, data, meta: {} });
  });

  api.get('/feed/subjects', (c) => {
    const data = mainsOf(bankFor(c)).map(({ scope, mainTopic, questionCount }) => ({
      collectionName: mainTopic,
      name: mainTopic,
      type: scope,
      questionCount,
    }));
    return c.json({ success: true, dataName: dataNameOf(c), data });
  });

  api.post('/feed/seen', signedIn, async (c) => {
    const { items } = await readBody(c, z.object({ items: z.array(seenReport) }));
    const { feedSeen } = ownRecords(c);
    for (const { key } of items) feedSeen[key] = nowOf(c);
    return c.json({ success: true });
  });

  api.get('/feed/stats', signedIn, (c) => c.json({ success: true, data: {} }));
}
