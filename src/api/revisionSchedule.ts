/** One subtopic on the ladder of revisions after 1, 3, 7, 15 and 30 days. */
export interface RevisionEntry {
  subTopicId: string | number;
  subTopic?: string;
  topic?: string;
  mainTopic?: string;
  collectionName?: string;
  /** How many of the five revisions are done, 0 to 4. */
  stage?: number;
  nextRevisionAt: string;
  /** Set once the last revision is done. */
  completedAt?: string | null;
}
