/*
 * Holds study notes for a civil services examination as nine exported constants, all plain data
 * with no functions. Each pairs running prose in text with an array of blocks that restates,
 * orders or extends it as tables, lists, timelines and the like. The type field of a block tells
 * which other fields to expect, and the array order is the reading order, opening with a level 2
 * heading. The import is type-only, so it vanishes at compile time and loading this module runs
 * nothing from the format module. The constants don't refer to one another, but every importer
 * shares the same unfrozen objects, so changing one at runtime changes it for all.
 */
import type { SampleMaterial } from '../format';

/**
 * The same facts stand here in several places, so a correction has to reach all of them. The age
 * of 35, for example, is in the prose, the first table, the summary and the mnemonic, and the vote
 * of nominated members is in the prose, the warning, the question and the comparison table. In the
 * question, answerIndex counts from zero: 1 picks the second option, all members of both Houses.
 * Reordering the options without moving the index would mark a wrong answer as right. Table cells
 * belong to their headers by position alone, so each row needs as many cells as there are headers.
 */
export const electionsNotes: SampleMaterial = {
  text: `Many questions on polity ask for the same small set of facts about offices: who chooses the holder, how old one must be, how long the term is, before whom the oath is taken, and to whom one resigns. Learn them side by side, for the options are usually taken from the neighbouring office.

Age first. A citizen votes from 18, since the 61st Amendment lowered the age from 21. One can stand for a panchayat at 21, for the Lok Sabha and a Legislative Assembly at 25, for the Rajya Sabha and a Legislative Council at 30. The President, the Vice-President and a Governor must be 35.

Next, who elects whom. The people elect the Lok Sabha and the Assemblies directly. The elected members of the Assemblies choose the members of the Rajya Sabha, except the twelve whom the President nominates. The President is chosen by the elected members of both Houses of Parliament and of the Assemblies of the States, Delhi and Puducherry. In the election of the Vice-President all members of both Houses vote, the nominated ones as well, but nobody from the States. A Governor is not elected at all: the President appoints him or her.

The Lok Sabha and the Assemblies last five years unless dissolved earlier. The Rajya Sabha is never dissolved; its members sit for six years, and about a third of them retire every second year. The same holds for a Legislative Council. Maharashtra has both Houses, with 288 elected members in the Assembly and 78 members in the Council.

The oath follows one idea: the head of the judiciary swears in the head of the state. The Chief Justice of India does so for the President, the Chief Justice of the High Court for the Governor. Ministers and judges in turn take the oath before the President or the Governor.

Resignations go crosswise: the President writes to the Vice-President, the Vice-President to the President, the Speaker to the Deputy Speaker and a Governor to the President.

The Election Commission conducts the elections to Parliament, to the State Legislatures and to the offices of President and Vice-President. Panchayats and municipalities are not its business: for them each State has a State Election Commission.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Offices and elections side by side' },
    {
      type: 'TABLE',
      title: 'Least age',
      headers: ['For', 'Years'],
      rows: [
        ['Voting', '18'],
        ['Panchayat', '21'],
        ['Lok Sabha and Assembly', '25'],
        ['Rajya Sabha and Council', '30'],
        ['President, Vice-President, Governor', '35'],
      ],
    },
    {
      type: 'LIST',
      title: 'Who elects the President',
      items: [
        'Elected members of the Lok Sabha',
        'Elected members of the Rajya Sabha',
        'Elected members of the Assemblies of the States, Delhi and Puducherry',
      ],
    },
    {
      type: 'FACT',
      title: 'Nominated members',
      text: 'They vote in the election of the Vice-President, but not in that of the President.',
      tone: 'WARNING',
    },
    {
      type: 'TABLE',
      title: 'Oath and resignation',
      headers: ['Office', 'Oath before', 'Resigns to'],
      rows: [
        ['President', 'Chief Justice of India', 'Vice-President'],
        ['Vice-President', 'President', 'President'],
        ['Governor', 'Chief Justice of the High Court', 'President'],
      ],
    },
    {
      type: 'DEFINITION',
      term: 'State Election Commission',
      meaning: 'The body that conducts the elections to panchayats and municipalities in a State.',
      note: 'It is not a branch of the Election Commission of India.',
    },
    {
      type: 'QUESTION',
      question: 'Who votes in the election of the Vice-President?',
      options: [
        'Elected members of Parliament only',
        'All members of both Houses of Parliament',
        'Members of Parliament and of the Assemblies',
        'Members of the Rajya Sabha only',
      ],
      answerIndex: 1,
      explanation: 'Nominated members vote too, and the State Legislatures have no part in it.',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Ages: 18, 21, 25, 30, 35.',
        'The judiciary swears in the head of the state.',
        'Local elections belong to the State Election Commission.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'Ages of candidates',
      device: 'Lower House 25, upper House 30, head of state 35',
      explanation: 'Each step up adds five years.',
    },
  ],
  examTraps: [
    'The President appoints a Governor, but the Chief Justice of the High Court administers the oath.',
    'Members of Legislative Councils have no vote in the election of the President.',
  ],
  comparisonTables: [
    {
      title: 'Two elections',
      headers: ['', 'President', 'Vice-President'],
      rows: [
        ['Elected members of Parliament', 'Vote', 'Vote'],
        ['Nominated members of Parliament', 'No vote', 'Vote'],
        ['Elected members of the Assemblies', 'Vote', 'No vote'],
      ],
    },
  ],
};

/**
 * The three questions of the first paragraph carry the whole set: the mind map has one branch for
 * each, and the mnemonic gives one word for each in the same order, so adding or moving a question
 * touches all three. The limit of 30 days recurs in the flowchart and the summary. A fine of ₹250
 * a day reaches its cap of ₹25,000 after 100 days, so those two figures and the cap have to fit
 * each other. Flowchart steps and timeline events carry no number of their own; their place in the
 * array is the sequence. Strings with an apostrophe, such as the charter labels, take double
 * quotes.
 */
export const openGovernmentNotes: SampleMaterial = {
  text: `Good governance is a broad term. In an answer it becomes concrete through three questions: can people see what the administration does, can they get what is due to them in time, and does somebody independent check the spending?

The first question leads to the Right to Information Act of 2005. Any citizen can ask a public authority for information in writing, with a small fee and without giving reasons. The Public Information Officer has 30 days to answer, or 48 hours when the life or liberty of a person is at stake. Whoever gets no answer, or a poor one, can appeal to a senior officer of the same authority and after that to the Information Commission. An officer who delays without good cause can be fined ₹250 a day, up to ₹25,000. Some matters are exempt, such as the security of the country. Section 4 goes further than requests: offices must publish much of their information on their own.

The second question is that of service. A citizen's charter tells which services an office gives, how fast and at what cost. By itself it is only a promise. The Maharashtra Right to Public Services Act of 2015 turned such promises into a right for notified services. The officer in charge has a time limit, there are appeals, and a commission watches over the whole.

The third question is answered by the Comptroller and Auditor General, whose office rests on Article 148. The reports on the Union go to the President, who has them laid before Parliament; those on a State go to the Governor and from there to the Legislature. The Public Accounts Committee then examines them and calls officers to explain. Complaints of corruption go to the Lokpal at the Union and to the Lokayukta in the State; Maharashtra has had a Lokayukta since 1972.

Audit also works from below. In a social audit the people of a village compare the records of a scheme with what they see: was the road built, were the wages paid? The rural employment law of 2005 made this a duty of the Gram Sabha.

In the Main Examination, name the law, say what it changed for a citizen, give one weakness, such as vacant posts in the commissions or low awareness, and end with a remedy that fits that weakness.`,
  difficulty: 'MEDIUM',
  blocks: [
    { type: 'HEADING', level: 2, text: 'Open and answerable government' },
    {
      type: 'MINDMAP',
      title: 'Three questions',
      center: 'Good governance',
      branches: [
        { label: 'Can people see it?', children: ['Right to Information Act', 'Open records'] },
        { label: 'Do they get their due?', children: ["Citizen's charter", 'Right to services'] },
        { label: 'Who checks it?', children: ['Auditor General', 'Lokayukta', 'Social audit'] },
      ],
    },
    {
      type: 'FLOWCHART',
      title: 'The way of a request for information',
      steps: [
        { label: 'Request', note: 'To the Public Information Officer' },
        { label: 'Answer', note: 'Within 30 days' },
        { label: 'First appeal', note: 'To a senior officer of the authority' },
        { label: 'Second appeal', note: 'To the Information Commission' },
      ],
    },
    {
      type: 'DEFINITION',
      term: 'Social audit',
      meaning: 'A check of a public scheme by the people for whom it is meant.',
    },
    {
      type: 'TIMELINE',
      title: 'Milestones',
      events: [
        { when: '1972', what: 'Lokayukta in Maharashtra' },
        { when: '2005', what: 'Right to Information Act' },
        { when: '2013', what: 'Parliament passes the Lokpal and Lokayuktas Act' },
        { when: '2015', what: 'Maharashtra Right to Public Services Act' },
      ],
    },
    {
      type: 'FACT',
      title: 'For your answer',
      text: 'Name the law, say what it changed for a citizen, add one weakness and a remedy for it.',
      tone: 'TIP',
    },
    {
      type: 'SUMMARY',
      title: 'Remember',
      points: [
        'Information: 30 days, or 48 hours for life and liberty.',
        'Audit reports go through the President or the Governor to the Legislature.',
        'A charter is a promise; the Act of 2015 gives a right.',
      ],
    },
  ],
  mnemonics: [
    {
      for: 'What to check in a question on governance',
      device: 'See, serve, scrutinise',
      explanation: 'Information, services, audit.',
    },
  ],
  examTraps: [
    'An applicant for information need not give reasons.',
    'The Auditor General reports to the President or the Governor, not to the Prime Minister.',
  ],
  comparisonTables: [
    {
      title: 'Charter and law',
      headers: ['', "Citizen's charter", 'Right to services'],
      rows: [
        ['Nature', 'Promise of an office', 'Legal right'],
        ['When time runs out', 'Complaint', 'Appeal and fine'],
      ],
    },
  ],
};

/**
 * Unlike the two sets above, the timeline here is not a digest of the prose: its seven years are
 * the pegs that the first paragraph promises, and the prose gives none of them. The when values
 * are strings, since one carries BCE, so the events must be kept in order by hand. Sorting them as
 * text would put 261 BCE after 1857, because the character 2 comes after 1. The list is marked
 * NUMBERED since its steps build on each other: the options are struck out first, and only those
 * left are compared. The year 1526 stands both in the timeline and in the exam trap.
 */
export const prelimsHistoryNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `The history questions of the preliminary examination reach from the Harappan towns to 1947, and many ask for an order or a pair. Dates by the dozen are hard to keep. Learn a few as pegs, and hang the rest between them.

The Harappan script has not been read yet, so all that we know of these towns comes from their remains. Ashoka's edicts, on the other hand, speak to us directly; most are in Prakrit and in the Brahmi script, which James Prinsep deciphered in 1837.

Stone and copper often tell of one king alone. Kharavela of Kalinga had his deeds recorded in the Hathigumpha cave near Bhubaneswar, Samudragupta his on the pillar at Prayag.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Pegs for two thousand years' },
    {
      type: 'TIMELINE',
      events: [
        { when: '261 BCE', what: 'War in Kalinga' },
        { when: '1192', what: 'Second Battle of Tarain' },
        { when: '1526', what: 'First Battle of Panipat' },
        { when: '1674', what: 'Coronation of Shivaji' },
        { when: '1699', what: 'Guru Gobind Singh founds the Khalsa' },
        { when: '1764', what: 'Battle of Buxar' },
        { when: '1857', what: 'Revolt against the Company' },
      ],
    },
    {
      type: 'LIST',
      title: 'Asked for an order?',
      style: 'NUMBERED',
      items: [
        'Find the event that you are sure was first or last.',
        'Strike out all options that say otherwise.',
        'Decide between those left by one more pair.',
      ],
    },
  ],
  examTraps: ['Panipat saw three battles: 1526, 1556 and 1761. Read the number twice.'],
};

/**
 * The device works only while three lists agree: the prose, the explanation and the letters
 * themselves. GRaM gives Gujarat, Rajasthan and Madhya Pradesh, ChJ gives Chhattisgarh and
 * Jharkhand, and WeTM gives West Bengal, Tripura and Mizoram, eight in all. M occurs twice, so
 * position decides which State is meant. The meridian can be checked against the clock: the Earth
 * turns one degree in 4 minutes, so 82.5 × 4 = 330 minutes, which is the 5 hours 30 minutes by
 * which Indian time leads Greenwich. The prose names no lake or park, so the two tables are the
 * only place where those facts stand.
 */
export const prelimsGeographyNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `Study geography with a map beside you. The Tropic of Cancer crosses eight States: Gujarat, Rajasthan, Madhya Pradesh, Chhattisgarh, Jharkhand, West Bengal, Tripura and Mizoram. Indian Standard Time follows the meridian of 82°30′ East.

The seasons come from the tilt of the Earth's axis, not from its distance to the Sun. The Earth is in fact closest to the Sun in early January.

Lakes and parks are asked for again and again. Mark each on an empty map once, and you will remember it better than after reading ten lists.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'For your own map' },
    {
      type: 'TABLE',
      title: 'Lakes',
      headers: ['Lake', 'State or territory', 'Special'],
      rows: [
        ['Wular', 'Jammu and Kashmir', 'Large freshwater lake'],
        ['Chilika', 'Odisha', 'Lagoon'],
        ['Loktak', 'Manipur', 'Floating islands'],
        ['Sambhar', 'Rajasthan', 'Salt'],
      ],
    },
    {
      type: 'TABLE',
      title: 'National parks',
      headers: ['Park', 'State', 'Animal'],
      rows: [
        ['Kaziranga', 'Assam', 'One-horned rhinoceros'],
        ['Gir', 'Gujarat', 'Asiatic lion'],
        ['Jim Corbett', 'Uttarakhand', 'Tiger'],
        ['Periyar', 'Kerala', 'Elephant'],
      ],
    },
  ],
  mnemonics: [
    {
      for: 'States on the Tropic of Cancer from west to east',
      device: 'GRaM, ChJ, WeTM',
      explanation:
        'Gujarat, Rajasthan, Madhya Pradesh, Chhattisgarh, Jharkhand, West Bengal, Tripura, Mizoram.',
    },
  ],
};

/**
 * The formulas are strings for reading and nothing here calculates them, so each example has to be
 * checked by hand when a number changes. The rule for a row adds one because the person is counted
 * from both ends: 14 + 27 = 41 for a row of 40, and 9 + 22 = 31 for a row of 30. In the clock
 * formula, 30 is the angle between two hours, and 5.5 is what the minute hand gains each minute, 6
 * degrees less the half degree of the hour hand. At 4:20 the hands stand at 130 and 120 degrees,
 * hence 10.
 */
export const prelimsReasoningNotes: SampleMaterial = {
  difficulty: 'EASY',
  text: `The second paper of the preliminary examination tests comprehension, reasoning and simple arithmetic. Time is short, so take the easy marks first: go through the paper once and answer what you see at a glance, then come back.

Somebody who is 14th from the left in a row of 40 has 26 people to the right, and is 27th from the right. The two places always add up to one more than the row.

In passage questions, choose what the passage says, even if you know better. Words such as "only", "always" and "never" often mark the wrong option.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Short rules' },
    {
      type: 'FORMULA',
      title: 'Place in a row',
      formula: 'left + right = total + 1',
      example: '9th from the left of 30: 31 − 9 = 22nd from the right',
    },
    {
      type: 'FORMULA',
      title: 'Angle between the hands of a clock',
      formula: 'angle = |30 × hours − 5.5 × minutes|',
      example: '4:20: |120 − 110| = 10°',
    },
    {
      type: 'LIST',
      title: 'For conclusions',
      items: [
        'Use only what is given.',
        'Draw circles for "all", "some" and "no".',
        'Look for one drawing in which the conclusion is false.',
      ],
    },
  ],
};

/**
 * Each sum rests on finding the quantity that can be multiplied or added. Discounts multiply what
 * remains: a price of 100 falls to 80 and then to 60, and the order of the two makes no
 * difference. Pipes add their hourly parts, with an outlet counted as negative: 1/6 − 1/12 = 1/12,
 * so the tank in the prose would fill in 12 hours with both open. In the mixture the sugar stays
 * at 8 litres while the total grows from 20 to 32, and 8 ÷ 32 gives back the 25% asked for. An
 * EXAMPLE block keeps the task in text and the working in solution, so the answer should not slip
 * into the task.
 */
export const prelimsNumeracyNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `Numeracy questions hide small sums in long sentences. Write down what is asked before you begin, with its unit.

Two discounts are never added. After 20% off, 80% are left; 25% off that leaves 0.8 × 0.75 = 60% of the first price, so the whole discount is 40% and not 45%.

For pipes and workers, count the part done in one hour. A pipe that fills a tank in 6 hours fills 1/6 of it each hour, and an outlet that empties it in 12 hours takes 1/12 away.

In a mixture, one part often stays as it is. If only water is added, work with the milk.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Worked out' },
    {
      type: 'EXAMPLE',
      title: 'Pipes',
      text: 'One pipe fills a tank in 4 hours, another in 12. How long do both need together?',
      solution: '1/4 + 1/12 = 4/12 = 1/3 in one hour, so 3 hours.',
    },
    {
      type: 'EXAMPLE',
      title: 'Mixture',
      text: '20 litres of syrup hold 40% sugar. How much water makes it 25%?',
      solution: 'Sugar: 8 litres. 8 ÷ 0.25 = 32 litres in all, so 12 litres of water.',
    },
    {
      type: 'SUMMARY',
      points: [
        'Multiply what is left over after each discount.',
        'Consecutive numbers: their average is the middle one.',
      ],
    },
  ],
};

/**
 * The prose asks for cause, method, people and result, and the table applies this to three
 * movements, though it has no column for the people. Its starting years, 1920, 1930 and 1942,
 * repeat those of the prose and have to change together with them. The End column mixes events and
 * years, so it is text to be read and not a value to sort or compare. The slogan has its double
 * quotes inside a single-quoted string, which makes them part of the cell. The list for
 * Maharashtra runs by date, 1875, 1930, 1943, but sets no style, since its items are separate
 * examples and not steps.
 */
export const mainsModernIndiaNotes: SampleMaterial = {
  difficulty: 'HARD',
  text: `The main examination asks why, not only when. For each movement, be ready to name its cause, its method, who took part and what it changed.

The early Congress, founded in 1885, petitioned and argued. Dadabhai Naoroji showed how India's wealth was drained to Britain. After the partition of Bengal in 1905, boycott and swadeshi brought people onto the streets. Gandhi then turned protest into a movement of millions: non-cooperation in 1920, salt in 1930, Quit India in 1942.

Compromises mattered as much as campaigns. In the Lucknow Pact of 1916 the Congress accepted separate electorates. The Poona Pact of 1932 gave the Depressed Classes reserved seats in joint electorates instead.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Three mass movements' },
    {
      type: 'TABLE',
      headers: ['Movement', 'Cause', 'Method', 'End'],
      rows: [
        ['Non-cooperation 1920', 'Punjab, Khilafat', 'Boycott', 'Called off after Chauri Chaura'],
        ['Civil disobedience 1930', 'Demand for full independence', 'Breaking laws', '1934'],
        ['Quit India 1942', 'Failure of the Cripps Mission', '"Do or die"', 'Suppressed by 1944'],
      ],
    },
    {
      type: 'LIST',
      title: 'In Maharashtra',
      items: [
        'Deccan Riots of 1875 against moneylenders',
        'Salt satyagraha at Wadala and Shiroda in 1930',
        'Prati Sarkar in Satara from 1943, led by Nana Patil',
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'Cause, method, people, result: four points make an answer.',
        'Name one example from your own State.',
      ],
    },
  ],
};

/**
 * The numbered list is the advice of the prose carried out on one subject, which its title gives
 * as a question. The concrete scene comes first, the objection stands fifth, where the case built
 * before it can answer it, and the way forward closes by looking ahead. Moving an item would
 * therefore break the match with the prose, and the NUMBERED style shows that the order counts.
 * The two time limits in the prose, fifteen minutes to plan and five to read again, take 20
 * minutes away from the writing. This set has no mnemonics, exam traps or comparison tables, so a
 * reader of these constants must allow for their absence.
 */
export const essayNotes: SampleMaterial = {
  difficulty: 'MEDIUM',
  text: `An essay shows how you think. Spend the first fifteen minutes without writing a sentence of it: note down what comes to mind, strike out what is off the subject, and put the rest in order.

Begin with something concrete, such as a person, a scene or a figure, and come to your main thought within the first paragraph. Then give each paragraph one idea: say it, support it, and lead on to the next. Let the other side speak, too; an objection that you answer makes your case stronger.

End by looking ahead rather than by repeating. A quotation is welcome if it fits and if you are sure who said it. Keep five minutes to read everything again.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'A plan for one essay' },
    {
      type: 'LIST',
      title: 'Does water belong to everybody?',
      style: 'NUMBERED',
      items: [
        'Scene: two villages and one well in April',
        'History: tanks, canals, the Mahad satyagraha',
        'Law: State subject, life under Article 21',
        'Economy: who uses most, who pays',
        'Objection: what is free is wasted',
        'Way forward: fair shares, measured and agreed in the village',
      ],
    },
    {
      type: 'FACT',
      title: 'One idea, one paragraph',
      tone: 'TIP',
      text: 'Read only the first sentence of each paragraph. They should tell your argument on their own.',
    },
  ],
};

/**
 * The blocks add to the prose more than they repeat it: neither the colours nor the chain from
 * rain to food prices is mentioned there. In the flowchart each step is the cause of the next, so
 * the array order carries the argument and a step can't be moved. Only the last step has a note,
 * which explains why dearer food matters for prices as a whole; code that reads steps has to cope
 * with a missing note. The first summary point condenses the second paragraph: a floor price helps
 * only where somebody buys at it, so an edit to one should be carried over to the other.
 */
export const mainsEconomyNotes: SampleMaterial = {
  difficulty: 'HARD',
  text: `In the main examination, economics begins with farming, on which almost half of India's workers depend. Many fields have more hands than they need; if some left, the harvest would be the same. This is disguised unemployment.

Each year the government announces minimum support prices for more than twenty crops, on the advice of the Commission for Agricultural Costs and Prices. A floor price protects farmers from a fall, but helps only where somebody buys at it.

Maharashtra has often tried things first. Its Employment Guarantee Scheme of the 1970s became a model for the national Act of 2005. Cooperative sugar factories, the first of them at Pravaranagar around 1950, are owned by the farmers who grow the cane.`,
  blocks: [
    { type: 'HEADING', level: 2, text: 'Revolutions by colour' },
    {
      type: 'TABLE',
      headers: ['Colour', 'Product'],
      rows: [
        ['Green', 'Food grains, above all wheat and rice'],
        ['White', 'Milk'],
        ['Blue', 'Fish'],
        ['Yellow', 'Oilseeds'],
      ],
    },
    {
      type: 'FLOWCHART',
      title: 'From a failed monsoon to your kitchen',
      steps: [
        { label: 'Little rain' },
        { label: 'Poor harvest' },
        { label: 'Less on the market' },
        { label: 'Dearer food', note: 'Food weighs much in consumer prices' },
      ],
    },
    {
      type: 'SUMMARY',
      points: [
        'A support price works through buying, not through announcing.',
        'Name a scheme, what it does, and where it falls short.',
      ],
    },
  ],
};
