import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeAppState } from '../../../../../jest/appState';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import type { ArenaSession } from '../../../../api/shapes/arena';
import type { AttemptsBatch } from '../../../../api/shapes/quiz';
import { setUser } from '../../../../core/session/authSlice';
import { localGameBestKey, readBest } from '../records';
import { getGame } from '../rules/questionGames';
import type { BoardVerdict } from './boardTypes';
import { useGame } from './useGame';

const QUESTIONS = 'POST /quiz/games/questions';
const ANSWERS = 'POST /quiz/save-attempts-batch';
const SESSION = 'POST /quiz/games/session';
const PROGRESS = 'POST /quiz/games/progress';

const game = getGame('intruder')!;
const right: BoardVerdict = { correct: true, partial: null, selected: 2 };
const wrong: BoardVerdict = { correct: false, partial: null, selected: 0 };

const asked = (id: string) => ({
  _id: id,
  question: `Which one of ${id} is no river?`,
  options: ['Godavari', 'Krishna', 'Sahyadri'],
  answerIndex: 2,
  _subTopicId: 'rivers',
});
const dealt = (...ids: string[]) => ({ body: { success: true, questions: ids.map(asked) } });
const accepted = { body: { success: true } };

let app: ReturnType<typeof openStore>;

function openGame(questions: Parameters<typeof openStore>[0][string]) {
  app = openStore({
    [QUESTIONS]: questions,
    [ANSWERS]: accepted,
    [SESSION]: accepted,
    [PROGRESS]: accepted,
  });
  app.store.dispatch(setUser({ _id: 'me' }));
  const { result, unmount } = renderHook(() => useGame(game), inScreen(app));
  return {
    unmount,
    phase: () => result.current.phase,
    start: () => act(() => result.current.start()),
    resolve: (verdict: BoardVerdict | null) => act(() => result.current.resolve(verdict)),
    goOn: () => act(() => result.current.goOn()),
    becomes: (name: string) => waitFor(() => expect(result.current.phase.name).toBe(name)),
  };
}

const sent = <Body>(line: string) =>
  app.service.sent.filter((one) => one.line === line).map(({ body }) => JSON.parse(body) as Body);
const answered = () =>
  sent<AttemptsBatch>(ANSWERS).flatMap(({ attempts = [] }) =>
    attempts.map(({ questionId, isCorrect }) => [questionId, isCorrect]),
  );

afterEach(() => app.close());

it('saves a play once, as soon as its last round is over, even if the app was left meanwhile', async () => {
  const turn = fakeAppState();
  const play = openGame(dealt('a', 'b'));
  await play.becomes('playing');
  play.goOn();
  play.resolve(right);
  play.resolve(wrong);
  act(() => turn('background'));
  act(() => turn('active'));
  play.goOn();
  play.goOn();
  play.resolve(null);

  await waitFor(() => expect(sent(SESSION)).toHaveLength(1));
  expect(play.phase()).toMatchObject({ play: { index: 1 }, bestBefore: 0 });
  expect(readBest(localGameBestKey(game.id))).toBe(160);
  expect(sent(PROGRESS)).toEqual([{ bests: { 'game:intruder': 160 } }]);
  play.goOn();
  play.unmount();
  await waitFor(() =>
    expect(answered()).toEqual([
      ['a', true],
      ['b', false],
    ]),
  );
  expect(sent<ArenaSession>(SESSION)).toMatchObject([
    { score: 160, questionResults: [{ selectedAnswer: 2 }, { isTimedOut: true }] },
  ]);
});

it('saves the answers of an abandoned play, but no best score', async () => {
  const play = openGame(dealt('a', 'b'));
  await play.becomes('playing');
  play.resolve(right);
  play.unmount();
  await waitFor(() => expect(sent<ArenaSession>(SESSION)).toMatchObject([{ score: 160 }]));
  await waitFor(() => expect(answered()).toEqual([['a', true]]));
  expect(readBest(localGameBestKey(game.id))).toBe(0);
  expect(sent(PROGRESS)).toEqual([]);
});

it('tells a lost connection from a lack of questions, and ignores the answer to an older load', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  const play = openGame('unreachable');
  await play.becomes('failed');
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();

  app.service.answers[QUESTIONS] = dealt();
  play.start();
  await play.becomes('empty');

  let answerLate = () => {};
  app.service.answers[QUESTIONS] = () =>
    new Promise((resolve) => (answerLate = () => resolve(dealt('late'))));
  play.start();
  await waitFor(() => expect(app.service.count(QUESTIONS)).toBe(3));
  app.service.answers[QUESTIONS] = dealt('a', 'b');
  play.start();
  await play.becomes('playing');
  await act(async () => answerLate());
  expect(play.phase()).toMatchObject({ play: { rounds: [{}, {}] } });
});
