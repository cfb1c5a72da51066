/*
 * Makes an exam and a user of extreme size, to see how screens and rules bear it. loadContent
 * builds the syllabus, and addLoad then fills the user's records from a bank that has to hold that
 * content, since it looks up the long deck and the long material by the ids of their routes. The
 * long chapter is a subject of its own, so that its progress can be laid out by hand while random
 * answers go to the rest. addPiledUpPlan is separate and replaces only the plan. Random draws come
 * from fixed seeds, so their order matters.
 */
import { highlightColor, type StudyHighlight } from '../../src/api/shapes/books';
import { BRAIN_MODES, LEVELS_PER_MODE } from '../../src/features/play/brain/rules/catalogue';
import { paramsFor } from '../../src/features/play/brain/rules/levels';
import { idOf, type Bank, type ExamContent, type Unit } from '../bank';
import type { SampleMain, SampleMaterial } from '../content/format';
import { civilServices } from '../content/exams';
import { DAY_MS, HOUR_MS, addDays, dayOf, iso } from '../days';
import { newId } from '../ids';
import { seeded } from '../random';
import { toggleBookmark } from '../rules/bookmarks';
import { newStickyNote } from '../rules/stickyNotes';
import { addToUsage } from '../rules/usage';
import { examRecords, type User } from '../state';
import { giveAnswer } from './answering';
import { followPlan, planFor } from './planning';
import { sums } from './sums';
import { study, type Study } from './syllabus';

// More than anybody has: 3,000 subtopics, 5,000 questions, 50,000 answers and 2,000 tasks, a material
// of 100,000 letters with 60 blocks and 200 highlights, a chapter of 300 subtopics, all of them to be
// revised and planned, 500 saved flash cards and questions each, every level of every brain game with
// three stars, 30 habits with two years of ticks, and 1,000 notes, one of them of 100,000 letters, with
// 200 sticky notes.
const SUBJECTS = 10;
const CHAPTERS = 15;
const SUBTOPICS = 20;
const LONG_DECK = 500;
const LONG_CHAPTER = 300;
const ANSWERS = 50_000;
const TASKS = 2_000;
const HABITS = 30;
const HABIT_DAYS = 730;
const LETTERS = 100_000;
const BLOCKS = 60;
const HIGHLIGHTS = 200;
const SAVED = 500;
const NOTES = 1_000;
const FOLDERS = 20;
const STICKY_NOTES = 200;
export const LONG_NOTE = 'The longest note';

/**
 * The section has to be one that loadContent names in chapter 1.1, because the id is made from the
 * titles. There are 20 of them, and smallDeckRoute skips the first, so its numbers run from 1 to
 * 19.
 */
const routeTo = (section: string) => ({
  collectionName: 'Subject 1',
  subTopicId: idOf(civilServices.dataName, 'subject', 'Subject 1', 'Chapter 1.1', section),
  title: section,
  dataName: civilServices.dataName,
});

/** A chapter that fills many screens, with every kind of progress. */
export const longChapter = { mainTopic: 'Long syllabus', topic: 'Everything at once' };

/** What opens the longest deck. */
export const longDeckRoute = routeTo('Section 1.1.1');
/** And others, of one or two questions; numbered from 1. */
export const smallDeckRoute = (number: number) => routeTo(`Section 1.1.${number + 1}`);

/**
 * This is also the section that smallDeckRoute(1) opens; it has two questions besides the
 * material.
 */
const LONG_MATERIAL = 'Section 1.1.2';
export const longMaterialRoute = routeTo(LONG_MATERIAL);

export function loadContent(): ExamContent[] {
  // One generator is handed through all the calls below in order, so another count or order
  // changes what later sections draw. The long chapter comes last and leaves the sections before
  // it as they are.
  const random = seeded('load');
  const subjects = times(SUBJECTS, (subject): SampleMain => ({
    title: `Subject ${subject + 1}`,
    topics: times(CHAPTERS, (chapter) => ({
      title: `Chapter ${subject + 1}.${chapter + 1}`,
      subTopics: times(SUBTOPICS, (index) => {
        const title = `Section ${subject + 1}.${chapter + 1}.${index + 1}`;
        const isFirst = subject + chapter + index === 0;
        // Sections alternate between one question and two, which makes 4,500 for 3,000 sections;
        // the very first has 500 instead of one, so the sum is 4,999.
        const length = isFirst ? LONG_DECK : 1 + (index % 2);
        return {
          title,
          questions: sums(title, length, random),
          cards: isFirst ? times(SAVED, longCard) : [],
          material: title === LONG_MATERIAL ? longMaterial() : undefined,
        };
      }),
    })),
  }));
  const subTopics = times(LONG_CHAPTER, (index) => {
    const title = `Part ${index + 1} of the long chapter`;
    return { title, questions: sums(title, 10, random) };
  });
  subjects.push({
    title: longChapter.mainTopic,
    topics: [{ title: longChapter.topic, subTopics }],
  });
  return [{ exam: civilServices, subjects, papers: [] }];
}

/**
 * Calls make with 0 up to length - 1, in that order, which the seeded draws rely on; a length of 0
 * gives an empty list.
 */
export const times = <Item>(length: number, make: (index: number) => Item) =>
  Array.from({ length }, (_, index) => make(index));

const longCard = (index: number) => ({
  concept: `Article ${index + 1}: what does it say of the duties of the state?`,
  detail: `Article ${index + 1} asks the state to see to wells, schools and streets. `.repeat(3),
});

function longMaterial(): SampleMaterial {
  let text = '';
  // Whole paragraphs are added until the length is reached or passed, and the slice below then
  // cuts the last one, so the text has exactly 100,000 letters. Year 1 goes from 20 wells to 21,
  // and the ratio stays the same later, so the 5 percent hold for all years.
  for (let year = 1; text.length < LETTERS; year++) {
    const [before, now] = [year * 20, year * 21];
    text += `YEAR ${year}\nIn year ${year} of the plan, the district had ${before} wells, and ${now} at its end. That is a rise of 5 percent. The villages named ${year} streets after their teachers, and the school library lent ${before + now} books.\n\n`;
  }
  return {
    text: text.slice(0, LETTERS),
    difficulty: 'HARD',
    blocks: times(BLOCKS, (index) => ({
      type: 'TABLE',
      title: `Wells by village, part ${index + 1}`,
      headers: ['Village', 'Before', 'After'],
      rows: times(6, (row) => [`Village ${row + 1}`, `${row * 20}`, `${row * 21}`]),
    })),
  };
}

/** One in every stretch of the text. */
function longMaterialHighlights({ place, material }: Unit, now: number): StudyHighlight[] {
  const text = material?.studyMaterial ?? '';
  const colors = highlightColor.options;
  return times(HIGHLIGHTS, (index) => {
    // With 100,000 letters and 200 highlights the starts lie 500 apart: the second covers 500 to
    // 560 and the last 99,500 to 99,560. At 60 letters each they neither overlap nor run past the
    // end.
    const startOffset = Math.floor((index * text.length) / HIGHLIGHTS);
    const endOffset = startOffset + 60;
    return {
      ...place,
      _id: newId(),
      text: text.slice(startOffset, endOffset),
      startOffset,
      endOffset,
      color: colors[index % colors.length]!,
      note: '',
      createdAt: iso(now - (HIGHLIGHTS - index) * HOUR_MS),
    };
  });
}

/** In turn, through the long chapter. */
const STUDIES: Study[] = [
  { practice: [0, 'RRRRWWWWWW'] },
  { practice: [5, 'RRRRRRRR--'], test: [1, 'RRRRRR----'] },
  {},
  { practice: [3, 'RRRRRRRWWW'] },
  { practice: [9, 'RRRRRRRRRR'], test: [8, 'RRRRRRRRRR'] },
  { practice: [0, 'RRRW------'] },
];

export function addLoad(user: User, dataName: string, bank: Bank, now: number): void {
  const random = seeded('load of answers');
  const records = examRecords(user, dataName);
  records.highlights = longMaterialHighlights(
    bank.unitById.get(longMaterialRoute.subTopicId)!,
    now,
  );
  const isInLongChapter = ({ place }: Unit) => place.mainTopic === longChapter.mainTopic;
  // The long chapter is kept out of the random answers, so that they do not blur the patterns that
  // study lays down in it below.
  const questions = [...bank.questionById.values()].filter(({ unit }) => !isInLongChapter(unit));
  // About ten and a half minutes. The first answer falls exactly a year ago and the last one step
  // before now, so they are given from oldest to newest and none lies in the future.
  const step = (365 * DAY_MS) / ANSWERS;
  for (let index = 0; index < ANSWERS; index++) {
    giveAnswer(records, questions[Math.floor(random() * questions.length)]!, {
      at: now - (ANSWERS - index) * step,
      isCorrect: random() < 0.7,
      timeSpentMs: 5_000 + Math.floor(random() * 40_000),
    });
  }
  bank.units.filter(isInLongChapter).forEach((unit, index) => {
    study(user, unit, STUDIES[index % STUDIES.length]!, now);
  });
  // Due times run hour by hour from 150 hours ago to 149 hours ahead: 150 are overdue, one is due
  // at this very moment and 149 are still to come. The list is replaced, not added to.
  records.revisions = bank.units.filter(isInLongChapter).map(({ place }, index) => ({
    ...place,
    stage: index % 5,
    nextRevisionAt: iso(now + (index - LONG_CHAPTER / 2) * HOUR_MS),
    completedAt: null,
  }));
  const { tzOffset } = user;
  const today = dayOf(now, tzOffset);
  // The plan is stored before followPlan runs, since that gets only the records to work from.
  records.plan = planFor(bank, records, addDays(today, -20), 8);
  followPlan(records, now, tzOffset);
  const { questions: longDeck, cards } = bank.unitById.get(longDeckRoute.subTopicId)!;
  const saved = [...longDeck.map(({ question }) => question), ...cards];
  saved.forEach(({ _id }, index) => toggleBookmark(records, bank, _id, now - index * HOUR_MS));
  const usage = times(365, (age) => ({
    flushId: newId(),
    date: addDays(today, -age),
    seconds: 600 + Math.floor(random() * 9_000),
    sessions: 1 + (age % 5),
    platform: (['android', 'android', 'web'] as const)[age % 3]!,
  }));
  addToUsage(user.usage, usage);
  user.brainResults = allLevels(now);
  user.notes = manyNotes(now);
  user.stickyNotes = manyStickyNotes();
  // Due dates run from 100 days ago to 99 days ahead, ten tasks on each day. Odd tasks are
  // completed and 200 is even, so a day's ten are either all done or all open; today's, such as
  // index 100, are open.
  user.todos = times(TASKS, (index) => ({
    _id: newId(),
    text: `Task ${index + 1}`,
    exam: '',
    priority: 'medium',
    dueDate: addDays(today, (index % 200) - 100),
    isCompleted: index % 2 === 1,
    isPinned: false,
    pinnedAt: null,
    createdAt: iso(now - index * HOUR_MS),
  }));
  // Dates run from 730 days ago to yesterday, so today is still unticked. One day in seven is left
  // out, shifted by the habit's index: the first habit misses days 0, 7, 14 and so on, which
  // leaves 625 ticks.
  user.habits = times(HABITS, (index) => ({
    _id: newId(),
    title: `Habit ${index + 1}`,
    habitType: index % 3 === 2 ? 'bad' : 'good',
    createdAt: iso(now - HABIT_DAYS * DAY_MS),
    completedDates: times(HABIT_DAYS, (day) => addDays(today, day - HABIT_DAYS)).filter(
      (_, day) => (day + index) % 7 !== 0,
    ),
  }));
}

function nodeOf(hoursAgo: number, now: number) {
  const createdAt = iso(now - hoursAgo * HOUR_MS);
  return { _id: newId(), createdAt, updatedAt: createdAt };
}

export const noteOf = (name: string, letters: number, hoursAgo: number, now: number) => ({
  ...nodeOf(hoursAgo, now),
  type: 'note' as const,
  name,
  body: longNoteBody(letters),
});

/** Half of them in folders. */
function manyNotes(now: number): User['notes'] {
  // Index 0 is the long note, which is also the newest because the index counts the hours since it
  // was made.
  const notes = times(NOTES, (index) =>
    noteOf(index ? `Note ${index}` : LONG_NOTE, index ? 600 : LETTERS, index, now),
  );
  // Splice takes the last 500 out of notes, so the long note stays outside the folders. Dealt out
  // in turn, they make 25 for each folder: the first gets Note 500, Note 520 and so on.
  const inFolders = notes.splice(NOTES / 2);
  const folders = times(FOLDERS, (index) => ({
    ...nodeOf(index, now),
    type: 'folder' as const,
    name: `Folder ${index + 1}`,
    children: inFolders.filter((_, at) => at % FOLDERS === index),
  }));
  return [...folders, ...notes];
}

function longNoteBody(length: number): string {
  const line = 'The district had forty wells, and <b>forty-two</b> at the end of the year.';
  // The length is a minimum for the whole string with its tags, as the paragraph tags are not
  // counted: 600 letters over a line of 74 give 9 paragraphs, 729 characters in all.
  return `<p>${line}</p>`.repeat(Math.ceil(length / line.length));
}

const manyStickyNotes = (): User['stickyNotes'] =>
  times(STICKY_NOTES, (index) =>
    newStickyNote({
      title: `Sticky ${index + 1}`,
      body: 'Habeas corpus, mandamus, prohibition, certiorari, quo warranto.',
      tags: [`tag ${index % 12}`],
      checklist: times(index % 3, (item) => ({
        _id: newId(),
        text: `Item ${item + 1}`,
        done: item === 0,
      })),
    }),
  );

/** One game after another, each level without a mistake and in half of its time. */
function allLevels(now: number): User['brainResults'] {
  const step = (365 * DAY_MS) / (BRAIN_MODES.length * LEVELS_PER_MODE);
  return BRAIN_MODES.flatMap((mode, at) =>
    times(LEVELS_PER_MODE, (index) => {
      const { level, target, lives, parSeconds } = paramsFor(mode, index + 1);
      const elapsedSeconds = Math.floor(parSeconds / 2);
      // Counts down over all games and levels, from their total for the first level of the first
      // game to 1 for the last level of the last, so the results are spread evenly over a year and
      // end one step before now.
      const later = (BRAIN_MODES.length - at) * LEVELS_PER_MODE - index;
      return {
        engineId: mode.engineId,
        modeId: mode.id,
        cleared: true,
        level,
        stars: 3,
        score: 100 * target + 50 * lives + 5 * (parSeconds - elapsedSeconds),
        solved: target,
        target,
        mistakes: 0,
        elapsedSeconds,
        parSeconds,
        accuracy: 100,
        playedAt: iso(now - later * step),
      };
    }),
  );
}

/** So many chapters are missed or due today. */
const PILED_UP = 900;

/** Somebody who plans the whole syllabus anew after months: what is late is due today. */
export function addPiledUpPlan(user: User, dataName: string, bank: Bank, now: number): void {
  const records = examRecords(user, dataName);
  const today = dayOf(now, user.tzOffset);
  const yesterday = addDays(today, -1);
  const plan = planFor(bank, records, addDays(today, -30), 40);
  const items = plan.items.map((item, index) => {
    // The dates from planFor are overwritten, and only the order of its items counts. Items 0 to
    // 449 fall on yesterday and 450 to 899 on today; the rest go round the next 60 days, so item
    // 900 is for tomorrow, 959 for the sixtieth day and 960 for tomorrow again.
    const date = index < PILED_UP / 2 ? yesterday : today;
    return { ...item, plannedDate: index < PILED_UP ? date : addDays(today, 1 + (index % 60)) };
  });
  records.plan = { ...plan, items };
}
