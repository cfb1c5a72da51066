import type { StudyHighlight } from '../../api/shapes/books';

interface HighlightColors {
  bg: string;
  /** The translucent colour behind highlighted text. */
  bgAlpha: string;
  border: string;
}

export const HIGHLIGHT_COLORS: Record<StudyHighlight['color'], HighlightColors> = {
  yellow: { bg: '#FFEB3B', bgAlpha: 'rgba(255, 235, 59, 0.6)', border: '#FDD835' },
  green: { bg: '#4CAF50', bgAlpha: 'rgba(76, 175, 80, 0.6)', border: '#388E3C' },
  blue: { bg: '#2196F3', bgAlpha: 'rgba(33, 150, 243, 0.6)', border: '#1976D2' },
  pink: { bg: '#E91E63', bgAlpha: 'rgba(233, 30, 99, 0.6)', border: '#C2185B' },
  orange: { bg: '#FF9800', bgAlpha: 'rgba(255, 152, 0, 0.6)', border: '#F57C00' },
  purple: { bg: '#9C27B0', bgAlpha: 'rgba(156, 39, 176, 0.6)', border: '#7B1FA2' },
};

/** The service may know colours that this version doesn't. */
export const highlightColors = (color: string | undefined): HighlightColors =>
  // The reader's page uses this function too, and old web views have no `Object.hasOwn`.
  Object.entries(HIGHLIGHT_COLORS).find(([name]) => name === color)?.[1] ?? HIGHLIGHT_COLORS.yellow;
