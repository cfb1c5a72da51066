import type { QuizMeta } from '../api/shapes/questions';
import { createResumeRecord, resumeKey } from './testResume';

const meta: QuizMeta = {
  collectionName: 'Daily Quiz',
  mainTopic: 'Daily Quiz',
  topic: 'Timed Test',
  subTopic: 'Daily',
  subTopicId: 'daily-test',
  type: 'daily',
};
const setOf = (...ids: string[]) => ids.map((_id) => ({ _id }));

test('windows of the daily quiz keep their answers apart, whatever they have in common', () => {
  const open = (...ids: string[]) => {
    const questions = setOf(...ids);
    const record = createResumeRecord(resumeKey(meta, 'Daily Quiz', 'me', questions));
    return { ...record, answers: () => record.read(questions, 0)?.answers };
  };
  const begun = { answers: { a: 1 }, flags: new Set<string>(), index: 0, startedAt: 1 };
  open('a', 'b').write(begun);
  expect(open('a', 'c').answers()).toBeUndefined();
  open('a', 'c').write({ ...begun, answers: { a: 0 } });
  expect(open('a', 'b').answers()).toEqual({ a: 1 });
});

test('a test of some questions of a subtopic leaves the one of all as it was', () => {
  const polity: QuizMeta = { ...meta, subTopicId: 'f'.repeat(24), type: 'subject' };
  const open = (ids: string[], part?: string) =>
    createResumeRecord(resumeKey(polity, 'Bills', 'me', setOf(...ids), part));
  const begun = { flags: new Set<string>(), index: 0, startedAt: 1 };
  open(['a', 'b', 'c']).write({ ...begun, answers: { a: 1, b: 1 } });
  const wrong = open(['b'], 'wrong');
  wrong.write({ ...begun, answers: { b: 0 } });
  wrong.removeOwn();
  expect(open(['a', 'b', 'c']).read(setOf('a', 'b', 'c'), 0)?.answers).toEqual({ a: 1, b: 1 });
});
