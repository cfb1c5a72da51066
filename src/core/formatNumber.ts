import { figureOf, textOf } from './fields';
import { LATIN_DIGITS } from './latinDigits';
import { nounFor } from './pluralize';

const inPhoneLanguage = new Intl.NumberFormat(undefined, LATIN_DIGITS);
const indian = new Intl.NumberFormat('en-IN');

/** "1,234", in the phone's language. `toLocaleString` would look that up at every call: too slow for lists. */
export const formatNumber = (count: number): string => inPhoneLanguage.format(count);

/** "1,23,456", whatever the phone's language is. */
export const formatIndianNumber = (count: number): string => indian.format(count);

/** A figure of a chart: "33.33", "1,21,08,54,977". Four digits stay together, because they may be a year. */
export function formatFigure(value: unknown): string {
  const figure = figureOf(value);
  if (Number.isNaN(figure)) return textOf(value);
  const rounded = Number(Math.abs(figure) < 1 ? figure.toPrecision(3) : figure.toFixed(2));
  return Math.abs(rounded) < 10_000 ? String(rounded) : formatIndianNumber(rounded);
}

/** "1 question", "1,234 questions". */
export const formatCount = (count: number, noun: string): string =>
  `${formatNumber(count)} ${nounFor(count, noun)}`;
