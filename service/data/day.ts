import type { Bank, BankQuestion, ExamContent } from '../bank';
import { civilServices } from '../content/exams';
import { DAY_MS, HOUR_MS, MINUTE_MS, addDays, dayOf, iso, timeOf } from '../days';
import { seeded } from '../random';
import { examRecords, type User } from '../state';
import { giveAnswer } from './answering';
import { planFor } from './planning';
import { sums } from './sums';
import { addTools } from './tools';

// A day in the middle of somebody's work, in numbers that a journey can count on.

/** By subject and chapter; each has as many questions. */
const SUBTOPICS: Record<string, Record<string, string[]>> = {
  'भारतीय राज्यघटना, राजकीय व्यवस्था, प्रशासन आणि स्थानिक स्वराज्य संस्था': {
    'मूलभूत हक्क, मार्गदर्शक तत्त्वे आणि मूलभूत कर्तव्ये': [
      'समानतेचा हक्क आणि सामाजिक न्याय: अनुच्छेद १४ ते १८ मधील तरतुदी, अपवाद व महत्त्वाचे न्यायनिवाडे',
      'Right to freedom',
      'शोषण के विरुद्ध अधिकार तथा धार्मिक स्वतंत्रता का अधिकार',
      'Fundamental duties',
    ],
    'The Union Parliament': ['Lok Sabha', 'Rajya Sabha', 'Committees', 'Money bills'],
  },
  Economy: {
    Money: ['Banking', 'Budget', 'Taxes', 'Inflation'],
    'कृषि और ग्रामीण विकास': ['Crops', 'Irrigation', 'सहकारी समितियाँ', 'Land reforms'],
  },
};
const QUESTIONS = 20;

const PER_DAY = 4;
/** In the weakest chapter, and in another one. */
const MISTAKES = [6, 3] as const;
const FADING = 4;
const REVISIONS = 3;
const ANSWERED_TODAY = 12;

export function dayContent(): ExamContent[] {
  const random = seeded('day');
  const subjects = Object.entries(SUBTOPICS).map(([title, chapters]) => ({
    title,
    topics: Object.entries(chapters).map(([chapter, subTopics]) => ({
      title: chapter,
      subTopics: subTopics.map((subTopic) => ({
        title: subTopic,
        questions: sums(subTopic, QUESTIONS, random),
      })),
    })),
  }));
  return [{ exam: civilServices, subjects, papers: [] }];
}

/** Noon in India, away from midnight everywhere: the journeys set their clocks to it. */
export const noonOf = (now: number): number => timeOf(dayOf(now)) + 6.5 * HOUR_MS;

/** Everything as it stands at noon. */
export function addDay(user: User, bank: Bank, now: number): void {
  const noon = noonOf(now);
  const today = dayOf(noon);
  const records = examRecords(user, civilServices.dataName);
  const [weakest, other, money, farming] = Object.values(SUBTOPICS)
    .flatMap((chapters) => Object.keys(chapters))
    .map((title) =>
      bank.units.filter(({ place }) => place.topic === title).flatMap(({ questions }) => questions),
    ) as [BankQuestion[], BankQuestion[], BankQuestion[], BankQuestion[]];

  const answer = (entries: BankQuestion[], isCorrect: boolean, start: number) =>
    entries.forEach((entry, index) =>
      giveAnswer(records, entry, { at: start + index * MINUTE_MS, isCorrect }),
    );
  answer(money.slice(0, FADING), true, noon - 120 * DAY_MS);
  answer(weakest.slice(0, MISTAKES[0]), false, noon - 5 * DAY_MS);
  answer(other.slice(0, MISTAKES[1]), false, noon - 4 * DAY_MS);
  // The service counts by days of UTC, which begin at half past five.
  answer(farming.slice(0, ANSWERED_TODAY), true, timeOf(today) + MINUTE_MS);

  records.revisions = bank.units.slice(-REVISIONS - 3).map(({ place }, index) => ({
    ...place,
    stage: index % 5,
    nextRevisionAt: iso(noon + (index < REVISIONS ? -5 * HOUR_MS : index * DAY_MS)),
    completedAt: null,
  }));

  const yesterday = addDays(today, -1);
  const plan = planFor(bank, records, yesterday, PER_DAY);
  const items = plan.items.map((item, index) => ({
    ...item,
    plannedDate: addDays(yesterday, Math.floor(index / PER_DAY)),
  }));
  records.plan = { ...plan, items, offDays: [] };
  // Yesterday's chapters are done, and one of today's.
  records.ticks = items.slice(0, PER_DAY + 1).map(({ mainTopic, topic, subTopic }, index) => ({
    level: 'subtopic',
    mainTopic,
    topic,
    subTopic,
    createdAt: iso(noon - (index < PER_DAY ? 17 : 3) * HOUR_MS),
  }));
  addTools(user, civilServices.dataName, bank, noon);
}
