import type { ReactElement } from 'react';
import { getAnswerIndex, getOptions } from '../../src/api/questionReaders';
import type { Question } from '../../src/api/shapes/questions';
import { QuizShareCard } from '../../src/features/practise/quizRunner/QuizShareCard';
import { parseMatchingQuestion } from '../../src/questions/matching';

interface Asked {
  subject: string;
  question: Omit<Question, '_id'>;
}

const codes = [
  'A-ii, B-i, C-iv, D-iii',
  'A-i, B-ii, C-iii, D-iv',
  'A-iv, B-iii, C-ii, D-i',
  'A-iii, B-iv, C-i, D-ii',
];

const ENGLISH: Record<string, Asked> = {
  short: {
    subject: '',
    question: {
      question: 'Which river rises at Trimbakeshwar?',
      options: ['Godavari', 'Krishna', 'Bhima', 'Tapi'],
      answerIndex: 0,
    },
  },
  long: {
    subject: 'Indian Polity',
    question: {
      question:
        'Consider the following statements about a Money Bill:\\n1. It can be introduced only in the Lok Sabha.\\n2. The President decides whether a Bill is a Money Bill.\\n3. The Rajya Sabha must return it within fourteen days.\\nWhich of the statements given above are correct?',
      options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
      answerIndex: 1,
      explanation:
        'The Speaker’s decision on whether a Bill is a Money Bill is final. The Rajya Sabha can only make recommendations, which the Lok Sabha is free to refuse.',
      type: 'STATEMENT',
      difficulty: 'MEDIUM',
      _pyq: { exam: 'State Civil Services', year: 2023 },
    },
  },
  matching: {
    subject: 'Indian Polity',
    question: {
      question:
        'Match List I with List II:\nList I – Feature\nA. Directive Principles\nB. Residuary powers with the Centre\nC. Concurrent List\nD. Judicial review\nList II – Constitution that inspired it\ni. Canada\nii. Ireland\niii. United States\niv. Australia',
      options: codes,
      answerIndex: 0,
      explanation:
        'Directive Principles follow the Irish model, a strong Centre the Canadian, the Concurrent List the Australian and judicial review the American.',
      type: 'MATCH',
      difficulty: 'HARD',
    },
  },
};

const MARATHI: Record<string, Asked> = {
  short: {
    subject: 'भूगोल',
    question: {
      question: 'कृष्णा नदीचा उगम कोठे होतो?',
      options: ['त्र्यंबकेश्वर', 'भीमाशंकर', 'मुलताई', 'महाबळेश्वर'],
      answerIndex: 3,
      difficulty: 'EASY',
      _pyq: { exam: 'राज्यसेवा परीक्षा', year: 2023 },
    },
  },
  long: {
    subject: 'भारतीय राज्यव्यवस्था',
    question: {
      question:
        'विधान (A): सह्याद्रीच्या पूर्वेकडील पठारी भागात कोकणापेक्षा कमी पाऊस पडतो.\\nकारण (R): हा भाग नैऋत्य मोसमी वाऱ्यांच्या पर्जन्यछायेत येतो.',
      options: [
        'A आणि R दोन्ही योग्य असून R हे A चे योग्य स्पष्टीकरण आहे',
        'A आणि R दोन्ही योग्य आहेत; परंतु R हे A चे योग्य स्पष्टीकरण नाही',
        'A योग्य आहे; परंतु R अयोग्य आहे',
        'A अयोग्य आहे; परंतु R योग्य आहे',
      ],
      answerIndex: 0,
      explanation:
        'बाष्पयुक्त वारे सह्याद्रीला अडून वर चढतात आणि कोकण व घाटमाथ्यावर भरपूर पाऊस देतात. पूर्वेकडे उतरताना त्यांत बाष्प कमी उरते, म्हणून तेथे पर्जन्यछायेचा प्रदेश तयार होतो.',
      type: 'ASSERTION_REASON',
      difficulty: 'HARD',
    },
  },
  matching: {
    subject: 'भूगोल',
    question: {
      question:
        'योग्य जोड्या जुळवा:\nयादी I – धरण\nA. जायकवाडी\nB. उजनी\nC. राधानगरी\nD. येलदरी\nयादी II – नदी\ni. भीमा\nii. गोदावरी\niii. पूर्णा\niv. भोगावती',
      options: codes,
      answerIndex: 0,
      explanation:
        'पैठणजवळील जायकवाडी धरण गोदावरीवर आणि सोलापूर जिल्ह्यातील उजनी भीमेवर आहे. राधानगरी भोगावतीवर, तर येलदरी गोदावरीच्या पूर्णा या उपनदीवर आहे.',
      type: 'MATCH',
      difficulty: 'MEDIUM',
    },
  },
};

function overlong({ subject, question }: Asked): Asked {
  const again = (text: string | undefined, times: number) => Array(times).fill(text).join(' ');
  return {
    subject: again(subject, 8),
    question: {
      ...question,
      question: again(question.question, 3),
      options: question.options?.map((option) => again(option, 4)),
      explanation: again(question.explanation, 12),
    },
  };
}

export const questionCards: Record<string, ReactElement> = {};
for (const [language, asked] of Object.entries({ english: ENGLISH, marathi: MARATHI })) {
  const all = { ...asked, overlong: overlong(asked.long as Asked) };
  for (const [name, { subject, question: content }] of Object.entries(all)) {
    const question = { _id: name, ...content };
    for (const withAnswer of name === 'matching' ? [false, true] : [name !== 'short']) {
      questionCards[`question ${language} ${name}${withAnswer ? ' answered' : ''}`] = (
        <QuizShareCard
          index={11}
          question={question}
          options={getOptions(question)}
          correctIdx={getAnswerIndex(question)}
          matching={parseMatchingQuestion(question)}
          withAnswer={withAnswer}
          subject={subject}
          lang={language === 'marathi' ? 'marathi' : 'default'}
        />
      );
    }
  }
}
