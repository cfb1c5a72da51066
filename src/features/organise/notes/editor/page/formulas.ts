import { element } from '../../../../../components/study/reader/page/element';
import { wouldMerge } from './separators';
import { isHidden } from './hidden';

// Pages draw formulas with styles, which a note drops: "10⁸" would become "108". The MathML that they
// contain for screen readers has the structure, and is written as a line of text.

const SIGN = /^[+−±×÷·*]$/;
const RELATION = /^[=≠≈<>≤≥→]$/;

/** Whether an element is a binomial: 5 above 2 in brackets, without a line, is written as "⁵C₂". */
const isChoice = (part?: Element | null): boolean =>
  !!part?.matches('mfrac[linethickness^="0"]') &&
  part.previousElementSibling?.textContent === '(' &&
  part.nextElementSibling?.textContent === ')';

function row(parts: HTMLCollection): DocumentFragment {
  const line = new DocumentFragment();
  let wasSpaced = false;
  for (const part of parts) {
    if (isChoice(part.previousElementSibling) || isChoice(part.nextElementSibling)) continue;
    const written = asText(part);
    const [before, next] = [line.textContent!, written.textContent!];
    const isFraction = next.includes('/') || isChoice(part) || isChoice(part.children[1]);
    // "a + b", but "−5"; and "2 1/2" must not become "21/2".
    const isSpaced =
      isFraction || RELATION.test(next) || (SIGN.test(next) && /[\p{L}\p{N})]$/u.test(before));
    if ((isSpaced || wasSpaced) && wouldMerge(before, next)) line.append(' ');
    line.append(written);
    wasSpaced = isSpaced;
  }
  return line;
}

/** Adds brackets around several terms: "1/(a + b)" must not become "1/a + b". */
function withBrackets(part?: Element, written = asText(part)): (Node | string)[] {
  const isSingle = !part?.querySelector(':not(msup):not(msub) > * + *');
  return isSingle && !/\S\s+\S/.test(written.textContent!) ? [written] : ['(', written, ')'];
}

/** `part` is missing if only half of a formula was copied. */
function asText(part?: Element): DocumentFragment {
  const line = new DocumentFragment();
  if (!part) return line;
  const { localName: name, children, textContent } = part;
  const [first, second, third] = children;
  const lowered = /^(msub|munder)/.test(name) && second;
  const raised = /^(msup|mover)$/.test(name) ? second : lowered && third;
  if (isChoice(part)) {
    line.append(element('sup', '', asText(first)), 'C', element('sub', '', asText(second)));
  } else if (name === 'mfrac') line.append(...withBrackets(first), '/', ...withBrackets(second));
  else if (name === 'mroot')
    line.append(element('sup', '', asText(second)), '√', ...withBrackets(first));
  else if (name === 'msqrt') line.append('√', ...withBrackets(part, row(children)));
  else if (name === 'mspace') line.append(part.hasAttribute('linebreak') ? element('br') : ' ');
  // An invisible operator stands between "sin" and "x".
  else if (!first) line.append(textContent!.replace(/[\u2061-\u2064]/g, ' '));
  else line.append(lowered || raised ? asText(first) : row(children));
  if (lowered) line.append(element('sub', '', asText(lowered)));
  if (raised) line.append(element('sup', '', asText(raised)));
  if (part.nextElementSibling && /^m(t[dr]|labeledtr)$/.test(name)) {
    line.append(name === 'mtd' ? ' ' : element('br'));
  }
  return line;
}

/** Replaces each formula by one line of text, although its page holds it twice: drawn and as MathML. */
export function formulasToText(copy: DocumentFragment): void {
  for (const math of copy.querySelectorAll('math')) {
    // Web views up to version 107 copy MathML without its content: the drawn formula beside it stays.
    if (!math.textContent!.trim()) {
      math.remove();
      continue;
    }
    const parent = math.parentElement;
    const drawn = [parent?.previousSibling, parent?.nextSibling].find(
      (part): part is Element => part instanceof Element && part.matches('[aria-hidden="true"]'),
    );
    // Some browsers copy no styles: there, a drawn formula beside the span shows that it was hidden.
    // One that was drawn as an SVG picture has been removed before.
    const isForScreenReaders =
      parent && (isHidden(parent) || (drawn && parent.localName === 'span'));
    const line = element('span', '', asText(math));
    if (math.getAttribute('display') === 'block') line.style.display = 'block';
    // `isInFraction` looks for such a box: "2 1/2" must not become "21/2".
    else if (/^\p{N}+\//u.test(line.textContent)) line.style.display = 'inline-block';
    (isForScreenReaders ? (drawn ?? parent) : math).replaceWith(line);
    // In old web views, MathML elements have no `style`, which the next steps read.
    math.remove();
  }
}
