import { z } from 'zod';
import { studyBlock } from './blocks';
import {
  answered,
  count,
  counts,
  done,
  enveloped,
  id,
  iso,
  place,
  scope,
  text,
  texts,
  type Answers,
} from './common';
import { flashCard } from './questions';

const mnemonic = z.strictObject({
  /** What the device helps to remember. */
  for: text.optional(),
  device: text.optional(),
  explanation: text.optional(),
});
export type Mnemonic = z.infer<typeof mnemonic>;

const comparisonTable = z.strictObject({
  title: text.optional(),
  headers: z.array(text).optional(),
  rows: z.array(z.array(text)).optional(),
});
export type ComparisonTable = z.infer<typeof comparisonTable>;

export const studyMaterial = z.strictObject({
  ...place,
  subTopicId: id,
  type: scope,
  /** Plain text; a blank line between paragraphs. */
  studyMaterial: text,
  blocks: z.array(studyBlock),
  mnemonics: z.array(mnemonic),
  examTraps: z.array(text),
  comparisonTables: z.array(comparisonTable),
  flashCards: z.array(flashCard),
  ...texts('subject', 'difficulty'),
  estimatedReadMinutes: count,
});
/** One subtopic's study material. */
export type StudyMaterial = Partial<z.infer<typeof studyMaterial>>;

const materialQuery = z.strictObject({
  _id: id,
  query: text,
  status: z.enum(['open', 'reviewed', 'resolved']),
  createdAt: iso,
  /** The service's answer. */
  adminNotes: text.optional(),
});
export type MaterialQuery = z.infer<typeof materialQuery>;

export const highlightColor = z.enum(['yellow', 'green', 'blue', 'pink', 'orange', 'purple']);

export const newHighlight = z.object({
  ...place,
  text: text.min(1),
  /** Positions in the material's text. */
  ...counts('startOffset', 'endOffset'),
  color: highlightColor,
  note: text,
});
export type NewHighlight = z.infer<typeof newHighlight>;

const studyHighlight = z.strictObject({
  ...newHighlight.shape,
  _id: id,
  source: z.literal('notes').optional(),
  createdAt: iso,
});
export type StudyHighlight = z.infer<typeof studyHighlight>;

export const highlightChange = z.object({ color: highlightColor, note: text });
export type HighlightChange = z.infer<typeof highlightChange>;

export const newMaterialQuery = z.object({
  ...place,
  query: text.trim().min(1, 'Please describe your query.'),
  dataName: text,
});
export type NewMaterialQuery = z.infer<typeof newMaterialQuery>;

export const studyBookmark = z.object({ ...place, dataName: text.optional() });
export type StudyBookmark = z.infer<typeof studyBookmark>;

const bookmarkedChapter = z.strictObject(place);
export type BookmarkedChapter = z.infer<typeof bookmarkedChapter>;

export interface StudyMaterialAsked {
  collectionName?: string;
  subTopicId: string;
  dataName?: string;
  mainTopic?: string;
  topic?: string | null;
  subTopic?: string | null;
}

export const bookAnswers = {
  /** Without `data` there is no material. */
  getStudyMaterial: answered({ data: studyMaterial.optional() }),
  createStudyMaterialQuery: done,
  getMyStudyMaterialQueries: enveloped(z.array(materialQuery)),
  createHighlight: enveloped(studyHighlight),
  getHighlights: enveloped(z.array(studyHighlight)),
  getAllHighlights: answered({
    data: z.array(studyHighlight),
    pagination: z.strictObject(counts('pages', 'total')),
  }),
  updateHighlight: done,
  deleteHighlight: done,
  deleteAllHighlights: done,
  toggleStudyBookmark: done,
  getStudyBookmarks: answered({
    data: z.array(bookmarkedChapter),
    pagination: z.strictObject(counts('pages', 'total')).optional(),
  }),
  getStudyBookmarkStatus: enveloped(z.strictObject({ isBookmarked: z.boolean() })),
};
export interface BookAnswers extends Omit<Answers<typeof bookAnswers>, 'getStudyMaterial'> {
  getStudyMaterial: { success?: true; data?: StudyMaterial };
}
