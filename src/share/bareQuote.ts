import { displayText } from '../core/displayText';

/** The text of a quote, which gets its marks from the app: without those that some bring along. */
export const bareQuote = (text: string | undefined): string =>
  displayText(text).replace(/^(?:["“]([^"“”]*)["”]|‘([^‘]*)’)$/, '$1$2');
