import { z } from 'zod';
import {
  answered,
  count,
  counts,
  done,
  enveloped,
  id,
  iso,
  place,
  text,
  texts,
  type Answers,
} from './common';
import { flashCard, question, questionMeta } from './questions';

export const itemType = z.enum(['mcq', 'flashcard']);
export type BookmarkItemType = z.infer<typeof itemType>;

const bookmarkEntry = z.strictObject({
  _id: id,
  questionId: id,
  question: z.union([question, flashCard]),
  meta: questionMeta.extend({ itemType }),
  note: text,
  bookmarkedAt: iso,
});

const titles = z.array(text);

export const bookmarkAnswers = {
  toggleBookmark: done,
  getBookmarks: answered({
    filters: z.strictObject({
      types: titles,
      mainTopics: titles,
      topics: titles,
      subTopics: titles,
    }),
  }),
  getBookmarkedQuestions: answered({
    data: z.array(bookmarkEntry),
    ...counts('total', 'totalPages', 'limit'),
    resolvedTotal: count.optional(),
  }),
  updateBookmarkNote: done,
  getRandomBookmarkedQuestions: answered({ data: z.array(bookmarkEntry) }),
};
export type BookmarkAnswers = Answers<typeof bookmarkAnswers>;

/** The wanted state of a bookmark. The service isn't told: it only flips. */
export interface WantedBookmark {
  isSaved: boolean;
}

export const bookmarkNote = z.object({ ...texts('userId', 'questionId', 'note'), itemType });
export type BookmarkNote = z.infer<typeof bookmarkNote>;

/** A doubt or a reported problem about one question. */
export const questionQuery = z.object({
  ...texts('questionId', 'questionText', 'dataName'),
  ...place,
  query: text.trim().min(1, 'Please describe your query.'),
});
export type QuestionQuery = z.infer<typeof questionQuery>;

export const queryAnswers = {
  createQuery: done,
  getMyQueries: enveloped(z.array(z.unknown())),
};
export type QueryAnswers = Answers<typeof queryAnswers>;
