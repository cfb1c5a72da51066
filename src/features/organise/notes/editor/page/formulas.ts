import { element } from '../../../../../components/study/reader/page/element';
import { wouldMerge } from './separators';
import { isUnseen } from './unseen';

// Pages draw a formula by styles, which don't stay: of "10⁸" they would leave "108". What they tell
// screen readers has its structure, and becomes a line of text.

const SIGN = /^[+−±×÷·*]$/;
const RELATION = /^[=≠≈<>≤≥→]$/;

/** "5 over 2" in brackets, without a line: "⁵C₂". */
const isChoice = (part?: Element | null): boolean =>
  !!part?.matches('mfrac[linethickness^="0"]') &&
  part.previousElementSibling?.textContent === '(' &&
  part.nextElementSibling?.textContent === ')';

function row(parts: HTMLCollection): DocumentFragment {
  const line = new DocumentFragment();
  let wasFree = false;
  for (const part of parts) {
    if (isChoice(part.previousElementSibling) || isChoice(part.nextElementSibling)) continue;
    const spelling = spelled(part);
    const [before, next] = [line.textContent!, spelling.textContent!];
    const isFraction = next.includes('/') || isChoice(part) || isChoice(part.children[1]);
    // "a + b", but "−5"; and "2" with "1/2" is no "21/2".
    const isFree =
      isFraction || RELATION.test(next) || (SIGN.test(next) && /[\p{L}\p{N})]$/u.test(before));
    if ((isFree || wasFree) && wouldMerge(before, next)) line.append(' ');
    line.append(spelling);
    wasFree = isFree;
  }
  return line;
}

/** In brackets where it would be read otherwise: half of a sum is no sum with a half. */
function whole(part?: Element, spelling = spelled(part)): (Node | string)[] {
  const isOne = !part?.querySelector(':not(msup):not(msub) > * + *');
  return isOne && !/\S\s+\S/.test(spelling.textContent!) ? [spelling] : ['(', spelling, ')'];
}

/** A formula of which only a half was copied lacks parts. */
function spelled(part?: Element): DocumentFragment {
  const line = new DocumentFragment();
  if (!part) return line;
  const { localName: name, children, textContent } = part;
  const [first, second, third] = children;
  const lowered = /^(msub|munder)/.test(name) && second;
  const raised = /^(msup|mover)$/.test(name) ? second : lowered && third;
  if (isChoice(part)) {
    line.append(element('sup', '', spelled(first)), 'C', element('sub', '', spelled(second)));
  } else if (name === 'mfrac') line.append(...whole(first), '/', ...whole(second));
  else if (name === 'mroot') line.append(element('sup', '', spelled(second)), '√', ...whole(first));
  else if (name === 'msqrt') line.append('√', ...whole(part, row(children)));
  else if (name === 'mspace') line.append(part.hasAttribute('linebreak') ? element('br') : ' ');
  // Between "sin" and "x" stands a sign that nobody sees.
  else if (!first) line.append(textContent!.replace(/[\u2061-\u2064]/g, ' '));
  else line.append(lowered || raised ? spelled(first) : row(children));
  if (lowered) line.append(element('sub', '', spelled(lowered)));
  if (raised) line.append(element('sup', '', spelled(raised)));
  if (part.nextElementSibling && /^m(t[dr]|labeledtr)$/.test(name)) {
    line.append(name === 'mtd' ? ' ' : element('br'));
  }
  return line;
}

/** Each formula comes once, and as it was seen. */
export function spellFormulas(copy: DocumentFragment): void {
  for (const math of copy.querySelectorAll('math')) {
    // Web views up to 107 copy none: what was drawn beside it stays.
    if (!math.textContent!.trim()) {
      math.remove();
      continue;
    }
    const told = math.parentElement;
    const drawn = [told?.previousSibling, told?.nextSibling].find(
      (part): part is Element => part instanceof Element && part.matches('[aria-hidden="true"]'),
    );
    // Some browsers copy no styles. What was drawn as a picture is gone by now.
    const isTold = told && (isUnseen(told) || (drawn && told.localName === 'span'));
    const line = element('span', '', spelled(math));
    if (math.getAttribute('display') === 'block') line.style.display = 'block';
    // By this it is known as a fraction, which joins no "2" beside it to "21/2".
    else if (/^\p{N}+\//u.test(line.textContent)) line.style.display = 'inline-block';
    (isTold ? (drawn ?? told) : math).replaceWith(line);
    // Old web views know no styles of what is left of it.
    math.remove();
  }
}
