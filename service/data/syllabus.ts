/*
 * Builds a syllabus and the progress made in it from the same nested tables, which lead from main
 * topic through chapter and subtopic to what was answered there. syllabusContent turns the titles
 * into content with questions; later studyAll finds the entry for each unit of the bank by those
 * same titles, and study turns its letters into answers and a saved test. The two accounts read
 * different tables against one bank. addSyllabus then adds ticks, a plan and a pin, which refer to
 * subtopics by title as well.
 */
import type { Bank, ExamContent, Unit } from '../bank';
import { civilServices } from '../content/exams';
import type { SampleMain, SampleTopic } from '../content/format';
import { addDays, DAY_MS, dayOf, HOUR_MS, MINUTE_MS, iso } from '../days';
import { seeded } from '../random';
import { savedTest } from '../rules/savedTests';
import { examRecords, type User } from '../state';
import { giveAnswer, resultOf, timesOf } from './answering';
import { planFor } from './planning';
import { sums } from './sums';

// Every judgement of what somebody knows, in titles as long as they get, and chapters of one name.

/**
 * What was answered in one go, a letter for each question: right, guessed (and right), wrong, or a
 * dash for none.
 */
type Round = [daysAgo: number, answers: string];

/**
 * Either round may be absent. An empty object is a subtopic that exists in the content but was
 * never touched.
 */
export interface Study {
  practice?: Round;
  test?: Round;
}

/**
 * Questions in each subtopic, and also the minutes a test takes. The strings of letters below are
 * ten long to match, one letter for each question.
 */
const QUESTIONS = 10;

/**
 * From the title of a chapter to the titles of its subtopics, and from these to what was done.
 */
type Chapters = Record<string, Record<string, Study>>;

/**
 * An example of how to read it: 'Constitutional remedies' was practised yesterday with ten of ten
 * right, and tested today with five right, two wrong and three left out. The order of the chapters
 * matters, since two of them are picked by position further down.
 */
const polity: Chapters = {
  'मूलभूत हक्क, राज्य धोरणाची मार्गदर्शक तत्त्वे, मूलभूत कर्तव्ये आणि त्यांची न्यायालयीन अंमलबजावणी': {
    'समानतेचा हक्क आणि सामाजिक न्याय: अनुच्छेद १४ ते १८ मधील तरतुदी, अपवाद व महत्त्वाचे न्यायनिवाडे': {},
    'Right to freedom': {},
    'शोषण के विरुद्ध अधिकार, धार्मिक स्वतंत्रता तथा अल्पसंख्यकों के सांस्कृतिक एवं शैक्षिक अधिकार': {
      practice: [0, 'RRRRWWWWWW'],
    },
    'Constitutional remedies': { practice: [1, 'RRRRRRRRRR'], test: [0, 'RRRRRWW---'] },
    'राज्य धोरणाची मार्गदर्शक तत्त्वे: समाजवादी, गांधीवादी आणि उदारमतवादी तत्त्वांचे वर्गीकरण': {
      practice: [0, 'RRRRWWWWWW'],
      test: [0, 'RRRRRRWWWW'],
    },
    'Fundamental duties': { practice: [0, 'RRRW------'] },
    'मूलभूत हक्क आणि मार्गदर्शक तत्त्वे यांच्यातील संघर्ष: गोलकनाथ, केशवानंद भारती, मिनर्व्हा मिल्स': {
      practice: [3, 'RRRRRRRWWW'],
    },
    'Writs of the High Courts': { practice: [5, 'RRRRRRRR--'] },
    'आपातकाल के दौरान मौलिक अधिकारों का निलंबन और न्यायिक पुनर्विलोकन की सीमाएँ': {
      practice: [5, 'RRRRRRRR--'],
      test: [2, 'RRRR------'],
    },
    'Amending the rights': { practice: [5, 'RRRRRRRR--'], test: [1, 'RRRRRR----'] },
    'संपत्तीचा अधिकार: चव्वेचाळिसावी घटनादुरुस्ती आणि अनुच्छेद ३०० अ': {
      practice: [5, 'RRRRRRRR--'],
      test: [1, 'RRRRRRRR--'],
    },
    'Preventive detention': { practice: [45, 'RRRRRRRR--'], test: [40, 'RRRRRRRR--'] },
    'मानवी हक्क आयोग': { practice: [0, 'RRRRRRRRRW'] },
    'निजता का अधिकार': { practice: [9, 'RRRRRRRRRR'], test: [8, 'RRRRRRRRRR'] },
    'Rights of the accused': {},
  },
  'त्रिस्तरीय पंचायती राज व्यवस्था: ग्रामपंचायत, पंचायत समिती आणि जिल्हा परिषद': {
    ग्रामसभा: { practice: [4, 'RRRRRRRR--'], test: [3, 'RRRRRRRR--'] },
    'जिल्हा परिषद': { practice: [4, 'RRRRRRRR--'], test: [2, 'RRRRRRRRR-'] },
  },
  'निर्वाचन आयोग, मतदाता सूची और चुनाव सुधारों की सिफ़ारिशें': {
    'आदर्श आचार संहिता': { practice: [4, 'RRRRRRRR--'], test: [3, 'RRRR------'] },
    परिसीमन: { practice: [4, 'RRRRRRRR--'], test: [2, 'RRRRRRRR--'] },
  },
  'The Union Parliament': {
    'Lok Sabha': { practice: [4, 'RRRRRRRR--'], test: [3, 'RRRR------'] },
    'Rajya Sabha': {},
  },
  'उच्च न्यायालये': {
    'न्यायाधीशांची नियुक्ती': { practice: [50, 'RRRRRRRR--'], test: [41, 'RRRRRRRR--'] },
    खंडपीठे: { practice: [50, 'RRRRRRRR--'], test: [42, 'RRRRRRR---'] },
  },
  नागरिकता: { 'नागरिकता अधिनियम, 1955': {} },
  राज्यपाल: { 'स्वविवेकाधीन अधिकार': {} },
};

/** Their names are alike down to the last level, and nothing else is. */
const introduction = (terms: Study, sources: Study): Chapters => ({
  Introduction: { 'Key terms': terms, Sources: sources },
});

/**
 * One level above Chapters: the key is the title of the main topic.
 */
type Mains = Record<string, Chapters>;

/**
 * Economy and History share a chapter and its subtopics by name, so a lookup by anything less than
 * the full path would mix up their progress.
 */
const subjects: Mains = {
  'भारतीय राज्यघटना, राजकीय व्यवस्था, प्रशासन आणि स्थानिक स्वराज्य संस्था': polity,
  Economy: introduction({ practice: [0, 'RRRRRRRR--'] }, {}),
  History: introduction({ practice: [0, 'RWWWW-----'] }, { practice: [0, 'RRRRRRRRRR'] }),
  'सामान्य विज्ञान, प्रौद्योगिकी, पर्यावरण, पारिस्थितिकी और जैव विविधता': {
    'दैनिक जीवन में विज्ञान': { ऊष्मा: {}, प्रकाश: {} },
  },
};

/**
 * For units of the scope 'exam'. History is here again with the same path as among the subjects,
 * so only the scope tells the two apart.
 */
const papers: Mains = {
  History: introduction({}, { practice: [0, 'RRWW------'] }),
  'महाराष्ट्र राज्यसेवा मुख्य परीक्षा: सामान्य अध्ययन आणि भाषा विषयांच्या सर्व प्रश्नपत्रिका': {
    'सामान्य अध्ययन प्रश्नपत्रिका २: भारतीय राज्यघटना, राजकारण व कायदा': {
      'राज्यघटनेचे प्रास्ताविक': { practice: [0, 'RRRRRRG---'] },
    },
  },
};

/**
 * Object.keys keeps the order in which such titles were written, so this is the first main topic,
 * the one that holds polity.
 */
const [mainTopic = ''] = Object.keys(subjects);
/**
 * The first and the sixth chapter of polity. A chapter inserted before the sixth would move the
 * tick in addSyllabus to another one.
 */
const [topic = '', , , , , citizenship = ''] = Object.keys(polity);
/** The chapter whose subtopics show every judgement. */
export const wholeChapter = { mainTopic, topic };

/** The other account has done little, and other things. */
const otherSubjects: Mains = {
  Economy: introduction({ practice: [0, 'RWW-------'] }, {}),
};

export function syllabusContent(): ExamContent[] {
  // One generator runs through all the subtopics, the subjects before the papers. The same tables
  // give the same questions each time, but a subtopic added in the middle changes the numbers in
  // those after it.
  const random = seeded('syllabus');
  const contentOf = (mains: Mains): SampleMain[] =>
    Object.entries(mains).map(([title, chapters]) => ({
      title,
      topics: Object.entries(chapters).map(([chapter, studies]): SampleTopic => ({
        title: chapter,
        subTopics: Object.keys(studies).map((subTopic) => ({
          title: subTopic,
          questions: sums(subTopic, QUESTIONS, random),
        })),
      })),
    }));
  return [{ exam: civilServices, subjects: contentOf(subjects), papers: contentOf(papers) }];
}

/** Practises a subtopic and takes its test, as the app would report it. */
export function study(user: User, unit: Unit, { practice, test }: Study, now: number): void {
  // The exam is fixed, so the unit has to come from the bank of civilServices.
  const records = examRecords(user, civilServices.dataName);
  // Gives one answer a minute from the start on. With daysAgo 0 and hoursAgo 2, the first is two
  // hours old and the tenth an hour and 51 minutes.
  const answerAll = ([daysAgo, answers]: Round, source: string, hoursAgo: number) => {
    const start = now - daysAgo * DAY_MS - hoursAgo * HOUR_MS;
    const given = unit.questions.map((entry, index) => {
      // The pattern starts again if a unit has more questions than there are letters.
      const letter = answers[index % answers.length];
      // A dash records no answer, but its undefined keeps the place, so that given still lines up
      // with the questions of the unit.
      if (letter === '-') return undefined;
      // Both R and G are right; G also sets isGuess below, a key that is otherwise left out.
      const isCorrect = letter !== 'W';
      const at = start + index * MINUTE_MS;
      return giveAnswer(records, entry, {
        at,
        isCorrect,
        source,
        ...(letter === 'G' && { isGuess: true }),
      });
    });
    return { start, given };
  };

  // Practice starts two hours back and the test one hour back, so on the same day the practice
  // still comes first.
  if (practice) answerAll(practice, 'practice', 2);
  if (!test) return;
  const { start, given } = answerAll(test, 'test', 1);
  // A saved test has an entry for each question: those left out get one that is wrong, unattempted
  // and without time, though no answer was recorded for them.
  const questionResults = given.map((answer, index) => {
    if (answer) return resultOf(answer);
    // The index is in range because given was mapped from these very questions.
    const { _id: questionId, answerIndex: correctAnswer } = unit.questions[index]!.question;
    return {
      questionId,
      selectedAnswer: null,
      correctAnswer,
      isCorrect: false,
      isUnattempted: true,
      timeSpent: 0,
    };
  });
  const about = { ...unit.place, type: unit.scope, referrer: 'mobile' };
  const taken = { ...timesOf(start, start + QUESTIONS * MINUTE_MS), questionResults };
  // Tests are added in the order in which the units are studied, not by date.
  records.tests.push(savedTest(user.profile, about, taken));
}

/**
 * A missing title at any level, or a scope that done leaves out, means that the unit is skipped.
 * For History, Introduction, 'Key terms', the scope 'subject' finds a practice of one right and
 * four wrong, while 'exam' finds an empty entry that records nothing.
 */
function studyAll(user: User, bank: Bank, now: number, done: { subject: Mains; exam?: Mains }) {
  for (const unit of bank.units) {
    const { mainTopic, topic, subTopic } = unit.place;
    const studied = done[unit.scope]?.[mainTopic]?.[topic]?.[subTopic];
    if (studied) study(user, unit, studied, now);
  }
}

export function addSyllabus(user: User, bank: Bank, now: number): void {
  studyAll(user, bank, now, { subject: subjects, exam: papers });
  const records = examRecords(user, civilServices.dataName);
  const { ticks, pins } = records;
  const createdAt = iso(now - DAY_MS);
  // One tick for each level. The levels below the ticked one are null: a subject has neither topic
  // nor subTopic, a chapter no subTopic.
  ticks.push(
    { level: 'subject', mainTopic: 'History', topic: null, subTopic: null, createdAt },
    { level: 'topic', mainTopic, topic: citizenship, subTopic: null, createdAt },
    ...['Right to freedom', 'Writs of the High Courts'].map((subTopic) => ({
      level: 'subtopic' as const,
      mainTopic,
      topic,
      subTopic,
      createdAt,
    })),
  );
  // Nine days before today, by the calendar of the user's own time zone.
  const begun = addDays(dayOf(now, user.tzOffset), -9);
  // Comes after the studies and the ticks, because planFor is given the records that hold them.
  records.plan = planFor(bank, records, begun, 2);
  const label = 'मानवी हक्क आयोग';
  // For this pin the key is the level and the three titles with bars between them. The label must
  // be spelled as in polity, or the key names no subtopic.
  const itemKey = ['subtopic', mainTopic, topic, label].join('|');
  pins.push({ section: 'subject', itemKey, label, createdAt });
}

export function addOtherSyllabus(user: User, bank: Bank, now: number): void {
  // Without an entry for exam, the units of the papers are skipped. All that is left is one
  // practice in Economy, with one right and two wrong.
  studyAll(user, bank, now, { subject: otherSubjects });
}
