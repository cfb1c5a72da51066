import { z } from 'zod';
import type { Asked } from './http';
import { newestFirst, type Dated } from './items';
import { refuse } from './refusal';

const UNREADABLE = 'This request could not be read.';

/** The body in the given shape. A refusal shows the sentence of the first rule it breaks. */
export async function readBody<Shape extends z.ZodType>(
  c: Asked,
  shape: Shape,
): Promise<z.output<Shape>> {
  const text = await c.req.text();
  return take(shape, text ? parse(text) : {});
}

/** The body of a question to the service, in which an empty field asks for nothing. */
export const readAsked = async <Shape extends z.ZodType>(
  c: Asked,
  shape: Shape,
): Promise<z.output<Shape>> =>
  take(shape, withoutEmpty(await readBody(c, z.record(z.string(), z.unknown()))));

/** The query in the given shape. */
export const readQuery = <Shape extends z.ZodType>(c: Asked, shape: Shape): z.output<Shape> =>
  take(shape, withoutEmpty(c.req.query()));

/** The app may write an absent value as "null". */
const isAbsent = (value: unknown) => value === '' || value === 'null' || value === null;

const withoutEmpty = (fields: object) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => !isAbsent(value)));

function take<Shape extends z.ZodType>(shape: Shape, value: unknown): z.output<Shape> {
  const read = shape.safeParse(value, { error: () => UNREADABLE });
  return read.success ? read.data : refuse(400, read.error.issues[0]?.message ?? UNREADABLE);
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export function queryOf(c: Asked, name: string): string | undefined {
  const value = c.req.query(name);
  return isAbsent(value) ? undefined : value;
}

/** A list sent as one text, its items joined by commas. */
export const commaList = z
  .string()
  .default('')
  .transform((text) =>
    text
      .split(',')
      .map((item) => item.trim())
      .filter(Boolean),
  );

/** A whole number of at least `least` from the query. */
export function countOf(c: Asked, name: string, absent: number, least = 1): number {
  const value = Number(queryOf(c, name) ?? absent);
  return Number.isInteger(value) && value >= least ? value : refuse(400, `Send a whole ${name}.`);
}

/** A query value that must be one of a few. */
export function choiceOf<Choice extends string>(
  c: Asked,
  name: string,
  choices: readonly Choice[],
  absent: Choice,
): Choice {
  const value = queryOf(c, name) ?? absent;
  return choices.find((choice) => choice === value) ?? refuse(400, `Unknown ${name}.`);
}

/** Whether a record has the values that the query names for these fields, if it names any. */
export function fieldFilter<Field extends string>(c: Asked, ...fields: Field[]) {
  const asked = fields.map((field) => [field, queryOf(c, field)] as const);
  return (record: Record<Field, string>) =>
    asked.every(([field, value]) => value === undefined || record[field] === value);
}

/** Whether the day of a record lies in the range that the query asks for, if it does. */
export function dayFilter(c: Asked): (record: { date: string }) => boolean {
  const [from, to] = [queryOf(c, 'from'), queryOf(c, 'to')];
  return ({ date }) => (!from || date >= from) && (!to || date <= to);
}

/** Sorts by age, the newest first unless the query asks for the oldest. */
export function byAge(c: Asked) {
  const direction = choiceOf(c, 'order', ['asc', 'desc'], 'desc') === 'asc' ? -1 : 1;
  return (a: Dated, b: Dated) => direction * newestFirst(a, b);
}
