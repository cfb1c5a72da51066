import { LATIN_DIGITS } from './latinDigits';
import { nounFor } from './pluralize';

const inPhoneLanguage = new Intl.NumberFormat(undefined, LATIN_DIGITS);
const indian = new Intl.NumberFormat('en-IN');

/** "1,234", in the phone's language. `toLocaleString` would look that up at every call: too slow for lists. */
export const formatNumber = (count: number): string => inPhoneLanguage.format(count);

/** "1,23,456", whatever the phone's language is. */
export const formatIndianNumber = (count: number): string => indian.format(count);

/** "1 question", "1,234 questions". */
export const formatCount = (count: number, noun: string): string =>
  `${formatNumber(count)} ${nounFor(count, noun)}`;
