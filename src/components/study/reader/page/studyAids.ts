/*
 * Builds the section with the study aids and the ways to go on from the topic. Each kind of aid
 * passes through `group`, which draws its boxes and gives them buttons; the mode and topic buttons
 * follow. A tap on those changes nothing here: it only posts a message, and the receiver decides
 * what happens. The section goes to the end of the body, so its place depends on when
 * `buildStudyAids` is called.
 */
import { displayTexts } from '../../../../core/displayText';
import { listOf, textOf } from '../../../../core/fields';
import type { PageBoxKind, PageMessage } from '../pageTypes';
import { separator, box, line, table, type Tint } from './box';
import { addBoxButtons } from './boxButtons';
import { icon, type IconName } from './drawing';
import { element } from './element';
import { post, start } from './page';

export function buildStudyAids(): void {
  const { mnemonics, examTraps, comparisonTables } = displayTexts(start.aids);
  // A kind without aids gives null and is filtered out, so `groups.length` tells whether the
  // "Study Aids" heading has anything below it. The section itself is added in any case, for the
  // mode buttons.
  const groups = [
    group('Mnemonics', 'indigo', 'mnemonic', mnemonics, (aid) =>
      box('indigo', aid.for, aid.device, line('muted', aid.explanation)),
    ),
    group('Exam Traps', 'rose', 'trap', examTraps, (trap, index) =>
      box(
        'rose',
        '',
        '',
        element('span', 'badge', String(index + 1)),
        separator('.'),
        textOf(trap),
      ),
    ),
    group('Comparisons', 'emerald', 'table', comparisonTables, ({ title, headers, rows }) => {
      const cells = listOf(rows).map((row) => listOf(row).map(textOf));
      return box('emerald', '', title, table(listOf(headers), cells));
    }),
  ].filter((drawn) => drawn !== null);

  const section = element('section');
  section.id = 'aids';
  if (groups.length) section.append(element('h2', '', 'Study Aids'), ...groups);
  section.append(
    element('h3', 'continue', 'Continue with this topic'),
    element(
      'div',
      'modes',
      mode('flash', 'Flash', 'lightning'),
      mode('practice', 'Practice', 'book'),
      mode('test', 'Test', 'clipboard'),
    ),
  );
  if (start.nextTitle) section.append(topicCard('Next topic', start.nextTitle, 1));
  if (start.prevTitle) section.append(topicCard('Previous topic', start.prevTitle, -1));
  document.body.append(section);
}

function group<Aid>(
  name: string,
  tint: Tint,
  kind: PageBoxKind,
  aids: Aid[],
  draw: (aid: Aid, index: number) => HTMLElement,
) {
  if (!aids.length) return null;
  const boxes = aids.map((aid, index) => {
    const drawn = draw(aid, index);
    // The index counts from 0 within its own kind, so it identifies an aid only together with
    // `kind`. The badge of a trap shows one more: index 0 reads 1.
    addBoxButtons(drawn, kind, index);
    return drawn;
  });
  return element('div', tint, element('h3', 'aids-name', `${name} (${aids.length})`), ...boxes);
}

function mode(
  name: Extract<PageMessage, { type: 'mode' }>['mode'],
  text: string,
  iconName: IconName,
) {
  const button = element('button', `to-${name}`, icon(iconName), text);
  button.onclick = () => post({ type: 'mode', mode: name });
  return button;
}

/**
 * `dir` is posted as it is: 1 for the next topic, -1 for the previous one. It also puts the arrow
 * on the side it points to, after the text or before it.
 */
function topicCard(name: string, title: string, dir: 1 | -1) {
  const text = element('span', 'grow', element('small', '', name), element('span', 'topic', title));
  const isNext = dir === 1;
  const button = element('button', isNext ? 'go next' : 'go', text);
  if (isNext) button.append(icon('right'));
  else button.prepend(icon('left'));
  button.onclick = () => post({ type: 'nav', dir });
  return button;
}
