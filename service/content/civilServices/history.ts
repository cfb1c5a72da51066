/*
 * Assembles the sample Indian history course as constant data: study notes, multiple-choice
 * questions and recall cards, grouped by period. Each sub-topic constant ties one note from
 * './historyNotes' to its own questions and cards, and the exported object at the end gathers the
 * sub-topics into topics. The constants are built once, at module load, from top to bottom, so a
 * sub-topic has to stand above the object that lists it. A question names its right answer by the
 * text of an option, not by its position. The assertion questions draw options and answers from
 * './reasonOptions'.
 */
import type { SampleMain, SampleSubTopic } from '../format';
import {
  empiresNotes,
  freedomNotes,
  harappanNotes,
  marathaNotes,
  mughalNotes,
  reformNotes,
  revoltNotes,
  sultanateNotes,
} from './historyNotes';
import { explains, onlyReason, reasonOptions } from './reasonOptions';

/**
 * In the MATCH question the numerals have a meaning only through List II inside the same string:
 * Dholavira is in Gujarat (iii), Kalibangan in Rajasthan (iv), Rakhigarhi in Haryana (i) and
 * Daimabad in Maharashtra (ii), which gives 'A-iii, B-iv, C-i, D-ii'. Reordering List II therefore
 * means rewriting the four options and the answer. Reordering an `options` array needs no other
 * change, because the answer is held as text; here the right option stands fourth, second, third
 * and first in turn. A reworded option has to change in `answer` too, down to commas and spaces,
 * or the two no longer agree.
 */
const harappan: SampleSubTopic = {
  title: 'Harappan Civilisation',
  material: harappanNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Which Harappan site in Gujarat is known for a basin identified as a dockyard?',
      options: ['Dholavira', 'Surkotada', 'Rangpur', 'Lothal'],
      answer: 'Lothal',
      explanation:
        'A large basin lined with burnt bricks at Lothal is generally explained as a dockyard. Dholavira is known for its water reservoirs.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'EASY',
      question: 'Which of the following does not belong to the group of Harappan cities?',
      options: ['Mohenjo-daro', 'Pataliputra', 'Dholavira', 'Kalibangan'],
      answer: 'Pataliputra',
      explanation:
        'Pataliputra (now Patna) rose more than a thousand years after the Harappan cities and became the capital of Magadha and of the Mauryas.',
    },
    {
      type: 'MATCH',
      difficulty: 'MEDIUM',
      question:
        'Match List I with List II:\nList I – Site\nA. Dholavira\nB. Kalibangan\nC. Rakhigarhi\nD. Daimabad\nList II – State\ni. Haryana\nii. Maharashtra\niii. Gujarat\niv. Rajasthan',
      options: [
        'A-iv, B-iii, C-i, D-ii',
        'A-iii, B-i, C-iv, D-ii',
        'A-iii, B-iv, C-i, D-ii',
        'A-iii, B-iv, C-ii, D-i',
      ],
      answer: 'A-iii, B-iv, C-i, D-ii',
      explanation:
        'Dholavira lies in Kutch in Gujarat, Kalibangan on the Ghaggar in Rajasthan and Rakhigarhi in Haryana. Daimabad in Maharashtra is the southernmost site with Late Harappan finds.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements:\n1. The Great Bath was found at Mohenjo-daro.\n2. Harappan craftsmen made most of their tools of iron.\nWhich of the statements given above is/are correct?',
      options: ['1 only', '2 only', 'All of the above', 'None of the above'],
      answer: '1 only',
      explanation:
        'The Harappans belong to the Bronze Age: their craftsmen worked copper, bronze and stone, but not iron.',
    },
  ],
  cards: [
    {
      concept: 'Daya Ram Sahni',
      detail: 'Began the excavation of Harappa in 1921.',
    },
    {
      concept: 'R. D. Banerji',
      detail: 'Recognised the great age of Mohenjo-daro in 1922.',
    },
    {
      concept: 'Mature Harappan period',
      detail: 'About 2600 to 1900 BCE.',
    },
    {
      concept: 'Harappan seals',
      detail:
        'Mostly square and of steatite, with an animal and a short text in a script that nobody has read yet.',
    },
    {
      concept: 'Dancing Girl',
      detail: 'A small bronze figure from Mohenjo-daro, cast by the lost-wax method.',
    },
    {
      concept: 'Meluhha',
      detail:
        'The name in Mesopotamian texts for a land that most scholars take to be the Harappan region.',
    },
  ],
};

/**
 * The answer to a CHRONOLOGY question lists the statement numbers from earliest to latest; it does
 * not give the rank of each statement. First sermon (2), Maurya empire about 321 BCE (3), Kalinga
 * about 261 BCE (1) and Samudragupta in the fourth century CE (4) make '2, 3, 1, 4'; BCE years
 * count down, so 321 comes before 261. The visits work the same way: about 300 BCE (2), fifth
 * century (4), seventh (1), eleventh (3). The assertion question uses the same `reasonOptions`
 * array as the sub-topic on Company rule, so a change to that array reaches both.
 */
const empires: SampleSubTopic = {
  title: 'Ancient Empires and Religions',
  material: empiresNotes,
  questions: [
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'After his enlightenment the Buddha gave his first sermon at _____.',
      options: ['Bodh Gaya', 'Lumbini', 'Sarnath', 'Kushinagar'],
      answer: 'Sarnath',
      explanation:
        'The first sermon at Sarnath near Varanasi is called the turning of the wheel of dhamma. He was born at Lumbini, attained enlightenment at Bodh Gaya and died at Kushinagar.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'MEDIUM',
      question:
        'Arrange the following events in chronological order:\n1. Ashoka conquers Kalinga\n2. The Buddha gives his first sermon\n3. Chandragupta Maurya founds his empire\n4. Samudragupta becomes king',
      options: ['2, 3, 1, 4', '3, 2, 1, 4', '2, 1, 3, 4', '2, 3, 4, 1'],
      answer: '2, 3, 1, 4',
      explanation:
        'The Buddha lived before the Mauryas. Chandragupta founded the empire about 321 BCE, his grandson Ashoka conquered Kalinga about 261 BCE, and Samudragupta ruled in the fourth century CE.',
    },
    {
      type: 'ASSERTION_REASON',
      difficulty: 'MEDIUM',
      question:
        'Assertion (A): After the Kalinga War Ashoka turned from conquest by arms to dhamma.\nReason (R): The death and suffering of that war filled him with remorse.',
      options: reasonOptions,
      answer: explains,
      explanation:
        'Ashoka says so himself in Major Rock Edict XIII, which describes the losses of the war and calls conquest by dhamma the best conquest.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'HARD',
      question:
        'Arrange the following visits in chronological order:\n1. Xuanzang at the court of Harsha\n2. Megasthenes at the court of Chandragupta Maurya\n3. Al-Biruni in the time of Mahmud of Ghazni\n4. Faxian in the time of the Guptas',
      options: ['2, 1, 4, 3', '4, 2, 1, 3', '2, 4, 3, 1', '2, 4, 1, 3'],
      answer: '2, 4, 1, 3',
      explanation:
        'Megasthenes came about 300 BCE, Faxian (Fa-Hien) early in the fifth century CE, Xuanzang (Hiuen Tsang) in the seventh and Al-Biruni in the eleventh.',
    },
    {
      type: 'MATCH',
      difficulty: 'HARD',
      question:
        'Match List I with List II:\nList I – Work\nA. Arthashastra\nB. Ashtadhyayi\nC. Harshacharita\nD. Abhijnanashakuntalam\nList II – Author\ni. Panini\nii. Banabhatta\niii. Kalidasa\niv. Kautilya',
      options: [
        'A-i, B-iv, C-ii, D-iii',
        'A-iv, B-i, C-ii, D-iii',
        'A-iv, B-i, C-iii, D-ii',
        'A-iv, B-ii, C-i, D-iii',
      ],
      answer: 'A-iv, B-i, C-ii, D-iii',
      explanation:
        'Kautilya is the traditional author of the Arthashastra on statecraft. Panini wrote the Sanskrit grammar Ashtadhyayi, Banabhatta the life of King Harsha and Kalidasa the play about Shakuntala.',
    },
  ],
  cards: [
    {
      concept: 'Four Noble Truths',
      detail:
        'There is suffering; it has a cause, craving; it can end; the Eightfold Path leads to its end.',
    },
    {
      concept: 'Mahavira',
      detail: 'The 24th Tirthankara of the Jains.',
    },
    {
      concept: 'Who deciphered the edicts of Ashoka?',
      detail: 'James Prinsep read their Brahmi script in 1837.',
    },
    {
      concept: 'Prayaga Prashasti',
      detail:
        'Praise of Samudragupta by his court poet Harishena, cut into a pillar now at Prayagraj.',
    },
    {
      concept: 'Satavahanas',
      detail: 'Dynasty of the Deccan with its capital at Pratishthana, now Paithan in Maharashtra.',
    },
    {
      concept: 'Aryabhata',
      detail:
        'Mathematician and astronomer of the Gupta age, who explained eclipses by shadows of the Earth and the Moon.',
    },
  ],
};

/**
 * The STATEMENT question here asks which statements are incorrect, while those in the other
 * sub-topics ask for the correct ones. Statement 1 is false, since Babur won at Panipat, and
 * statements 2 and 3 are true, so the answer is '1 only'. Changing the one word to "correct" would
 * turn the answer into '2 and 3 only', which is also among the options, so the mistake would be
 * easy to overlook. In the CHRONOLOGY question the years 1290 (2), 1320 (1), 1414 (4) and 1451 (3)
 * give '2, 1, 4, 3', and they agree with the timeline in `sultanateNotes`.
 */
const sultanate: SampleSubTopic = {
  title: 'Delhi Sultanate',
  material: sultanateNotes,
  questions: [
    {
      type: 'CHRONOLOGY',
      difficulty: 'MEDIUM',
      question:
        'Arrange the following in chronological order:\n1. Tughlaq rule begins\n2. Khalji rule begins\n3. Lodi rule begins\n4. Sayyid rule begins',
      options: ['1, 2, 4, 3', '2, 1, 3, 4', '2, 1, 4, 3', '2, 4, 1, 3'],
      answer: '2, 1, 4, 3',
      explanation:
        'After the early Turkish (Mamluk) sultans came the Khaljis in 1290, the Tughlaqs in 1320, the Sayyids in 1414 and the Lodis in 1451.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'MEDIUM',
      question: 'Which of the following does not belong to the group of sultans of Delhi?',
      options: ['Mahmud Gawan', 'Balban', 'Sikandar Lodi', 'Ghiyasuddin Tughlaq'],
      answer: 'Mahmud Gawan',
      explanation:
        'Mahmud Gawan was the chief minister of the Bahmani kingdom, which had broken away from Delhi in 1347 and ruled much of the Deccan.',
    },
    {
      type: 'MATCH',
      difficulty: 'HARD',
      question:
        'Match List I with List II:\nList I – Sultan\nA. Iltutmish\nB. Alauddin Khalji\nC. Muhammad bin Tughlaq\nD. Firuz Shah Tughlaq\nList II – Known for\ni. Control of market prices\nii. Silver tanka\niii. Network of canals\niv. Token currency',
      options: [
        'A-iv, B-i, C-ii, D-iii',
        'A-ii, B-iii, C-iv, D-i',
        'A-i, B-ii, C-iv, D-iii',
        'A-ii, B-i, C-iv, D-iii',
      ],
      answer: 'A-ii, B-i, C-iv, D-iii',
      explanation:
        'Iltutmish made the silver tanka the standard coin. Alauddin fixed prices in the markets of Delhi, Muhammad bin Tughlaq issued tokens in place of silver coins, and Firuz Shah had canals dug for irrigation.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements:\n1. Ibrahim Lodi won the First Battle of Panipat.\n2. Muhammad bin Tughlaq moved his capital to Daulatabad.\n3. Razia was a daughter of Iltutmish.\nWhich of the statements given above is/are incorrect?',
      options: ['2 only', '1 only', '1 and 2 only', '2 and 3 only'],
      answer: '1 only',
      explanation:
        'Babur defeated and killed Ibrahim Lodi at Panipat in 1526, which ended the Sultanate. The other two statements are true; the capital soon returned to Delhi.',
    },
  ],
  cards: [
    {
      concept: 'Iqta',
      detail:
        'An area whose revenue was assigned to an officer, who kept troops for the sultan in return.',
    },
    {
      concept: 'Amir Khusrau',
      detail: 'Poet of the Khalji and early Tughlaq courts and disciple of Nizamuddin Auliya.',
    },
    {
      concept: 'Qutb Minar',
      detail: 'Begun by Qutbuddin Aibak and continued by Iltutmish.',
    },
    {
      concept: 'Daulatabad',
      detail:
        'The old Devagiri, capital of the Yadavas, near Chhatrapati Sambhajinagar (Aurangabad).',
    },
    {
      concept: 'Vijayanagara',
      detail:
        'Empire with its capital on the Tungabhadra, founded in 1336 by Harihara and Bukka; Krishnadevaraya was its best-known king.',
    },
  ],
};

/**
 * 'All of the above' and 'None of the above' speak of the numbered statements in the question, not
 * of the options printed before them, so they may stand at any place in the array. Both jizya
 * statements are true, 1564 for the abolition and 1679 for the return, hence 'All of the above'.
 * In the battle question two entries are called Panipat and can be told apart only by the
 * opponents named with them, so those names have to stay. The years 1526 (2), 1539 (4), 1556 (3)
 * and 1576 (1) give '2, 4, 3, 1'. The run of five underscores marks the gap in a FILL_BLANK
 * question.
 */
const mughals: SampleSubTopic = {
  title: 'Mughal Empire',
  material: mughalNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Who wrote the Ain-i-Akbari?',
      options: ['Abul Fazl', 'Birbal', 'Todar Mal', 'Tansen'],
      answer: 'Abul Fazl',
      explanation:
        "The Ain-i-Akbari describes Akbar's administration and is the third part of Abul Fazl's Akbarnama. Todar Mal is known for the revenue settlement.",
    },
    {
      type: 'FILL_BLANK',
      difficulty: 'MEDIUM',
      question:
        'Under Akbar an officer held a rank called _____, which fixed his pay and the number of his horsemen.',
      options: ['jagir', 'mansab', 'subah', 'farman'],
      answer: 'mansab',
      explanation:
        'A holder of a mansab was a mansabdar. A jagir was the revenue assignment from which many were paid, a subah a province and a farman an imperial order.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements:\n1. Akbar abolished the jizya.\n2. Aurangzeb imposed the jizya again.\nWhich of the statements given above is/are correct?',
      options: ['1 only', '2 only', 'None of the above', 'All of the above'],
      answer: 'All of the above',
      explanation:
        'Akbar abolished this tax on non-Muslims in 1564. Aurangzeb brought it back in 1679.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'HARD',
      question:
        'Arrange the following battles in chronological order:\n1. Haldighati, Akbar against Rana Pratap\n2. Panipat, Babur against Ibrahim Lodi\n3. Panipat, Akbar against Hemu\n4. Chausa, Humayun against Sher Shah',
      options: ['2, 3, 4, 1', '2, 4, 3, 1', '4, 2, 3, 1', '2, 4, 1, 3'],
      answer: '2, 4, 3, 1',
      explanation:
        'Babur won at Panipat in 1526, Sher Shah defeated Humayun at Chausa in 1539, Akbar won the second battle at Panipat in 1556 and the battle of Haldighati followed in 1576.',
    },
  ],
  cards: [
    {
      concept: 'Baburnama',
      detail: 'The memoirs of Babur, written in Chagatai Turkish.',
    },
    {
      concept: 'Sher Shah Suri',
      detail:
        'Ruled from 1540 to 1545, issued the silver rupiya and rebuilt the road later called the Grand Trunk Road.',
    },
    {
      concept: 'Sulh-i kul',
      detail: "Akbar's principle of peace with all, whatever their religion.",
    },
    {
      concept: 'Sir Thomas Roe',
      detail: 'Ambassador of King James I of England at the court of Jahangir.',
    },
    {
      concept: 'Shah Jahan: buildings',
      detail: 'The Taj Mahal at Agra, and the Red Fort and Jama Masjid at Delhi.',
    },
  ],
};

/**
 * Each CHRONOLOGY question numbers its own events, so the digits of one mean nothing in the other.
 * For the life of Shivaji the years 1659 (3), 1665 (2), 1674 (1) and 1677 (4) give '3, 2, 1, 4';
 * for the later events 1720 (3), 1761 (1), 1782 (4) and 1802 (2) give '3, 1, 4, 2'. The cards
 * repeat facts that `marathaNotes` also states, among them the 23 forts, the quarter and the tenth
 * of the revenue and the date of the battle of 1761. A correction has to be made in both places,
 * or a learner reads one thing and is tested on another.
 */
const marathas: SampleSubTopic = {
  title: 'Maratha Power',
  material: marathaNotes,
  questions: [
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question: 'Shivaji was crowned Chhatrapati in 1674 at the fort of _____.',
      options: ['Pratapgad', 'Rajgad', 'Shivneri', 'Raigad'],
      answer: 'Raigad',
      explanation:
        'Raigad was his capital, and the coronation took place there on 6 June 1674. Shivneri is the fort where he was born.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'EASY',
      question: 'Which of the following does not belong to the group of Peshwas?',
      options: ['Balaji Vishwanath', 'Bajirao I', 'Tanaji Malusare', 'Madhavrao I'],
      answer: 'Tanaji Malusare',
      explanation:
        'Tanaji Malusare was a commander of Shivaji, who fell in the capture of Kondhana (Sinhagad) in 1670. The others held the office of Peshwa in the eighteenth century.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'MEDIUM',
      question:
        'Arrange the following events in the life of Shivaji in chronological order:\n1. Coronation as Chhatrapati\n2. Treaty of Purandar\n3. Encounter with Afzal Khan\n4. Southern campaign to Jinji',
      options: ['3, 2, 1, 4', '2, 3, 1, 4', '3, 1, 2, 4', '3, 2, 4, 1'],
      answer: '3, 2, 1, 4',
      explanation:
        'Afzal Khan was killed below Pratapgad in 1659, and the Treaty of Purandar with Jai Singh followed in 1665. The coronation was in 1674, the campaign to Jinji in 1677.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'HARD',
      question:
        'Arrange the following events in chronological order:\n1. Third Battle of Panipat\n2. Treaty of Bassein (Vasai)\n3. Bajirao I becomes Peshwa\n4. Treaty of Salbai',
      options: ['3, 1, 2, 4', '1, 3, 4, 2', '3, 4, 1, 2', '3, 1, 4, 2'],
      answer: '3, 1, 4, 2',
      explanation:
        'Bajirao I took office in 1720 and the battle was fought in 1761. The Treaty of Salbai (1782) ended the First Anglo-Maratha War; the Treaty of Bassein (1802) led to the second.',
    },
    {
      type: 'MATCH',
      difficulty: 'HARD',
      question:
        'Match List I with List II:\nList I – Minister of Shivaji\nA. Amatya\nB. Senapati\nC. Sumant\nD. Nyayadhish\nList II – Department\ni. Justice\nii. Foreign affairs\niii. Finance\niv. Army',
      options: [
        'A-iii, B-iv, C-i, D-ii',
        'A-iii, B-iv, C-ii, D-i',
        'A-ii, B-iv, C-iii, D-i',
        'A-iv, B-iii, C-ii, D-i',
      ],
      answer: 'A-iii, B-iv, C-ii, D-i',
      explanation:
        'These four belonged to the Ashtapradhan, the council of eight ministers. The Amatya kept the accounts, the Senapati led the army, the Sumant dealt with other states and the Nyayadhish judged.',
    },
  ],
  cards: [
    {
      concept: 'Ashtapradhan',
      detail: 'The council of eight ministers of Shivaji, headed by the Peshwa.',
    },
    {
      concept: 'Chauth',
      detail: 'One quarter of the revenue of an area, claimed by the Marathas.',
    },
    {
      concept: 'Sardeshmukhi',
      detail: 'A further tenth of the revenue, claimed by Shivaji as head of the deshmukhs.',
    },
    {
      concept: 'Treaty of Purandar (1665)',
      detail: 'Shivaji gave up 23 forts to the Mughals after the campaign of Jai Singh.',
    },
    {
      concept: 'Tarabai',
      detail: 'Widow of Rajaram, who led the Maratha resistance to Aurangzeb from 1700.',
    },
    {
      concept: 'Kanhoji Angre',
      detail: 'Admiral of the Maratha fleet on the Konkan coast in the early eighteenth century.',
    },
    {
      concept: 'Third Battle of Panipat',
      detail: '14 January 1761: Ahmad Shah Abdali defeated the Marathas under Sadashivrao Bhau.',
    },
  ],
};

/**
 * In the assertion question the reason holds and the assertion does not: Awadh was annexed in
 * 1856, but on the charge of misgovernment and not under the Doctrine of Lapse. That is why the
 * answer is `onlyReason`, while the assertion about Kalinga takes `explains`. `revoltNotes` makes
 * the same point in its text and again as an exam trap, so the three have to stay in step. In the
 * STATEMENT question the first two statements are true and the third is false, because the
 * Permanent Settlement belongs to Cornwallis; that leaves '1 and 2 only'. The events of 1757 (2),
 * 1764 (1), 1799 (4) and 1849 (3) give '2, 1, 4, 3'.
 */
const companyRule: SampleSubTopic = {
  title: 'Company Rule and the Revolt of 1857',
  material: revoltNotes,
  questions: [
    {
      type: 'MATCH',
      difficulty: 'EASY',
      question:
        'Match List I with List II:\nList I – Centre of the Revolt of 1857\nA. Kanpur\nB. Lucknow\nC. Jhansi\nD. Jagdishpur\nList II – Leader\ni. Begum Hazrat Mahal\nii. Kunwar Singh\niii. Nana Saheb\niv. Rani Lakshmibai',
      options: [
        'A-iii, B-i, C-iv, D-ii',
        'A-ii, B-i, C-iv, D-iii',
        'A-iii, B-iv, C-i, D-ii',
        'A-i, B-iii, C-iv, D-ii',
      ],
      answer: 'A-iii, B-i, C-iv, D-ii',
      explanation:
        'Nana Saheb, the adopted son of the last Peshwa, led at Kanpur, Begum Hazrat Mahal at Lucknow, Rani Lakshmibai at Jhansi and the aged Kunwar Singh at Jagdishpur in Bihar.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'MEDIUM',
      question:
        'Arrange the following events in chronological order:\n1. Battle of Buxar\n2. Battle of Plassey\n3. Annexation of Punjab\n4. Death of Tipu Sultan',
      options: ['1, 2, 4, 3', '2, 1, 3, 4', '2, 1, 4, 3', '2, 4, 1, 3'],
      answer: '2, 1, 4, 3',
      explanation:
        'Plassey (1757) and Buxar (1764) gave the Company control of Bengal. Tipu Sultan fell at Srirangapatna in 1799, and Punjab was annexed in 1849.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements:\n1. Lord Wellesley spread the system of Subsidiary Alliances.\n2. Lord Dalhousie annexed Satara under the Doctrine of Lapse.\n3. Lord William Bentinck introduced the Permanent Settlement in Bengal.\nWhich of the statements given above is/are correct?',
      options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
      answer: '1 and 2 only',
      explanation:
        'The Permanent Settlement of 1793 was the work of Lord Cornwallis. Bentinck is remembered for the abolition of sati in 1829.',
    },
    {
      type: 'ASSERTION_REASON',
      difficulty: 'HARD',
      question:
        'Assertion (A): Awadh was annexed in 1856 under the Doctrine of Lapse.\nReason (R): The British accused the Nawab of Awadh of misgovernment.',
      options: reasonOptions,
      answer: onlyReason,
      explanation:
        'Misgovernment was the ground given for the annexation. The Doctrine of Lapse applied where a ruler left no natural heir, as in Satara, Jhansi and Nagpur.',
    },
  ],
  cards: [
    {
      concept: 'Diwani of 1765',
      detail:
        'The right to collect the revenue of Bengal, Bihar and Orissa, granted to the Company by Shah Alam II.',
    },
    {
      concept: 'Subsidiary Alliance',
      detail:
        'An Indian ruler paid for British troops in his state and gave up his own foreign policy.',
    },
    {
      concept: 'Doctrine of Lapse',
      detail:
        'A dependent state fell to the Company when its ruler died without a natural heir; adopted sons were not recognised.',
    },
    {
      concept: 'Start of the Revolt',
      detail: 'Meerut, 10 May 1857; the sepoys reached Delhi the next day.',
    },
    {
      concept: 'Government of India Act 1858',
      detail:
        'Ended the rule of the Company. A Secretary of State in London now answered for India.',
    },
  ],
};

/**
 * The wrong options of the CHRONOLOGY question are near misses. The years 1828 (2), 1867 (4), 1875
 * (3) and 1897 (1) give '2, 4, 3, 1', and each of the other three options swaps one pair of
 * neighbours: '4, 2, 3, 1' the first pair, '2, 3, 4, 1' the middle one, '2, 4, 1, 3' the last. A
 * learner therefore has to know every step, and an edit to one option can easily produce a copy of
 * another. In the STATEMENT question only the second statement fails, since Shahu Maharaj ruled
 * Kolhapur and not Baroda, which leaves '1 and 3 only'.
 */
const reform: SampleSubTopic = {
  title: 'Social Reform Movements',
  material: reformNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Who taught at the school for girls that Jyotirao Phule opened in Pune in 1848?',
      options: ['Pandita Ramabai', 'Savitribai Phule', 'Ramabai Ranade', 'Anandibai Joshi'],
      answer: 'Savitribai Phule',
      explanation:
        'Savitribai Phule, his wife, taught there in spite of abuse in the streets and is honoured as a pioneer among the women teachers of India.',
    },
    {
      type: 'MATCH',
      difficulty: 'EASY',
      question:
        'Match List I with List II:\nList I – Founder\nA. Jyotirao Phule\nB. Dayananda Saraswati\nC. Raja Rammohan Roy\nD. Swami Vivekananda\nList II – Organisation\ni. Brahmo Samaj\nii. Satyashodhak Samaj\niii. Ramakrishna Mission\niv. Arya Samaj',
      options: [
        'A-ii, B-i, C-iv, D-iii',
        'A-iv, B-ii, C-i, D-iii',
        'A-ii, B-iv, C-iii, D-i',
        'A-ii, B-iv, C-i, D-iii',
      ],
      answer: 'A-ii, B-iv, C-i, D-iii',
      explanation:
        'Phule founded the Satyashodhak Samaj (Society of Truth-Seekers) in Pune, Dayananda Saraswati the Arya Samaj in Bombay, and Roy and Vivekananda the two societies in Bengal.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'HARD',
      question:
        'Arrange the following in chronological order of foundation:\n1. Ramakrishna Mission\n2. Brahmo Samaj\n3. Arya Samaj\n4. Prarthana Samaj',
      options: ['2, 3, 4, 1', '2, 4, 3, 1', '4, 2, 3, 1', '2, 4, 1, 3'],
      answer: '2, 4, 3, 1',
      explanation:
        'The Brahmo Samaj dates from 1828, the Prarthana Samaj of Bombay from 1867, the Arya Samaj from 1875 and the Ramakrishna Mission from 1897.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'HARD',
      question:
        'Consider the following statements:\n1. Bhaurao Patil founded the Rayat Shikshan Sanstha.\n2. Shahu Maharaj, a champion of reservations, ruled Baroda.\n3. Pandita Ramabai founded the Sharada Sadan.\nWhich of the statements given above is/are correct?',
      options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
      answer: '1 and 3 only',
      explanation:
        'Shahu Maharaj ruled Kolhapur, where he reserved half of the posts for backward communities in 1902. Baroda was the state of Sayajirao Gaekwad III.',
    },
  ],
  cards: [
    {
      concept: 'Gulamgiri (1873)',
      detail: 'Book by Jyotirao Phule against caste slavery.',
    },
    {
      concept: 'Widow Remarriage Act',
      detail: 'Passed in 1856 after the campaign of Ishwar Chandra Vidyasagar.',
    },
    {
      concept: 'Maharshi Karve',
      detail:
        "Dhondo Keshav Karve founded a university for women in 1916, now SNDT Women's University.",
    },
    {
      concept: 'Mahad Satyagraha (1927)',
      detail: 'Led by Dr. B. R. Ambedkar for the right to draw water from the Chavdar tank.',
    },
    {
      concept: 'Gopal Ganesh Agarkar',
      detail: 'First editor of Kesari and later founder of Sudharak; he put social reform first.',
    },
    {
      concept: 'Vitthal Ramji Shinde',
      detail: 'Founded the Depressed Classes Mission in 1906.',
    },
  ],
};

/**
 * Both statements about the Lahore session are false, since Nehru presided and the goal was
 * complete independence, so 'None of the above' is a real answer here and not a filler. The events
 * of 1905 (3), 1919 (1), 1930 (4) and 1942 (2) give '3, 1, 4, 2'. Questions in a sub-topic run
 * from EASY to HARD; this one has three easy, two medium and one hard, and a new question should
 * go in at its level to keep that order. On the last card the double quotes belong to the text,
 * because the string itself is enclosed in single quotes.
 */
const freedom: SampleSubTopic = {
  title: 'Freedom Struggle',
  material: freedomNotes,
  questions: [
    {
      type: 'DIRECT_FACT',
      difficulty: 'EASY',
      question: 'Which movement did Gandhi call off after the violence at Chauri Chaura?',
      options: [
        'Quit India Movement',
        'Civil Disobedience Movement',
        'Non-Cooperation Movement',
        'Swadeshi Movement',
      ],
      answer: 'Non-Cooperation Movement',
      explanation:
        'In February 1922 a crowd set fire to the police station at Chauri Chaura and policemen died. Gandhi then stopped the Non-Cooperation Movement, to the dismay of many leaders.',
    },
    {
      type: 'FILL_BLANK',
      difficulty: 'EASY',
      question:
        'In 1917 Gandhi took up the cause of the indigo farmers of _____ in Bihar, his first satyagraha in India.',
      options: ['Champaran', 'Kheda', 'Bardoli', 'Chirala'],
      answer: 'Champaran',
      explanation:
        'The farmers of Champaran were forced to grow indigo on part of their land. Kheda (1918) and Bardoli (1928) were struggles over land revenue in Gujarat.',
    },
    {
      type: 'CHRONOLOGY',
      difficulty: 'EASY',
      question:
        'Arrange the following events in chronological order:\n1. Jallianwala Bagh massacre\n2. Quit India Movement\n3. Partition of Bengal\n4. Dandi March',
      options: ['3, 1, 4, 2', '1, 3, 4, 2', '3, 4, 1, 2', '3, 1, 2, 4'],
      answer: '3, 1, 4, 2',
      explanation:
        'Bengal was partitioned in 1905, the massacre at Amritsar took place in 1919, the Dandi March in 1930, and Quit India began in 1942.',
    },
    {
      type: 'DIRECT_FACT',
      difficulty: 'MEDIUM',
      question: 'Who presided over the first session of the Indian National Congress?',
      options: ['A. O. Hume', 'Dadabhai Naoroji', 'Surendranath Banerjee', 'W. C. Bonnerjee'],
      answer: 'W. C. Bonnerjee',
      explanation:
        'Womesh Chandra Bonnerjee presided at Bombay in December 1885. A. O. Hume organised the session, and Dadabhai Naoroji presided over the second one.',
    },
    {
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      question:
        'Consider the following statements about the Lahore Congress of 1929:\n1. Mahatma Gandhi presided over it.\n2. It chose dominion status as its goal.\nWhich of the statements given above is/are correct?',
      options: ['1 only', 'None of the above', '2 only', 'All of the above'],
      answer: 'None of the above',
      explanation:
        'Jawaharlal Nehru presided, and the session declared complete independence (Purna Swaraj) to be the goal. Gandhi presided only once, at Belgaum in 1924.',
    },
    {
      type: 'ODD_ONE_OUT',
      difficulty: 'HARD',
      question:
        'Which of the following does not belong to the group of early Moderate leaders of the Congress?',
      options: [
        'Gopal Krishna Gokhale',
        'Bipin Chandra Pal',
        'Pherozeshah Mehta',
        'Dadabhai Naoroji',
      ],
      answer: 'Bipin Chandra Pal',
      explanation:
        'Bipin Chandra Pal was one of the three "Extremists" Lal, Bal and Pal, with Lala Lajpat Rai and Bal Gangadhar Tilak. The Moderates relied on petitions and debate.',
    },
  ],
  cards: [
    {
      concept: 'Drain of wealth',
      detail:
        "Dadabhai Naoroji's argument that Britain took India's wealth without return, set out in Poverty and Un-British Rule in India.",
    },
    {
      concept: 'Home Rule Leagues (1916)',
      detail: 'Two leagues, one of Bal Gangadhar Tilak and one of Annie Besant.',
    },
    {
      concept: 'Lucknow Pact (1916)',
      detail: 'Agreement between the Congress and the Muslim League on joint demands.',
    },
    {
      concept: 'Rowlatt Act (1919)',
      detail: 'Allowed detention without trial and led to protests all over India.',
    },
    {
      concept: 'Poona Pact (1932)',
      detail:
        'Agreement between Dr. Ambedkar and the followers of Gandhi: reserved seats in place of separate electorates for the depressed classes.',
    },
    {
      concept: 'Prati Sarkar',
      detail: 'Parallel government in Satara from 1943, led by Nana Patil.',
    },
    {
      concept: '"Do or die"',
      detail: "Gandhi's call at Gowalia Tank in Bombay on 8 August 1942.",
    },
  ],
};

/**
 * Joins the sub-topics by reference, in the order in which a course on Indian history moves: two
 * ancient, three medieval and three modern. The order is broad rather than strict, for the notes
 * on reform begin in 1828, before the Revolt of 1857 covered by the sub-topic in front of them.
 * This is the only export of the module, so a sub-topic that is declared but not listed here stays
 * out of the course. To add one, export its note from './historyNotes', import it, declare the
 * constant above this object and put it into the `subTopics` of its period.
 */
export const history: SampleMain = {
  title: 'History of India',
  topics: [
    { title: 'Ancient India', subTopics: [harappan, empires] },
    { title: 'Medieval India', subTopics: [sultanate, mughals, marathas] },
    { title: 'Modern India', subTopics: [companyRule, reform, freedom] },
  ],
};
