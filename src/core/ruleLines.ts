import { textOf } from './fields';

/** A line of a study text that only separates two sections, such as "-----". */
export const RULE_LINE = /^[ \t]*[-–—_*=#]{3,}[ \t]*$/m;

/** Without the blank lines around it. Its first line stays indented: some texts lay out columns with blanks. */
export const withoutBlankEnds = (text: string): string => text.replace(/^\s*\n/, '').trimEnd();

/** A study text with a blank line in place of each such line: for where no rules are drawn. */
export const withoutRules = (text: unknown): string =>
  textOf(text).split(RULE_LINE).map(withoutBlankEnds).filter(Boolean).join('\n\n');
