/*
 * Builds the rows a filter form needs: for each field of StatusFilters a caption, the choices and
 * a sentence on what the current choice does. Six rows are fixed at load time, while the subjects
 * row is made anew on each call, because its options come from the syllabus. Names and option
 * values are those of the filters themselves, so a row's name and a tapped value can go to
 * `choose` as they are.
 */
import type { CategoryTree } from '../../../api/shapes/auth';
import { STALENESS_WINDOWS, windowLabel } from '../../../questions/reviewWindows';
import { DIFFICULTIES, QUESTION_FORMATS } from '../../../syllabus/questionTables';
import {
  ATTEMPT_BUCKETS,
  attemptsLabel,
  SOURCE_FILTERS,
  TIME_WINDOWS,
  timeWindowLabel,
  type FilterName,
  type StatusFilters,
} from './statusFilters';
import { difficultySummary, formatSummary } from './statusPools';
import { displayText } from '../../../core/displayText';

export interface Option {
  value: string | number;
  label: string;
}

export interface FilterRowTexts {
  name: FilterName;
  caption: string;
  options: readonly Option[];
  /** What a choice means; asked for only when there is one. */
  hint: (filters: StatusFilters) => string;
}

/**
 * Marks the choices as lower bounds: "30s" becomes "30s+". The rows are copied, so TIME_WINDOWS
 * keeps the plain label that timeWindowLabel reads; the hints add their own plus sign.
 */
const orMore = (rows: readonly Option[]): Option[] =>
  rows.map(({ value, label }) => ({ value, label: `${label}+` }));

/**
 * Has a key for every value of `source`, the empty one included, so the lookup in the hint needs
 * no fallback.
 */
const SOURCE_HINTS = {
  '': '',
  pyq: 'Showing only questions asked in a real past paper.',
  practice: 'Showing only authored practice questions — past papers are excluded.',
};

const FILTER_ROWS: FilterRowTexts[] = [
  {
    name: 'days',
    caption: 'Not practiced for',
    options: orMore(STALENESS_WINDOWS),
    hint: ({ days }) =>
      `Showing questions you last practiced ${windowLabel(days)}+ ago. Unsolved questions are unaffected — they've never been practiced.`,
  },
  {
    name: 'seconds',
    caption: 'Time taken',
    options: orMore(TIME_WINDOWS),
    hint: ({ seconds }) =>
      `Showing questions you spent ${timeWindowLabel(seconds)}+ on in your last timed attempt. Unsolved questions are unaffected — they've never been timed.`,
  },
  {
    name: 'attempts',
    caption: 'Attempts',
    options: ATTEMPT_BUCKETS,
    hint: ({ attempts }) =>
      `Showing questions you've attempted ${attemptsLabel(attempts)}. Unsolved questions are unaffected — they've never been attempted.`,
  },
  {
    name: 'difficulties',
    caption: 'Difficulty',
    options: DIFFICULTIES,
    // In lower case to fit inside the sentence: EASY and MEDIUM give "only easy or medium
    // questions".
    hint: (filters) =>
      `Showing only ${difficultySummary(filters).toLowerCase()} questions. Questions whose difficulty was never tagged are excluded.`,
  },
  {
    name: 'formats',
    caption: 'Question type',
    options: QUESTION_FORMATS,
    hint: (filters) =>
      `Showing only ${formatSummary(filters).toLowerCase()} questions. Questions whose type was never tagged are excluded.`,
  },
  {
    name: 'source',
    caption: 'Source',
    options: SOURCE_FILTERS,
    hint: ({ source }) => SOURCE_HINTS[source],
  },
];

/** Without duplicates: some subjects and papers share a name. */
function subjectNames({ categories }: CategoryTree): string[] {
  // Subjects go first, and the Set keeps a repeated name at its first position: Polity and "" with
  // CSAT and Polity give Polity, CSAT.
  const names = [...categories.subject, ...categories.exam].map(({ mainTopic }) => mainTopic);
  return [...new Set(names)].filter(Boolean);
}

/** The subjects have no options until they are known. */
export function filterRows(syllabus: CategoryTree | undefined): FilterRowTexts[] {
  const names = syllabus ? subjectNames(syllabus) : [];
  // `value` stays the raw name, which the filters hold and the request sends; only the label is
  // changed for display.
  const options = names.map((name) => ({ value: name, label: displayText(name) }));
  return [...FILTER_ROWS, { name: 'subjects', caption: 'Subjects', options, hint: () => '' }];
}
