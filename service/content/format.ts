import type { StudyBlock } from '../../src/api/shapes/blocks';
import type { ComparisonTable, Mnemonic } from '../../src/api/shapes/books';
import type { Difficulty, QuestionFormat } from '../../src/api/shapes/questions';

// How the sample content is written. Identifiers, positions and counts are worked out from it.

export interface SampleQuestion {
  question: string;
  options: string[];
  /** The right option's text: a position is easily miscounted. */
  answer: string;
  explanation: string;
  difficulty: Difficulty;
  type: QuestionFormat;
  /** The year of the past paper in which it was asked. */
  year?: number;
  /** Fields as the record holds them, in place of those above; `undefined` for one that it lacks. */
  stored?: Record<string, unknown>;
}

export interface SampleCard {
  concept: string;
  detail: string;
  /** The back of a card without a `detail`. */
  answer?: string;
}

export interface SampleMaterial {
  /** Plain text; a blank line between paragraphs. */
  text: string;
  difficulty: Difficulty;
  blocks: StudyBlock[];
  mnemonics?: Mnemonic[];
  examTraps?: string[];
  comparisonTables?: ComparisonTable[];
}

export interface SampleQuote {
  text: string;
  author: string;
  tag: string;
}

export interface SampleSubTopic {
  /** Empty for what a chapter without subtopics has of its own. */
  title: string;
  questions: SampleQuestion[];
  cards?: SampleCard[];
  material?: SampleMaterial;
}

/** A chapter of a subject, or a paper of an exam. */
export interface SampleTopic {
  title: string;
  subTopics: SampleSubTopic[];
}

/** A subject, or an exam. */
export interface SampleMain {
  title: string;
  topics: SampleTopic[];
}
