import type { MarkColor } from './markColors';

interface StickySurfaceColors {
  /** The background of the card and of its editor. */
  bg: string;
  border: string;
  /** For title, body and icons. */
  text: string;
  /** For tags, idle icons and other secondary texts. */
  muted: string;
  /** The round button that chooses the colour. */
  swatch: string;
}

const surface = (
  bg: string,
  border: string,
  text: string,
  muted: string,
  swatch: string,
): StickySurfaceColors => ({ bg, border, text, muted, swatch });

const light: Record<MarkColor, StickySurfaceColors> = {
  yellow: surface('#fef3c7', '#fcd34d', '#451a03', '#92400e', '#fcd34d'),
  green: surface('#d1fae5', '#6ee7b7', '#022c22', '#047857', '#6ee7b7'),
  blue: surface('#e0f2fe', '#7dd3fc', '#082f49', '#0369a1', '#7dd3fc'),
  pink: surface('#fce7f3', '#f9a8d4', '#500724', '#be185d', '#f9a8d4'),
  orange: surface('#ffedd5', '#fdba74', '#431407', '#c2410c', '#fdba74'),
  purple: surface('#ede9fe', '#c4b5fd', '#2e1065', '#6d28d9', '#c4b5fd'),
};

const dark: typeof light = {
  yellow: surface('#2c1f04', '#a16207', '#fef3c7', '#fcd34d', '#f59e0b'),
  green: surface('#052e21', '#047857', '#d1fae5', '#6ee7b7', '#10b981'),
  blue: surface('#082f49', '#0369a1', '#e0f2fe', '#7dd3fc', '#0ea5e9'),
  pink: surface('#3b0723', '#be185d', '#fce7f3', '#f9a8d4', '#ec4899'),
  orange: surface('#3a1a06', '#c2410c', '#ffedd5', '#fdba74', '#f97316'),
  purple: surface('#2a1065', '#6d28d9', '#ede9fe', '#c4b5fd', '#8b5cf6'),
};

/** The colours of a sticky note; yellow if its own isn't known. */
export function stickySurface(color: string | undefined, isDark: boolean): StickySurfaceColors {
  const surfaces = isDark ? dark : light;
  return Object.hasOwn(surfaces, color ?? '')
    ? surfaces[color as keyof typeof light]
    : surfaces.yellow;
}
