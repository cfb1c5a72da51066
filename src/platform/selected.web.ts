import type { Selected } from './types';

// In a browser only options, tabs and the like can be "selected": a button is "pressed". React
// Native's types don't know the word, its browser version does.
export const selected: Selected = (isSelected) => ({ 'aria-pressed': isSelected }) as object;
