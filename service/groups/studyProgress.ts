import { studyMark, type StudyMark } from '../../src/api/shapes/study';
import { momentOf, ownRecords, signedIn, type Api } from '../http';
import { readBody } from '../input';
import { toggled } from '../items';
import { refuse } from '../refusal';

export function addStudyProgress(api: Api) {
  api.get('/study-progress', signedIn, (c) => c.json({ success: true, data: ownRecords(c).ticks }));

  api.post('/study-progress/toggle', signedIn, async (c) => {
    const tick = { ...titlesOf(await readBody(c, studyMark)), createdAt: momentOf(c) };
    const records = ownRecords(c);
    records.ticks = toggled(records.ticks, tick, (other) => isSamePlace(other, tick));
    return c.json({ success: true });
  });

  api.post('/study-progress/mark', signedIn, async (c) => {
    const tick = { ...titlesOf(await readBody(c, studyMark)), createdAt: momentOf(c) };
    const { ticks } = ownRecords(c);
    if (!ticks.some((other) => isSamePlace(other, tick))) ticks.push(tick);
    return c.json({ success: true });
  });
}

/** The titles that a level doesn't use are null. */
function titlesOf({ level, mainTopic, topic, subTopic }: StudyMark) {
  const place = {
    level,
    mainTopic,
    topic: level === 'subject' ? null : (topic ?? ''),
    subTopic: level === 'subtopic' ? (subTopic ?? '') : null,
  };
  if (!mainTopic || place.topic === '' || place.subTopic === '') {
    refuse(400, 'Say which subject, topic or subtopic you studied.');
  }
  return place;
}

const isSamePlace = (a: StudyMark, b: StudyMark) =>
  a.level === b.level &&
  a.mainTopic === b.mainTopic &&
  a.topic === b.topic &&
  a.subTopic === b.subTopic;
