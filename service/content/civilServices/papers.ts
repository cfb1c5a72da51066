/*
 * Supplies the practice content for a two-stage examination as one static tree: each examination
 * has topics, each topic has subtopics, and a subtopic carries questions, study notes and in most
 * cases revision cards. Nothing is computed here, so the literals are the content itself. The
 * longer notes are imported and attached as material, while the assertion-and-reason questions
 * take their option list and their answer from one shared module, so that the wording cannot drift
 * between them. The two trees stay private to the module and leave it only through the array at
 * the end.
 */
import type { SampleMain } from '../format';
import {
  electionsNotes,
  essayNotes,
  mainsEconomyNotes,
  mainsModernIndiaNotes,
  openGovernmentNotes,
  prelimsGeographyNotes,
  prelimsHistoryNotes,
  prelimsNumeracyNotes,
  prelimsReasoningNotes,
} from './papersNotes';
import { doesNotExplain, explains, onlyAssertion, reasonOptions } from './reasonOptions';

/**
 * An answer repeats the full text of an option, not its position, so options can be reordered
 * freely, but rewording one means changing the answer with it. Statement numbers and list letters
 * live inside the question string, split by \n; renumbering them there changes what the options
 * mean. Where a question asks for the incorrect statements, the answer names the false ones. Some
 * explanations also work through a wrong option, so edit them together: 2,500 × 0.80 × 0.75 =
 * 1,500 is the answer, while ₹1,375 comes from adding the discounts to 45%.
 */
const preliminary: SampleMain = {
  title: 'Preliminary Examination',
  topics: [
    {
      title: 'General Studies Paper I',
      subTopics: [
        {
          title: 'Polity in the Prelims',
          questions: [
            {
              question:
                'Consider the following statements:\n1. A voter must be at least 18 years old.\n2. A Lok Sabha candidate must be at least 30.\n3. A Rajya Sabha candidate must be at least 30.\nWhich of these statements are correct?',
              options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
              answer: '1 and 3 only',
              explanation:
                'For the Lok Sabha and the Legislative Assemblies the age is 25. Only the upper Houses, the Rajya Sabha and the Legislative Councils, ask for 30 years.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
              year: 2023,
            },
            {
              question:
                'Consider the following statements about the law against defection:\n1. It stands in the Tenth Schedule.\n2. It was added by the 42nd Amendment.\n3. The Speaker decides whether a member of the Lok Sabha is disqualified under it.\nWhich of the statements given above is/are incorrect?',
              options: ['1 only', '2 only', '3 only', '1 and 3 only'],
              answer: '2 only',
              explanation:
                'The Tenth Schedule came with the 52nd Amendment of 1985. The 42nd Amendment of 1976 is known for the Fundamental Duties and the new words in the Preamble. Courts can review the decision of the Speaker.',
              difficulty: 'HARD',
              type: 'STATEMENT',
              year: 2021,
            },
            {
              question:
                'Match List I with List II:\nList I – Part of the Constitution\nA. Part II\nB. Part III\nC. Part IVA\nD. Part XV\nList II – Subject\ni. Fundamental Duties\nii. Elections\niii. Citizenship\niv. Fundamental Rights',
              options: [
                'A-iii, B-i, C-iv, D-ii',
                'A-ii, B-iv, C-i, D-iii',
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-i, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Part II deals with citizenship (Articles 5 to 11), Part III with Fundamental Rights, Part IVA with the duties in Article 51A, and Part XV with elections (from Article 324).',
              difficulty: 'MEDIUM',
              type: 'MATCH',
              year: 2020,
            },
            {
              question: 'Before whom does the Governor of a State take the oath of office?',
              options: [
                'The President of India',
                'The Chief Justice of India',
                'The Speaker of the Assembly',
                'The Chief Justice of the High Court',
              ],
              answer: 'The Chief Justice of the High Court',
              explanation:
                'Article 159 names the Chief Justice of the High Court of the State or, in his absence, its senior-most judge. The President appoints the Governor but does not administer the oath.',
              difficulty: 'MEDIUM',
              type: 'DIRECT_FACT',
              year: 2019,
            },
            {
              question:
                'Assertion (A): No court can enforce the Directive Principles of State Policy.\nReason (R): One of the Directive Principles asks the State to organise village panchayats.',
              options: reasonOptions,
              answer: doesNotExplain,
              explanation:
                'Both are facts, but the Principles are not enforceable because Article 37 says so. Village panchayats, in Article 40, are only one of the aims that they set.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
              year: 2022,
            },
            {
              question: 'Which of the following does not belong to the group of writs?',
              options: ['Certiorari', 'Mandamus', 'Referendum', 'Quo warranto'],
              answer: 'Referendum',
              explanation:
                'A referendum is a vote of the people on a question. The others are writs that the Supreme Court can issue under Article 32 and the High Courts under Article 226.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
          ],
          cards: [
            {
              concept: 'To whom does the Vice-President resign?',
              detail: 'To the President. The President resigns to the Vice-President.',
            },
            {
              concept: 'Age for President, Vice-President and Governor',
              detail: 'At least 35 years for all three.',
            },
            {
              concept: 'Tenth Schedule',
              detail: 'The law against defection, added in 1985.',
            },
            {
              concept: 'Eighth Schedule',
              detail: 'The list of languages: 14 at first, 22 since the 92nd Amendment of 2003.',
            },
            {
              concept: 'Houses of the Maharashtra Legislature',
              detail:
                'Two: the Legislative Assembly with 288 elected members and the Legislative Council with 78.',
            },
          ],
          material: electionsNotes,
        },
        {
          title: 'History in the Prelims',
          material: prelimsHistoryNotes,
          questions: [
            {
              question:
                'Consider the following statements about the Harappan civilisation:\n1. Its script has been deciphered with the help of the Rosetta Stone.\n2. Mohenjo-daro had covered drains along its streets.\n3. Bronze figures were found at Daimabad in Maharashtra, where a Late Harappan layer is known.\nWhich of the statements given above are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '2 and 3 only',
              explanation:
                'The Harappan script has not been read to this day; the Rosetta Stone helped with Egyptian writing. Drains are a mark of the Harappan towns, and Daimabad in Ahilyanagar (Ahmednagar) district is the best-known site of the Late Harappan phase in Maharashtra.',
              difficulty: 'HARD',
              type: 'STATEMENT',
              year: 2024,
            },
            {
              question:
                'Consider these statements on Ashoka:\n1. The war in Kalinga changed his policy.\n2. Most of his inscriptions are in Prakrit.\n3. Some of them are in the Kharosthi script.\nWhich of them are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: 'All of the above',
              explanation:
                'Rock Edict XIII tells of his remorse after Kalinga. Most inscriptions are in Prakrit and the Brahmi script; those at Shahbazgarhi and Mansehra in the north-west use Kharosthi.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
              year: 2022,
            },
            {
              question:
                'Match List I with List II:\nList I – Foreign visitor\nA. Megasthenes\nB. Faxian\nC. Xuanzang\nD. Ibn Battuta\nList II – Ruler of the time\ni. Harshavardhana\nii. Muhammad bin Tughlaq\niii. Chandragupta Maurya\niv. Chandragupta II',
              options: [
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-i, D-ii',
                'A-iii, B-i, C-iv, D-ii',
                'A-iii, B-iv, C-ii, D-i',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Megasthenes was a Greek envoy to the Maurya court. The Chinese pilgrims came later, Faxian in the time of Chandragupta II and Xuanzang in that of Harsha; Ibn Battuta served Muhammad bin Tughlaq as a judge in Delhi.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
              year: 2019,
            },
            {
              question:
                'Arrange the following battles in chronological order:\n1. Battle of Haldighati\n2. Second Battle of Tarain\n3. Battle of Plassey\n4. First Battle of Panipat',
              options: ['2, 4, 1, 3', '2, 1, 4, 3', '4, 2, 1, 3', '2, 4, 3, 1'],
              answer: '2, 4, 1, 3',
              explanation:
                'Muhammad of Ghor won at Tarain in 1192 and Babur at Panipat in 1526. Haldighati was fought in 1576, under Akbar, and Plassey in 1757.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
              year: 2021,
            },
            {
              question: 'Whose deeds are recorded in the Hathigumpha inscription near Bhubaneswar?',
              options: ['Ashoka', 'Samudragupta', 'Rudradaman I', 'Kharavela'],
              answer: 'Kharavela',
              explanation:
                'The inscription in the Udayagiri caves tells year by year of Kharavela, a king of Kalinga. Samudragupta is praised on the pillar at Prayagraj and Rudradaman on the rock at Junagadh.',
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
              year: 2020,
            },
            {
              question: 'Which Sikh Guru founded the Khalsa in 1699?',
              options: [
                'Guru Nanak Dev',
                'Guru Arjan Dev',
                'Guru Tegh Bahadur',
                'Guru Gobind Singh',
              ],
              answer: 'Guru Gobind Singh',
              explanation:
                'Guru Gobind Singh, the tenth Guru, founded it at Anandpur on Baisakhi. His father, Guru Tegh Bahadur, had been put to death in Delhi in 1675.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
          ],
          cards: [
            {
              concept: 'Indica',
              detail:
                'The account of India by Megasthenes. It is lost and known only from what later Greek and Roman writers quote.',
            },
            {
              concept: 'Brahmi',
              detail:
                'The script of most of the inscriptions of Ashoka. James Prinsep read it in the 1830s.',
            },
            {
              concept: 'Prayag Prashasti',
              detail: 'Praise of Samudragupta, written by his court poet Harishena.',
            },
            {
              concept: 'Mansabdari',
              detail:
                'The system of ranks under Akbar. The rank fixed the pay of an officer and the horsemen he had to keep.',
            },
            {
              concept: 'Battle of Buxar',
              detail:
                'In 1764 the English Company defeated Mir Qasim, the Nawab of Awadh and the Mughal emperor. The diwani of Bengal followed in 1765.',
            },
          ],
        },
        {
          title: 'Geography in the Prelims',
          material: prelimsGeographyNotes,
          questions: [
            {
              question:
                'Consider the following statements about the Tropic of Cancer:\n1. It passes through eight states of India.\n2. It passes through Maharashtra.\nWhich of the statements given above is/are correct?',
              options: ['1 only', '2 only', 'All of the above', 'None of the above'],
              answer: '1 only',
              explanation:
                'The states are Gujarat, Rajasthan, Madhya Pradesh, Chhattisgarh, Jharkhand, West Bengal, Tripura and Mizoram. Maharashtra ends at about 22° N, south of the line at 23½° N.',
              difficulty: 'HARD',
              type: 'STATEMENT',
              year: 2019,
            },
            {
              question:
                'Consider the following statements:\n1. Wular Lake is in Himachal Pradesh.\n2. Chilika is a lagoon in Odisha.\n3. Mangroves grow in the Sundarbans.\nWhich of the statements given above is/are incorrect?',
              options: ['1 only', '2 only', '3 only', 'None of the above'],
              answer: '1 only',
              explanation:
                'Wular Lake lies in Jammu and Kashmir and is fed by the Jhelum. Chilika is a lagoon of brackish water, and the Sundarbans in the Ganga delta are named after a mangrove, the sundari.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
              year: 2023,
            },
            {
              question:
                'Match List I with List II:\nList I – National park\nA. Kaziranga\nB. Gir\nC. Jim Corbett\nD. Periyar\nList II – State\ni. Kerala\nii. Assam\niii. Uttarakhand\niv. Gujarat',
              options: [
                'A-iv, B-ii, C-iii, D-i',
                'A-ii, B-iii, C-iv, D-i',
                'A-ii, B-iv, C-i, D-iii',
                'A-ii, B-iv, C-iii, D-i',
              ],
              answer: 'A-ii, B-iv, C-iii, D-i',
              explanation:
                'Kaziranga in Assam is known for the one-horned rhinoceros and Gir in Gujarat for the Asiatic lion. Jim Corbett in Uttarakhand is the oldest national park of India, and Periyar in Kerala is known for its elephants.',
              difficulty: 'EASY',
              type: 'MATCH',
              year: 2022,
            },
            {
              question: 'Which layer of the atmosphere holds most of its ozone?',
              options: ['Troposphere', 'Stratosphere', 'Mesosphere', 'Thermosphere'],
              answer: 'Stratosphere',
              explanation:
                'The ozone layer lies in the stratosphere, at a height of roughly 15 to 35 km, and takes up most of the harmful ultraviolet rays. Weather takes place below it, in the troposphere.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
              year: 2024,
            },
            {
              question:
                'Assertion (A): June is a summer month in the Northern Hemisphere.\nReason (R): The Earth is closest to the Sun in June.',
              options: reasonOptions,
              answer: onlyAssertion,
              explanation:
                'The Earth is closest to the Sun in early January and farthest from it in early July. The seasons come from the tilt of its axis: in June the Northern Hemisphere leans towards the Sun.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
              year: 2020,
            },
          ],
          cards: [
            {
              concept: 'Standard Meridian of India',
              detail: '82°30′ E. Indian time is 5½ hours ahead of Greenwich.',
            },
            {
              concept: 'Ten Degree Channel',
              detail: 'The strait between the Andaman and the Nicobar Islands.',
            },
            {
              concept: 'Ramsar site',
              detail:
                'A wetland of international importance under the treaty signed at Ramsar in Iran in 1971.',
            },
            {
              concept: 'Loktak',
              detail: 'Freshwater lake in Manipur with floating islands, the phumdis.',
            },
            {
              concept: 'Perihelion and aphelion',
              detail: 'The Earth is closest to the Sun in early January, farthest in early July.',
            },
          ],
        },
      ],
    },
    {
      title: 'General Studies Paper II',
      subTopics: [
        {
          title: 'Reasoning in the Prelims',
          material: prelimsReasoningNotes,
          questions: [
            {
              question: 'Which of the following figures does not belong to the group?',
              options: ['Pentagon', 'Rectangle', 'Rhombus', 'Square'],
              answer: 'Pentagon',
              explanation: 'A pentagon has five sides. The others are quadrilaterals, with four.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
              year: 2021,
            },
            {
              question: 'Which number comes next in the series 3, 6, 11, 18, 27, …?',
              options: ['36', '37', '38', '40'],
              answer: '38',
              explanation:
                'The steps are the odd numbers 3, 5, 7 and 9. The next step is 11, and 27 + 11 = 38.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
              year: 2020,
            },
            {
              question:
                'In a row of 40 candidates Meera is 14th from the left. What is her place from the right?',
              options: ['25th', '26th', '28th', '27th'],
              answer: '27th',
              explanation:
                'There are 40 − 14 = 26 candidates to the right of her, so she is 27th from that end. The two places always add up to one more than the row: 14 + 27 = 41.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'In an office every clerk is a graduate, and no graduate is under 21. Consider these conclusions:\n1. No clerk there is under 21.\n2. Everybody there over 21 is a graduate.\nWhich of them must be correct?',
              options: ['1 only', '2 only', 'All of the above', 'None of the above'],
              answer: '1 only',
              explanation:
                'Each clerk is a graduate and so at least 21. That graduates are at least 21 does not mean that everybody of that age is a graduate: a driver of 40 may not be one.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
              year: 2022,
            },
          ],
          cards: [
            {
              concept: 'Place from the other end',
              detail: 'Length of the row + 1 − place from this end.',
            },
            {
              concept: 'All A are B. Are all B also A?',
              detail: 'Not necessarily. All crows are birds, but not all birds are crows.',
            },
            {
              concept: 'Opposite of "all are"',
              detail: '"At least one is not", and not "none is".',
            },
            {
              concept: 'Passage questions',
              detail:
                'Choose what the passage says or implies. What is true in the world but not in the passage is not the answer.',
            },
            {
              concept: 'Angle between the hands at 3:30',
              detail: '75°. The minute hand is at 180°, the hour hand halfway from 90° to 120°.',
            },
          ],
        },
        {
          title: 'Numeracy in the Prelims',
          material: prelimsNumeracyNotes,
          questions: [
            {
              question:
                'A cupboard marked ₹2,500 is sold with a discount of 20%, followed by 25% off the reduced price. What does the buyer pay?',
              options: ['₹1,375', '₹1,500', '₹1,600', '₹1,875'],
              answer: '₹1,500',
              explanation:
                '20% off leaves 2,500 × 0.80 = ₹2,000, and 25% off that leaves 2,000 × 0.75 = ₹1,500. Adding the discounts to 45% would give ₹1,375, but the second one is taken from the smaller price.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
              year: 2019,
            },
            {
              question:
                'One pipe fills a tank in 6 hours, and an outlet empties the full tank in 12 hours. How long does it take to fill the empty tank when both are open?',
              options: ['4 hours', '9 hours', '12 hours', '18 hours'],
              answer: '12 hours',
              explanation:
                'In an hour 1/6 flows in and 1/12 flows out, so 1/6 − 1/12 = 1/12 of the tank is gained. It is full after 12 hours. Two pipes that both fill would need 4.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
              year: 2021,
            },
            {
              question:
                'The average of five consecutive even numbers is 26. Which is the largest of them?',
              options: ['28', '30', '32', '34'],
              answer: '30',
              explanation:
                'The average of evenly spaced numbers is the middle one. The numbers are 22, 24, 26, 28 and 30.',
              difficulty: 'EASY',
              type: 'NUMERICAL',
              year: 2023,
            },
            {
              question:
                'Forty litres of a mixture of milk and water hold 10% water. How much water must be added to make it 20% water?',
              options: ['5 litres', '4 litres', '8 litres', '10 litres'],
              answer: '5 litres',
              explanation:
                'The 36 litres of milk stay the same and must be 80% of the new mixture: 36 ÷ 0.80 = 45 litres. So 5 litres are added. With 4 litres there would be 8 in 44, which is only about 18%.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
              year: 2024,
            },
          ],
        },
      ],
    },
  ],
};

/**
 * Not every entry has the same members: year is left out of some questions, Essay Practice has no
 * cards, and Interview has an empty subTopics list, so code that walks the tree must cope with all
 * three. In a chronology question the options list statement numbers from earliest to latest. For
 * the first one here the dates are 1920 for statement 3, 1930 for 2, 1942 for 1 and 1946 for 4,
 * which gives '3, 2, 1, 4'. Swapping two statements in the question therefore calls for new
 * options and a new answer as well.
 */
const main: SampleMain = {
  title: 'Main Examination',
  topics: [
    {
      title: 'General Studies I',
      subTopics: [
        {
          title: 'Modern India in the Mains',
          material: mainsModernIndiaNotes,
          questions: [
            {
              question:
                'Arrange the following events in chronological order:\n1. Quit India Movement begins\n2. Dandi March\n3. Non-Cooperation Movement begins\n4. Cabinet Mission comes to India',
              options: ['3, 1, 2, 4', '2, 3, 1, 4', '3, 2, 4, 1', '3, 2, 1, 4'],
              answer: '3, 2, 1, 4',
              explanation:
                'Non-Cooperation began in 1920, Gandhi walked to Dandi in 1930, the Quit India resolution was passed in Mumbai in 1942, and the Cabinet Mission came in 1946.',
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
              year: 2023,
            },
            {
              question:
                'Consider the following statements about the early Indian National Congress:\n1. Its first session was held in Bombay in 1885.\n2. W. C. Bonnerjee presided over that session.\n3. Its member Bal Gangadhar Tilak founded the Servants of India Society.\nWhich of the statements given above are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'The Servants of India Society was founded in 1905 by Gopal Krishna Gokhale, a leader of the Moderates. The first session was moved from Pune to Bombay because of cholera.',
              difficulty: 'HARD',
              type: 'STATEMENT',
              year: 2019,
            },
            {
              question:
                'Consider the following statements about the Government of India Act, 1858:\n1. It ended the rule of the East India Company.\n2. It created the office of Secretary of State for India.\n3. It gave autonomy to the provinces.\nWhich of the statements given above is/are incorrect?',
              options: ['1 only', '2 only', '3 only', '2 and 3 only'],
              answer: '3 only',
              explanation:
                'Provincial autonomy came with the Act of 1935. The Act of 1858 passed the government to the Crown and placed a Secretary of State with a council of fifteen in London.',
              difficulty: 'HARD',
              type: 'STATEMENT',
              year: 2022,
            },
            {
              question:
                'Match List I with List II:\nList I – Periodical\nA. Al-Hilal\nB. Commonweal\nC. Indian Opinion\nD. Sudharak\nList II – Leader who ran it\ni. M. K. Gandhi\nii. Gopal Ganesh Agarkar\niii. Abul Kalam Azad\niv. Annie Besant',
              options: [
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-i, D-ii',
                'A-iii, B-i, C-iv, D-ii',
                'A-iii, B-iv, C-ii, D-i',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'Azad began the Urdu weekly Al-Hilal in 1912 and Besant the Commonweal in 1914. Gandhi ran Indian Opinion in South Africa, and Agarkar the Sudharak after he had left the Kesari.',
              difficulty: 'HARD',
              type: 'MATCH',
              year: 2020,
            },
          ],
          cards: [
            {
              concept: 'Drain theory',
              detail:
                'The argument, made famous by Dadabhai Naoroji, that wealth flowed from India to Britain without return.',
            },
            {
              concept: 'Lucknow Pact',
              detail: 'Agreement between the Congress and the Muslim League in 1916.',
            },
            {
              concept: 'Poona Pact',
              detail:
                'Agreement of 1932 that ended the fast of Gandhi in Yerawada jail. Dr Ambedkar signed for the Depressed Classes, who got reserved seats in place of separate electorates.',
            },
            {
              concept: 'Prati Sarkar',
              detail:
                'Parallel government in Satara district after 1942, led by Nana Patil and others.',
            },
            {
              concept: 'Deccan Riots of 1875',
              detail:
                'Peasants in Pune and Ahmednagar districts rose against moneylenders and burned their bonds of debt.',
            },
          ],
        },
        {
          title: 'Essay Practice',
          material: essayNotes,
          questions: [
            {
              question:
                'The line "Where the mind is without fear and the head is held high" opens a poem in which book?',
              options: ['Anandamath', 'Gitanjali', 'Gora', 'The Discovery of India'],
              answer: 'Gitanjali',
              explanation:
                'It is from the English Gitanjali of Rabindranath Tagore (1912). Gora is a novel of his; Anandamath is by Bankim Chandra Chattopadhyay. Quote such a line only if your essay uses its thought.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'To whom is the saying "The unexamined life is not worth living" attributed?',
              options: ['Aristotle', 'Confucius', 'Socrates', 'Voltaire'],
              answer: 'Socrates',
              explanation:
                'Plato has Socrates say it in the Apology, at his trial in Athens. Aristotle was a pupil of Plato and never met Socrates.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Consider the following statements about a good essay:\n1. Each paragraph develops one main idea.\n2. The conclusion opens a new argument.\nWhich of the statements given above is/are correct?',
              options: ['1 only', '2 only', 'All of the above', 'None of the above'],
              answer: '1 only',
              explanation:
                'One idea to a paragraph lets the reader follow your thought. The conclusion draws together what has been argued; a new argument there would stand without support.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
          ],
        },
      ],
    },
    {
      title: 'General Studies II',
      subTopics: [
        {
          title: 'Governance in the Mains',
          questions: [
            {
              question:
                'Consider these statements on the Right to Information Act:\n1. An applicant must give reasons.\n2. The usual time limit is 30 days.\n3. It is 48 hours where life or liberty is at stake.\nWhich of them are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '2 and 3 only',
              explanation:
                'Section 6 says that an applicant need not give any reason for the request. The two time limits are in section 7.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
              year: 2024,
            },
            {
              question:
                'Which Article of the Constitution provides for a Comptroller and Auditor General of India?',
              options: ['Article 124', 'Article 148', 'Article 280', 'Article 315'],
              answer: 'Article 148',
              explanation:
                'Articles 148 to 151 deal with this office. Article 124 is on the Supreme Court, Article 280 on the Finance Commission and Article 315 on the Public Service Commissions.',
              difficulty: 'HARD',
              type: 'DIRECT_FACT',
              year: 2021,
            },
            {
              question:
                'Arrange the following events in chronological order:\n1. Parliament passes the Right to Information Act\n2. NITI Aayog is set up\n3. The 73rd Constitutional Amendment comes into force\n4. Parliament passes the first Consumer Protection Act',
              options: ['4, 3, 1, 2', '3, 4, 1, 2', '4, 1, 3, 2', '4, 3, 2, 1'],
              answer: '4, 3, 1, 2',
              explanation:
                'The first Consumer Protection Act dates from 1986 and the 73rd Amendment took effect in 1993. The Right to Information Act followed in 2005, and NITI Aayog took the place of the Planning Commission in 2015.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'By the source of its powers, which of these bodies does not belong to the group?',
              options: [
                'Election Commission of India',
                'Union Public Service Commission',
                'National Commission for Scheduled Tribes',
                'National Human Rights Commission',
              ],
              answer: 'National Human Rights Commission',
              explanation:
                'The National Human Rights Commission rests on an Act of Parliament of 1993. The others rest on the Constitution itself: Articles 324, 315 and 338A.',
              difficulty: 'HARD',
              type: 'ODD_ONE_OUT',
            },
          ],
          cards: [
            {
              concept: 'Public Accounts Committee',
              detail:
                'Committee of members of both Houses that examines the reports of the Comptroller and Auditor General.',
            },
            {
              concept: 'Maharashtra Right to Public Services Act, 2015',
              detail: 'Gives people a right to notified services within a fixed time.',
            },
            {
              concept: 'Social audit',
              detail:
                'The people for whom a scheme is meant check its records and results themselves, for instance in the Gram Sabha.',
            },
            {
              concept: "Citizen's charter",
              detail:
                'A public promise of an office: which services it gives, how fast, and where to complain.',
            },
            {
              concept: 'Statutory body',
              detail:
                'A body set up by an Act of a legislature. A constitutional body is named in the Constitution.',
            },
          ],
          material: openGovernmentNotes,
        },
        {
          title: 'Economy in the Mains',
          material: mainsEconomyNotes,
          questions: [
            {
              question:
                'Consider these statements on Indian money:\n1. The Reserve Bank issues the ten-rupee note.\n2. The Government of India has the coins minted.\n3. The Reserve Bank was founded in 1947.\nWhich of them are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'The Reserve Bank of India began its work in 1935 and was nationalised in 1949. It issues the bank notes, while coins are struck in the mints of the Government.',
              difficulty: 'EASY',
              type: 'STATEMENT',
              year: 2024,
            },
            {
              question:
                'Match List I with List II:\nList I – Revolution\nA. Green\nB. White\nC. Blue\nD. Yellow\nList II – Produce\ni. Fish\nii. Oilseeds\niii. Food grains\niv. Milk',
              options: [
                'A-iv, B-iii, C-i, D-ii',
                'A-iii, B-iv, C-ii, D-i',
                'A-iii, B-iv, C-i, D-ii',
                'A-ii, B-iv, C-i, D-iii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'The Green Revolution raised the harvests of wheat and rice from the 1960s on. White stands for milk (Operation Flood), blue for fish and yellow for oilseeds.',
              difficulty: 'EASY',
              type: 'MATCH',
            },
            {
              question: 'Which body recommends the minimum support prices for crops in India?',
              options: [
                'Food Corporation of India',
                'Reserve Bank of India',
                'Finance Commission',
                'Commission for Agricultural Costs and Prices',
              ],
              answer: 'Commission for Agricultural Costs and Prices',
              explanation:
                'The Commission recommends the prices and the Union Government fixes them. The Food Corporation of India buys and stores grain at these prices.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Assertion (A): A failed monsoon can push up consumer prices in India.\nReason (R): Poor rains cut harvests and so make food scarcer.',
              options: reasonOptions,
              answer: explains,
              explanation:
                'Food has a large weight in the consumer price index. When less of it comes to the market after poor rains, its price rises and lifts the index.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
              year: 2023,
            },
          ],
          cards: [
            {
              concept: 'Minimum support price',
              detail:
                'The price at which the government offers to buy a crop, announced before sowing so that farmers can plan.',
            },
            {
              concept: 'Operation Flood',
              detail:
                "Programme begun in 1970 that linked milk producers' cooperatives with the cities.",
            },
            {
              concept: 'Employment Guarantee Scheme of Maharashtra',
              detail:
                'Rural work on demand, begun in the 1970s. It was a model for the national law of 2005.',
            },
            {
              concept: 'Disguised unemployment',
              detail:
                'More people share the work than it needs. If some leave, the output stays the same.',
            },
            {
              concept: 'Cooperative sugar factory',
              detail:
                'A factory owned by cane growers. The one at Pravaranagar, begun around 1950, is among the first in India.',
            },
          ],
        },
      ],
    },
    { title: 'Interview', subTopics: [] },
  ],
};

/**
 * Preliminary stands before main, and anything that goes through the array in order meets them
 * that way. The array must come after both constants, since reading a const before its declaration
 * has run throws an error. It holds references to the two objects, not copies, and a module is
 * evaluated once, so a change made by one importer would be seen by the others; treat the content
 * as read-only. A further examination becomes part of the export only when it is added to this
 * list.
 */
export const papers: SampleMain[] = [preliminary, main];
