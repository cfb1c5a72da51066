import type { Selected } from './types';

// In a browser, only options, tabs and the like can be "selected"; a button is "pressed". React Native's types lack
// `aria-pressed`, but its browser version supports it.
export const selected: Selected = (isSelected) => ({ 'aria-pressed': isSelected }) as object;
