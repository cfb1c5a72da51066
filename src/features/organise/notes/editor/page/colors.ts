import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';

const NAMES = ['--text', '--strong', '--muted', '--accent', '--code', '--spoken-text'];

/** As a style writes them. Black is that of highlighted text. */
function colorsOfPage(): Set<string> {
  const found = new Set(['rgb(0, 0, 0)']);
  for (const scheme of ['dark', 'light']) {
    const probe = element('i', scheme);
    document.body.append(probe);
    const look = getComputedStyle(probe);
    for (const name of NAMES) {
      probe.style.color = look.getPropertyValue(name).trim();
      found.add(probe.style.color);
    }
    probe.remove();
  }
  return found;
}
let ofPage: Set<string> | null = null;

/**
 * Where lines are joined or pasted, the browser writes the colour that they had on the page into them.
 * Nobody could read that in the other scheme.
 */
export function dropColorsOfPage(): void {
  ofPage ??= colorsOfPage();
  for (const colored of text.querySelectorAll<HTMLElement>('[style*="color:"]')) {
    if (!ofPage.has(colored.style.color)) continue;
    colored.style.removeProperty('color');
    if (!colored.getAttribute('style')) colored.removeAttribute('style');
  }
}
