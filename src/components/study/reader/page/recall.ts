import type { StudyBlock } from '../../../../api/shapes/blocks';
import { listOf, recordsOf, textOf } from '../../../../core/fields';
import { element } from './element';

let isOn = false;

export const isRecalling = () => isOn;
export const toggleRecall = () => {
  isOn = !isOn;
};

/** Draws with all answers visible, even in recall mode. */
export function withAnswers<Drawn>(draw: () => Drawn): Drawn {
  const wasOn = isOn;
  isOn = false;
  try {
    return draw();
  } finally {
    isOn = wasOn;
  }
}

/** A text that a learner should know: in recall mode it is covered until it is tapped. */
export function answer(value: unknown, className = ''): HTMLElement | null {
  const text = textOf(value);
  if (!text) return null;
  const shown = element('span', className, text);
  if (!isOn) return shown;

  const cover = element('button', `cover ${className}`, text);
  cover.setAttribute('aria-label', 'Reveal answer');
  cover.onclick = (event) => {
    event.stopPropagation();
    shown.classList.add('revealed');
    // The focus makes a screen reader read the answer.
    shown.tabIndex = -1;
    cover.replaceWith(shown);
    shown.focus({ preventScroll: true });
  };
  return cover;
}

/** Whether recall mode covers anything in the block. A question always hides its answer itself. */
export function hasAnswers(block: StudyBlock): boolean {
  switch (block.type) {
    case 'DEFINITION':
      return Boolean(block.meaning);
    case 'TIMELINE':
      return recordsOf(block.events).some(({ when, what }) => when && what);
    case 'TABLE':
      return [block.headers, ...listOf(block.rows)].some((cells) => listOf(cells).length > 1);
    case 'TREE':
      return JSON.stringify(listOf(block.nodes)).includes('"detail":');
    case 'MINDMAP':
      return recordsOf(block.branches).some(({ children }) => listOf(children).length > 0);
    case 'HEADING':
    case 'PARAGRAPH':
    case 'LIST':
    case 'FORMULA':
    case 'EXAMPLE':
    case 'FACT':
    case 'SUMMARY':
    case 'FLOWCHART':
    case 'CHART':
    case 'IMAGE':
    case 'DIAGRAM':
    case 'QUESTION':
      return false;
    default:
      block satisfies never;
      return false;
  }
}
