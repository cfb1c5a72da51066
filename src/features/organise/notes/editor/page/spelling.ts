import { element } from '../../../../../components/study/reader/page/element';

// A formula as a line of text, with which every browser and every page of the app can do something.

const INFIX = /^[=≠≈≡<>≤≥+−\-±×÷·∗*/:→⇒∝∈∪∩∧∨]$/;
/** Signs above a letter or a figure, as those of the alphabet that join it. */
const ACCENTS: Record<string, string> = {
  '‾': '\u0305',
  '¯': '\u0305',
  ˉ: '\u0305',
  '^': '\u0302',
  '˙': '\u0307',
  '~': '\u0303',
  '→': '\u20d7',
};

function line(...parts: (Node | string)[]): DocumentFragment {
  const made = new DocumentFragment();
  made.append(...parts);
  return made;
}
const raised = (part?: Element) => element('sup', '', spelled(part));
const lowered = (part?: Element) => element('sub', '', spelled(part));

const isToken = ({ children, textContent }: Element): boolean =>
  children.length === 1
    ? isToken(children[0]!)
    : !children.length && !/\s/.test(textContent!.trim());

/** In brackets where it would be read otherwise: half of a sum is no sum with a half. */
function whole(part: Element | undefined, isClear: (part: Element, text: string) => boolean) {
  const spelling = spelled(part);
  const text = spelling.textContent!;
  const isOne = !part || isToken(part) || /^\([^()]*\)$/.test(text) || isClear(part, text);
  return isOne ? spelling : line('(', spelling, ')');
}
const isPower = (part: Element) => part.matches('msup, msub, msubsup');
const isProduct = (_part: Element, text: string) => /^[^\s+−/-]+$/.test(text);

function row(parts: Element[]): DocumentFragment {
  const made = line();
  let isLoose = false;
  for (const part of parts) {
    const spelling = spelled(part);
    const last = made.textContent!.slice(-1);
    const next = spelling.textContent!;
    const isInfix = part.matches('mo') && INFIX.test(next) && /[^\s([{,]/.test(last);
    const isFraction = part.matches('mfrac, mroot') || part.querySelector('mfrac') !== null;
    // "2" and "1/2" are no "21/2".
    const isTouching = /[\p{L}\p{N})]/u.test(last) && /^[\p{L}\p{N}(√]/u.test(next);
    if (isInfix || (isTouching && (isFraction || isLoose))) made.append(' ');
    made.append(spelling, isInfix ? ' ' : '');
    isLoose = isFraction || part.matches('msqrt');
  }
  return made;
}

function rows(parts: Element[]): DocumentFragment {
  const made = line();
  for (const part of parts) made.append(made.hasChildNodes() ? element('br') : '', spelled(part));
  return made;
}

function underAndOver(part: Element, base?: Element, sign?: Element): DocumentFragment {
  const accent = part.matches('mover') && ACCENTS[sign?.textContent.trim() ?? ''];
  if (!accent) return line(spelled(base), part.matches('mover') ? raised(sign) : lowered(sign));
  return line(spelled(base).textContent!.replace(/[\p{L}\p{N}]/gu, `$&${accent}`));
}

/** What a formula in MathML says. */
export function spelled(part?: Element): DocumentFragment {
  if (!part) return line();
  const parts = [...part.children];
  const [first, second, third] = parts;
  switch (part.localName) {
    case 'mi':
    case 'mn':
    case 'mo':
    case 'ms':
    case 'mtext':
      // "sin x" has a sign between its parts that nobody sees.
      return line(part.textContent!.replace(/\u2061/g, ' ').replace(/[\u2062-\u2064\u200b]/g, ''));
    case 'mspace':
      return line(parseFloat(part.getAttribute('width') ?? '') > 0.2 ? ' ' : '');
    case 'mphantom':
      return line();
    case 'msup':
      return line(
        whole(first, () => false),
        raised(second),
      );
    case 'msub':
      return line(
        whole(first, () => false),
        lowered(second),
      );
    case 'msubsup':
    case 'munderover':
      return line(
        whole(first, () => false),
        lowered(second),
        raised(third),
      );
    case 'munder':
    case 'mover':
      return underAndOver(part, first, second);
    case 'mfrac': {
      // Without its line it is a choice of some among many.
      const sign = /^0/.test(part.getAttribute('linethickness') ?? '') ? ' ' : '/';
      return line(whole(first, isProduct), sign, whole(second, isPower));
    }
    case 'msqrt':
      return line('√', parts.length > 1 ? line('(', row(parts), ')') : whole(first, isPower));
    case 'mroot':
      return line(raised(second), '√', whole(first, isPower));
    case 'mtable':
      return rows(parts);
    case 'mtr':
      return line(...parts.flatMap((cell, at) => [at ? ' ' : '', spelled(cell)]));
    default:
      return row(parts);
  }
}
