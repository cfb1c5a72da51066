/** The texts in which Mistake Revision and Power Check differ. */
export interface ReviewWords {
  /** The title of every session. */
  deck: string;
  /** Sent and stored as the subtopic: a session must not count as a test of its first question's subtopic. */
  deckId: 'mistake-review' | 'power-check';
  /** The topic, if the first question has none. */
  deckTopic: string;

  /** The dialog's title if there are results. */
  results: string;
  allDone: string;
  noneLeft: string;
  someLeft: (total: number) => string;

  /** Title and message for a chapter without anything to review. */
  nothingThere: string;
  nothingIn: (chapter: string) => string;

  failed: string;
  startAll: (count: number) => string;
  inTotal: (total: number) => string;
  startChapter: string;
  chapterTitle: (key: string) => string;
  /** Explains what happens after right and wrong answers. */
  rule: string;
}
