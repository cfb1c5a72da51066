import { FIGURES } from './figures';

const own = new Intl.NumberFormat(undefined, FIGURES);
const indian = new Intl.NumberFormat('en-IN');

/** "1,234", in the phone's language. `toLocaleString` would look that up at every call: too slow for lists. */
export const grouped = (count: number): string => own.format(count);

/** "1,23,456", whatever the phone's language is. */
export const groupedIndian = (count: number): string => indian.format(count);

/** "1 question", "1,234 questions". */
export const groupedCount = (count: number, noun: string): string =>
  `${grouped(count)} ${noun}${count === 1 ? '' : 's'}`;
