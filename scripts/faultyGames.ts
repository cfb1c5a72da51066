import type { Page } from '@playwright/test';
import { openRoute } from '../e2e/phone';
import { longDeckRoute } from '../service/data/load';
import { iso } from '../service/days';
import type { State, User } from '../service/state';
import type { Service } from '../service/start';
import { readDeck } from './faultyAnswers';
import { waitUntilSent } from './outages';
import { refuseAtFirst } from './refusals';

const CODE = 'ACDEFG';
const PATHS = [
  '/quiz/games/session',
  '/quiz/games/progress',
  `/quiz/games/challenge/${CODE}/result`,
  '/quiz/brain/result',
];

/** Somebody else has played it. The first wrong answer ends it. */
function addChallenge({ challenges }: State, questionIds: string[]) {
  const result = { score: 50, correctCount: 1, answered: 1, bestStreak: 1, totalTimeMs: 9000 };
  challenges[CODE] = {
    code: CODE,
    modeId: 'suddendeath',
    label: 'Sudden Death',
    createdByName: 'Meera',
    questionCount: questionIds.length,
    results: [{ ...result, outcome: 'lost', userId: 'meera', name: 'Meera' }],
    dataName: longDeckRoute.dataName,
    questionIds,
    createdAt: iso(Date.now()),
  };
}

/**
 * Plays a challenge and a brain game while the service refuses what came of them. Gives how many
 * records are missing, or there too often.
 */
export async function playGames(page: Page, service: Service, user: User): Promise<number> {
  const { state } = service;
  const { arenaSessions } = user.exams[longDeckRoute.dataName]!;
  const counts = () => [
    arenaSessions.length,
    user.arena.weekly?.runs ?? 0,
    state.challenges[CODE]!.results.length,
    user.brainResults.length,
  ];
  addChallenge(state, (await readDeck(page)).slice(0, 3));
  const before = counts();
  for (const path of PATHS) refuseAtFirst(service, { path });

  await openRoute(page, 'ArenaChallenge', { code: CODE });
  await page.getByRole('button', { name: 'Beat 50' }).click();
  const [, one, other] = /what is (\d+) \+ (\d+)/.exec(
    await page.getByText(/question \d+: what is/).innerText(),
  )!;
  const wrongAnswer = String(Number(one) + Number(other) + 100);
  await page.getByRole('button', { name: wrongAnswer }).click();
  await page.getByRole('button', { name: 'See the result' }).click();
  await openRoute(page, 'BrainPlay', { engineId: 'calc', modeId: 'sprint' });
  await page.getByRole('button', { name: /^(Start —|Continue —|Play) Level/ }).click();
  await page.getByRole('button', { name: 'Give up' }).click();
  await waitUntilSent(page);

  const wrong = counts().filter((count, at) => count !== before[at]! + 1).length;
  console.log(`2 games played and refused at first: ${wrong} of ${PATHS.length} records wrong.`);
  return wrong;
}
