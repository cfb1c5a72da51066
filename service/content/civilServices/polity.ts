/*
 * Builds the Indian Polity part of the civil services sample content as one nested constant, with
 * no functions and no work beyond creating the objects when the module loads. Each subtopic pairs
 * study notes imported from neighbouring modules with quiz questions and short fact cards written
 * here. The eight subtopics stay private to the module and reach other code through the exported
 * tree at the end, which sorts them into three topics. A question names its correct choice by
 * repeating the option's text, not by an index, so the two strings must stay identical. Assertion
 * and reason questions take both choices and answer from a shared module.
 */
import type { SampleMain, SampleSubTopic } from '../format';
import { fundamentalRightsNotes } from './fundamentalRightsNotes';
import {
  directivesNotes,
  makingNotes,
  panchayatNotes,
  parliamentNotes,
  presidentNotes,
  stateLegislatureNotes,
  supremeCourtNotes,
} from './polityNotes';
import { doesNotExplain, explains, onlyAssertion, reasonOptions } from './reasonOptions';

const making: SampleSubTopic = {
  title: 'Making of the Constitution',
  material: makingNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Who was the Chairman of the Drafting Committee of the Constituent Assembly?',
      options: ['Rajendra Prasad', 'B. R. Ambedkar', 'B. N. Rau', 'K. M. Munshi'],
      answer: 'B. R. Ambedkar',
      explanation:
        'Dr. Ambedkar headed the Drafting Committee set up in August 1947. Rajendra Prasad was President of the whole Assembly, and B. N. Rau was its constitutional adviser.',
    },
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'The Constituent Assembly adopted the Constitution on 26 November _____.',
      options: ['1946', '1947', '1949', '1950'],
      answer: '1949',
      explanation:
        'The Constitution was adopted on 26 November 1949 and came fully into force on 26 January 1950. The first date is kept as Constitution Day, the second as Republic Day.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'EASY',
      question:
        'Which of the following does not belong to the group of words that describe India in the Preamble?',
      options: ['Sovereign', 'Secular', 'Democratic', 'Federal'],
      answer: 'Federal',
      explanation:
        'The Preamble calls India a Sovereign Socialist Secular Democratic Republic. It never says "federal": Article 1 describes India as a Union of States.',
    },
    {
      type: 'MATCH',
      difficulty: 'MEDIUM',
      question:
        'Match List I with List II:\nList I – Feature\nA. Directive Principles\nB. Concurrent List\nC. Judicial review\nD. Residuary powers with the Centre\nList II – Constitution that inspired it\ni. Canada\nii. Ireland\niii. United States\niv. Australia',
      options: [
        'A-ii, B-iv, C-iii, D-i',
        'A-ii, B-i, C-iii, D-iv',
        'A-iv, B-ii, C-i, D-iii',
        'A-iii, B-iv, C-ii, D-i',
      ],
      answer: 'A-ii, B-iv, C-iii, D-i',
      explanation:
        'Directive Principles follow the Irish model, the Concurrent List the Australian, judicial review the American, and a strong Centre with residuary powers the Canadian.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'MEDIUM',
      question:
        'Arrange the following steps in chronological order:\n1. Provinces receive autonomy\n2. Rule passes from the Company to the Crown\n3. Muslims receive separate electorates\n4. Dyarchy begins in the provinces',
      options: ['2, 4, 3, 1', '3, 2, 4, 1', '2, 3, 1, 4', '2, 3, 4, 1'],
      answer: '2, 3, 4, 1',
      explanation:
        'Crown rule came with the Act of 1858, separate electorates with the Act of 1909, dyarchy in the provinces with the Act of 1919 and provincial autonomy with the Act of 1935.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'HARD',
      question:
        'Arrange the following constitutional amendments in chronological order:\n1. The voting age is lowered from 21 to 18\n2. The Ninth Schedule is added\n3. Education from 6 to 14 years of age becomes a Fundamental Right\n4. Fundamental Duties are added',
      options: ['2, 1, 4, 3', '2, 4, 1, 3', '4, 2, 1, 3', '2, 4, 3, 1'],
      answer: '2, 4, 1, 3',
      explanation:
        'The order is the 1st Amendment (1951), the 42nd (1976), the 61st (1988) and the 86th (2002).',
    },
  ],
  cards: [
    {
      concept: 'Constituent Assembly: first meeting',
      detail: '9 December 1946 in New Delhi, with Sachchidananda Sinha as temporary chairman.',
    },
    {
      concept: 'Objectives Resolution',
      detail:
        'Moved by Jawaharlal Nehru on 13 December 1946 and adopted on 22 January 1947; the Preamble grew out of it.',
    },
    {
      concept: 'B. N. Rau',
      detail:
        'Constitutional adviser to the Assembly. He prepared the first draft, but was not one of its members.',
    },
    {
      concept: 'Why 26 January?',
      detail:
        'The Congress had kept 26 January 1930 as the day of Purna Swaraj, so the Constitution came into force on that date in 1950.',
    },
    {
      concept: 'The Constitution as adopted in 1949',
      detail: '395 Articles in 22 Parts, with 8 Schedules.',
    },
    {
      concept: 'Words added to the Preamble in 1976',
      detail: '"Socialist", "secular" and "integrity", by the 42nd Amendment.',
    },
  ],
};

const fundamentalRights: SampleSubTopic = {
  title: 'Fundamental Rights',
  material: fundamentalRightsNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Which Article of the Constitution protects life and personal liberty?',
      options: ['Article 14', 'Article 19', 'Article 21', 'Article 32'],
      answer: 'Article 21',
      explanation:
        'Under Article 21 nobody may be deprived of life or personal liberty except according to procedure established by law. Article 19 protects six specific freedoms of citizens.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'EASY',
      question:
        'Consider the following statements:\n1. Article 17 abolishes untouchability.\n2. The right to property is a Fundamental Right today.\nWhich of the statements given above is/are correct?',
      options: ['1 only', '2 only', 'All of the above', 'None of the above'],
      answer: '1 only',
      explanation:
        'Article 17 abolishes untouchability. Property stopped being a Fundamental Right through the 44th Amendment of 1978; it is now protected by Article 300A, outside Part III.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'MEDIUM',
      question:
        'Which of the following does not belong to the group of freedoms guaranteed by Article 19?',
      options: [
        'Freedom of speech and expression',
        'Freedom of conscience and religion',
        'Freedom to form associations',
        'Freedom to move throughout India',
      ],
      answer: 'Freedom of conscience and religion',
      explanation:
        'Freedom of conscience and religion is guaranteed by Article 25 and is open to every person. The freedoms of Article 19 belong to citizens only.',
    },
    {
      type: 'MATCH',
      difficulty: 'MEDIUM',
      question:
        'Match List I with List II:\nList I – Writ\nA. Habeas corpus\nB. Mandamus\nC. Certiorari\nD. Quo warranto\nList II – Purpose\ni. Tests the claim of a person to a public office\nii. Orders a public authority to do its duty\niii. Brings a detained person before the court\niv. Quashes the order of a lower court',
      options: [
        'A-iii, B-iv, C-ii, D-i',
        'A-i, B-ii, C-iv, D-iii',
        'A-iii, B-ii, C-iv, D-i',
        'A-ii, B-iii, C-i, D-iv',
      ],
      answer: 'A-iii, B-ii, C-iv, D-i',
      explanation:
        'Habeas corpus means "you may have the body", mandamus "we command", and quo warranto "by what authority". Certiorari calls up an order of a lower court or tribunal to quash it.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements about who is protected:\n1. Article 14 protects citizens only.\n2. Article 19 protects citizens only.\n3. Article 21 protects citizens and foreigners.\nWhich of the statements given above is/are correct?',
      options: ['1 and 2 only', '1 and 3 only', '3 only', '2 and 3 only'],
      answer: '2 and 3 only',
      explanation:
        'Articles 14 and 21 speak of "any person" and "no person", so they protect foreigners too. The freedoms of Article 19 are given to "all citizens".',
    },
    {
      type: 'ASSERTION_REASON',
      difficulty: 'HARD',
      question:
        'Assertion (A): Dr. Ambedkar called the Article on constitutional remedies the very soul of the Constitution.\nReason (R): Article 32 lets people move the Supreme Court to enforce their Fundamental Rights.',
      options: reasonOptions,
      answer: explains,
      explanation:
        'Dr. Ambedkar said so in the Constituent Assembly because rights without a remedy are worth little: Article 32 makes the remedy itself a Fundamental Right.',
    },
  ],
  cards: [
    {
      concept: 'Where do Fundamental Rights stand?',
      detail: 'In Part III of the Constitution, Articles 12 to 35.',
    },
    {
      concept: 'Rights for citizens only',
      detail: 'Articles 15, 16, 19, 29 and 30.',
    },
    {
      concept: 'Article 13',
      detail: 'A law that takes away or abridges a Fundamental Right is void to that extent.',
    },
    {
      concept: 'Article 20',
      detail:
        'Three protections of an accused person: no punishment under a later law, no second punishment for the same offence, no duty to testify against oneself.',
    },
    {
      concept: 'Article 21A',
      detail:
        'Free and compulsory education for children from 6 to 14 years of age; added by the 86th Amendment of 2002.',
    },
    {
      concept: 'Rights that no emergency can suspend',
      detail: 'Articles 20 and 21, since the 44th Amendment of 1978.',
    },
    {
      concept: 'The five writs',
      detail: 'Habeas corpus, mandamus, prohibition, certiorari and quo warranto.',
    },
    {
      concept: 'Kesavananda Bharati case (1973)',
      detail:
        'Parliament may amend any part of the Constitution, Fundamental Rights included, but may not damage its basic structure.',
    },
  ],
};

const principlesAndDuties: SampleSubTopic = {
  title: 'Directive Principles and Duties',
  material: directivesNotes,
  questions: [
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'Fundamental Duties entered the Constitution through the _____ Amendment of 1976.',
      options: ['24th', '42nd', '44th', '61st'],
      answer: '42nd',
      explanation:
        'The 42nd Amendment added Part IVA with ten duties in Article 51A. An eleventh, on the education of children, followed with the 86th Amendment of 2002.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements:\n1. Directive Principles stand in Part IV of the Constitution.\n2. Courts can order the State to carry out a Directive Principle.\nWhich of the statements given above is/are incorrect?',
      options: ['1 only', '2 only', 'All of the above', 'None of the above'],
      answer: '2 only',
      explanation:
        'Article 37 says that the principles are not enforceable by any court, though they are fundamental in the governance of the country. They do stand in Part IV, Articles 36 to 51.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'MEDIUM',
      question: 'Which of the following does not belong to the group of Directive Principles?',
      options: [
        'Abolition of untouchability',
        'Living wage for workers',
        'Protection of monuments',
        'Promotion of international peace',
      ],
      answer: 'Abolition of untouchability',
      explanation:
        'Untouchability is abolished by Article 17, a Fundamental Right that courts enforce. The others are Directive Principles: Articles 43, 49 and 51.',
    },
    {
      type: 'MATCH',
      difficulty: 'HARD',
      question:
        'Match List I with List II:\nList I – Article\nA. Article 39A\nB. Article 40\nC. Article 44\nD. Article 50\nList II – Directive Principle\ni. Village panchayats\nii. Separation of the judiciary from the executive\niii. Free legal aid\niv. Uniform civil code',
      options: [
        'A-i, B-iii, C-iv, D-ii',
        'A-iii, B-i, C-ii, D-iv',
        'A-iv, B-i, C-iii, D-ii',
        'A-iii, B-i, C-iv, D-ii',
      ],
      answer: 'A-iii, B-i, C-iv, D-ii',
      explanation:
        'Article 39A (added in 1976) promises equal justice and free legal aid, Article 40 village panchayats, Article 44 a uniform civil code, and Article 50 a judiciary separate from the executive.',
    },
  ],
  cards: [
    {
      concept: 'Article 37',
      detail:
        'Directive Principles cannot be enforced by a court, yet the State has the duty to apply them in making laws.',
    },
    {
      concept: 'Source of the Directive Principles',
      detail: 'The Constitution of Ireland.',
    },
    {
      concept: 'Number of Fundamental Duties',
      detail: 'Eleven: ten from the 42nd Amendment (1976) and one from the 86th (2002).',
    },
    {
      concept: 'Swaran Singh Committee',
      detail: 'Recommended in 1976 that Fundamental Duties be written into the Constitution.',
    },
    {
      concept: 'Article 45 since 2002',
      detail: 'Early childhood care and education for all children below six years of age.',
    },
  ],
};

const parliament: SampleSubTopic = {
  title: 'Parliament of India',
  material: parliamentNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Who presides over a joint sitting of the two Houses of Parliament?',
      options: [
        'President of India',
        'Vice-President of India',
        'Speaker of the Lok Sabha',
        'Prime Minister of India',
      ],
      answer: 'Speaker of the Lok Sabha',
      explanation:
        'Article 118 gives the chair of a joint sitting to the Speaker. The President only summons it; the Vice-President, as Chairman of the Rajya Sabha, does not preside.',
    },
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'The gap between two sessions of Parliament must stay below _____ months.',
      options: ['three', 'six', 'nine', 'twelve'],
      answer: 'six',
      explanation:
        'Under Article 85 six months may not pass between the last sitting of one session and the first sitting of the next, so Parliament meets at least twice a year.',
    },
    {
      type: 'MATCH',
      difficulty: 'MEDIUM',
      question:
        'Match List I with List II:\nList I – Term\nA. Adjournment\nB. Prorogation\nC. Dissolution\nD. Quorum\nList II – Meaning\ni. Ends a session\nii. Ends the life of the Lok Sabha\niii. Smallest number of members for a valid sitting\niv. Breaks off a sitting',
      options: [
        'A-i, B-iv, C-ii, D-iii',
        'A-iii, B-i, C-ii, D-iv',
        'A-iv, B-ii, C-i, D-iii',
        'A-iv, B-i, C-ii, D-iii',
      ],
      answer: 'A-iv, B-i, C-ii, D-iii',
      explanation:
        'The presiding officer adjourns a sitting, while the President prorogues a session and dissolves the Lok Sabha. The quorum is one-tenth of the members of a House.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements about Money Bills:\n1. A Money Bill starts in the Lok Sabha.\n2. The Rajya Sabha can reject a Money Bill.\n3. The Speaker decides whether a Bill is a Money Bill.\nWhich of the statements given above is/are correct?',
      options: ['1 and 3 only', '1 and 2 only', '2 and 3 only', 'All of the above'],
      answer: '1 and 3 only',
      explanation:
        'The Rajya Sabha can only recommend changes and must return the Bill within 14 days; the Lok Sabha may ignore them. Article 110 leaves the decision on what is a Money Bill to the Speaker.',
    },
    {
      type: 'ASSERTION_REASON',
      difficulty: 'HARD',
      question:
        'Assertion (A): The Rajya Sabha is never dissolved.\nReason (R): The Vice-President of India is the Chairman of the Rajya Sabha.',
      options: reasonOptions,
      answer: doesNotExplain,
      explanation:
        'Both are true, but the House is permanent because only about one-third of its members retire every second year (Article 83), not because of who is in the chair.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements about the Lok Sabha:\n1. Its normal term is five years.\n2. It needs the consent of the Rajya Sabha to a Money Bill.\n3. The Council of Ministers answers to it.\nWhich of the statements given above are correct?',
      options: ['1 and 2 only', '2 and 3 only', 'All except 2', 'All of the above'],
      answer: 'All except 2',
      explanation:
        'The Rajya Sabha can hold up a Money Bill for 14 days, but not stop it. The term of five years stands in Article 83, the responsibility of the Council of Ministers in Article 75.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'EASY',
      question:
        'Consider the following statements about the Speaker of the Lok Sabha:\n1. The Speaker votes when the votes on both sides are equal.\n2. The President appoints the Speaker.\nWhich of the statements given above is/are correct?',
      options: [
        '1 is correct, 2 is wrong',
        '1 is wrong, 2 is correct',
        'Both 1 and 2',
        'Neither 1 nor 2',
      ],
      answer: '1 is correct, 2 is wrong',
      explanation:
        'Article 100 gives the Speaker a casting vote. The members of the Lok Sabha choose the Speaker from among themselves (Article 93).',
    },
  ],
  cards: [
    {
      concept: 'Parliament consists of',
      detail: 'The President, the Rajya Sabha and the Lok Sabha (Article 79).',
    },
    {
      concept: 'Youngest age for a member',
      detail: '25 years for the Lok Sabha, 30 years for the Rajya Sabha.',
    },
    {
      concept: 'Largest size of the Rajya Sabha',
      detail: '250 members: up to 238 elected and 12 nominated by the President.',
    },
    {
      concept: 'Bills without a joint sitting',
      detail: 'Money Bills and Constitution Amendment Bills.',
    },
    {
      concept: 'Article 249',
      detail:
        'With a two-thirds vote the Rajya Sabha can let Parliament make laws on a subject of the State List in the national interest.',
    },
    {
      concept: 'Casting vote',
      detail: 'The presiding officer votes only when the votes on both sides are equal.',
    },
  ],
};

const president: SampleSubTopic = {
  title: 'President and Union Ministers',
  material: presidentNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'MEDIUM',
      question: 'To whom does the President of India address a letter of resignation?',
      options: [
        'Chief Justice of India',
        'Speaker of the Lok Sabha',
        'Prime Minister of India',
        'Vice-President of India',
      ],
      answer: 'Vice-President of India',
      explanation:
        'Article 56 names the Vice-President, who then informs the Speaker of the Lok Sabha. The Vice-President in turn resigns to the President.',
    },
    {
      type: 'MATCH',
      difficulty: 'MEDIUM',
      question:
        "Match List I with List II:\nList I – Article\nA. Article 123\nB. Article 352\nC. Article 356\nD. Article 360\nList II – Power of the President\ni. President's Rule in a State\nii. Financial Emergency\niii. Ordinances\niv. National Emergency",
      options: [
        'A-iii, B-i, C-iv, D-ii',
        'A-ii, B-iv, C-i, D-iii',
        'A-iii, B-iv, C-i, D-ii',
        'A-iv, B-iii, C-i, D-ii',
      ],
      answer: 'A-iii, B-iv, C-i, D-ii',
      explanation:
        "Article 123 covers ordinances while Parliament is not in session. The three emergencies follow in order: national (352), in a State (356, President's Rule) and financial (360).",
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements about the election of the President:\n1. Nominated members of Parliament vote.\n2. Elected members of State Legislative Assemblies vote.\n3. Members of State Legislative Councils vote.\nWhich of the statements given above is/are correct?',
      options: ['1 and 2 only', '2 and 3 only', '2 only', 'All of the above'],
      answer: '2 only',
      explanation:
        'Under Article 54 the electors are the elected members of both Houses of Parliament and of the Legislative Assemblies. Nominated members and Legislative Councils have no part.',
    },
    {
      type: 'ASSERTION_REASON',
      difficulty: 'HARD',
      question:
        'Assertion (A): A person outside Parliament can be appointed a Union minister.\nReason (R): A minister may stay in office for a full year without a seat in Parliament.',
      options: reasonOptions,
      answer: onlyAssertion,
      explanation:
        'Article 75 allows such an appointment, but a minister who is not a member of either House for six months in a row ceases to be a minister.',
    },
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'The President proclaims a national emergency under _____ of the Constitution.',
      options: ['Article 356', 'Article 360', 'Article 352', 'Article 365'],
      answer: 'Article 352',
      explanation:
        "Article 352 covers war, external aggression and armed rebellion. Article 356 is about President's Rule in a State, Article 360 about a financial emergency.",
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements about the Vice-President of India:\n1. Members of the State Legislative Assemblies vote in the election.\n2. The Vice-President must be a member of the Rajya Sabha.\nWhich of the statements given above is/are correct?',
      options: ['1 only', '2 only', 'Both 1 and 2', 'Neither 1 nor 2'],
      answer: 'Neither 1 nor 2',
      explanation:
        'Under Article 66 only the members of the two Houses of Parliament vote, and the Vice-President may not be a member of any legislature.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements about an ordinance of the President:\n1. It has the same force as an Act of Parliament.\n2. It stays in force for five years.\nWhich of the statements given above is not true?',
      options: ['1 only', '2 only', 'Both 1 and 2', 'Neither 1 nor 2'],
      answer: '2 only',
      explanation:
        'Under Article 123 an ordinance has the force of an Act, but lapses six weeks after Parliament meets again.',
    },
  ],
  cards: [
    {
      concept: 'Collective responsibility',
      detail: 'The Council of Ministers answers as one body to the Lok Sabha (Article 75).',
    },
    {
      concept: 'Youngest age for the President',
      detail: '35 years.',
    },
    {
      concept: 'Impeachment of the President',
      detail:
        'Only for violation of the Constitution; either House may start it, and each must pass it by two-thirds of its total membership (Article 61).',
    },
    {
      concept: 'Life of an ordinance',
      detail: 'It lapses six weeks after Parliament meets again unless an Act has taken its place.',
    },
    {
      concept: 'Attorney General of India',
      detail:
        'First law officer of the Union (Article 76), who may speak in both Houses but not vote.',
    },
  ],
};

const supremeCourt: SampleSubTopic = {
  title: 'Supreme Court of India',
  material: supremeCourtNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Until what age does a judge of the Supreme Court hold office?',
      options: ['60 years', '62 years', '65 years', '70 years'],
      answer: '65 years',
      explanation:
        'Article 124 sets 65 years for judges of the Supreme Court. Judges of the High Courts retire at 62.',
    },
    {
      type: 'DIRECT_FACT',
      difficulty: 'MEDIUM',
      question: 'Under which Article can the President ask the Supreme Court for its opinion?',
      options: ['Article 143', 'Article 131', 'Article 136', 'Article 137'],
      answer: 'Article 143',
      explanation:
        'Article 143 is the advisory jurisdiction. Article 131 covers disputes between governments, Article 136 special leave to appeal, and Article 137 the review of its own judgments.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'HARD',
      question:
        'Arrange the following judgments on the power to amend the Constitution in chronological order:\n1. Kesavananda Bharati case\n2. Golaknath case\n3. Minerva Mills case\n4. Shankari Prasad case',
      options: ['4, 2, 1, 3', '2, 4, 1, 3', '4, 1, 2, 3', '4, 2, 3, 1'],
      answer: '4, 2, 1, 3',
      explanation:
        'Shankari Prasad (1951) let Parliament amend Fundamental Rights, Golaknath (1967) denied it, Kesavananda Bharati (1973) set the limit of the basic structure, and Minerva Mills (1980) confirmed that limit.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements about judges of the Supreme Court:\n1. After retirement they may plead before a High Court.\n2. They are removed by an order of the President after an address by both Houses.\n3. Their salaries are charged on the Consolidated Fund of India.\nWhich of the statements given above is/are correct?',
      options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
      answer: '2 and 3 only',
      explanation:
        'Article 124 bars a former judge of the Supreme Court from pleading in any court in India. Removal needs a special majority in each House, and salaries charged on the Fund are not put to a vote.',
    },
  ],
  cards: [
    {
      concept: 'Original jurisdiction (Article 131)',
      detail: 'Disputes between the Union and States, or between States, go straight to the Court.',
    },
    {
      concept: 'Court of record (Article 129)',
      detail: 'Its records have the force of evidence, and it can punish for contempt of itself.',
    },
    {
      concept: 'Article 141',
      detail: 'The law declared by the Supreme Court binds all courts in India.',
    },
    {
      concept: 'Grounds for removing a judge',
      detail: 'Proved misbehaviour or incapacity.',
    },
    {
      concept: 'Public interest litigation',
      detail:
        'A petition by a citizen or group on behalf of people who cannot come to court themselves.',
    },
  ],
};

/**
 * The words "of the Maharashtra Legislature" are what make the first question have a single
 * answer, because the Rajya Sabha among its choices is never dissolved either. In the statement
 * question 'All of the above' refers to the two numbered lines, both of which are true, and not to
 * the choices listed before it. Two cards pair a share with a floor. With an Assembly of 60, 15
 * per cent is 9, so the floor of 12 ministers applies; with an Assembly of 90, one-third is 30, so
 * the floor of 40 applies to the Council. Dropping either half of such a card would make it wrong
 * for small States.
 */
const stateGovernment: SampleSubTopic = {
  title: 'Governor and State Legislature',
  material: stateLegislatureNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Which House of the Maharashtra Legislature is never dissolved?',
      options: ['Legislative Council', 'Legislative Assembly', 'Rajya Sabha', 'Zilla Parishad'],
      answer: 'Legislative Council',
      explanation:
        'The Legislative Council (Vidhan Parishad) is a permanent House: about one-third of its members retire every second year. The Assembly is elected for five years and can be dissolved earlier.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements:\n1. The President appoints the Governor of a State.\n2. One person can be Governor of two States at a time.\nWhich of the statements given above is/are correct?',
      options: ['1 only', '2 only', 'All of the above', 'None of the above'],
      answer: 'All of the above',
      explanation:
        'Article 155 gives the appointment to the President. Since the 7th Amendment of 1956, Article 153 allows one Governor for two or more States.',
    },
    {
      type: 'MATCH',
      difficulty: 'HARD',
      question:
        'Match List I with List II:\nList I – Article\nA. Article 153\nB. Article 165\nC. Article 169\nD. Article 213\nList II – Subject\ni. Creating or abolishing a Legislative Council\nii. Advocate General of the State\niii. Ordinances of the Governor\niv. A Governor for each State',
      options: [
        'A-iv, B-i, C-ii, D-iii',
        'A-iv, B-ii, C-i, D-iii',
        'A-ii, B-iv, C-i, D-iii',
        'A-iv, B-ii, C-iii, D-i',
      ],
      answer: 'A-iv, B-ii, C-i, D-iii',
      explanation:
        'Article 153 provides for Governors, Article 165 for the Advocate General, Article 169 lets Parliament create or abolish a Legislative Council when the Assembly asks for it, and Article 213 covers ordinances of the Governor.',
    },
  ],
  cards: [
    {
      concept: 'Youngest age for a Governor',
      detail: '35 years.',
    },
    {
      concept: 'Article 164',
      detail:
        'The Governor appoints the Chief Minister, and the other ministers on the advice of the Chief Minister.',
    },
    {
      concept: 'Size of a Council of Ministers',
      detail:
        'At most 15 per cent of the strength of the Assembly, but in a State not fewer than 12 (91st Amendment, 2003).',
    },
    {
      concept: 'Legislative Council: largest size',
      detail: 'One-third of the members of the Assembly, but not fewer than 40.',
    },
    {
      concept: 'Advocate General',
      detail: 'First law officer of a State, appointed by the Governor.',
    },
  ],
};

const localBodies: SampleSubTopic = {
  title: 'Panchayats and Municipalities',
  material: panchayatNotes,
  questions: [
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'All registered voters of a village together form its Gram _____.',
      options: ['Samiti', 'Panchayat', 'Parishad', 'Sabha'],
      answer: 'Sabha',
      explanation:
        'The Gram Sabha is the assembly of all voters (Article 243). The Gram Panchayat is the small body that they elect.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'EASY',
      question: 'Which of the following does not belong to the group of urban local bodies?',
      options: [
        'Nagar Panchayat',
        'Municipal Council',
        'Panchayat Samiti',
        'Municipal Corporation',
      ],
      answer: 'Panchayat Samiti',
      explanation:
        'The Panchayat Samiti is the middle tier of rural self-government. A Nagar Panchayat, in spite of its name, serves an area that is turning from a village into a town.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'MEDIUM',
      question:
        'Arrange the following in chronological order:\n1. Ashok Mehta Committee is appointed\n2. Part IX on Panchayats comes into force\n3. Balwantrai Mehta Committee is appointed\n4. L. M. Singhvi Committee is appointed',
      options: ['3, 1, 2, 4', '1, 3, 4, 2', '3, 4, 1, 2', '3, 1, 4, 2'],
      answer: '3, 1, 4, 2',
      explanation:
        'The committees date from 1957 (Balwantrai Mehta), 1977 (Ashok Mehta) and 1986 (L. M. Singhvi). Part IX came into force in 1993 with the 73rd Amendment.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements about Panchayats:\n1. The Eleventh Schedule lists 29 subjects for them.\n2. Their normal term is five years.\n3. A candidate must be at least 25 years old.\nWhich of the statements given above is/are correct?',
      options: ['1 only', '1 and 2 only', '2 and 3 only', 'All of the above'],
      answer: '1 and 2 only',
      explanation:
        'A person may stand for a Panchayat from the age of 21 (Article 243F). The age of 25 applies to the Legislative Assembly and the Lok Sabha.',
    },
  ],
  cards: [
    {
      concept: '73rd and 74th Amendments',
      detail:
        'Gave constitutional status to Panchayats (Part IX) and Municipalities (Part IXA); in force since 1993.',
    },
    {
      concept: 'First Panchayati Raj district',
      detail: 'Nagaur in Rajasthan, 2 October 1959.',
    },
    {
      concept: 'Seats for women in Panchayats',
      detail: 'At least one-third by the Constitution; Maharashtra reserves one half.',
    },
    {
      concept: 'State Election Commission',
      detail: 'Conducts the elections to Panchayats and Municipalities (Articles 243K and 243ZA).',
    },
    {
      concept: 'State Finance Commission',
      detail:
        'Set up by the Governor every five years to review the finances of local bodies (Article 243-I).',
    },
    {
      concept: 'Twelfth Schedule',
      detail: '18 subjects for Municipalities.',
    },
  ],
};

/**
 * The sole export, and the place where order and grouping are decided: the arrays list the topics
 * and their subtopics in sequence, three, three and two. A new subtopic has no effect until its
 * constant is named in one of these arrays, and that constant must be declared above this one,
 * since a const cannot be read before its own line has run. The arrays hold references to the
 * objects above and not copies, so a change made to a subtopic through this tree changes the one
 * shared object. Lengths differ between subtopics, from three to seven questions and from five to
 * eight cards, so a reader of the tree should not count on a fixed number.
 */
export const polity: SampleMain = {
  title: 'Indian Polity',
  topics: [
    {
      title: 'Constitution and Rights',
      subTopics: [making, fundamentalRights, principlesAndDuties],
    },
    { title: 'Union Government', subTopics: [parliament, president, supremeCourt] },
    { title: 'States and Local Government', subTopics: [stateGovernment, localBodies] },
  ],
};
