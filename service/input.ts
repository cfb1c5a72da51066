import type { Context } from 'hono';
import { refuse } from './refusal';

export type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The body of a request; an absent one counts as empty. */
export async function readBody(c: Context): Promise<Fields> {
  const text = await c.req.text();
  const body = text ? parse(text) : {};
  return isRecord(body) ? body : refuse(400, 'This request could not be read.');
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** A query value; the app may write an absent one as "null". */
export function queryOf(c: Context, name: string): string | undefined {
  const value = c.req.query(name);
  return value === 'null' || value === '' ? undefined : value;
}

/** A whole number of at least 1 from the query. */
export function countOf(c: Context, name: string, absent: number): number {
  const value = Number(queryOf(c, name) ?? absent);
  return Number.isInteger(value) && value >= 1 ? value : refuse(400, `Send a whole ${name}.`);
}

export const isCount = (value: unknown): value is number =>
  typeof value === 'number' && Number.isInteger(value) && value >= 0;

/** A calendar day as YYYY-MM-DD; the 31st of February is none. */
export function isDay(value: unknown): value is string {
  if (typeof value !== 'string' || !/^\d{4}-\d\d-\d\d$/.test(value)) return false;
  const time = Date.parse(`${value}T00:00Z`);
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(value);
}
