import { explains, reasonOptions } from '../civilServices/reasonOptions';
import type { SampleSubTopic } from '../format';

const longPaper = {
  exam: 'Maharashtra Subordinate Services Non-Gazetted Group B Combined Preliminary Examination',
  year: 2019,
};

/** Typed by hand, line by line. */
const typedLists: SampleSubTopic = {
  title: 'Lists to Match',
  questions: [
    {
      question:
        'Match List I with List II:\nList I (Author)\nA. Kalidasa\nB. Banabhatta\nC. Vishakhadatta\nD. Shudraka\nList II (Work)\ni. Mudrarakshasa\nii. Harshacharita\niii. Mrichchhakatika\niv. Raghuvamsha',
      options: [
        'A-iv, B-ii, C-i, D-iii',
        'A-ii, B-iv, C-i, D-iii',
        'A-iv, B-ii, C-iii, D-i',
        'A-i, B-iii, C-iv, D-ii',
      ],
      answer: 'A-iv, B-ii, C-i, D-iii',
      explanation:
        'Banabhatta wrote the Harshacharita about his patron Harsha; the Mudrarakshasa is a play about Chanakya by Vishakhadatta.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      year: 2019,
      stored: { difficulty: 'Moderate', _pyq: longPaper },
    },
    {
      question:
        'Match List-I with List-II and select the correct answer using the code given below the lists:\nList-I (Dam)\nA. Bhakra\nB. Hirakud\nC. Nagarjuna Sagar\nD. Sardar Sarovar\nList-II (River)\n1. Krishna\n2. Mahanadi\n3. Narmada\n4. Sutlej\nCode:',
      options: [
        'A-4, B-2, C-1, D-3',
        'A-4, B-1, C-2, D-3',
        'A-3, B-2, C-1, D-4',
        'A-2, B-4, C-3, D-1',
      ],
      answer: 'A-4, B-2, C-1, D-3',
      explanation: 'Hirakud stands on the Mahanadi in Odisha, Nagarjuna Sagar on the Krishna.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      stored: { difficulty: 'Medium', answerIndex: '0' },
    },
    {
      question:
        'Match the following quantities with their units:\nA. Resistance - (iii) Ohm\nB. Capacitance - (i) Farad\nC. Inductance - (ii) Henry\nHow many of these rows are right as they stand?',
      options: ['None', 'Only one', 'Only two', 'All three'],
      answer: 'All three',
      explanation: 'Resistance is measured in ohm, capacitance in farad and inductance in henry.',
      difficulty: 'EASY',
      type: 'MATCH',
      stored: { difficulty: 'Easy', answerIndex: undefined, answer: 4 },
    },
    {
      question:
        'Match the national parks with their States: A. Kaziranga B. Gir C. Periyar D. Simlipal i. Kerala ii. Odisha iii. Assam iv. Gujarat',
      options: [
        'A-iii, B-iv, C-i, D-ii',
        'A-iii, B-i, C-iv, D-ii',
        'A-ii, B-iv, C-i, D-iii',
        'A-iv, B-iii, C-ii, D-i',
      ],
      answer: 'A-iii, B-iv, C-i, D-ii',
      explanation: 'Gir in Gujarat is the last home of the Asiatic lion.',
      difficulty: 'EASY',
      type: 'MATCH',
    },
    {
      question:
        'Match the rulers with their capitals (all before 1850): (A) Tipu Sultan (B) Ranjit Singh (C) Krishnadevaraya (i) Vijayanagara (Hampi) (ii) Lahore (iii) Srirangapatna.',
      options: ['A-iii, B-ii, C-i', 'A-i, B-ii, C-iii', 'A-ii, B-iii, C-i', 'A-iii, B-i, C-ii'],
      answer: 'A-iii, B-ii, C-i',
      explanation: 'Tipu Sultan fell in 1799 while he defended Srirangapatna.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      stored: { difficulty: 'MODERATE' },
    },
    {
      question:
        'List I\nA. Sarnath\nB. Hampi\nC. Sanchi\nList II\ni. Karnataka\nii. Madhya Pradesh\niii. Uttar Pradesh\nWhich of the codes below matches the sites with their States?',
      options: ['A-iii, B-i, C-ii', 'A-ii, B-i, C-iii', 'A-i, B-iii, C-ii', 'A-iii, B-ii, C-i'],
      answer: 'A-iii, B-i, C-ii',
      explanation: 'The Lion Capital of Ashoka was found at Sarnath near Varanasi.',
      difficulty: 'EASY',
      type: 'MATCH',
      // A word processor's hyphens.
      stored: { answerIndex: undefined, answer: 'A\u2011iii, B\u2011i, C\u2011ii' },
    },
    {
      question:
        '1. Bihu – Assam\n2. Onam – Kerala\n3. Pongal – Punjab\n4. Hornbill Festival – Nagaland\nWhich of these pairs is NOT correctly matched?',
      options: ['1', '2', '3', '4'],
      answer: '3',
      explanation: 'Pongal is the harvest festival of Tamil Nadu.',
      difficulty: 'EASY',
      type: 'MATCH',
      stored: { options: [1, 2, 3, 4] },
    },
    {
      question:
        'Which of the following pairs are correctly matched?\n1. C. V. Raman - Physics\n2. H. G. Khorana - Medicine\n3. S. Chandrasekhar - Chemistry',
      options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', '1, 2 and 3'],
      answer: '1 and 2 only',
      explanation: 'S. Chandrasekhar shared the Nobel Prize in Physics in 1983.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
      stored: { difficulty: 'Moderate' },
    },
    {
      question:
        'Which pair is correctly matched? (A) B. R. Ambedkar – Annihilation of Caste (B) M. K. Gandhi – The Discovery of India (C) J. L. Nehru – Hind Swaraj',
      options: ['Only A', 'Only B', 'Only C', 'None of them'],
      answer: 'Only A',
      explanation: 'Nehru wrote "The Discovery of India", and Gandhi "Hind Swaraj".',
      difficulty: 'EASY',
      type: 'MATCH',
      stored: { difficulty: 'Medium' },
    },
    {
      question:
        'Consider the following pairs:\nOrganisation : Headquarters\n1. I. M. F. : Washington, D. C.\n2. W. T. O. : Geneva\n3. I. A. E. A. : Paris\nHow many of the pairs given above are correctly matched?',
      options: ['Only one', 'Only two', 'All three', 'None'],
      answer: 'Only two',
      explanation: 'The International Atomic Energy Agency has its seat in Vienna.',
      difficulty: 'MEDIUM',
      type: 'MATCH',
    },
  ],
};

/** Answers and options in the older forms of the record. */
const olderRecords: SampleSubTopic = {
  title: 'Answers in Older Forms',
  questions: [
    {
      question: 'Which city is the capital of Bihar?',
      options: ['Gaya', 'Patna ', 'Ranchi ', 'Bhagalpur'],
      answer: 'Patna ',
      explanation: 'Ranchi became the capital of Jharkhand in 2000.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined, answer: 'Patna' },
    },
    {
      question: 'Who was the first President of the Indian National Congress?',
      options: ['A. O. Hume', 'W. C. Bonnerjee', 'Dadabhai Naoroji', 'Badruddin Tyabji'],
      answer: 'W. C. Bonnerjee',
      explanation: 'He presided over the first session, held in Bombay in 1885.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: '1' },
    },
    {
      question: 'Which Schedule of the Constitution lists the official languages?',
      options: ['Sixth Schedule', 'Seventh Schedule', 'Eighth Schedule', 'Ninth Schedule'],
      answer: 'Eighth Schedule',
      explanation: 'The Eighth Schedule names 22 languages.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: {
        options: undefined,
        option1: 'Sixth Schedule',
        option2: 'Seventh Schedule',
        option3: 'Eighth Schedule',
        option4: 'Ninth Schedule',
        answerIndex: undefined,
        answer: 'Eighth Schedule',
      },
    },
    {
      question: 'What does the Seventh Schedule of the Constitution contain?',
      options: [
        'The languages of the Union',
        'The Union, State and Concurrent Lists',
        'The oaths of office',
        'The seats in the Rajya Sabha',
      ],
      answer: 'The Union, State and Concurrent Lists',
      explanation: 'Its three lists divide the subjects of legislation.',
      difficulty: 'MEDIUM',
      type: 'DIRECT_FACT',
      stored: {
        options: [],
        option1: 'The languages of the Union',
        option2: 'The Union, State and Concurrent Lists',
        option3: 'The oaths of office',
        option4: 'The seats in the Rajya Sabha',
        answerIndex: undefined,
        answer: 2,
        difficulty: 'Medium',
      },
    },
    {
      question: 'In which year was the Battle of Plassey fought?',
      options: ['1757', '1761', '1764', '1775'],
      answer: '1757',
      explanation: 'Buxar followed in 1764.',
      difficulty: 'EASY',
      type: 'NUMERICAL',
      stored: {
        options: [1757, 1761, 1764, 1775],
        answerIndex: undefined,
        correctAnswer: '1757',
      },
    },
    {
      question: 'How many spokes does the wheel in the national flag have?',
      options: ['12', '18', '24', '32'],
      answer: '24',
      explanation: 'The Ashoka Chakra has 24 spokes.',
      difficulty: 'EASY',
      type: 'NUMERICAL',
      stored: { options: [12, 18, 24, 32] },
    },
    {
      question: 'Who founded the Satyashodhak Samaj?',
      options: ['Jotirao Phule', 'G. G. Agarkar', 'M. G. Ranade', 'V. R. Shinde'],
      answer: 'Jotirao Phule',
      explanation: 'He founded it in Pune in 1873.',
      difficulty: 'MEDIUM',
      type: 'DIRECT_FACT',
      stored: { answerIndex: null, answer: null, correctAnswer: ' Jotirao Phule' },
    },
    {
      question: 'A proclamation of national emergency is made under ___ of the Constitution.',
      options: ['Article 352', 'Article 356', 'Article 360', 'Article 368'],
      answer: 'Article 352',
      explanation: 'Article 356 is about the failure of constitutional machinery in a State.',
      difficulty: 'EASY',
      type: 'FILL_BLANK',
      stored: { answerIndex: '0' },
    },
    {
      question: 'The Konkan Railway runs for about ___ between Roha and Thokur.',
      options: ['441 km', '541 km', '641 km', '741 km'],
      answer: '741 km',
      explanation: 'The line was opened throughout in January 1998.',
      difficulty: 'HARD',
      type: 'FILL_BLANK',
      stored: { answerIndex: undefined, answer: '741 km ' },
    },
  ],
};

/** Copied from web pages, with what stood between the words there. */
const copiedPages: SampleSubTopic = {
  title: 'Questions from Web Pages',
  questions: [
    {
      question: 'In the term R&amp;D, which word does the letter D stand for?',
      options: ['Design', 'Development', 'Discovery', 'Distribution'],
      answer: 'Development',
      explanation: 'R&amp;D is short for &quot;research and development&quot;.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
    },
    {
      question:
        'What share of all water on Earth is fresh water in rivers, lakes&nbsp;and&nbsp;swamps?',
      options: ['&lt; 1%', 'about 3%', 'about 10%', '&gt; 20%'],
      answer: '&lt; 1%',
      explanation: 'Some 97% is salt water, and most fresh water is ice or lies under the ground.',
      difficulty: 'MEDIUM',
      type: 'NUMERICAL',
    },
    {
      question:
        'Consider the following statements:<br>1. The Rajya Sabha can&#39;t be dissolved.<br/>2. A Money Bill can be introduced in the Rajya Sabha.<br />Which of them is correct?',
      options: ['Only 1', 'Only 2', 'Both 1 and 2', 'Neither 1 nor 2'],
      answer: 'Only 1',
      explanation: 'A Money Bill can be introduced in the Lok Sabha only.<br>See Article 109.',
      difficulty: 'EASY',
      type: 'STATEMENT',
    },
    {
      question: 'What is the speed of light in a vacuum, in round figures?',
      options: [
        '3 × 10<sup>6</sup> m/s',
        '3 × 10<sup>8</sup> m/s',
        '3 × 10<sup>10</sup> m/s',
        '3 × 10<sup>12</sup> m/s',
      ],
      answer: '3 × 10<sup>8</sup> m/s',
      explanation: 'It is 299,792,458 m/s, or about 3 × 10<sup>5</sup> km/s.',
      difficulty: 'MEDIUM',
      type: 'NUMERICAL',
      stored: { difficulty: 'Moderate' },
    },
    {
      question: 'Which gas do green plants take in for photosynthesis?',
      options: ['O<sub>2</sub>', 'CO<sub>2</sub>', 'N<sub>2</sub>', 'CH<sub>4</sub>'],
      answer: 'CO<sub>2</sub>',
      explanation: 'They give off O<sub>2</sub>.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
    },
    {
      question: 'Why is "E = mc<sup>2</sup>" famous?<br><br>Choose the best reason.',
      options: [
        'It ties energy to mass',
        'It ties force to acceleration',
        'It ties pressure to volume',
        'It ties current to voltage',
      ],
      answer: 'It ties energy to mass',
      explanation: 'Albert Einstein derived it in 1905.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: '0' },
    },
    {
      question:
        'Match the following:<br>A. Vitamin A<br>B. Vitamin B<sub>1</sub><br>C. Vitamin C<br>i. Scurvy<br>ii. Night blindness<br>iii. Beriberi',
      options: ['A-ii, B-iii, C-i', 'A-i, B-iii, C-ii', 'A-ii, B-i, C-iii', 'A-iii, B-ii, C-i'],
      answer: 'A-ii, B-iii, C-i',
      explanation: 'Each disease comes from the lack of the vitamin.',
      difficulty: 'EASY',
      type: 'MATCH',
    },
  ],
};

/** From a spreadsheet, whose cells a script has joined. */
const joinedCells: SampleSubTopic = {
  title: 'Questions from Spreadsheets',
  questions: [
    {
      question:
        'Put these in the order in which they were founded, the earliest first:\\nA. Arya Samaj\\nB. Brahmo Samaj\\nC. Ramakrishna Mission\\nD. Prarthana Samaj',
      options: ['B, D, A, C', 'B, A, D, C', 'D, B, A, C', 'A, B, C, D'],
      answer: 'B, D, A, C',
      explanation:
        'Brahmo Samaj 1828\\nPrarthana Samaj 1867\\nArya Samaj 1875\\nRamakrishna Mission 1897',
      difficulty: 'MEDIUM',
      type: 'CHRONOLOGY',
    },
    {
      question: '\n\nWhich planet has the shortest year?\n\n',
      options: ['Venus', 'Mars', 'Mercury', 'Neptune'],
      answer: 'Mercury',
      explanation: '\nMercury goes round the Sun in 88 days.\n',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
    },
    {
      question: '\\n  \\nWhich instrument measures the pressure of the air?\\n',
      options: ['Barometer\n', 'Hygrometer\n', 'Anemometer\n', 'Thermometer\n'],
      answer: 'Barometer\n',
      explanation: 'A hygrometer measures humidity, and an anemometer the speed of the wind.',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined, answer: 'Barometer' },
    },
    {
      question: 'Which of these series holds square numbers only?',
      options: [
        '1,4,9,16,25,36,49,64,81,100,121,144,169,196,225,256',
        '1,4,9,16,25,36,49,64,81,100,121,144,169,196,225,266',
        '1,4,9,16,25,36,49,64,81,100,121,144,169,198,225,256',
        '1,4,9,16,25,36,49,64,81,110,121,144,169,196,225,256',
      ],
      answer: '1,4,9,16,25,36,49,64,81,100,121,144,169,196,225,256',
      explanation: 'They are the squares of the numbers from 1 to 16.',
      difficulty: 'EASY',
      type: 'NUMERICAL',
    },
    {
      question:
        'Assertion (A): In a cricket match high up in the mountains, a ball that is hit as hard flies farther.\nReason (R): The air is thinner there and slows the ball less.',
      options: reasonOptions,
      answer: explains,
      explanation: 'The resistance of the air grows with its density.',
      difficulty: 'MEDIUM',
      type: 'ASSERTION_REASON',
      stored: { difficulty: 'Moderate' },
    },
    {
      question:
        'Assertion (A): The safety match is struck on the side of its box.\\nReason (R): The red phosphorus is on the box, and not on the head of the match.',
      options: reasonOptions,
      answer: explains,
      explanation: 'The head holds potassium chlorate, which needs the phosphorus to catch fire.',
      difficulty: 'HARD',
      type: 'ASSERTION_REASON',
      stored: { difficulty: 'Difficult' },
    },
  ],
};

/** The key of this paper hasn't been published yet. */
const withoutKey: SampleSubTopic = {
  title: 'Answer Key Awaited',
  questions: [
    {
      question: 'Which is the largest district of Maharashtra by area?',
      options: ['Pune', 'Ahilyanagar', 'Nashik', 'Gadchiroli'],
      answer: '',
      explanation: '',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined },
    },
    {
      question: 'Which river rises at Trimbakeshwar?',
      options: ['Bhima', 'Krishna', 'Godavari', 'Tapi'],
      answer: '',
      explanation: '',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: null },
    },
    {
      question: 'Which is the highest peak of Maharashtra?',
      options: ['Salher', 'Kalsubai', 'Torna', 'Harishchandragad'],
      answer: '',
      explanation: '',
      difficulty: 'EASY',
      type: 'DIRECT_FACT',
      stored: { answerIndex: undefined, answer: '' },
    },
  ],
};

export const englishPaper = [typedLists, olderRecords, copiedPages, joinedCells, withoutKey];
