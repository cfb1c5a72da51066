import { useStoredFont, type ContentFont } from '../../../../questions/contentFont';

const USUAL_PX = 15;
// The buttons stop at 14 and 26, which this font's odd sizes skip: so 13 and 27 are allowed.
const SCALE = { min: -2, max: 12 };

/** The text size of highlights and saved boxes. The phone stores the difference from `USUAL_PX`. */
export function useNotesFont(): ContentFont {
  'use memo'; // Otherwise each change of tab would render both lists.
  const { fontPx: scale, bumpFont } = useStoredFont('revision-font-scale', SCALE, 0);
  return { fontPx: USUAL_PX + scale, bumpFont };
}
