import type { KeyboardEvent } from 'react';
import type { PressBySpace } from './types';

const ROLES = ['radio', 'checkbox', 'switch', 'tab'];

const keys = {
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { key, target, currentTarget, repeat } = event;
    if (key !== ' ' || target !== currentTarget) return;
    // Otherwise the page scrolls.
    event.preventDefault();
    if (!repeat) currentTarget.click();
  },
};

// React Native's browser version does it for buttons alone.
export const pressBySpace: PressBySpace = (role) =>
  role && ROLES.includes(role) ? keys : undefined;
