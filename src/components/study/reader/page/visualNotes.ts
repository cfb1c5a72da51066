/*
 * Shows the blocks of the visual notes, with chips that filter them by group and a button for
 * recall mode. The filter is kept in `shown`, the recall mode in the recall module. Neither
 * updates the page by itself: `draw` has to follow each change, and it empties the section and
 * builds everything anew. The blocks are read from `start` once, when this module loads.
 */
import type { BlockKind, StudyBlock } from '../../../../api/shapes/blocks';
import { displayTexts } from '../../../../core/displayText';
import { isShareableBlock } from '../../../../share/blocks/studyBlockShare';
import { drawBlock } from './block';
import { addBoxButtons } from './boxButtons';
import { element } from './element';
import { start } from './page';
import { hasAnswers, isRecalling, toggleRecall } from './recall';

/** In the order in which they are offered. */
const GROUPS = ['Recap', 'Tables', 'Timeline', 'Maps', 'Self-check'] as const;
type Group = (typeof GROUPS)[number];

/** Null for kinds that only "All" shows. Headings are shown in every group. */
const GROUP_OF: Record<BlockKind, Group | null> = {
  SUMMARY: 'Recap',
  FACT: 'Recap',
  DEFINITION: 'Recap',
  TABLE: 'Tables',
  CHART: 'Tables',
  TIMELINE: 'Timeline',
  FLOWCHART: 'Timeline',
  MINDMAP: 'Maps',
  TREE: 'Maps',
  DIAGRAM: 'Maps',
  QUESTION: 'Self-check',
  EXAMPLE: 'Self-check',
  HEADING: null,
  PARAGRAPH: null,
  LIST: null,
  FORMULA: null,
  IMAGE: null,
};

const blocks = displayTexts(start.blocks);
/**
 * Headings belong to no group, so they aren't counted even though every filter shows them.
 */
const sizeOf = (group: Group) => blocks.filter(({ type }) => GROUP_OF[type] === group).length;

const section = element('section');
section.id = 'blocks';
/** Null for all blocks. */
let shown: Group | null = null;

export function buildVisualNotes(): void {
  if (!blocks.length) return;
  document.body.append(section);
  draw();
}

/**
 * Returns early if nothing is filtered, because a redraw would lose what the reader has opened in
 * the blocks.
 */
export function showAllBlocks(): void {
  if (!shown) return;
  shown = null;
  draw();
}

function draw() {
  section.textContent = '';
  const count = shown ? ` (${sizeOf(shown)} of ${blocks.length})` : '';
  const title = element('h2', '', `Visual Notes${count}`);
  // Looks at all blocks, not just the shown ones, so the recall button stays in place under every
  // filter.
  section.append(element('div', 'section-head', title, blocks.some(hasAnswers) && recallButton()));

  // A size of 0 counts as false, which drops empty groups. With only one group left there are no
  // chips: 3 tables among 5 paragraphs aren't worth a filter.
  const offered = GROUPS.filter(sizeOf);
  if (offered.length > 1) {
    section.append(element('div', 'chips', ...[null, ...offered].map(filterChip)));
  }
  // Skips blocks inside the loop instead of filtering the list first, so `index` stays the
  // position among all blocks whichever filter is on.
  blocks.forEach((block, index) => {
    if (shown && block.type !== 'HEADING' && GROUP_OF[block.type] !== shown) return;
    const drawn = drawIfPossible(block);
    if (!drawn) return;
    if (isShareableBlock(block)) addBoxButtons(drawn, 'block', index);
    section.append(drawn);
  });
}

/** A block that can't be drawn must not keep the others from being drawn. */
function drawIfPossible(block: StudyBlock) {
  try {
    return drawBlock(block);
  } catch {
    return null;
  }
}

/** A tap redraws all buttons, so the focus has to go to the new one, which `selector` finds. */
function redrawButton(name: string, className: string, selector: string, change: () => void) {
  // The order matters: `draw` needs the new state, and `selector` must run after it, since the
  // tapped button is no longer in the page by then.
  const button = element('button', className, name);
  button.onclick = () => {
    change();
    draw();
    section.querySelector<HTMLElement>(selector)?.focus({ preventScroll: true });
  };
  return button;
}

function recallButton() {
  const [name, className] = isRecalling()
    ? ['Show answers', 'chip recall on']
    : ['Recall mode', 'chip recall'];
  return redrawButton(name, className, '.recall', toggleRecall);
}

function filterChip(group: Group | null) {
  const name = group ? `${group} ${sizeOf(group)}` : 'All';
  const isOn = group === shown;
  // After the redraw, the tapped chip is the one that is on. `.chips` is needed in the selector
  // because the recall button can have the class `on`, too.
  const button = redrawButton(name, isOn ? 'chip on' : 'chip', '.chips .on', () => {
    shown = group;
  });
  button.setAttribute('aria-pressed', String(isOn));
  return button;
}
