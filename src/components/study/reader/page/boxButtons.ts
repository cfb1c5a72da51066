/*
 * Adds a save and a share button to a box. A click posts the box's kind and index, and the save
 * button changes its look only when `setSavedBoxes` brings a new list.
 */
import type { PageBoxKind } from '../pageTypes';
import { icon } from './drawing';
import { element } from './element';
import { post } from './page';

/**
 * Kept for boxes that are drawn after the list arrived.
 */
let saved: string[] = [];

function showSaved(button: HTMLElement) {
  const isSaved = saved.includes(button.dataset.box!);
  button.classList.toggle('saved', isSaved);
  button.setAttribute('aria-label', isSaved ? 'Remove from Revision' : 'Save this box to Revision');
}

export function setSavedBoxes(keys: string[]): void {
  saved = keys;
  document.querySelectorAll<HTMLElement>('[data-box]').forEach(showSaved);
}

/** The buttons only post a request: a box is shown as saved once the app says so. */
export function addBoxButtons(box: HTMLElement, kind: PageBoxKind, index: number): void {
  const button = (name: 'bookmark' | 'share', type: 'saveBox' | 'shareBox') => {
    const made = element('button', '', icon(name));
    made.onclick = (event) => {
      // Otherwise the click would also reach handlers on the box around the button.
      event.stopPropagation();
      post({ type, kind, index });
    };
    return made;
  };
  const save = button('bookmark', 'saveBox');
  // Must have the same form as the keys in `saved`, and be set before `showSaved` reads it.
  save.dataset.box = `${kind}:${index}`;
  showSaved(save);
  const share = button('share', 'shareBox');
  share.setAttribute('aria-label', 'Share this box as an image');
  box.classList.add('with-buttons');
  box.append(element('div', 'box-buttons', save, share));
}
