/*
 * Stretches the data of load to three years of daily use. yearsContent extends the content of load
 * with short texts and many cards; addYears then puts older answers before addLoad and more
 * records after it. That order counts: addSaved fills the bookmarks up to a total, and addRoutine
 * fills in only the days without usage, so both need to see what is there already. The sentences
 * of the short texts are made again for the highlights, which ties the content to the records.
 */
import { highlightColor } from '../../src/api/shapes/books';
import type { Habit } from '../../src/api/shapes/organisers';
import type { Bank, ExamContent } from '../bank';
import type { SampleMaterial } from '../content/format';
import { DAY_MS, HOUR_MS, addDays, dayOf, iso, startOf } from '../days';
import { newId } from '../ids';
import { seeded } from '../random';
import { toggleBookmark } from '../rules/bookmarks';
import { savedTest } from '../rules/savedTests';
import { addToUsage } from '../rules/usage';
import { examRecords, type ExamRecords, type User } from '../state';
import { giveAnswer, resultOf, timesOf } from './answering';
import { addLoad, loadContent, noteOf, times } from './load';
import { highlightOf } from './marking';

// Three years of somebody who uses everything every day: 65,800 answers, 5,800 bookmarks, 3,200
// highlights, 2,000 notes, 60 habits, six blocks a day in the timetable and a test every third day.
const DAYS = 3 * 365;
const OLDER_ANSWERS = 12_900;
/**
 * This and SAVED_CARDS are totals that include what is already saved, not numbers to add.
 */
const SAVED_QUESTIONS = 5_000;
const SAVED_CARDS = 800;
const MORE_CARDS = 300;
const SENTENCES = 20;
const MORE_NOTES = 1_000;
const MORE_HABITS = 30;
/**
 * One test in three days: 1,095 / 3 = 365.
 */
const TESTS = DAYS / 3;
const TEST_LENGTH = 25;

/**
 * Six rows, which the remainder by 6 in addRoutine relies on.
 */
const BLOCKS = [
  ['Morning walk', '05:45', '06:15', 'rose', 'health'],
  ['Practice', '06:30', '08:00', 'blue', 'study'],
  ['Office', '10:00', '17:30', 'orange', 'work'],
  ['उजळणी', '18:00', '19:00', 'purple', 'study'],
  ['Reading', '20:00', '21:30', 'emerald', 'study'],
  ['Plan the next day', '21:30', '21:45', 'pink', 'other'],
] as const;

/** The content of `load`, with something to mark in each chapter and more flash cards. */
export function yearsContent(): ExamContent[] {
  return loadContent().map((content) => {
    const [first] = content.subjects.flatMap(({ topics }) => topics);
    // The third subtopic of the very first chapter gets these cards in place of any it had.
    first!.subTopics[2]!.cards = times(MORE_CARDS, (index) => ({
      concept: `कलम ${index + 1}: राज्याची कोणती कर्तव्ये सांगितली आहेत?`,
      detail: `कलम ${index + 1} विहिरी, शाळा आणि रस्ते यांविषयी आहे.`,
    }));
    // The last subject is left as it is. Every chapter of the others must have a subtopic without
    // material, since find is taken to succeed.
    for (const { subTopics } of content.subjects.slice(0, -1).flatMap(({ topics }) => topics)) {
      const free = subTopics.find(({ material }) => !material)!;
      free.material = shortMaterial(free.title);
    }
    return content;
  });
}

/**
 * Used for the text and for the highlights alike, so that the words highlighted are found in the
 * material. Both must pass the same title.
 */
const sentenceOf = (title: string, index: number) =>
  `${title} has ${index + 1} rules about wells, schools and streets that the district must follow.`;

/**
 * The empty blocks are also the mark by which addSaved recognises these texts.
 */
const shortMaterial = (title: string): SampleMaterial => ({
  text: times(SENTENCES, (index) => sentenceOf(title, index)).join('\n\n'),
  difficulty: 'MEDIUM',
  blocks: [],
});

export function addYears(user: User, dataName: string, bank: Bank, now: number): void {
  // Shared by the older answers and the tests, which both draw through pick.
  const random = seeded('years of answers');
  const records = examRecords(user, dataName);
  const questions = [...bank.questionById.values()];
  // May return the same question again, even within one test. The bank must not be empty.
  const pick = () => questions[Math.floor(random() * questions.length)]!;
  // Before the year that follows.
  const step = ((DAYS - 366) * DAY_MS) / OLDER_ANSWERS;
  // 12,900 answers over 1,095 - 366 = 729 days come about 81 minutes apart. The last one falls a
  // step short of 366 days ago.
  for (let index = 0; index < OLDER_ANSWERS; index++) {
    const at = now - DAYS * DAY_MS + index * step;
    giveAnswer(records, pick(), { at, isCorrect: random() < 0.6 });
  }
  addLoad(user, dataName, bank, now);
  addSaved(records, bank, now);
  // Replaces any earlier tests. The first starts 365 * 3 = 1,095 days ago and the last three days
  // ago.
  records.tests = times(TESTS, (index) => {
    const start = now - (TESTS - index) * 3 * DAY_MS;
    const test = times(TEST_LENGTH, pick);
    const questionResults = test.map(({ question: { _id: questionId, answerIndex } }, at) => {
      // Every fourth question is wrong, shifted by one from test to test: the first test has 7
      // wrong of 25, the second 6.
      const isCorrect = (at + index) % 4 > 0;
      // The wrong choice is the option after the right one, and after the last it wraps around: 3
      // becomes 0. This takes four options for granted.
      const selectedAnswer = isCorrect ? answerIndex : (answerIndex + 1) % 4;
      const given = { questionId, selectedAnswer, correctAnswer: answerIndex, isCorrect };
      // Made straight from the figures, without giveAnswer, so these answers stand in the tests
      // but aren't added to the records here.
      return resultOf({ ...given, at: start, timeSpentMs: 30_000, source: 'test' });
    });
    // The whole test goes under the place of its first question, though the questions come from
    // anywhere in the bank.
    const about = { ...test[0]!.unit.place, type: 'subject' as const, referrer: 'mobile' };
    const taken = { ...timesOf(start, start + TEST_LENGTH * 30_000), questionResults };
    return savedTest(user.profile, about, taken);
  });
  user.notes.push(
    ...times(MORE_NOTES, (index) => noteOf(`टिपण ${index + 1}`, 900, 24 * index, now)),
  );
  addRoutine(user, now);
}

function addSaved(records: ExamRecords, bank: Bank, now: number) {
  const save = (ids: string[], count: number) => {
    // Saved ids are left out, so toggleBookmark only meets ids without a bookmark. The new ones
    // begin 45 hours ago and go back five hours each; even 5,000 of them stay within the three
    // years.
    const others = ids.filter((id) => !(id in records.bookmarks));
    const saved = ids.length - others.length;
    others
      .slice(0, count - saved)
      .forEach((id, index) => toggleBookmark(records, bank, id, now - (index + 9) * 5 * HOUR_MS));
  };
  save([...bank.questionById.keys()], SAVED_QUESTIONS);
  save([...bank.cardById.keys()], SAVED_CARDS);

  const colors = highlightColor.options;
  // Units without material drop out as well, because undefined is not 0.
  const short = bank.units.filter(({ material }) => material?.blocks.length === 0);
  short.forEach((unit, chapter) =>
    times(SENTENCES, (index) => {
      const text = sentenceOf(unit.place.subTopic, index);
      // Numbered through all chapters, eight hours apart: sentence 5 of chapter 2 is number 45, so
      // it was marked 15 days ago.
      const createdAt = iso(now - (chapter * SENTENCES + index) * 8 * HOUR_MS);
      // The colours take turns, and every fifth sentence, from the first on, carries a note.
      const look = {
        color: colors[index % colors.length]!,
        note: index % 5 ? '' : 'Again',
        createdAt,
      };
      records.highlights.push(highlightOf(unit, text, look));
    }),
  );
}

/** What is kept day by day. */
function addRoutine(user: User, now: number) {
  const { tzOffset } = user;
  const today = dayOf(now, tzOffset);
  // From 1,095 days ago to yesterday, the oldest first. Today stays empty.
  const past = times(DAYS, (index) => addDays(today, index - DAYS));
  const createdAt = iso(now - DAYS * DAY_MS);
  // Each habit misses every fifth day, and the index shifts which one, so the gaps don't all fall
  // together.
  user.habits.push(
    ...times(MORE_HABITS, (index): Habit => ({
      _id: newId(),
      title: `सवय ${index + 1}: रोज वर्तमानपत्र वाचणे`,
      habitType: index % 4 ? 'good' : 'bad',
      createdAt,
      completedDates: past.filter((_, day) => (day + index) % 5 > 0),
    })),
  );
  // The old blocks are replaced, so the logs below must be replaced, too: they refer to blocks by
  // id.
  user.timeBlocks = BLOCKS.map(([title, startTime, endTime, color, category]) => ({
    ...{ _id: newId(), title, startTime, endTime, color, category, createdAt },
    days: ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'],
    isActive: true,
  }));
  // With six blocks, exactly one is missed each day: the first on day 0, the last on day 1, the
  // fifth on day 2.
  user.timeBlockLogs = past.flatMap((date, day) =>
    user.timeBlocks
      .filter((_, index) => (day + index) % 6 > 0)
      .map(({ _id: blockId }) => ({
        ...{ blockId, date, isCompleted: true, status: 'completed' as const },
        ...{ actualDuration: 3_000, lastStartTime: null },
      })),
  );
  // From one hour up to three, in a cycle of nine days: day 8 gives 3,600 + 7,200 = 10,800
  // seconds.
  user.focusLogs = past.map((date, day) => ({
    ...{ date, seconds: 3_600 + (day % 9) * 900, sessions: 1 + (day % 4), activeSince: null },
    stoppedAt: iso(startOf(date, tzOffset) + 21 * HOUR_MS),
  }));
  const platform = 'android' as const;
  // Days that already have usage keep their figures; adding to them would count them twice.
  const used = past.filter((date) => !(date in user.usage.days));
  addToUsage(
    user.usage,
    used.map((date) => ({ flushId: newId(), date, seconds: 5_400, sessions: 3, platform })),
  );
}
