import { Platform, type ViewStyle } from 'react-native';
import { useUniwind } from 'uniwind';
import { kv } from '../core/kv';

// Colours as values, for props that take no class. `src/global.css` has the same colours as tokens.

export interface ThemeColors {
  bg: string;
  text: string;
  textStrong: string;
  muted: string;
  /** For texts: in `muted`, they could hardly be read. */
  secondary: string;
  surface1: string;
  surface2: string;
  border: string;
  accent: string;
  accentHover: string;
  success: string;
  danger: string;
}

export const darkColors: ThemeColors = {
  bg: '#000000',
  text: '#e5e5e5',
  textStrong: '#ffffff',
  muted: '#737373',
  secondary: '#a3a3a3',
  surface1: '#0a0a0a',
  surface2: '#111111',
  border: '#1f1f1f',
  accent: '#6366f1',
  accentHover: '#818cf8',
  success: '#4ade80',
  danger: '#f87171',
};

export const lightColors: ThemeColors = {
  bg: '#f3f4f6',
  text: '#1f2937',
  textStrong: '#111827',
  muted: '#6b7280',
  secondary: '#5f6673',
  surface1: '#ffffff',
  surface2: '#e5e7eb',
  border: '#d1d5db',
  accent: '#4f46e5',
  accentHover: '#4338ca',
  success: '#16a34a',
  danger: '#dc2626',
};

export const useIsDark = () => useUniwind().theme === 'dark';

export const useThemeColors = (): ThemeColors => (useIsDark() ? darkColors : lightColors);

/** Accents that are the same in both themes. */
export const tints = {
  indigo: '#6366f1',
  violet: '#a855f7',
  blue: '#3b82f6',
  rose: '#f43f5e',
  emerald: '#10b981',
  amber: '#f59e0b',
  slate: '#9ca3af',
} as const;

/** The text colours for a tint that could itself hardly be read on a light or a dark background. */
const tintInks: Record<string, readonly [light: string, dark: string]> = {
  [tints.indigo]: ['#4338ca', '#a5b4fc'],
  [tints.violet]: ['#7e22ce', '#d8b4fe'],
  [tints.blue]: ['#1d4ed8', '#93c5fd'],
  [tints.rose]: ['#be123c', '#fda4af'],
  [tints.emerald]: ['#047857', '#6ee7b7'],
  [tints.amber]: ['#b45309', '#fcd34d'],
  [tints.slate]: ['#4b5563', '#d1d5db'],
  // Success and failure.
  '#16a34a': ['#15803d', '#4ade80'],
  '#ef4444': ['#b91c1c', '#f87171'],
  // Revision days.
  '#14b8a6': ['#0f766e', '#5eead4'],
  // The colours of highlights.
  '#FFEB3B': ['#854d0e', '#fde047'],
  '#4CAF50': ['#166534', '#86efac'],
  '#2196F3': ['#1d4ed8', '#93c5fd'],
  '#E91E63': ['#be185d', '#f9a8d4'],
  '#FF9800': ['#9a3412', '#fdba74'],
  '#9C27B0': ['#7e22ce', '#d8b4fe'],
};

const channelsOf = (color: string) =>
  [1, 3, 5].map((at) => parseInt(color.slice(at, at + 2), 16)) as [number, number, number];

/** The perceived brightness, from 0 for black to 1 for white. */
function luminance(channels: readonly number[]): number {
  const [red, green, blue] = channels.map((part) => (part / 255) ** 2.2) as [
    number,
    number,
    number,
  ];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

const inkCache = new Map<string, string>();

/** Lightens or darkens a colour until texts in it can be read on the theme's surfaces. */
function legibleInk(color: string, isDark: boolean): string {
  const key = `${color} ${isDark}`;
  const found = inkCache.get(key);
  if (found) return found;
  const towards = isDark ? 255 : 0;
  // The limits allow for a background in a tenth of the text's own colour.
  const isLegible = (light: number) => (isDark ? light > 0.26 : light < 0.15);
  let channels: number[] = channelsOf(color);
  for (let steps = 0; steps < 20 && !isLegible(luminance(channels)); steps++) {
    channels = channels.map((part) => Math.round(part + (towards - part) * 0.1));
  }
  const ink = `#${channels.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
  inkCache.set(key, ink);
  return ink;
}

/** Returns a function that gives the legible text colour for a tint (#rrggbb). */
export function useTintInk(): (tint: string) => string {
  'use memo';
  const isDark = useIsDark();
  return (tint) => tintInks[tint]?.[isDark ? 1 : 0] ?? legibleInk(tint, isDark);
}

/** Returns a function that gives the fill for a tint: the accent for indigo, as white is easier to read on it. */
export function useFill(): (tint: string) => string {
  'use memo';
  const { accent } = useThemeColors();
  return (tint) => (tint === tints.indigo ? accent : tint);
}

/** `color` as #rrggbb, `alpha` as two hexadecimal digits ("1a" is a tenth). */
export const withAlpha = (color: string, alpha: string): string => `${color}${alpha}`;

/** The colour of a text on `color` (#rrggbb): white, unless that could hardly be read. */
export const inkOn = (color: string): string =>
  luminance(channelsOf(color)) > 0.3 ? lightColors.textStrong : '#ffffff';

interface ElevationPreset {
  shadowColor: string;
  shadowOpacity: number;
  shadowRadius: number;
  shadowOffset: { width: number; height: number };
  elevation: number;
}

type Elevations = Record<'none' | 'sm' | 'md' | 'lg' | 'accent', ElevationPreset>;

const shadow = (
  shadowColor: string,
  shadowOpacity: number,
  shadowRadius: number,
  height: number,
  depth: number,
): ElevationPreset => ({
  shadowColor,
  shadowOpacity,
  shadowRadius,
  shadowOffset: { width: 0, height },
  elevation: depth,
});

const none = shadow('#000000', 0, 0, 0, 0);

/** The dark theme's shadows. Components get those of the current theme from `useElevation`. */
const elevation: Elevations = {
  none,
  sm: shadow('#000000', 0.5, 4, 1, 2),
  md: shadow('#000000', 0.55, 14, 5, 4),
  lg: shadow('#000000', 0.6, 26, 10, 10),
  accent: shadow('#6366f1', 0.4, 22, 8, 8),
};

const lightElevation: Elevations = {
  none,
  sm: shadow('#0f172a', 0.08, 3, 1, 1),
  md: shadow('#0f172a', 0.1, 12, 4, 3),
  lg: shadow('#0f172a', 0.14, 24, 8, 8),
  accent: shadow('#4f46e5', 0.28, 20, 6, 6),
};

export const useElevation = (): Elevations => (useIsDark() ? elevation : lightElevation);

const BRAND_GRADIENT = ['#4f46e5', '#9333ea'] as const;

/** The style of a background in the app's gradient, with its first colour as a fallback. */
export function gradientBg(): ViewStyle {
  const [from, to] = BRAND_GRADIENT;
  const image = `linear-gradient(90deg, ${from}, ${to})`;
  return {
    backgroundColor: from,
    // Phones and browsers use the same syntax under two names.
    ...(Platform.OS === 'web'
      ? { backgroundImage: image }
      : { experimental_backgroundImage: image }),
  };
}

const THEME_KEY = 'cv_theme';

/** The theme that the user chose; null means the system's. */
export function getSavedTheme(): 'light' | 'dark' | null {
  const saved = kv.getString(THEME_KEY);
  return saved === 'light' || saved === 'dark' ? saved : null;
}

export const saveTheme = (theme: 'light' | 'dark'): void => kv.set(THEME_KEY, theme);
