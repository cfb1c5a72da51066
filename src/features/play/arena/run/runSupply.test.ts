/*
 * Checks how the questions for a run are loaded, against a fake service that mixes faulty
 * questions in with playable ones. The first test takes the modes without `meta` through growing
 * banks and compares what loading returns, the run created from it, and the number named in the
 * message about too few questions. The others cover what recalled questions gain on the way, and
 * the difference between a challenge that is gone and a request that failed.
 */
import { openStore } from '../../../../../jest/openStore';
import type { Question } from '../../../../api/shapes/questions';
import { createRun } from '../rules/runEngine';
import { RUN_MODES } from '../rules/runModes';
import { reasonFor } from './NoRun';
import { loadRunQuestions } from './runSupply';

/**
 * The difficulties take turns: of 14 questions 5 are easy, 5 medium and 4 hard. The text holds a
 * backslash and an n instead of a line break, which loading has to convert.
 */
const good = (at: number): Question => ({
  _id: `q${at}`,
  question: `Question ${at}\\nSecond line`,
  options: ['A', 'B', 'C', 'D'],
  answerIndex: 2,
  difficulty: ['EASY', 'MEDIUM', 'HARD'][at % 3],
  _subTopicId: 's1',
});
/** Faulty questions, as a careless editor leaves them. */
const broken: Question[] = [
  { ...good(0), _id: 'no options', options: undefined },
  { ...good(0), _id: 'blank', question: ' ' },
  { ...good(0), _id: 'no answer', answerIndex: null },
  { ...good(0), _id: 'beyond', answerIndex: 4 },
  good(0),
  null as unknown as Question,
];

const meta = { subTopicId: 's9', mainTopic: 'Polity', topic: 'Parliament', type: 'exam' };

/** A question bank of `count` questions, and of some that can't be played. */
function openBank(count: number) {
  // The extras include a second copy of question 0, so a bank of 2 would reach 3 if repeats
  // counted. An empty bank gets no extras, because that copy is playable.
  const questions = [
    ...Array.from({ length: count }, (_, at) => good(at)),
    ...(count ? broken : []),
  ];
  return openStore({
    'POST /quiz/games/questions': async (request) => {
      const asked = (await request.json()) as { difficulty?: string; count: number };
      // The null entry passes when no difficulty is asked for, hence the optional chaining.
      const fitting = questions.filter(
        (one) => !asked.difficulty || (one as Question | null)?.difficulty === asked.difficulty,
      );
      return { body: { questions: fitting.slice(0, asked.count) } };
    },
    'GET /quiz/power-check': {
      body: { data: questions.filter(Boolean).map((question) => ({ question, meta })) },
    },
    'GET /profile/random-questions/u1': { body: { success: true, data: { questions } } },
  });
}

const ask = (store: ReturnType<typeof openStore>['store'], modeId: string, code = '') =>
  loadRunQuestions(store.dispatch, {
    mode: RUN_MODES.find(({ id }) => id === modeId)!,
    code,
    scope: null,
    userId: 'u1',
  });

const PLAYED = RUN_MODES.filter((mode) => !mode.meta);
const ALL = PLAYED.map(({ id }) => id);
/**
 * These start with 3 questions; the other modes need at least 5.
 */
const FROM_ANSWERS = ['weakness', 'rescue', 'recall'];

test.each([
  [0, ALL],
  [2, ALL],
  [3, ALL.filter((id) => !FROM_ANSWERS.includes(id))],
  [4, ALL.filter((id) => !FROM_ANSWERS.includes(id))],
  // Enough for all but those that need each difficulty.
  [5, ['ladder', 'millionaire', 'levels']],
  [14, ['ladder', 'millionaire']],
])('with %d questions each mode starts or says how many it needs', async (count, tooFew) => {
  const { store, close } = openBank(count);
  const missing: string[] = [];
  for (const mode of PLAYED) {
    const { id } = mode;
    const { supply } = await ask(store, id);
    if (supply === 'missing' || !supply) missing.push(id);
    else expect(createRun(id, supply.questions)?.questions).toEqual(supply.questions);
    // A message without a number gives NaN, and `NaN > count` is false, so a missing mode whose
    // message names no number fails here.
    const needed = Number(/needs (\d+)/.exec(reasonFor(mode))?.[1]);
    expect([id, needed > count]).toEqual([id, missing.includes(id)]);
  }
  expect(missing).toEqual(tooFew);
  await close();
});

test('fading questions get their place in the syllabus, and real line breaks', async () => {
  const { store, close } = openBank(5);
  const { supply } = await ask(store, 'recall');
  // The arrays must have the same length, so the faulty questions and the second copy of question
  // 0 have to be gone. The place comes from `meta`: s9 replaces the question's own s1.
  expect(supply).toMatchObject({
    questions: [
      {
        question: 'Question 0\nSecond line',
        _subTopicId: 's9',
        _topic: 'Parliament',
        _type: 'exam',
      },
      {},
      {},
      {},
      {},
    ],
  });
  await close();
});

test('a challenge that the service refuses is missing; a lost connection is a failure', async () => {
  const { store, service, close } = openBank(5);
  const path = 'GET /quiz/games/challenge/7K3PQM';
  // u1 is the player who asks, so the opponent has to be Meera although she is listed second.
  const challenge = { results: [{ userId: 'u1' }, { userId: 'u2', name: 'Meera', score: 90 }] };
  const questions = [good(0), good(1), good(2)];
  service.answers[path] = { body: { canPlay: true, questions, challenge } };
  expect(await ask(store, 'survival', '7K3PQM')).toMatchObject({
    supply: { questions: { length: 3 }, opponent: { name: 'Meera' } },
  });
  // Three good questions still arrive; the flag alone makes the challenge missing.
  service.answers[path] = { body: { canPlay: false, questions, challenge } };
  expect(await ask(store, 'survival', '7K3PQM')).toEqual({ supply: 'missing' });
  // Earlier answers to this code succeeded, so the 410 and the 500 also check that an error
  // outweighs the questions loaded before.
  service.answers[path] = { status: 410, body: { reason: 'QUESTIONS_RETIRED' } };
  expect(await ask(store, 'survival', '7K3PQM')).toEqual({ supply: 'missing' });
  service.answers[path] = { status: 500 };
  expect(await ask(store, 'survival', '7K3PQM')).toMatchObject({ error: { status: 500 } });
  service.answers['POST /quiz/games/questions'] = 'unreachable';
  expect(await ask(store, 'ladder')).toHaveProperty('error.data.message');
  await close();
});
