/*
 * Builds exam content for one chapter with three subtopics, without any random draw, so that the
 * questions, answers and difficulties are the same on each run. Capital questions are made from
 * pairs of state and city, while the long texts are written out. The keys of one table serve as
 * subtopic titles: decksContent nests them under the subject and chapter, and deckRoute builds an
 * id from the same names. A changed key, subject or chapter therefore has to reach both, which is
 * why they share the constants.
 */
import type { QuizRunnerParams } from '../../src/app/routes';
import { idOf, type ExamContent } from '../bank';
import { civilServices } from '../content/exams';
import type { SampleCard, SampleQuestion } from '../content/format';

// Three small subtopics whose answers and difficulties a journey can count on.

export const SUBJECT = 'Indian Polity';
export const CHAPTER = 'Constitution';

/**
 * Four are needed for three wrong options: when the answer is itself one of them, three others
 * still remain.
 */
const OTHERS = ['Jaipur', 'Bhopal', 'Patna', 'Raipur'];

/**
 * Puts the answer in front of three other cities and sorts the four by name, so its position
 * depends on spelling alone. For Patna the others are Jaipur, Bhopal and Raipur, which gives
 * Bhopal, Jaipur, Patna, Raipur, with the answer third. For Kohima nothing is filtered out, so the
 * first three are taken and Raipur is left over.
 */
const capital = (
  state: string,
  answer: string,
  difficulty: 'EASY' | 'HARD' = 'EASY',
): SampleQuestion => ({
  question: `What is the capital of ${state}?`,
  options: [answer, ...OTHERS.filter((city) => city !== answer).slice(0, 3)].sort(),
  answer,
  explanation: `${answer} is the seat of the government of ${state}.`,
  difficulty,
  type: 'DIRECT_FACT',
});

/**
 * Ends without punctuation because those who use it add their own: a colon before numbered
 * statements, a question mark on a card, a full stop between repetitions.
 */
const longText =
  'भारतीय राज्यघटनेच्या सरनाम्यात नमूद केलेल्या मूल्यांविषयी खालील विधानांचा काळजीपूर्वक विचार करा आणि त्यांपैकी कोणती विधाने योग्य आहेत ते ओळखा';

/**
 * Both capital decks begin with these four, so the longer one has four easy questions followed by
 * six hard ones.
 */
const easyOnes = [
  capital('Bihar', 'Patna'),
  capital('Rajasthan', 'Jaipur'),
  capital('Madhya Pradesh', 'Bhopal'),
  capital('Jharkhand', 'Ranchi'),
];

/**
 * The satisfies clause at the end checks the questions but keeps the three titles as literal keys,
 * from which deckRoute takes the titles it accepts; a type annotation would widen them to any
 * string. An answer repeats one of its options letter for letter, so the two have to be edited
 * together.
 */
const decks = {
  'Four questions': easyOnes,
  'Ten questions': [
    ...easyOnes,
    capital('Nagaland', 'Kohima', 'HARD'),
    capital('Mizoram', 'Aizawl', 'HARD'),
    capital('Manipur', 'Imphal', 'HARD'),
    capital('Sikkim', 'Gangtok', 'HARD'),
    capital('Tripura', 'Agartala', 'HARD'),
    capital('Goa', 'Panaji', 'HARD'),
  ],
  /** What fills a small screen: pairs to match, Marathi, Hindi, line breaks spelled out. */
  'Long texts': [
    {
      question:
        'योग्य जोड्या जुळवा:\\nयादी I – ग्रंथ\\nयादी II – लेखक\\nA. गुलामगिरी\\nB. गीतारहस्य\\nC. स्त्री-पुरुष तुलना\\nD. शतपत्रे\\ni. ताराबाई शिंदे\\nii. महात्मा जोतीराव फुले\\niii. गोपाळ हरी देशमुख (लोकहितवादी)\\niv. लोकमान्य बाळ गंगाधर टिळक',
      options: [
        'A-ii, B-iv, C-i, D-iii',
        'A-i, B-iv, C-ii, D-iii',
        'A-ii, B-iii, C-i, D-iv',
        'A-iv, B-ii, C-iii, D-i',
      ],
      answer: 'A-ii, B-iv, C-i, D-iii',
      explanation:
        '‘गुलामगिरी’ हा ग्रंथ महात्मा फुले यांनी १८७३ मध्ये लिहिला.\\n‘स्त्री-पुरुष तुलना’ ताराबाई शिंदे यांनी १८८२ मध्ये लिहिली.',
      difficulty: 'HARD',
      type: 'MATCH',
      year: 2022,
    },
    {
      question: `${longText}:\\n1. सरनाम्यात ‘समाजवादी’ व ‘धर्मनिरपेक्ष’ हे शब्द बेचाळिसाव्या घटनादुरुस्तीने समाविष्ट करण्यात आले.\\n2. केशवानंद भारती खटल्यात सर्वोच्च न्यायालयाने सरनामा हा राज्यघटनेचा भाग असल्याचे मान्य केले.\\n3. सरनाम्यातील तरतुदी न्यायालयामार्फत स्वतंत्रपणे अंमलात आणता येतात.`,
      options: [
        'फक्त विधाने 1 आणि 2 योग्य आहेत, कारण सरनामा स्वतंत्रपणे अंमलात आणता येत नाही',
        'फक्त विधाने 2 आणि 3 योग्य आहेत',
        'फक्त विधाने 1 आणि 3 योग्य आहेत',
        'तिन्ही विधाने योग्य आहेत',
      ],
      answer: 'फक्त विधाने 1 आणि 2 योग्य आहेत, कारण सरनामा स्वतंत्रपणे अंमलात आणता येत नाही',
      explanation:
        'सरनामा राज्यघटनेचा भाग असला तरी तो स्वतःहून कोणतेही अधिकार देत नाही किंवा मर्यादा घालत नाही; त्यामुळे तो न्यायालयात अंमलात आणता येत नाही. बेचाळिसावी घटनादुरुस्ती १९७६ मध्ये झाली.',
      difficulty: 'MEDIUM',
      type: 'STATEMENT',
    },
    {
      question:
        'निम्नलिखित में से कौन-सा कथन भारत के महान्यायवादी की नियुक्ति, कार्यकाल और संसद की कार्यवाही में भाग लेने के अधिकार के संबंध में सही नहीं है?',
      options: [
        'उनकी नियुक्ति राष्ट्रपति करते हैं',
        'वे राष्ट्रपति के प्रसादपर्यंत पद धारण करते हैं',
        'वे संसद के दोनों सदनों की कार्यवाही में बोल सकते हैं',
        'वे संसद में मतदान भी कर सकते हैं',
      ],
      answer: 'वे संसद में मतदान भी कर सकते हैं',
      explanation: 'अनुच्छेद 88 उन्हें बोलने का अधिकार देता है, मतदान का नहीं।',
      difficulty: 'MEDIUM',
      type: 'STATEMENT',
      year: 2019,
    },
  ],
} satisfies Record<string, SampleQuestion[]>;

/** The flash cards of the long texts: spelled line breaks, a long back, one that is only an answer. */
const longCards: SampleCard[] = [
  {
    concept: 'मूलभूत कर्तव्ये\\nराज्यघटनेच्या कोणत्या भागात आणि कोणत्या अनुच्छेदात नमूद आहेत?',
    detail:
      'भाग चार-क, अनुच्छेद 51-क.\\n1976 च्या बेचाळिसाव्या घटनादुरुस्तीने दहा कर्तव्ये समाविष्ट झाली; अकरावे 2002 मध्ये शहाऐंशीव्या घटनादुरुस्तीने आले.',
  },
  {
    concept: 'राज्यपालांचा कार्यकाल किती असतो?',
    detail: '',
    answer: 'पाच वर्षे; पण राष्ट्रपतींची मर्जी असेपर्यंतच ते पदावर राहतात.',
  },
  {
    concept: `${longText}?`,
    detail: `${longText}. `.repeat(6).trim(),
  },
  {
    concept: 'वित्त आयोग का गठन कौन करता है, और कितने समय के लिए?',
    detail: 'अनुच्छेद 280 के अधीन राष्ट्रपति, प्रत्येक पाँच वर्ष पर।',
  },
];

export function decksContent(): ExamContent[] {
  // Subtopics come in the order in which the decks are written. The title is a plain string here,
  // so the compiler would not notice if the key of the long texts were renamed without this
  // comparison, and the cards would silently disappear.
  const subTopics = Object.entries(decks).map(([title, questions]) => ({
    title,
    questions,
    cards: title === 'Long texts' ? longCards : [],
  }));
  const topics = [{ title: CHAPTER, subTopics }];
  return [{ exam: civilServices, subjects: [{ title: SUBJECT, topics }], papers: [] }];
}

/** What opens one of these decks, in practice or as a test. */
export const deckRoute = (title: keyof typeof decks) =>
  ({
    collectionName: SUBJECT,
    subTopicId: idOf(civilServices.dataName, 'subject', SUBJECT, CHAPTER, title),
    title,
    dataName: civilServices.dataName,
  }) satisfies QuizRunnerParams;
