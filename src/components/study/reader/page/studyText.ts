import type { PageCommands } from '../pageTypes';
import { element, post, start } from './page';

export const commands = {} as Omit<PageCommands, 'renderShareCard' | 'setSavedBoxes'>;

export function buildStudyText(): void {
  const content = element('div', '', start.text);
  content.id = 'content';
  document.body.append(content);
}

export function reportScroll(): void {
  post({ type: 'scroll', pct: 0, atTop: true, atEnd: false });
}
