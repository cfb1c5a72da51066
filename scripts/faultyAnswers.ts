import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../e2e/phone';
import { signIn } from '../jest/serviceClient';
import { longDeckRoute } from '../service/data/load';
import { seeded, type Random } from '../service/random';
import type { Answer } from '../service/rules/answers';
import type { ExamRecords } from '../service/state';
import type { Service } from '../service/start';
import { BATCH, between, createOutages, readWaiting, waitUntilSent, type Outages } from './outages';
import { refuseAtFirst } from './refusals';

const QUESTIONS = 500;
const RESTARTS = 0.03;
const SIGN_INS_ELSEWHERE = 0.01;
/** After so many answers, the next batches are refused. */
const BETWEEN_REFUSALS = 100;
/** One of so many questions is taken off the saved ones. */
const BETWEEN_FLIPS = 10;

interface Given {
  option: number;
  /** The app was ended while this answer may have been on its way. */
  wasCutOff: boolean;
}

/** Another phone ends this one's session; the user signs in again and goes on with the deck. */
async function signInElsewhere(page: Page, service: Service, firstId: string, index: number) {
  await signIn(service);
  const notice = page.getByRole('dialog', { name: 'Signed out' });
  await notice.getByRole('button', { name: 'Got it' }).click({ timeout: 90_000 });
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.reload();
  await page.getByRole('button', { name: /^Notifications/ }).waitFor();
  // Closed in the middle of it, the app would send what the service has just taken.
  await waitUntilSent(page);
  const place = { index, selected: {}, statusMap: {}, savedAt: Date.now() };
  await changeStorage(page, { 'pl-quiz-sessions-v1': { [`|${firstId}`]: place } });
  await openRoute(page, 'QuizRunner', longDeckRoute);
  await page.getByText(`question ${index + 1}:`).waitFor();
}

async function answerAll(
  page: Page,
  service: Service,
  outages: Outages,
  questionIds: string[],
  random: Random,
) {
  const given: Given[] = [];
  let signIns = 0;
  for (let number = 1; number <= QUESTIONS; number++) {
    await page.getByText(`question ${number}:`).waitFor({ timeout: 90_000 });
    if (number % BETWEEN_REFUSALS === 0) refuseAtFirst(service, { path: BATCH });
    const option = Math.floor(random() * 4);
    const letter = 'ABCD'[option]!;
    await page.getByRole('button', { name: new RegExp(`^${letter}\\s*\\d`) }).click();
    given.push({ option, wasCutOff: false });
    if (number % BETWEEN_FLIPS === 0) {
      await page.getByRole('button', { name: 'Saved', exact: true }).click();
    }
    const [endsApp, endsSession] = [random() < RESTARTS, random() < SIGN_INS_ELSEWHERE];
    if (endsApp || endsSession) {
      const held = (await readWaiting(page)).join();
      given.forEach((answer, at) => (answer.wasCutOff ||= held.includes(questionIds[at]!)));
    }
    if (endsSession) {
      await outages.pauseFor(() => signInElsewhere(page, service, questionIds[0]!, number - 1));
      signIns += 1;
    } else if (endsApp) {
      await page.reload();
    }
    if (number < QUESTIONS) {
      await page.getByRole('button', { name: 'Next question' }).click({ timeout: 90_000 });
    }
    await wait(between(random, 0, 400));
  }
  return { given, signIns };
}

/** The questions' identifiers, in the order in which they are asked. */
export async function readDeck(page: Page): Promise<string[]> {
  const answer = await page.request.post('/api/quiz/questions', {
    data: { id: longDeckRoute.subTopicId },
  });
  const { data } = (await answer.json()) as { data: { subTopicData: { _id: string }[] } };
  return data.subTopicData.map(({ _id }) => _id);
}

/** How often each question could have been answered twice: its first request came, no reply left. */
function lostReplies({ requests }: Service): Map<string, number> {
  const lost = new Map<string, number>();
  for (const { path, status, userId, body } of requests) {
    if (path !== BATCH || status !== undefined || !userId) continue;
    for (const { questionId } of (body as { attempts: { questionId: string }[] }).attempts) {
      lost.set(questionId, (lost.get(questionId) ?? 0) + 1);
    }
  }
  return lost;
}

/** How many of the given answers are missing or stand there too often. */
function compare(
  given: Given[],
  arrived: Answer[],
  questionIds: string[],
  repeatable: ReturnType<typeof lostReplies>,
) {
  let [lost, repeated, wronglyRepeated] = [0, 0, 0];
  for (const [at, { option, wasCutOff }] of given.entries()) {
    const id = questionIds[at]!;
    const own = arrived.filter(({ questionId }) => questionId === id);
    // A reply can also be lost in the app that was ended.
    const mayRepeat = (repeatable.get(id) ?? 0) + Number(wasCutOff);
    if (!own.length || own.some(({ selectedAnswer }) => selectedAnswer !== option)) lost += 1;
    if (own.length > 1) repeated += 1;
    if (own.length > 1 + mayRepeat) wronglyRepeated += 1;
  }
  return { lost, repeated, wronglyRepeated };
}

/**
 * Answers the longest deck while the service comes and goes or refuses what comes, the account is used on
 * another phone and the app is ended now and then, right after an answer. Gives how many answers are lost
 * or there too often, and how many bookmarks weren't changed without a word in what the user has `read`.
 */
export async function answerQuestions(
  page: Page,
  service: Service,
  { answers, bookmarks }: Pick<ExamRecords, 'answers' | 'bookmarks'>,
  random: Random,
  read: readonly string[],
): Promise<number> {
  const questionIds = await readDeck(page);
  await openRoute(page, 'QuizRunner', longDeckRoute);
  await page.getByText(`/ ${QUESTIONS}`).waitFor();
  const before = answers.length;
  const outages = createOutages(service, seeded(`answers ${random()}`));
  const { given, signIns } = await answerAll(page, service, outages, questionIds, random);
  const counts = await outages.end();
  await page.getByRole('button', { name: 'Close practice' }).click();
  // Held until the last answers are saved.
  await page.getByRole('heading', { name: 'Corvanta' }).first().waitFor({ timeout: 90_000 });
  await waitUntilSent(page);

  const { lost, repeated, wronglyRepeated } = compare(
    given,
    answers.slice(before),
    questionIds,
    lostReplies(service),
  );
  const flipped = questionIds.filter((_, at) => (at + 1) % BETWEEN_FLIPS === 0);
  const refused = flipped.filter((id) => id in bookmarks).length;
  const lostFlips = read.some((text) => text.includes('bookmark')) ? 0 : refused;
  console.log(
    `${given.length} answers given, ${lost} lost or changed on the way. ${repeated} arrived again, ` +
      `${wronglyRepeated} of them without a lost reply. The session was ended ${signIns} times by ` +
      `another phone. ${JSON.stringify(counts)}`,
  );
  console.log(
    `${flipped.length} bookmarks taken off, ${refused} refused, ${lostFlips} without a word.`,
  );
  return lost + wronglyRepeated + lostFlips;
}
