import { tints } from '../../../ui/theme';

/** The colours in which the cards rate the user's figures. */
export const toneColors = {
  emerald: tints.emerald,
  indigo: tints.indigo,
  violet: '#8b5cf6',
  amber: tints.amber,
  rose: tints.rose,
} as const;
export type Tone = keyof typeof toneColors;
