/** In what the screens of mistakes and of fading answers differ. */
export interface ReviewWords {
  /** The title of every session. */
  deck: string;
  /** What a test of one is kept and saved under: it is no test of its first question's subtopic. */
  deckId: 'mistake-review' | 'power-check';
  /** Stands for the topic of a question that has none. */
  deckTopic: string;

  /** Above what a session has brought. */
  results: string;
  allDone: string;
  noneLeft: string;
  someLeft: (total: number) => string;

  /** A chapter has nothing to review. */
  nothingThere: string;
  nothingIn: (chapter: string) => string;

  failed: string;
  startAll: (count: number) => string;
  inTotal: (total: number) => string;
  startChapter: string;
  chapterTitle: (key: string) => string;
  /** What the answers lead to. */
  rule: string;
}
