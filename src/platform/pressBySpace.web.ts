import type { KeyboardEvent } from 'react';
import type { PressBySpace } from './types';

const ROLES = ['radio', 'checkbox', 'switch', 'tab'];

const keys = {
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { key, target, currentTarget, repeat } = event;
    if (key !== ' ' || target !== currentTarget) return;
    // The space bar would also scroll the page.
    event.preventDefault();
    if (!repeat) currentTarget.click();
  },
};

// React Native's browser version does this for buttons only.
export const pressBySpace: PressBySpace = (role) =>
  role && ROLES.includes(role) ? keys : undefined;
