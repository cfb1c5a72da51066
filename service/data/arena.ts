import type { ExamContent } from '../bank';
import { civilServices } from '../content/exams';
import { seeded } from '../random';
import { arenaGames } from './arenaGames';
import { sums } from './sums';

/** By subject: its chapters. */
const CHAPTERS: Record<string, string[]> = {
  'भारतीय राज्यघटना, राजकीय व्यवस्था आणि प्रशासन': [
    'मूलभूत हक्क, मार्गदर्शक तत्त्वे आणि मूलभूत कर्तव्ये',
    'The Union Parliament',
  ],
  History: ['Ancient India', 'स्वातंत्र्यलढा'],
  Geography: ['Rivers', 'भारत की जलवायु और प्राकृतिक वनस्पति'],
  Economy: ['Banking', 'Budget'],
  Science: ['Physics', 'Biology'],
};
const QUESTIONS = 24;

/** Enough for every game of the Arena: sums for the runs, and questions that make rounds of the quick games. */
export function arenaContent(): ExamContent[] {
  const random = seeded('arena');
  const subjects = Object.entries(CHAPTERS).map(([title, chapters]) => ({
    title,
    topics: chapters.map((chapter) => ({
      title: chapter,
      subTopics: [{ title: chapter, questions: sums(chapter, QUESTIONS, random) }],
    })),
  }));
  const games = {
    title: 'Quick games',
    topics: Object.entries(arenaGames).map(([title, questions]) => ({
      title,
      subTopics: [{ title, questions }],
    })),
  };
  return [{ exam: civilServices, subjects: [...subjects, games], papers: [] }];
}
