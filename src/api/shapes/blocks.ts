import { z } from 'zod';
import { text } from './common';

// The blocks of which visual notes are made. Every field but `type` can be missing.

// Optional fields: a list of texts, one text, and (`listOf`) a list of records.
const texts = z.array(text).optional();
const some = text.optional();

const treeNode = z.strictObject({
  label: some,
  detail: some,
  get children() {
    return z.array(treeNode).optional();
  },
});

const block = <Type extends string, Fields extends z.ZodRawShape>(type: Type, fields: Fields) =>
  z.strictObject({ type: z.literal(type), ...fields });
const titled = <Type extends string, Fields extends z.ZodRawShape>(type: Type, fields: Fields) =>
  block(type, { title: some, ...fields });

const listOf = <Fields extends z.ZodRawShape>(fields: Fields) =>
  z.array(z.strictObject(fields)).optional();

export const studyBlock = z.discriminatedUnion('type', [
  block('HEADING', { level: z.union([z.literal(2), z.literal(3)]).optional(), text: some }),
  block('PARAGRAPH', { text: some }),
  titled('LIST', { items: texts, style: z.literal('NUMBERED').optional() }),
  titled('TABLE', { headers: texts, rows: z.array(z.array(text)).optional() }),
  block('DEFINITION', { term: some, meaning: some, note: some }),
  titled('FORMULA', { formula: some, where: texts, example: some }),
  titled('EXAMPLE', { text: some, solution: some }),
  titled('FACT', { text: some, tone: z.enum(['TIP', 'WARNING', 'INFO']).optional() }),
  titled('SUMMARY', { points: texts }),
  titled('MINDMAP', { center: some, branches: listOf({ label: some, children: texts }) }),
  titled('TREE', { nodes: z.array(treeNode).optional() }),
  titled('FLOWCHART', { steps: listOf({ label: some, note: some }) }),
  titled('TIMELINE', { events: listOf({ when: some, what: some }) }),
  titled('CHART', {
    chart: z.enum(['BAR', 'LINE', 'PIE']).optional(),
    labels: texts,
    series: listOf({ name: some, values: z.array(z.number()).optional() }),
    unit: some,
    source: some,
  }),
  block('IMAGE', { url: some, caption: some, alt: some }),
  titled('DIAGRAM', { image: some, parts: listOf({ label: some, detail: some }), caption: some }),
  block('QUESTION', {
    question: some,
    options: texts,
    answerIndex: z.int().nullish(),
    answer: some,
    explanation: some,
    hint: some,
  }),
]);

/** Sharing makes blocks of other records, too. */
export type StudyBlock = z.infer<typeof studyBlock> & {
  /** Stands in place of the name of its type. */
  shareLabel?: string;
};

/** Tables and switches over this type must have every kind, or they don't compile. */
export type BlockKind = StudyBlock['type'];
export type BlockOf<Type extends BlockKind> = Extract<StudyBlock, { type: Type }>;
