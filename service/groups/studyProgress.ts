import { dataNameOf, signedIn, type Api } from '../http';
import { readBody, textOf, type Fields } from '../input';
import { refuse } from '../refusal';
import { examRecords } from '../state';

const LEVELS = ['subject', 'topic', 'subtopic'] as const;

/** Something studied; the titles that its level doesn't use are null. */
export interface Tick {
  level: (typeof LEVELS)[number];
  mainTopic: string;
  topic: string | null;
  subTopic: string | null;
  createdAt: string;
}

export function addStudyProgress(api: Api) {
  api.get('/study-progress', signedIn, (c) =>
    c.json({ success: true, data: examRecords(c.var.me, dataNameOf(c)).ticks }),
  );

  api.post('/study-progress/toggle', signedIn, async (c) => {
    const place = readPlace(await readBody(c));
    const records = examRecords(c.var.me, dataNameOf(c));
    const others = records.ticks.filter((tick) => !isSamePlace(tick, place));
    if (others.length === records.ticks.length) {
      others.push({ ...place, createdAt: new Date(c.var.backend.clock.now()).toISOString() });
    }
    records.ticks = others;
    return c.json({ success: true });
  });
}

type Place = Omit<Tick, 'createdAt'>;

function readPlace(body: Fields): Place {
  const level = LEVELS.find((known) => known === body.level);
  const mainTopic = textOf(body.mainTopic);
  const topic = level === 'subject' ? null : textOf(body.topic);
  const subTopic = level === 'subtopic' ? textOf(body.subTopic) : null;
  if (!level || !mainTopic || topic === '' || subTopic === '') {
    refuse(400, 'Say which subject, topic or subtopic you studied.');
  }
  return { level, mainTopic, topic, subTopic };
}

const isSamePlace = (a: Place, b: Place) =>
  a.level === b.level &&
  a.mainTopic === b.mainTopic &&
  a.topic === b.topic &&
  a.subTopic === b.subTopic;
