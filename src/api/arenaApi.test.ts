import { openStore } from '../../jest/openStore';
import { setCredentials } from '../core/session/authSlice';
import { gameQuestionsBody, arenaApi } from './arenaApi';

const sent = (body: object) => JSON.parse(JSON.stringify(body));

test('filters that exclude nothing are not sent', () => {
  const asked = { format: 'MATCH', count: '10', maxChars: 'abc', topics: [] } as const;
  expect(sent(gameQuestionsBody({ ...asked, topics: [] }))).toEqual({ format: 'MATCH', count: 10 });
  expect(sent(gameQuestionsBody({ maxChars: 0 }))).toEqual({});
  expect(sent(gameQuestionsBody({ maxChars: '120' }))).toEqual({ maxChars: 120 });
});

test('a challenge that was just played is not offered again, whatever became of the result', async () => {
  const result = { score: 90, correctCount: 1, answered: 2, bestStreak: 1, totalTimeMs: 9 };
  const friend = { ...result, userId: 'b', name: 'B', outcome: 'lost' };
  const challenge = { code: '7K3PQM', status: 'open', results: [friend] };
  const { store, service, close } = openStore({
    'GET /quiz/games/challenge/7K3PQM': { body: { challenge, canPlay: true } },
    'POST /quiz/games/challenge/7K3PQM/result': 'unreachable',
  });
  store.dispatch(setCredentials({ user: { _id: 'a', name: 'A' }, token: 'token' }));
  const { getChallenge, submitChallengeResult } = arenaApi.endpoints;
  const shown = store.dispatch(getChallenge.initiate('7K3PQM'));
  const seen = () => getChallenge.select('7K3PQM')(store.getState()).data;
  await shown;
  expect(seen()?.canPlay).toBe(true);

  const played = { canPlay: false, challenge: { results: [friend, { userId: 'a', score: 90 }] } };
  const body = { code: '7K3PQM', ...result, outcome: 'lost' as const };
  const sending = store.dispatch(submitChallengeResult.initiate(body));
  expect(seen()).toMatchObject(played);
  await sending;
  // The challenge is refetched before the service has the result.
  await shown.refetch();
  expect(service.count('GET /quiz/games/challenge/7K3PQM')).toBeGreaterThan(1);
  expect(seen()).toMatchObject(played);
  expect(seen()?.challenge?.results).toHaveLength(2);
  await close();
});
