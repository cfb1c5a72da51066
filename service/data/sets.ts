/*
 * Keeps the named data sets with which a state can be filled, from an account without an exam to
 * three years of use. A set joins its accounts and optional content with a fill function, which
 * adds the users to the state and hands them to the helpers of the neighbouring modules. Those
 * helpers take questions from the bank that bankOf returns and count back from now, so the data is
 * as old as intended whenever it is made.
 */
import { civilServices } from '../content/exams';
import type { Bank, ExamContent } from '../bank';
import { DAY_MS as DAY, HOUR_MS as HOUR, MINUTE_MS as MINUTE, iso } from '../days';
import { newId } from '../ids';
import { releaseOf, weekAt } from '../rules/weekly';
import { addUser, type NewUser, type State, type User } from '../state';
import { arenaContent } from './arena';
import { addDay, dayContent } from './day';
import { decksContent } from './decks';
import { addHistory } from './history';
import { addLoad, addPiledUpPlan, loadContent } from './load';
import { addMarks } from './marks';
import { notices, type Notice } from './notices';
import { otherContent } from './other';
import { addPractice, planningContent } from './planning';
import { readingContent } from './reading';
import { addRevision, revisionContent } from './revision';
import { addOtherSyllabus, addSyllabus, syllabusContent } from './syllabus';
import { addTools } from './tools';
import { addYears, yearsContent } from './years';

/** The first account is the one to look around with. */
interface DataSet {
  /** What it holds, as `npm run app -- --help` tells. */
  about: string;
  /**
   * The tuple type demands at least one account. This list and fill are separate: fill adds the
   * users itself, so a change to one has to be made in the other, too.
   */
  accounts: readonly [NewUser, ...NewUser[]];
  /** The usual content when absent. */
  content?: () => ExamContent[];
  /**
   * Changes state in place and returns nothing. now is in milliseconds, and sets without answers
   * or plans leave bankOf uncalled.
   */
  fill(state: State, now: number, bankOf: (dataName: string) => Bank): void;
}

const password = 'study-daily';
const asha: NewUser = {
  name: 'Asha Kulkarni',
  email: 'asha@example.com',
  password,
  selectedExam: civilServices,
};
/**
 * The spread takes over the password and the selected exam, so Meera differs from Asha in name and
 * email only.
 */
const meera: NewUser = { ...asha, name: 'Meera Joshi', email: 'meera@example.com' };
/**
 * No selectedExam here: this is what the set called empty is about.
 */
const rohan: NewUser = { name: 'Rohan Patil', email: 'rohan@example.com', password };

/**
 * satisfies checks each entry against DataSet but keeps the literal keys, from which DataName is
 * derived. An annotation with Record<string, DataSet> would widen them to string.
 */
const sets = {
  demo: {
    about: 'half a year of use, and a second user who has just begun',
    accounts: [asha, rohan],
    fill(state, now, bankOf) {
      const user = addUser(state, asha);
      const { dataName } = civilServices;
      const bank = bankOf(dataName);
      addHistory(user, dataName, bank, now);
      addMarks(user, dataName, bank, now);
      // Has to come after whatever records answers, because addTools works out the time spent in
      // the app from the answers it finds.
      addTools(user, dataName, bank, now);
      // The fifth tells of this week's test.
      const opened = now - releaseOf(weekAt(now));
      // Ages in milliseconds, matched by position with the first eight notices. The fifth depends
      // on the moment of filling, so it may be younger than the fourth.
      const ages = [12 * MINUTE, 5 * HOUR, 20 * HOUR, 2 * DAY, opened, 8 * DAY, 9 * DAY, 13 * DAY];
      // The first three stay unread and the other five count as read.
      ages.forEach((age, index) => notify(user, notices[index], now - age, index >= 3));
      addUser(state, rohan);
    },
  },
  inbox: {
    about: '45 notifications, 12 of them unread, of every age that the inbox words differently',
    accounts: [asha],
    fill(state, now) {
      const user = addUser(state, asha);
      // Ages for the first seven notices, set by hand to fall within minutes, hours, days and more
      // than a week.
      const recent = [MINUTE / 2, 59 * MINUTE, 5 * HOUR, 23 * HOUR, 3 * DAY, 6 * DAY, 8 * DAY];
      // Positions in notices, not ids: reordering that list changes which ones are unread.
      const unread = new Set([0, 1, 2, 3, 5, 6, 8, 10, 13, 19, 22, 40]);
      notices.forEach((notice, index) => {
        // Past the seven ages by hand, the notices go on at steps of four days: index 7 is (7 + 2)
        // * 2 = 18 days old, index 44 is 92.
        const age = recent[index] ?? (index + 2) * 2 * DAY;
        notify(user, notice, now - age, !unread.has(index));
      });
    },
  },
  empty: {
    about: "somebody who hasn't even chosen an exam",
    accounts: [rohan],
    fill(state) {
      addUser(state, rohan);
    },
  },
  decks: {
    about: 'a few questions that nobody has answered yet',
    accounts: [asha, rohan],
    content: decksContent,
    fill(state) {
      addUser(state, asha);
      addUser(state, rohan);
    },
  },
  syllabus: {
    about:
      "everything that can be said of somebody's progress, and a second user with other figures",
    accounts: [asha, meera],
    content: syllabusContent,
    fill(state, now, bankOf) {
      // One bank serves both users; what they answered is kept with each user.
      const bank = bankOf(civilServices.dataName);
      addSyllabus(addUser(state, asha), bank, now);
      addOtherSyllabus(addUser(state, meera), bank, now);
    },
  },
  planning: {
    about: 'six subtopics to plan, and a second user who has done nothing yet',
    accounts: [asha, meera],
    content: planningContent,
    fill(state, now, bankOf) {
      const { dataName } = civilServices;
      addPractice(addUser(state, asha), dataName, bankOf(dataName), now);
      addUser(state, meera);
    },
  },
  day: {
    about: "the middle of a day's work, and a second user who has done nothing yet",
    accounts: [asha, meera],
    content: dayContent,
    fill(state, now, bankOf) {
      addDay(addUser(state, asha), bankOf(civilServices.dataName), now);
      addUser(state, meera);
    },
  },
  reading: {
    about: 'study material with all that it can hold, in three languages',
    accounts: [asha, rohan],
    content: readingContent,
    fill(state) {
      addUser(state, asha);
      addUser(state, rohan);
    },
  },
  revision: {
    about: 'revisions, mistakes and all that can be saved, and a second user with none of it',
    accounts: [asha, meera],
    content: revisionContent,
    fill(state, now, bankOf) {
      addRevision(addUser(state, asha), bankOf(civilServices.dataName), now);
      addUser(state, meera);
    },
  },
  arena: {
    about: 'questions for every game, and two players who have done nothing yet',
    accounts: [asha, meera],
    content: arenaContent,
    fill(state) {
      addUser(state, asha);
      addUser(state, meera);
    },
  },
  load: {
    about:
      "lists and histories longer than anybody's, and a second user who is far behind a long plan",
    accounts: [asha, meera],
    content: loadContent,
    fill(state, now, bankOf) {
      const { dataName } = civilServices;
      addLoad(addUser(state, asha), dataName, bankOf(dataName), now);
      addPiledUpPlan(addUser(state, meera), dataName, bankOf(dataName), now);
    },
  },
  years: {
    about: 'three years of daily use, and a second user who has done nothing yet',
    accounts: [asha, meera],
    content: yearsContent,
    fill(state, now, bankOf) {
      const { dataName } = civilServices;
      addYears(addUser(state, asha), dataName, bankOf(dataName), now);
      addUser(state, meera);
    },
  },
  other: {
    about: 'papers and a syllabus as other hands have typed them',
    accounts: [asha, meera],
    content: otherContent,
    fill(state) {
      addUser(state, asha);
      addUser(state, meera);
    },
  },
} satisfies Record<string, DataSet>;

export type DataName = keyof typeof sets;
/**
 * Typed as DataSet, so that content can be read from any entry, including those that leave it out.
 */
export const dataSets: Record<DataName, DataSet> = sets;

/**
 * Appends, so the order of the calls is the order of the list. isRead and createdAt follow the
 * spread and therefore win over fields of the same name in the notice.
 */
function notify(user: User, notice: Notice | undefined, at: number, isRead: boolean) {
  // An index past the end of notices gives undefined, which is passed over.
  if (!notice) return;
  user.notifications.push({ _id: newId(), ...notice, isRead, createdAt: iso(at) });
}
