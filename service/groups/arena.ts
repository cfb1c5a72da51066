import { z } from 'zod';
import {
  arenaProgressUpdate,
  arenaResult,
  arenaSession,
  newChallenge,
} from '../../src/api/shapes/arena';
import { count, text } from '../../src/api/shapes/common';
import { difficulty, questionFormat } from '../../src/api/shapes/questions';
import { bankFor, dataNameOf, momentOf, nowOf, ownRecords, recordsOf, signedIn } from '../http';
import type { Api } from '../http';
import { readAsked, readBody } from '../input';
import { allows } from '../items';
import { servePlaced } from '../questions';
import { shuffled } from '../random';
import { refuse, refuseUnknown } from '../refusal';
import { addProgress, canPlay, isComplete, newCode, winnerOf } from '../rules/arena';
import type { ArenaChallenge, State } from '../state';

const questionsAsked = z.object({
  format: questionFormat.optional(),
  count: count.default(20),
  difficulty: difficulty.optional(),
  maxChars: count.optional(),
  excludeFormats: z.array(text).default([]),
  collectionNames: z.array(text).default([]),
  topics: z.array(text).default([]),
});

const findChallenge = ({ challenges }: State, code: string): ArenaChallenge =>
  (Object.hasOwn(challenges, code) && challenges[code]) || refuseUnknown();

export function addArena(api: Api) {
  api.get('/quiz/games/scopes', signedIn, (c) =>
    c.json({
      success: true,
      subjects: bankFor(c).categories.subject.map(({ mainTopic, topics }) => ({
        collectionName: mainTopic,
        label: mainTopic,
        chapters: topics.map(({ topicTitle: title }) => ({ title })),
      })),
    }),
  );

  api.post('/quiz/games/questions', signedIn, async (c) => {
    const asked = await readAsked(c, questionsAsked);
    const fitting = [...bankFor(c).questionById.values()].filter(
      ({ question, unit }) =>
        (!asked.format || question.type === asked.format) &&
        !asked.excludeFormats.includes(question.type) &&
        (!asked.difficulty || question.difficulty === asked.difficulty) &&
        (!asked.maxChars || question.question.length <= asked.maxChars) &&
        allows(asked.collectionNames, unit.place.collectionName) &&
        allows(asked.topics, unit.place.topic),
    );
    const records = ownRecords(c);
    const dealt = shuffled(fitting).slice(0, asked.count);
    return c.json({
      success: true,
      questions: dealt.map((question) => servePlaced(question, records)),
    });
  });

  api.get('/quiz/games/progress', signedIn, (c) =>
    c.json({ success: true, progress: c.var.me.arena }),
  );

  api.post('/quiz/games/progress', signedIn, async (c) => {
    addProgress(c.var.me.arena, await readBody(c, arenaProgressUpdate));
    return c.json({ success: true });
  });

  api.post('/quiz/games/session', signedIn, async (c) => {
    ownRecords(c).arenaSessions.push(await readBody(c, arenaSession));
    return c.json({ success: true });
  });

  api.get('/quiz/games/sessions', signedIn, (c) =>
    c.json({ success: true, sessions: ownRecords(c).arenaSessions }),
  );

  api.post('/quiz/games/challenge', signedIn, async (c) => {
    const { modeId, label, questions, result } = await readBody(c, newChallenge);
    const { _id: userId, name } = c.var.me.profile;
    const { challenges } = c.var.backend.state;
    const code = newCode((taken) => taken in challenges);
    challenges[code] = {
      code,
      modeId,
      label,
      createdByName: name,
      questionCount: questions.length,
      results: [{ ...result, userId, name }],
      dataName: dataNameOf(c),
      questionIds: questions.map(({ _id }) => _id),
      createdAt: momentOf(c),
    };
    return c.json({ success: true, code });
  });

  api.get('/quiz/games/challenge/:code', signedIn, (c) => {
    const { state } = c.var.backend;
    const challenge = findChallenge(state, c.req.param('code'));
    const { dataName, questionIds, createdAt: _, ...shown } = challenge;
    const bank = bankFor(c, dataName);
    const records = recordsOf(c, dataName);
    const questions = questionIds.flatMap((id) => bank.questionById.get(id) ?? []);
    if (questions.length < questionIds.length) {
      const message = 'Some of its questions have been withdrawn.';
      return c.json({ success: false, message, reason: 'QUESTIONS_RETIRED' }, 410);
    }
    return c.json({
      success: true,
      challenge: {
        ...shown,
        status: isComplete(challenge) ? 'complete' : 'open',
        winnerId: winnerOf(challenge),
      },
      questions: questions.map((question) => servePlaced(question, records)),
      canPlay: canPlay(challenge, c.var.me.profile._id, nowOf(c)),
    });
  });

  api.post('/quiz/games/challenge/:code/result', signedIn, async (c) => {
    const challenge = findChallenge(c.var.backend.state, c.req.param('code'));
    const result = await readBody(c, arenaResult);
    const { _id: userId, name } = c.var.me.profile;
    if (!canPlay(challenge, userId, nowOf(c))) {
      refuse(400, 'You cannot play this challenge any more.');
    }
    challenge.results.push({ ...result, userId, name });
    return c.json({ success: true });
  });

  api.get('/quiz/games/challenges', signedIn, (c) => {
    const own = Object.values(c.var.backend.state.challenges).filter(({ results }) =>
      results.some(({ userId }) => userId === c.var.me.profile._id),
    );
    return c.json({ success: true, challenges: own.map(({ code, label }) => ({ code, label })) });
  });
}
