/*
 * Builds content to revise and then one user's history with it. The content joins the decks, the
 * reading materials and a subject of its own; once a bank has been made of it, the second step
 * finds units there by title and writes answers, revisions, bookmarks, highlights and boxes into
 * the same exam records. Times are counted back from the given now. Titles, the order of subjects
 * and the counts below belong together, so a change to one can shift what gets saved.
 */
import { highlightColor } from '../../src/api/shapes/books';
import type { SavedBox } from '../../src/api/shapes/feed';
import { optionLetter } from '../../src/questions/question';
import type { Bank, ExamContent, Unit } from '../bank';
import { civilServices } from '../content/exams';
import { DAY_MS, HOUR_MS, iso } from '../days';
import { seeded } from '../random';
import { toggleBookmark } from '../rules/bookmarks';
import { examRecords, type ExamRecords, type User } from '../state';
import { giveAnswer } from './answering';
import { decksContent } from './decks';
import { highlightOf, savedBox } from './marking';
import { readingContent } from './reading';
import { sums } from './sums';

// Everything that comes back to be revised, in numbers that a journey can count on.

const SUBJECT = 'भारतीय राज्यघटना, राजकीय व्यवस्था, प्रशासन आणि स्थानिक स्वराज्य संस्था';
/**
 * Chapter titles with the one subtopic of each. Order matters: only the first chapter gets cards.
 */
const CHAPTERS = {
  'त्रिस्तरीय पंचायती राज व्यवस्था: ग्रामपंचायत, पंचायत समिती आणि जिल्हा परिषद':
    'त्र्याहत्तराव्या घटनादुरुस्तीतील तरतुदी व राज्य निवडणूक आयोगाची भूमिका',
  'निर्वाचन आयोग, मतदाता सूची और चुनाव सुधारों की सिफ़ारिशें': 'आदर्श आचार संहिता और उसका पालन',
  'The Union Parliament': 'Committees',
};

/** The newest two are long, in Marathi and Hindi. */
const SAVED_CARDS = 45;
/**
 * Questions are saved ahead of the cards, so with all of them present the 70 bookmarks are 25
 * questions and then 45 cards.
 */
const SAVED_QUESTIONS = 25;

/**
 * These two count towards the 45 cards, which leaves 43 to be generated. The doubled backslash
 * puts a backslash and an n into the text, not a line break.
 */
const LONG_CARDS = [
  {
    concept: 'ग्रामसभेचे अध्यक्षस्थान कोण भूषवते आणि तिची बैठक वर्षातून किमान किती वेळा घेणे बंधनकारक आहे?',
    detail:
      'सरपंच; त्याच्या अनुपस्थितीत उपसरपंच.\\nमहाराष्ट्रात वर्षातून किमान चार बैठका घेणे बंधनकारक आहे, आणि त्यांपैकी एक २६ जानेवारीला होते.',
  },
  {
    concept: 'भारत में निर्वाचन आयोग के सदस्यों का कार्यकाल कितना होता है?',
    detail: 'छह वर्ष या 65 वर्ष की आयु तक, जो भी पहले हो।',
  },
];

export function revisionContent(): ExamContent[] {
  // One generator serves all chapters in turn, so their order affects the questions each one
  // draws.
  const random = seeded('revision');
  const topics = Object.entries(CHAPTERS).map(([title, subTopic], chapter) => ({
    title,
    subTopics: [
      {
        title: subTopic,
        questions: sums(subTopic, 10, random),
        cards: chapter
          ? []
          : [
              ...LONG_CARDS,
              ...Array.from({ length: SAVED_CARDS - LONG_CARDS.length }, (_, index) => ({
                concept: `Article ${index + 1}`,
                detail: `What article ${index + 1} of the Constitution says.`,
              })),
            ],
      },
    ],
  }));
  // The own subject goes last because the saved cards are later taken from the end of the bank's
  // cards.
  const others = [...decksContent(), ...readingContent()].flatMap(({ subjects }) => subjects);
  return [{ exam: civilServices, subjects: [...others, { title: SUBJECT, topics }], papers: [] }];
}

export function addRevision(user: User, bank: Bank, now: number): void {
  const records = examRecords(user, civilServices.dataName);
  const ago = (days: number) => now - days * DAY_MS;
  // Asserts a match, so renaming one of the subtopics looked up below makes the use of its unit
  // throw.
  const unitOf = (title: string) => bank.units.find(({ place }) => place.subTopic === title)!;

  // Due are the four capitals, the first of them for the last time, and a week later the others fade.
  const [bihar, ...otherCapitals] = unitOf('Four questions').questions;
  // Answers are given from the oldest to the newest: wrong 12 days ago, then right 10 days ago.
  giveAnswer(records, bihar!, { at: ago(12), isCorrect: false });
  giveAnswer(records, bihar!, { at: ago(10), isCorrect: true });
  otherCapitals.forEach((entry, index) =>
    giveAnswer(records, entry, { at: ago(5) + index * HOUR_MS, isCorrect: false }),
  );
  // The first four of the ten questions stay unanswered here.
  for (const entry of unitOf('Ten questions').questions.slice(4)) {
    giveAnswer(records, entry, { at: ago(120), isCorrect: true });
  }

  const read = bank.units.filter(({ material }) => material);
  // The first three units with material are overdue, by 3, 2 and 1 days, at stages 0, 2 and 4.
  // Units without material come due after 1, 2, 5, 10 days and so on, at stages that run from 0 to
  // 4 and start again.
  const rungs = [
    ...read.slice(0, 3).map((unit, index) => ({ unit, stage: 2 * index, days: index - 3 })),
    ...bank.units
      .filter(({ material }) => !material)
      .map((unit, index) => ({ unit, stage: index % 5, days: 1 + index * index })),
  ];
  // Only the last rung is completed, so the order of the rungs decides which unit that is.
  records.revisions = rungs.map(({ unit, stage, days }, index) => ({
    ...unit.place,
    stage,
    nextRevisionAt: iso(now + days * DAY_MS),
    completedAt: index === rungs.length - 1 ? iso(ago(4)) : null,
  }));

  // The long texts come first so that they are among the 25 saved. Their unit occurs again in the
  // bank, and the inner set below drops the repeats before the 25 are counted.
  const questions = [unitOf('Long texts'), ...bank.units].flatMap((unit) => unit.questions);
  const saved = new Set([
    ...[...new Set(questions)].slice(0, SAVED_QUESTIONS).map(({ question }) => question._id),
    ...[...bank.cardById.keys()].slice(-SAVED_CARDS),
  ]);
  // Each bookmark is 7 hours older than the one before, so the first id is the newest.
  [...saved].forEach((id, index) => toggleBookmark(records, bank, id, now - index * 7 * HOUR_MS));

  read.forEach((unit, index) => markMaterial(records, unit, ago(index)));
}

/** One highlight of each colour, and every kind of box. */
function markMaterial(records: ExamRecords, unit: Unit, at: number): void {
  const { studyMaterial, blocks, mnemonics, examTraps, comparisonTables } = unit.material!;
  const { subTopic } = unit.place;
  // A sentence needs at least 25 characters before its full stop or danda and can't cross a line
  // break. A stop followed by a digit doesn't end it, so '3.5' stays whole.
  const sentences = [...studyMaterial.matchAll(/(?:[^.।\n]|\.(?=\d)){25,}[.।]/g)];
  // A text with fewer sentences than there are colours gets fewer highlights.
  highlightColor.options.forEach((color, index) => {
    const sentence = sentences[index];
    if (!sentence) return;
    const look = {
      color,
      note: index % 3 ? '' : `Asked in ${2019 + index}, option ${optionLetter(index % 4)}`,
      createdAt: iso(at - index * HOUR_MS),
    };
    // A match can begin with the space after the sentence before. Trimming keeps it a literal
    // piece of the material, which the offsets depend on.
    records.highlights.push(highlightOf(unit, sentence[0].trim(), look));
  });

  const save = (kind: SavedBox['kind'], blockIndex: number, snapshot: SavedBox['snapshot']) =>
    records.boxes.push(savedBox(unit, { kind, blockIndex, snapshot }));
  const drawn = ['TABLE', 'TIMELINE', 'MINDMAP', 'TREE', 'FLOWCHART', 'CHART', 'FORMULA'];
  // The index is the block's place among all blocks, not among those saved.
  blocks.forEach((block, index) => drawn.includes(block.type) && save('block', index, block));
  mnemonics
    .slice(0, 1)
    .forEach(({ for: title, device, explanation }) =>
      save('mnemonic', 0, { kind: 'mnemonic', title, device, explanation }),
    );
  examTraps.slice(0, 1).forEach((text) => save('trap', 0, { kind: 'trap', title: subTopic, text }));
  comparisonTables
    .slice(0, 1)
    .forEach((table) => save('comparison', 0, { kind: 'comparison', ...table }));
  // This snapshot has no type, so the box falls back to 'TOPIC' as its block type.
  save('topic', 0, { title: subTopic, teaser: studyMaterial.slice(0, 150), summary: [] });
}
