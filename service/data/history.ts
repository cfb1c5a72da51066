import type { Bank, BankQuestion, Unit } from '../bank';
import { DAY_MS, HOUR_MS, addDays, dayOf, iso, startOf } from '../days';
import { seeded, shuffled, type Random } from '../random';
import { isDue, type Answer } from '../rules/answers';
import { addProgress } from '../rules/arena';
import { dailyQuestions, windowAt } from '../rules/daily';
import { complete, schedule, touch } from '../rules/ladder';
import { savedPaper, savedTest } from '../rules/savedTests';
import { drawPaper, markPaper, paperKey, weekAt } from '../rules/weekly';
import { examRecords, type ExamRecords, type User } from '../state';
import { giveAnswer, resultOf, timesOf } from './answering';
import { planFor } from './planning';

/** Long enough for what was once known to fade. */
const DAYS = 180;
/** Daily quizzes came late: they would have met every question by now. */
const DAILY_QUIZ_SINCE = 8;
const PLAN_SINCE = 24;
const PAPERS_SINCE = 12 * 7;
/** What there is time for in three weeks running. */
const PAPERS = [['easy', 'fresh'], ['easy', 'hard'], ['hard']] as const;
/** Shorter than the real ones, which would soon use up the sample questions. */
const PAPER_LENGTH = 15;

interface Learner {
  user: User;
  dataName: string;
  bank: Bank;
  records: ExamRecords;
  random: Random;
}

/** Months of study, done by the service's own rules, so that every figure agrees with the answers. */
export function addHistory(user: User, dataName: string, bank: Bank, now: number): void {
  const random = seeded(`history of ${user.profile.email}`);
  const records = examRecords(user, dataName);
  const learner: Learner = { user, dataName, bank, records, random };
  // The rest is left to be discovered.
  const whole = shuffled([...bank.questionById.values()], random);
  const chosen = whole.slice(0, Math.floor(0.4 * whole.length));
  const today = dayOf(now, user.tzOffset);

  for (let ago = DAYS; ago >= 0; ago--) {
    const date = addDays(today, -ago);
    const morning = startOf(date, user.tzOffset) + 6.5 * HOUR_MS;
    const afternoon = morning + 9.5 * HOUR_MS;
    const week = weekAt(afternoon);
    const isTestDay = ago < PAPERS_SINCE && week > weekAt(afternoon - DAY_MS);
    if (ago === PLAN_SINCE) records.plan = planFor(bank, records, date, 1);
    // A day off now and then, and nothing yet to come.
    if ((ago % 12 === 10 && !isTestDay) || morning > now - HOUR_MS) continue;
    const clock = createStudyClock(morning, random);

    reviewDue(learner, clock);
    const met = Math.floor(((DAYS - ago) / DAYS) * chosen.length);
    const metBefore = Math.floor(((DAYS - ago - 1) / DAYS) * chosen.length);
    // What was met long ago is left alone, so that some of it fades.
    const lately = chosen.slice(Math.max(0, met - 40), met);
    const repeated = shuffled(lately, random).slice(0, 4);
    for (const question of [...chosen.slice(Math.max(0, metBefore), met), ...repeated]) {
      answer(learner, question, clock());
    }
    reviseChapters(learner, clock);
    // Today there was no time for more yet.
    if (ago === 0) continue;

    if (ago < DAILY_QUIZ_SINCE && ago % 3 !== 1) practiseDaily(learner, clock, ago === 5);
    if (ago % 9 === 4) takeTest(learner, clock);
    if (ago % 29 === 3) playSurvival(learner, clock);
    for (const chapter of chaptersFor(learner, date, ago)) readChapter(learner, chapter, clock());
    // This week's papers are still to be taken.
    if (isTestDay && week < weekAt(now)) takePapers(learner, week, afternoon);
  }
}

/** Gives the next moment of a study session. */
function createStudyClock(start: number, random: Random) {
  let at = start;
  return () => {
    at += 20_000 + Math.floor(random() * 70_000);
    return at;
  };
}

type StudyClock = ReturnType<typeof createStudyClock>;

const EASE = { EASY: 0.15, MEDIUM: 0, HARD: -0.15 };

/** Some subjects are this learner's own, others are work; what was seen before comes easier. */
function skillIn({ unit, question }: BankQuestion, timesSeen: number): number {
  const subject = unit.place.mainTopic.length % 5;
  return Math.min(0.9, 0.4 + EASE[question.difficulty] + 0.07 * subject + 0.05 * timesSeen);
}

function answer(
  { records, random }: Learner,
  entry: BankQuestion,
  at: number,
  more: Partial<Answer> = {},
): Answer {
  const { _id: questionId, answerIndex, options } = entry.question;
  const isCorrect = random() < skillIn(entry, records.questions[questionId]?.answers ?? 0);
  const wrong = (answerIndex + 1 + Math.floor(random() * (options.length - 1))) % options.length;
  return giveAnswer(records, entry, {
    at,
    isCorrect,
    timeSpentMs: 8_000 + Math.floor(random() * 50_000),
    selectedAnswer: isCorrect ? answerIndex : wrong,
    ...more,
  });
}

function reviewDue(learner: Learner, clock: StudyClock) {
  const { records, bank, random } = learner;
  const now = clock();
  const due = Object.entries(records.questions).filter(([, record]) => isDue(record, now));
  // Not all of them, so that some are always waiting.
  for (const [questionId] of shuffled(due, random).slice(0, 4)) {
    const entry = bank.questionById.get(questionId);
    if (entry) answer(learner, entry, clock(), { source: 'drill' });
  }
}

function practiseDaily(learner: Learner, clock: StudyClock, isLeftHalfWay: boolean) {
  const periodIndex = windowAt(clock());
  const questions = dailyQuestions(learner.bank, learner.dataName, periodIndex, '');
  for (const question of questions.slice(0, isLeftHalfWay ? 11 : undefined)) {
    answer(learner, question, clock(), { source: 'daily', daily: { periodIndex, filter: '' } });
  }
}

function takeTest(learner: Learner, clock: StudyClock) {
  const { bank, records, random, user } = learner;
  const unit = shuffled(bank.units, random).find((one) => isRead(records, one));
  if (!unit?.questions.length) return;
  const testStartTime = clock();
  const questionResults = unit.questions.map((question) =>
    resultOf(answer(learner, question, clock(), { source: 'test' })),
  );
  const about = { ...unit.place, type: unit.scope, referrer: 'mobile' };
  const taken = { ...timesOf(testStartTime, clock()), questionResults };
  records.tests.push(savedTest(user.profile, about, taken));
}

function takePapers(learner: Learner, week: number, start: number) {
  const { bank, records, user, random } = learner;
  const clock = createStudyClock(start, random);
  for (const variant of PAPERS[week % PAPERS.length]!) {
    const testStartTime = clock();
    const key = paperKey(week, variant);
    const seed = `${user.profile.email}:${key}`;
    const paper = drawPaper(bank, records, variant, seed, testStartTime);
    paper.questionIds = paper.questionIds.slice(0, PAPER_LENGTH);
    paper.fromPrimary = Math.min(paper.fromPrimary, PAPER_LENGTH);
    const questionResults = paper.questionIds
      .filter(() => random() > 0.06)
      .map((id) =>
        resultOf(answer(learner, bank.questionById.get(id)!, clock(), { source: 'test' })),
      );
    const times = timesOf(testStartTime, clock());
    const sent = { ...times, variant, weekIndex: week, questionResults };
    paper.submission = { ...sent, questionResults: markPaper(bank, paper, sent) };
    records.weeklyPapers[key] = paper;
    records.tests.push(savedPaper(user.profile, paper.submission, paper.fromPrimary));
  }
}

/** Answers until the third mistake; each right one in a row earns more than the one before. */
function playSurvival(learner: Learner, clock: StudyClock) {
  const { user, records, bank, random } = learner;
  const lately = Object.keys(records.questions).slice(-60);
  const questions = lately.flatMap((id) => bank.questionById.get(id) ?? []);
  const played = [];
  let [lives, streak, bestStreak, score] = [3, 0, 0, 0];
  for (const entry of shuffled(questions, random)) {
    if (lives === 0) break;
    const given = answer(learner, entry, clock(), { source: 'arena-run' });
    streak = given.isCorrect ? streak + 1 : 0;
    bestStreak = Math.max(bestStreak, streak);
    if (given.isCorrect) score += Math.min(200, 90 + 10 * streak);
    else lives -= 1;
    const { collectionName, mainTopic, topic } = entry.unit.place;
    const { difficulty } = entry.question;
    const { isUnattempted: _, ...result } = resultOf(given);
    played.push({ ...result, isTimedOut: false, difficulty, collectionName, mainTopic, topic });
  }
  records.arenaSessions.push({
    kind: 'run',
    gameId: 'survival',
    label: 'Survival Quiz',
    exam: user.profile.selectedExam?.exam ?? '',
    outcome: 'lost',
    endedAt: iso(clock()),
    score,
    bestStreak,
    skippedCount: 0,
    questionResults: played,
  });
  addProgress(user.arena, { bests: { 'run:survival': score } });
}

const isRead = ({ ticks }: ExamRecords, { place }: Unit) =>
  ticks.some(
    ({ mainTopic, subTopic }) => mainTopic === place.mainTopic && subTopic === place.subTopic,
  );

/** Those due by the plan, missed ones too; before there was a plan, the next one every few days. */
function chaptersFor({ bank, records }: Learner, date: string, ago: number): Unit[] {
  const unread = bank.units.filter((unit) => !isRead(records, unit));
  if (!records.plan) return ago % 5 ? [] : unread.slice(0, 1);
  const due = records.plan.items.filter(({ plannedDate }) => plannedDate <= date);
  const ids = new Set(due.map(({ subTopicId }) => subTopicId));
  return unread.filter(({ place }) => ids.has(place.subTopicId));
}

/** Reads a chapter, ticks it off and puts it on the ladder. */
function readChapter({ records, user }: Learner, { place }: Unit, now: number) {
  const { mainTopic, topic, subTopic } = place;
  touch(records, place, { enrollOnly: false, now, tzOffset: user.tzOffset });
  records.ticks.push({ level: 'subtopic', mainTopic, topic, subTopic, createdAt: iso(now) });
}

function reviseChapters({ records, user, random }: Learner, clock: StudyClock) {
  const { due } = schedule(records, clock(), user.tzOffset);
  const qualities = ['hard', 'good', 'good', 'good', 'easy', 'forgot'] as const;
  for (const entry of due.slice(0, 3)) {
    const quality = qualities[Math.floor(random() * qualities.length)]!;
    complete(records, entry, quality, clock());
  }
}
