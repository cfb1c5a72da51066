/*
 * Holds exam study material on Indian government as seven exported objects, each pairing a long
 * prose text with typed blocks and exam traps. The work is done once, when the module loads:
 * nearly all of it is literal data, and just one object builds its text from a helper call and a
 * local string. The same figures recur as separate literals in prose, tables, charts and
 * summaries, and nothing derives one from another, so a correction has to be made at each spot.
 * Importers share the same object instances, so a change made to one at run time would be seen by
 * all of them.
 */
import { withNoBreakSpaces } from '../../../src/core/withNoBreakSpaces';
import type { SampleMaterial } from '../format';

/**
 * The text is a template literal, so its line breaks are part of the value: a blank line parts two
 * paragraphs, and indenting the prose to match the code would put those spaces into the string. In
 * the pie chart, labels and values pair by position: 296 belongs to British India and 93 to the
 * princely states. Their sum, 389, is the planned total in the prose, not the 299 left after
 * Partition. Timeline events stand in date order, and the signing on 24 January 1950 appears there
 * but not in the prose. The mnemonic works by initials: A, C, J for Australia, Concurrent, Joint.
 */
export const makingNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `The Constitution of India was written by a Constituent Assembly, which worked for almost three years. The Cabinet Mission of 1946 had proposed it. Members from the provinces were elected indirectly, by the provincial legislatures, while the princely states sent representatives of their own. The plan provided for 389 seats; after Partition the Assembly had 299.

The first meeting took place on 9 December 1946, with Sachchidananda Sinha as temporary chairman. Two days later Rajendra Prasad was elected President of the Assembly. On 13 December Jawaharlal Nehru moved the Objectives Resolution, which described the republic that the members wanted to build. It was adopted on 22 January 1947 and later became the basis of the Preamble.

Much of the work was done in committees. The best known is the Drafting Committee, set up on 29 August 1947 with Dr. B. R. Ambedkar as chairman and seven members in all. The constitutional adviser, B. N. Rau, had prepared a first draft from which it worked. The committee published its own draft in February 1948, and the Assembly then discussed it clause by clause.

The Constitution was adopted on 26 November 1949. A few Articles, for example those on citizenship and elections, applied from that day. The rest came into force on 26 January 1950. The date recalls 26 January 1930, which the Congress had kept as the day of Purna Swaraj, complete independence.

The makers borrowed freely and said so openly. The Government of India Act of 1935 supplied much of the administrative detail. Parliamentary government follows the British model, Fundamental Rights and judicial review the American, Directive Principles the Irish. What the Assembly added was a choice of its own: every adult received the vote at once, in a country where most people had never had one.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'From plan to republic' },
    {
      type: 'TIMELINE',
      title: 'Dates to know',
      events: [
        { when: '9 Dec 1946', what: 'First meeting of the Constituent Assembly' },
        { when: '13 Dec 1946', what: 'Nehru moves the Objectives Resolution' },
        { when: '22 Jan 1947', what: 'The Objectives Resolution is adopted' },
        { when: '29 Aug 1947', what: 'The Drafting Committee is set up' },
        { when: '26 Nov 1949', what: 'The Constitution is adopted' },
        { when: '24 Jan 1950', what: 'The members sign the Constitution' },
        { when: '26 Jan 1950', what: 'The Constitution comes into force' },
      ],
    },
    {
      type: 'CHART',
      title: 'Seats planned in 1946',
      chart: 'PIE',
      labels: ['British India', 'Princely states'],
      series: [{ name: 'Seats', values: [296, 93] }],
      unit: 'seats',
      source: 'Cabinet Mission Plan',
    },
    {
      type: 'TABLE',
      title: 'Committees and their chairmen',
      headers: ['Committee', 'Chairman'],
      rows: [
        ['Drafting', 'B. R. Ambedkar'],
        ['Union Powers', 'Jawaharlal Nehru'],
        ['Union Constitution', 'Jawaharlal Nehru'],
        ['Provincial Constitution', 'Vallabhbhai Patel'],
        ['Fundamental Rights and Minorities', 'Vallabhbhai Patel'],
        ['Rules of Procedure', 'Rajendra Prasad'],
      ],
    },
    {
      type: 'MINDMAP',
      title: 'Where ideas came from',
      center: 'Sources',
      branches: [
        { label: 'Britain', children: ['Parliamentary government', 'Rule of law'] },
        { label: 'United States', children: ['Fundamental Rights', 'Judicial review'] },
        { label: 'Ireland', children: ['Directive Principles', 'Nominated members'] },
        { label: 'Australia', children: ['Concurrent List', 'Joint sitting'] },
        { label: 'Canada', children: ['Strong Centre', 'Residuary powers'] },
      ],
    },
    {
      type: 'FACT',
      title: 'Adopted, not yet in force',
      tone: 'WARNING',
      text: 'The Preamble gives the date of adoption, 26 November 1949, and not the date of the republic.',
    },
    {
      type: 'SUMMARY',
      points: [
        'The Assembly was elected indirectly under the Cabinet Mission Plan.',
        'Rajendra Prasad presided over the Assembly, B. R. Ambedkar over the Drafting Committee.',
        'The Objectives Resolution grew into the Preamble.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Features from Australia',
      device: 'Australian Cricketers Join',
      explanation: 'Australia gave the Concurrent List and the Joint sitting.',
    },
  ],
  examTraps: [
    'The temporary chairman was Sachchidananda Sinha, the elected President Rajendra Prasad.',
    'B. N. Rau was the constitutional adviser and no member of the Assembly.',
  ],
  comparisonTables: [
    {
      title: 'Two days in the calendar',
      headers: ['Day', 'Event', 'Kept as'],
      rows: [
        ['26 November', 'Adoption in 1949', 'Constitution Day'],
        ['26 January', 'Coming into force in 1950', 'Republic Day'],
      ],
    },
  ],
};

/**
 * In the question block answerIndex counts from zero, so 1 picks the second option, which must
 * read the same as answer; reordering the options means changing the index too. The tree has three
 * top nodes side by side instead of one root, since the President and both Houses together make up
 * Parliament and the title names the whole. The figures 238 and 12 occur as strings in the tree
 * and as numbers in the chart, and add up to 250. The quorum solution is worked out by hand, 240 ÷
 * 10 = 24, so a new House size needs a new solution as well.
 */
export const parliamentNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Parliament consists of the President and two Houses, the Rajya Sabha and the Lok Sabha. The President sits in neither House, but no Bill becomes an Act without the President's assent.

The Lok Sabha is elected directly by the people for five years and can be dissolved earlier. The Rajya Sabha represents the States. Its members are elected by the elected members of the State Legislative Assemblies for six years, and twelve are nominated for special knowledge or practical experience of literature, science, art and social service. The House is never dissolved: about one-third of its members retire every second year.

An ordinary Bill can start in either House and must pass both. If they disagree, or if one House does not pass the Bill for more than six months, the President may call a joint sitting. The Speaker of the Lok Sabha presides, and a simple majority decides. As the Lok Sabha is the larger House, its view usually wins. Joint sittings are rare. By 2002 only three Bills had been passed in this way, among them the one that became the Dowry Prohibition Act of 1961.

A Money Bill takes another road. It deals only with matters such as taxes, borrowing and spending by the government, and the Speaker decides whether a Bill is one. It starts in the Lok Sabha with the recommendation of the President. The Rajya Sabha has 14 days to suggest changes, which the Lok Sabha may accept or ignore. A joint sitting is never needed.

The Rajya Sabha is not weak in everything. A Constitution Amendment Bill needs its full agreement, for there is no joint sitting on such Bills. And in two matters it decides alone. By a two-thirds vote it can let Parliament make laws on a subject of the State List (Article 249) or create new All-India Services (Article 312).

The government answers to the Lok Sabha. If that House passes a motion of no confidence, the whole Council of Ministers must resign.`,
  blocks: [
    {
      type: 'DEFINITION',
      term: 'Money Bill',
      meaning:
        'A Bill that deals only with the matters listed in Article 110, such as taxes, government borrowing and the Consolidated Fund of India.',
      note: 'The decision of the Speaker is final.',
    },
    {
      type: 'TREE',
      title: 'Parliament',
      nodes: [
        { label: 'President', detail: 'summons, prorogues, assents' },
        {
          label: 'Rajya Sabha',
          detail: 'permanent',
          children: [
            { label: 'Elected members', detail: 'at most 238' },
            { label: 'Nominated members', detail: '12' },
          ],
        },
        { label: 'Lok Sabha', detail: 'five years', children: [{ label: 'Directly elected' }] },
      ],
    },
    {
      type: 'FLOWCHART',
      title: 'The road of an ordinary Bill',
      steps: [
        { label: 'First reading', note: 'the Bill is introduced' },
        { label: 'Second reading', note: 'general debate, committee, clause by clause' },
        { label: 'Third reading', note: 'the House votes on the whole Bill' },
        { label: 'The other House', note: 'the same three readings' },
        { label: 'Assent of the President', note: 'the Bill becomes an Act' },
      ],
    },
    {
      type: 'TABLE',
      title: 'Majorities',
      headers: ['Majority', 'Counted from', 'Used for'],
      rows: [
        ['Simple', 'Members present and voting', 'Ordinary and Money Bills'],
        [
          'Special (Article 368)',
          'Two-thirds of those voting and more than half of all members',
          'Constitution Amendment Bills',
        ],
        ['Two-thirds of all members', 'Total membership', 'Impeachment of the President'],
      ],
    },
    {
      type: 'CHART',
      title: 'Largest size of the Rajya Sabha',
      chart: 'PIE',
      labels: ['Elected', 'Nominated'],
      series: [{ name: 'Members', values: [238, 12] }],
      unit: 'members',
      source: 'Article 80',
    },
    {
      type: 'EXAMPLE',
      title: 'Is there a quorum?',
      text: 'A House has 240 members. How many must be present for a valid sitting?',
      solution: 'The quorum is one-tenth of all members: 240 ÷ 10 = 24.',
    },
    {
      type: 'QUESTION',
      question: 'Which Bill can never go to a joint sitting?',
      options: ['An ordinary Bill', 'A Constitution Amendment Bill'],
      answerIndex: 1,
      answer: 'A Constitution Amendment Bill',
      explanation: 'Article 368 requires each House to pass it separately.',
      hint: 'Think of the Bill that needs a special majority.',
    },
  ],
  mnemonics: [
    {
      for: 'Minimum ages',
      device: '25 – 30 – 35',
      explanation: 'Lok Sabha, Rajya Sabha, President: each step is five years higher.',
    },
  ],
  examTraps: [
    'Nominated members of the Rajya Sabha vote in the election of the Vice-President, but not in that of the President.',
    'The Speaker, not the Chairman of the Rajya Sabha, presides over a joint sitting.',
    'Adjournment ends a sitting, prorogation a session. Pending Bills do not lapse by prorogation.',
  ],
  comparisonTables: [
    {
      title: 'Ordinary Bill and Money Bill',
      headers: ['Point', 'Ordinary Bill', 'Money Bill'],
      rows: [
        ['Starts in', 'Either House', 'Lok Sabha'],
        ['Rajya Sabha', 'Can reject it', 'Can suggest changes within 14 days'],
        ['Joint sitting', 'Possible', 'Not possible'],
        ['Brought by', 'A minister or any member', 'A minister'],
      ],
    },
  ],
};

/**
 * Here the tree is nested, not flat: the district body contains the taluka body, which contains
 * the village body, so depth stands for the tier. The subject counts, 29 and 18, belong to two
 * separate lists and are not shares of one total, which a bar chart shows and a pie would blur.
 * They recur in the prose and the summary and have to agree. The mnemonic holds because both pairs
 * differ by the same amount: 73 − 11 = 62 and 74 − 12 = 62. The comparison table keeps that
 * pairing by column, with IX and Eleventh under Panchayats, IXA and Twelfth under Municipalities.
 */
export const panchayatNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Article 40, a Directive Principle, asks the State to organise village panchayats. For four decades it depended on each State how far it went.

The first push came from the Balwantrai Mehta Committee of 1957, which recommended three tiers: village, block and district. Rajasthan began at Nagaur on 2 October 1959. Maharashtra followed the advice of the Vasantrao Naik Committee, and its Zilla Parishads and Panchayat Samitis started work on 1 May 1962. The Ashok Mehta Committee of 1977 preferred two tiers, and the L. M. Singhvi Committee of 1986 asked for constitutional status.

That status came with two amendments, both in force since 1993. The 73rd added Part IX on Panchayats and the Eleventh Schedule with 29 subjects. The 74th added Part IXA on Municipalities and the Twelfth Schedule with 18 subjects.

The base of the rural system is the Gram Sabha, the assembly of all registered voters of a village. Above it stand elected Panchayats at the village, intermediate and district levels. A State with a population of up to 20 lakh may leave out the middle one. In Maharashtra the three are called Gram Panchayat, Panchayat Samiti and Zilla Parishad.

Some rules hold everywhere. The term is five years, and after a dissolution a new body must be elected within six months. A candidate must be at least 21 years old. Seats are reserved for Scheduled Castes and Scheduled Tribes in proportion to their population, and at least one-third of all seats for women. Several States go further: Maharashtra reserves one half.

Two independent bodies protect the system. The State Election Commission conducts the elections, and the State Finance Commission, set up every five years, recommends how money is shared between the State and its local bodies. What powers and funds the local bodies actually receive is still decided by the State Legislature, which explains why they are strong in some States and weak in others.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three tiers in the countryside' },
    {
      type: 'TREE',
      title: 'Rural local bodies in Maharashtra',
      nodes: [
        {
          label: 'Zilla Parishad',
          detail: 'district',
          children: [
            {
              label: 'Panchayat Samiti',
              detail: 'taluka',
              children: [{ label: 'Gram Panchayat', detail: 'village' }],
            },
          ],
        },
      ],
    },
    {
      type: 'TIMELINE',
      title: 'The way to constitutional status',
      events: [
        { when: '1957', what: 'Balwantrai Mehta Committee: three tiers' },
        { when: '1959', what: 'Panchayati Raj begins at Nagaur in Rajasthan' },
        { when: '1962', what: 'Zilla Parishads start work in Maharashtra' },
        { when: '1977', what: 'Ashok Mehta Committee: two tiers' },
        { when: '1986', what: 'L. M. Singhvi Committee: constitutional status' },
        { when: '1993', what: 'The 73rd and 74th Amendments come into force' },
      ],
    },
    {
      type: 'CHART',
      title: 'Subjects for local bodies',
      chart: 'BAR',
      labels: ['Panchayats', 'Municipalities'],
      series: [{ name: 'Subjects', values: [29, 18] }],
      unit: 'subjects',
      source: 'Eleventh and Twelfth Schedules',
    },
    {
      type: 'LIST',
      title: 'Urban local bodies',
      items: [
        'Nagar Panchayat: an area turning from a village into a town',
        'Municipal Council: a smaller urban area',
        'Municipal Corporation: a larger urban area',
      ],
    },
    {
      type: 'FACT',
      title: 'Gram Sabha or Gram Panchayat?',
      tone: 'TIP',
      text: 'Every voter belongs to the Gram Sabha. Only elected members sit in the Gram Panchayat.',
    },
    {
      type: 'SUMMARY',
      points: [
        'Part IX and the Eleventh Schedule: Panchayats, 29 subjects.',
        'Part IXA and the Twelfth Schedule: Municipalities, 18 subjects.',
        'Term five years, minimum age 21, at least one-third of the seats for women.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Amendments and Schedules',
      device: '73 → 11, 74 → 12',
      explanation: 'The next amendment goes with the next Schedule: villages first, then towns.',
    },
  ],
  examTraps: [
    'The minimum age is 21 for local bodies, but 25 for the Legislative Assembly.',
    'The State Election Commission, not the Election Commission of India, conducts local elections.',
  ],
  comparisonTables: [
    {
      title: 'Panchayats and Municipalities',
      headers: ['Point', 'Panchayats', 'Municipalities'],
      rows: [
        ['Amendment', '73rd', '74th'],
        ['Part', 'IX', 'IXA'],
        ['Schedule', 'Eleventh', 'Twelfth'],
      ],
    },
  ],
};

/** Copied from a chat. */
const articles = `36: what "the State" means
37: no court enforces the Principles, yet they are fundamental
38: a social order for the welfare of all
39: livelihood for all, equal pay for equal work
39A: equal justice and free legal aid
40: village panchayats
41: work, education and public assistance
42: humane conditions of work, maternity relief
43: a living wage
43A: a share for workers in the management
43B: co-operative societies
44: a uniform civil code
45: care for children under six
46: support for the weaker sections
47: better food and health
48: farming and animal husbandry
48A: the environment, forests and wildlife
49: monuments of national importance
50: courts apart from the executive
51: peace between nations
51A (a): respect the Constitution, the flag and the anthem
51A (b): cherish the ideals of the freedom struggle
51A (c): uphold the unity of India
51A (d): defend the country
51A (e): promote harmony and the dignity of women
51A (f): preserve the composite culture
51A (g): protect nature
51A (h): develop the scientific temper
51A (i): guard public property
51A (j): strive for excellence
51A (k): send children between 6 and 14 to school`.replace(/^/gm, '🔹 ');

/**
 * The text is put together while this object is created, so the articles constant must stay above
 * it; reading a const before its declaration has run throws. The replace call there uses the m
 * flag to match the start of each line and g to reach them all, so "40: village panchayats"
 * becomes "🔹 40: village panchayats". An empty line, or a line break before the closing backtick,
 * would get a marker with nothing after it. Only the paragraph on principles and rights passes
 * through withNoBreakSpaces. Duties (a) to (k) make eleven, matching the summary's ten of 1976
 * plus one of 2002.
 */
export const directivesNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Part IV of the Constitution (Articles 36 to 51) tells the State what to aim for: fair wages, village panchayats, free legal aid, care for children and the environment. No court can enforce these Directive Principles. Article 37 adds, however, that they are fundamental in the governance of the country and that the State must apply them when it makes laws.

Part IVA turns to the citizen. The 42nd Amendment of 1976 added ten Fundamental Duties in Article 51A, on the advice of the Swaran Singh Committee. The eleventh, a parent's duty to give a child between 6 and 14 years the chance of education, came with the 86th Amendment of 2002.

${withNoBreakSpaces('Principles and rights once stood against each other in court. In the Minerva Mills case of 1980 the Supreme Court held that the balance between the two belongs to the basic structure.')}

${articles}`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Aims of the State, duties of the citizen' },
    {
      type: 'TABLE',
      title: 'Directive Principles often asked',
      headers: ['Article', 'Asks the State for'],
      rows: [
        ['39A', 'Equal justice and free legal aid'],
        ['40', 'Village panchayats'],
        ['44', 'A uniform civil code'],
        ['45', 'Care and education of children under six'],
        ['48A', 'Protection of the environment'],
        ['50', 'Judiciary separate from the executive'],
        ['51', 'International peace'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Part IV guides the State, Part IVA speaks to citizens.',
        'Neither is enforced directly by the courts.',
        'There are eleven Fundamental Duties: ten of 1976 and one of 2002.',
      ],
    },
  ],
  examTraps: [
    'Abolishing untouchability is a Fundamental Right (Article 17), not a Directive Principle.',
  ],
};

/**
 * Cells in the comparison of the two elections are read by position, label first, then President,
 * then Vice-President. The voting rows therefore encode the difference explained in the prose:
 * nominated MPs read "No vote", "Vote", while elected MLAs read "Vote", "No vote". In the
 * resignation row the values cross over, each office naming the other, so swapping the columns
 * means swapping those cells too. The nominated members' rule is also an exam trap in
 * parliamentNotes, and the age of 35 is in its mnemonic, so the two objects must agree. The three
 * emergency Articles appear in the list alone, not in the prose.
 */
export const presidentNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The President is the head of the Union; the Prime Minister is the head of the government. Under Article 74 the President acts on the advice of the Council of Ministers. He or she may send advice back once for reconsideration, but must then follow it.

An electoral college chooses the President: the elected members of both Houses of Parliament and of the Legislative Assemblies of the States, with Delhi and Puducherry. Nominated members have no vote. In the election of the Vice-President, all members of both Houses vote and no State legislature takes part.

Ministers are collectively responsible to the Lok Sabha. Somebody from outside Parliament can become a minister, but must win a seat in one of the Houses within six months.

When Parliament is not in session, the President can make ordinances (Article 123). An ordinance has the force of an Act, and lapses six weeks after Parliament meets again unless both Houses approve it.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Who does what at the Centre' },
    {
      type: 'TABLE',
      title: 'Two elections compared',
      headers: ['', 'President', 'Vice-President'],
      rows: [
        ['Elected MPs', 'Vote', 'Vote'],
        ['Nominated MPs', 'No vote', 'Vote'],
        ['Elected MLAs', 'Vote', 'No vote'],
        ['Resigns to', 'Vice-President', 'President'],
        ['Youngest age', '35', '35'],
      ],
    },
    {
      type: 'LIST',
      title: 'Three emergencies',
      items: [
        'Article 352: war, external aggression or armed rebellion',
        'Article 356: the government of a State cannot be carried on by the Constitution',
        'Article 360: financial stability is threatened',
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'The President acts on the advice of the ministers.',
        'Ministers answer together to the Lok Sabha.',
        'An ordinance lasts until six weeks after Parliament meets again.',
      ],
    },
  ],
  examTraps: [
    'Members of Legislative Councils vote neither for the President nor for the Vice-President.',
  ],
};

/**
 * The table has no title, unlike the other table blocks in this module, so whatever displays a
 * table has to cope without one. Its rows follow the order of the prose, not the Article numbers:
 * 131, 32, then appeals, then 143. The timeline depends on its order, because each case answers
 * the question in the title differently from the one before; sorted in another way, the entries
 * would lose their argument. The 1980 case is also described in directivesNotes, and both places
 * must give the same year. The retirement age of 62 for High Court judges stands in the summary
 * and not in the prose.
 */
export const supremeCourtNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The Supreme Court is the highest court of India and the guardian of the Constitution. Its judges are appointed by the President and hold office until the age of 65. A judge can be removed only for proved misbehaviour or incapacity, after both Houses of Parliament have asked for it with a special majority.

Cases reach the Court in several ways. Disputes between the Centre and States begin there (Article 131). Anybody whose Fundamental Right is infringed can go there directly (Article 32). Most cases are appeals from the High Courts. The President can also ask the Court for its opinion (Article 143), which the Court may decline to give and which does not bind the President.

What the Court declares to be the law binds all other courts in India (Article 141).`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Ways to the Supreme Court' },
    {
      type: 'TABLE',
      headers: ['Jurisdiction', 'Article', 'Example'],
      rows: [
        ['Original', '131', 'One State against another'],
        ['Writ', '32', 'Unlawful detention'],
        ['Appellate', '132 to 136', 'Appeal against a High Court'],
        ['Advisory', '143', 'A question put by the President'],
      ],
    },
    {
      type: 'TIMELINE',
      title: 'How far may the Constitution be amended?',
      events: [
        { when: '1951', what: 'Shankari Prasad: rights can be amended, too' },
        { when: '1967', what: 'Golaknath: they cannot be taken away' },
        { when: '1973', what: 'Kesavananda Bharati: all but the basic structure can be amended' },
        { when: '1980', what: 'Minerva Mills: the power to amend is itself limited' },
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Judges of the Supreme Court retire at 65, those of the High Courts at 62.',
        'Its law binds every other court in India.',
      ],
    },
  ],
  examTraps: ['A retired judge of the Supreme Court may not plead before any court in India.'],
};

/**
 * Assembly and Council share one table, so each row needs a label and two values in that order.
 * The Council's term joins two facts, a permanent House and six-year members, and they fit the
 * prose: if a third retire every second year, the whole membership turns over in 3 × 2 = 6 years.
 * The limits of four months for ordinary bills and 14 days for money bills concern the Council;
 * the 14 days in parliamentNotes concern the Rajya Sabha, so they are separate facts that happen
 * to match. The Assembly's minimum age of 25 also appears in an exam trap of panchayatNotes. Seat
 * numbers are found in the table alone.
 */
export const stateLegislatureNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `A State is governed much as the Union is. The Governor is its head and is appointed by the President (Article 155). The Chief Minister and the Council of Ministers govern, and answer to the Legislative Assembly.

Every State has an Assembly, whose members are elected directly for five years. A few States, Maharashtra among them, also have a Legislative Council. It is never dissolved: a third of its members retire every second year. Parliament can create or abolish a Council when the Assembly asks for it with a special majority (Article 169).

The Council can delay an ordinary bill, at most by four months in all, but cannot stop it. It can hold back a money bill for 14 days only.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Two Houses in Mumbai' },
    {
      type: 'TABLE',
      title: 'The legislature of Maharashtra',
      headers: ['', 'Assembly', 'Council'],
      rows: [
        ['Seats', '288', '78'],
        ['Chosen', 'Directly', 'Mostly indirectly'],
        ['Term', '5 years', 'Permanent; members 6 years'],
        ['Youngest age', '25', '30'],
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'The President appoints the Governor, the Governor the Chief Minister.',
        'The ministers answer to the Assembly, not to the Council.',
        'A Council can delay a bill, but not defeat it.',
      ],
    },
  ],
  examTraps: [
    'Members of the Assembly elect a third of the Council. Another third is chosen by local bodies.',
  ],
};
