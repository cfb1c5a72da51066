export type Scope = 'subject' | 'exam';
export type Difficulty = 'EASY' | 'MEDIUM' | 'HARD';

/** As the service sends it; screens read options, answer and context through the practice readers. */
export interface Question {
  _id: string;
  question: string;
  options?: string[];
  answerIndex?: number | string;
  answer?: number | string;
  explanation?: string;
  difficulty?: string;
  type?: string;
  exam?: string;
}

export interface FlashCard {
  _id: string;
  concept: string;
  detail: string;
  difficulty?: Difficulty;
  exam?: string;
  category?: string;
}

/** Where in the syllabus a deck of questions belongs. */
export interface QuizMeta {
  mainTopic: string;
  topic: string;
  subTopic: string;
  /** 24 hexadecimal digits for one real subtopic; other decks carry a label of their own. */
  subTopicId: string;
  collectionName: string;
  type: Scope | 'daily' | '';
}
