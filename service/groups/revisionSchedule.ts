import { z } from 'zod';
import { revisionDone, revisionTouch } from '../../src/api/shapes/study';
import { homeOf, nowOf, offsetOf, ownRecords, signedIn, type Api } from '../http';
import { queryOf, readBody } from '../input';
import { refuse, refuseUnknown } from '../refusal';
import { complete, schedule, touch } from '../rules/ladder';

const withOffset = { tzOffset: z.unknown().optional() };
// The titles that come along are those of the syllabus, which is at hand here.
const touched = revisionTouch.pick({ subTopicId: true, enrollOnly: true }).extend(withOffset);

export function addRevisionSchedule(api: Api) {
  for (const path of ['/revision-schedule/due', '/revision-schedule/all']) {
    api.get(path, signedIn, (c) => {
      const tzOffset = offsetOf(c, queryOf(c, 'tzOffset'));
      return c.json({ success: true, data: schedule(ownRecords(c), nowOf(c), tzOffset) });
    });
  }

  api.post('/revision-schedule/touch', signedIn, async (c) => {
    const { subTopicId, enrollOnly, tzOffset } = await readBody(c, touched);
    const { bank, records } = homeOf(c, subTopicId) ?? refuseUnknown();
    const when = { enrollOnly, now: nowOf(c), tzOffset: offsetOf(c, tzOffset) };
    touch(records, bank.unitById.get(subTopicId)!.place, when);
    return c.json({ success: true });
  });

  api.post('/revision-schedule/complete', signedIn, async (c) => {
    const { subTopicId, quality, tzOffset } = await readBody(c, revisionDone.extend(withOffset));
    offsetOf(c, tzOffset);
    const { records } = homeOf(c, subTopicId) ?? { records: ownRecords(c) };
    const entry = records.revisions.find((known) => known.subTopicId === subTopicId);
    if (!entry) refuse(400, 'This subtopic is not on your schedule.');
    complete(records, entry, quality, nowOf(c));
    const { stage, nextRevisionAt, completedAt } = entry;
    return c.json({ success: true, data: { stage, nextRevisionAt, completedAt } });
  });

  api.delete('/revision-schedule/:subTopicId', signedIn, (c) => {
    const records = ownRecords(c);
    const removed = c.req.param('subTopicId');
    records.revisions = records.revisions.filter(({ subTopicId }) => subTopicId !== removed);
    return c.json({ success: true });
  });
}
