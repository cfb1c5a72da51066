import type { ReportEvent } from '../../src/api/shapes/study';
import type { Bank } from '../bank';
import { dateInWords, iso } from '../days';
import { countRight } from '../figures';
import type { Activity } from './activity';
import { dailyPractice, rightIn, startOfWindow } from './daily';

const MOST = 30;

/** What was done, the newest first. */
export function timelineOf(bank: Bank, activity: Activity): ReportEvent[] {
  const events: ReportEvent[] = [
    ...activity.tests.map((test) => ({
      kind: 'test' as const,
      at: test.createdAt,
      title: test.subTopic || test.topic || test.mainTopic,
      subtitle: test.mainTopic,
      stats: {
        correct: test.correctCount,
        questions: test.totalQuestions,
        accuracy: test.accuracy,
      },
    })),
    ...dailyPractice(activity.answers).map((quiz) => ({
      kind: 'quiz' as const,
      at: iso(Math.max(...[...quiz.last.values()].map(({ at }) => at))),
      title: `Daily Quiz, ${dateInWords(startOfWindow(quiz.periodIndex), { year: undefined })}`,
      subtitle: quiz.filter,
      stats: { correct: rightIn(quiz), attempted: quiz.last.size },
    })),
    ...activity.games.map(({ endedAt, label, exam, score, questionResults }) => ({
      kind: 'game' as const,
      at: endedAt,
      title: label,
      subtitle: exam,
      stats: {
        correct: countRight(questionResults),
        attempted: questionResults.length,
        score,
      },
    })),
    ...activity.revisions.map(({ subTopicId, at, stage }) => ({
      kind: 'revision' as const,
      at,
      ...titlesOf(bank, subTopicId),
      stats: { stage },
    })),
    ...activity.studied.map(({ at, title, subtitle }) => ({
      kind: 'studied' as const,
      at,
      title,
      subtitle,
      stats: {},
    })),
  ];
  return events.sort((a, b) => b.at.localeCompare(a.at)).slice(0, MOST);
}

function titlesOf(bank: Bank, subTopicId: string) {
  const place = bank.unitById.get(subTopicId)?.place;
  return { title: place?.subTopic ?? '', subtitle: place?.mainTopic ?? '' };
}
