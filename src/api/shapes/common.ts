import { z } from 'zod';

// The shapes of all that travels between the app and its service. The app takes only types from
// here; the stand-in service checks what it receives, and the tests check what it sends.

/** 24 hexadecimal digits, never all zeros. */
export const id = z.string().regex(/^(?!0{24})[0-9a-f]{24}$/);
/** An instant as ISO 8601 text. */
export const iso = z.iso.datetime({ offset: true });
/** An instant in milliseconds since the epoch. */
export const ms = z.int().positive();
/** A local calendar day: YYYY-MM-DD, in a year that still has four digits a day later. */
export const day = z.iso.date().regex(/^[12]/);
export const count = z.int().nonnegative();
export const text = z.string();

const each =
  <Shape extends z.ZodType>(shape: Shape) =>
  <Name extends string>(...names: Name[]) =>
    Object.fromEntries(names.map((name) => [name, shape])) as Record<Name, Shape>;

/** Fields of one kind: `counts('total', 'exam')` are two whole numbers. */
export const counts = each(count);
export const numbers = each(z.number());
export const texts = each(text);
export const flags = each(z.boolean());

export const scope = z.enum(['subject', 'exam']);
export type Scope = z.infer<typeof scope>;

/** Where in the syllabus a record belongs. */
export const place = texts('subTopicId', 'collectionName', 'mainTopic', 'topic', 'subTopic');

const success = z.literal(true);
export const done = z.strictObject({ success });
/** An answer with its fields beside `success`. */
export const answered = <Fields extends z.ZodRawShape>(fields: Fields) =>
  z.strictObject({ success, ...fields });
/** An answer whose content is under `data`. */
export const enveloped = <Data extends z.ZodType>(data: Data) => answered({ data });

/**
 * An answer as the app may rely on it. Lists hold whole records, and so does a field with an
 * identifier of its own; any other field can be missing. A field that is null has arrived as a missing one.
 */
export type Received<Sent> = Sent extends readonly unknown[] | { _id: string }
  ? Sent
  : Sent extends object
    ? { [Field in keyof Sent]?: Received<Sent[Field]> }
    : Sent;

/** The answer of each endpoint, from the table of their shapes. */
export type Answers<Shapes extends Record<string, z.ZodType>> = {
  [Endpoint in keyof Shapes]: Received<z.infer<Shapes[Endpoint]>>;
};
