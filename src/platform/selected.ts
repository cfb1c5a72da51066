import type { Selected } from './types';

export const selected: Selected = (isSelected) => ({ 'aria-selected': isSelected });
