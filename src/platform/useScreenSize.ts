import { useWindowDimensions, type ScaledSize, type ViewStyle } from 'react-native';

/** The width of the app's column on a wide screen. In a browser, `public/index.html` sets it, with the same number. */
const COLUMN = 600;

/** The size that the app fills: on a wide screen, it is a column in the middle. */
export function useScreenSize(): ScaledSize {
  const { width, ...size } = useWindowDimensions();
  return { width: Math.min(COLUMN, width), ...size };
}

/** Keeps a view in the column where Android offers it the whole screen, as in modals. */
export const inColumn: ViewStyle = { width: '100%', maxWidth: COLUMN, alignSelf: 'center' };
