import { clampBetween } from '../../../../core/clampBetween';
import { useEffect, useReducer } from 'react';
import { kv, trySet } from '../../../../core/kv';
import type { ContentFont } from '../../../../questions/contentFont';

/** Stores the difference to the usual size. */
const SCALE_KEY = 'revision-font-scale';
const USUAL_PX = 15;

// The buttons stop at 14 and 26, which this font's odd sizes skip: so 13 and 27 are allowed.
const clamp = (scale: number) => clampBetween(scale, -2, 12);

function readScale(): number {
  const scale = Number(kv.getString(SCALE_KEY));
  return Number.isFinite(scale) ? clamp(scale) : 0;
}

/** The text size of highlights and saved boxes. */
export function useNotesFont(): ContentFont {
  'use memo'; // Otherwise each change of tab would render both lists.
  const [scale, bumpFont] = useReducer(
    (last: number, change: number) => clamp(last + change),
    undefined,
    readScale,
  );
  useEffect(() => {
    trySet(SCALE_KEY, String(scale));
  }, [scale]);
  return { fontPx: USUAL_PX + scale, bumpFont };
}
