/*
 * Turns one block of study notes into lines of plain text for the voice. `blockLines` accepts a
 * missing block, `linesOf` chooses the form by block type, and separate helpers build tables,
 * trees, charts and questions. Text is cleaned by `say` and closed with a full stop by
 * `joinSentences` where it has no end mark. An empty string stands for a line with nothing to say,
 * and `blockLines` filters it out at the end.
 */
import type { BlockOf, StudyBlock } from '../../api/shapes/blocks';
import { displayText } from '../../core/displayText';
import { joined, listOf, recordsOf, textOf } from '../../core/fields';
import { formatFigure } from '../../core/formatNumber';
import { optionLetter } from '../../questions/question';

/** Turns a value into one line that can be read aloud. */
export function say(value: unknown): string {
  // Nested arrays are flattened by recursion: `['a', ['b', 'c']]` becomes "a, b, c".
  if (Array.isArray(value)) return sayEach(value).join(', ');
  return displayText(value)
    .replace(/[|•▸►]/g, ' ')
    .replace(/[→⇒➜]/g, ' to ')
    .replace(/\s+/g, ' ')
    .trim();
}

/** Leaves out values without a readable text. */
export const sayEach = (values: unknown): string[] => listOf(values).map(say).filter(Boolean);

/** Joins the readable parts into one line, each with a full stop. */
export const joinSentences = (...parts: unknown[]): string =>
  sayEach(parts)
    .map((part) => (/[।.!?:]$/.test(part) ? part : `${part}.`))
    .join(' ');

/** Empty when the value has no readable text. */
const labelled = (label: string, value: unknown) => (say(value) ? joinSentences(label, value) : '');

/** The entries whose main text is readable, numbered from 1 in the whole list. */
const entriesWith = <Entry extends object>(main: keyof Entry, list: Entry[] | undefined) =>
  listOf(list).flatMap((entry: Entry | null, at) =>
    entry && say(entry[main]) ? [{ ...entry, number: at + 1 }] : [],
  );

/**
 * Reads the title, then one line per row. The first cell is the subject and the others follow
 * their column names: the headers Dam, River, State with the row Jayakwadi, Godavari, Maharashtra
 * give "Jayakwadi. River: Godavari. State: Maharashtra." The first header is not read.
 */
export function tableLines(headers: unknown, rows: unknown, title: unknown): string[] {
  const names = listOf(headers).map(say);
  // A row that is not an array counts as a single cell. Empty cells are kept, unlike in `sayEach`,
  // because a cell finds its header by position.
  const cells = listOf(rows).map((row) => (Array.isArray(row) ? row : [row]).map(say));
  const hasColumns = names.length > 0 || cells.some((row) => row.length > 0);
  // Without this check, a table with no rows would still have its title read.
  if (!cells.length || !hasColumns) return [];
  const rowLine = ([first, ...others]: string[]) => {
    // With fewer than two headers, the later cells have no names. The array goes in as one part,
    // so `say` joins the cells with commas.
    if (names.length < 2) return joinSentences([first, ...others]);
    // `others` starts at the second cell, hence `at + 1`. An empty cell stays empty, so its column
    // name is not read alone.
    const named = others.map((cell, at) => cell && joined([names[at + 1], cell], ': '));
    return joinSentences(first, joined(named, '. '));
  };
  return [joinSentences(title), ...cells.map(rowLine)].filter(Boolean);
}

/** The lines to read aloud for one block of the visual notes. */
export const blockLines = (block: StudyBlock | null | undefined): string[] =>
  block && typeof block === 'object' ? linesOf(block).filter(Boolean) : [];

function linesOf(block: StudyBlock): string[] {
  switch (block.type) {
    case 'HEADING':
    case 'PARAGRAPH':
      return [joinSentences(block.text)];
    case 'LIST': {
      const items = sayEach(block.items);
      if (!items.length) return [];
      const isNumbered = block.style === 'NUMBERED';
      // Numbers are given after unreadable items have been dropped, so the voice counts without
      // gaps. `entriesWith` does the opposite and keeps the original positions.
      const spoken = items.map((item, at) => (isNumbered ? `${at + 1}. ${item}` : item));
      return [block.title, ...spoken].map((line) => joinSentences(line));
    }
    case 'TABLE':
      return tableLines(block.headers, block.rows, block.title);
    case 'DEFINITION':
      return [
        joinSentences(say(block.shareLabel) || 'Definition', block.term),
        joinSentences(block.meaning),
        joinSentences(block.note),
      ];
    case 'FORMULA':
      // The `where` entries are joined with full stops first; passed as an array, they would be
      // joined with commas.
      return [
        joinSentences('Formula', block.title),
        joinSentences(block.formula),
        labelled('Where', sayEach(block.where).join('. ')),
        labelled('For example', block.example),
      ];
    case 'EXAMPLE':
      return [
        joinSentences('Example', block.title),
        joinSentences(block.text),
        labelled('Solution', block.solution),
      ];
    case 'FACT':
      return [joinSentences(block.title, block.text)];
    case 'SUMMARY': {
      const points = sayEach(block.points);
      if (!points.length) return [];
      return [say(block.title) || 'In short', ...points].map((line) => joinSentences(line));
    }
    case 'MINDMAP':
      // An array of children is one part of the sentence: "Rivers" with "Bhima" and "Tapi" becomes
      // "Rivers. Bhima, Tapi."
      return [
        joinSentences('Mind map', block.title, block.center),
        ...entriesWith('label', block.branches).map(({ label, children }) =>
          joinSentences(label, children),
        ),
      ];
    case 'TREE':
      return [joinSentences('Classification', block.title), ...treeLines(block.nodes)];
    case 'FLOWCHART':
      // If the second of three steps has no label, the voice says "Step 1" and "Step 3", which
      // matches the places in the full list.
      return [
        joinSentences('Process', block.title),
        ...entriesWith('label', block.steps).map(({ number, label, note }) =>
          joinSentences(`Step ${number}`, label, note),
        ),
      ];
    case 'TIMELINE':
      return [
        joinSentences('Timeline', block.title),
        ...entriesWith('what', block.events).map(({ when, what }) => joinSentences(when, what)),
      ];
    case 'CHART':
      return chartLines(block);
    case 'IMAGE':
      return [labelled('Figure', say(block.caption) || block.alt)];
    case 'DIAGRAM':
      return [
        joinSentences('Diagram', block.title),
        ...entriesWith('label', block.parts).map(({ number, label, detail }) =>
          joinSentences(`${number}. ${label}`, detail),
        ),
        joinSentences(block.caption),
      ];
    case 'QUESTION':
      return questionLines(block);
    default: {
      // A block type that this version of the app doesn't know.
      const { title, text } = block satisfies never as Record<string, unknown>;
      return [joinSentences(title, text)];
    }
  }
}

/**
 * Goes depth first, each parent before its children. The prefix does not grow with depth: A, its
 * child B and B's child C give "A.", "Under, B." and "Under, C." A node without a readable label
 * drops out together with everything below it.
 */
const treeLines = (nodes: BlockOf<'TREE'>['nodes'], prefix = ''): string[] =>
  entriesWith('label', nodes).flatMap(({ label, detail, children }) => [
    joinSentences(prefix + say(label), detail),
    ...treeLines(children, 'Under, '),
  ]);

function chartLines({ title, labels, series, unit, source }: BlockOf<'CHART'>) {
  const seriesLine = (name: unknown, values: unknown) => {
    // Labels and values are paired by position. A point that lacks either is left out without
    // shifting the others; the label 2021, the value 45 and the unit "percent" give "2021, 45
    // percent".
    const items = listOf(labels).map((label, at) => {
      const value = formatFigure(listOf(values)[at]);
      return say(label) && value ? `${say(label)}, ${value} ${say(unit)}`.trim() : '';
    });
    const spoken = items.filter(Boolean).join('. ');
    // A series without a usable point gives an empty string, so its name is not read alone.
    return spoken && joinSentences(name, spoken);
  };
  return [
    joinSentences('Chart', title),
    ...recordsOf(series).map(({ name, values }) => seriesLine(name, values)),
    labelled('Source', source),
  ];
}

function questionLines(block: BlockOf<'QUESTION'>) {
  if (!say(block.question)) return [];
  const options = listOf(block.options);
  // `answerIndex` counts empty options, the letters don't.
  const index = textOf(block.answerIndex).trim();
  // The check for an empty index matters because `Number('')` is 0: a question without an index
  // would otherwise name its first option as the answer.
  const right = index ? say(options[Number(index)]) : '';
  // Counts the readable options before the right one. If option 1 of 0 to 2 is empty and the index
  // is 2, one readable option comes before it, so it gets `optionLetter(1)`, the same letter it is
  // read with below.
  const letter = optionLetter(sayEach(options.slice(0, Number(index))).length);
  return [
    joinSentences('Check yourself'),
    joinSentences(block.question),
    ...sayEach(options).map((option, at) => joinSentences(optionLetter(at), option)),
    right
      ? joinSentences(`The answer is ${letter}`, right)
      : labelled('The answer is', block.answer),
    labelled('Why', block.explanation),
  ];
}
