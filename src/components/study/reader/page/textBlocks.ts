/*
 * Turns the blocks that consist mainly of text into elements, with a function for each kind and
 * the shared helpers for boxes, lines and rows. Most of them just build and return an element.
 * `question` also handles a tap, and keeps whether it is open only in its elements, so a question
 * that is drawn again starts closed.
 */
import type { BlockOf } from '../../../../api/shapes/blocks';
import { listOf, textOf } from '../../../../core/fields';
import { optionLetter } from '../../../../questions/question';
import { separator, box, dotRow, line, numberRow, rows, type Tint } from './box';
import { element } from './element';
import { answer } from './recall';

/**
 * Level 3 gives an `h4`, and every other level, even a missing one, an `h3`.
 */
export const heading = ({ level, text }: BlockOf<'HEADING'>) =>
  element(level === 3 ? 'h4' : 'h3', 'heading', textOf(text));

export const paragraph = ({ text }: BlockOf<'PARAGRAPH'>) =>
  element('p', 'paragraph', textOf(text));

export const list = ({ title, items, style }: BlockOf<'LIST'>) =>
  box(
    'plain',
    '',
    title,
    rows(items, (item, index) =>
      style === 'NUMBERED' ? numberRow('indigo', index, item) : dotRow('indigo', item),
    ),
  );

export const definition = ({ term, meaning, note }: BlockOf<'DEFINITION'>) =>
  box('indigo', 'Definition', term, element('div', '', answer(meaning)), line('muted', note));

/**
 * The example is checked before "e.g." is put in front of it: with the prefix, the line would
 * never be empty.
 */
export const formula = (block: BlockOf<'FORMULA'>) =>
  box(
    'violet',
    'Formula',
    block.title,
    line('formula', block.formula),
    ...listOf(block.where).map((symbol) => line('muted', symbol)),
    textOf(block.example) ? line('', `e.g. ${textOf(block.example)}`) : null,
  );

export const example = ({ title, text, solution }: BlockOf<'EXAMPLE'>) =>
  box('sky', 'Example', title, line('', text), line('solution', solution));

const TONES: Record<string, { tint: Tint; name: string }> = {
  TIP: { tint: 'emerald', name: 'Remember' },
  WARNING: { tint: 'amber', name: 'Careful' },
};

export function fact({ title, text, tone }: BlockOf<'FACT'>) {
  // A missing or unknown tone gives a sky box named "Note". The block's own title replaces the
  // name but not the tint: a `TIP` titled "Units" is still emerald.
  const { tint, name } = TONES[tone ?? ''] ?? { tint: 'sky', name: 'Note' };
  return box(tint, textOf(title) || name, '', line('', text));
}

export const summary = ({ title, points }: BlockOf<'SUMMARY'>) =>
  box(
    'emerald',
    textOf(title) || 'Summary',
    '',
    rows(points, (point) => dotRow('emerald', point)),
  );

export function question(block: BlockOf<'QUESTION'>) {
  const options = rows(block.options, (option, index) =>
    element(
      'li',
      'row lettered',
      element('b', '', `${optionLetter(index)}.`),
      separator(),
      textOf(option),
    ),
  );
  const hint = textOf(block.hint) ? line('muted', `💡 ${textOf(block.hint)}`) : null;
  const panel = element(
    'div',
    'answer',
    line('title', block.answer),
    line('muted', block.explanation),
  );
  panel.hidden = true;
  // Lets the script focus the panel, which a `div` otherwise doesn't allow, without making it a
  // stop for the Tab key.
  panel.tabIndex = -1;

  const show = element('button', 'show-answer', 'Show answer');
  show.onclick = () => {
    // Has to come before the focus, since a hidden element can't take it.
    panel.hidden = false;
    // The button that had the focus goes: a screen reader continues at the answer.
    panel.focus({ preventScroll: true });
    show.remove();
    hint?.remove();
    // The index counts from 0, so 1 marks the second option. The type is checked because 0 is a
    // valid answer; an index beyond the options marks nothing.
    if (typeof block.answerIndex === 'number') {
      options.children[block.answerIndex]?.classList.add('right');
    }
  };
  return box(
    'rose',
    'Check yourself',
    '',
    line('title', block.question),
    options,
    hint,
    show,
    panel,
  );
}
