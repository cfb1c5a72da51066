/** Font sizes in pixels of the image, for texts of up to so many characters; the last for any. */
export type FontSizes = readonly (readonly [longest: number, fontPx: number])[];

/** The shorter a text, the larger it is set. */
export const fontSizeFor = (length: number, sizes: FontSizes): number =>
  sizes.find(([longest]) => length <= longest)?.[1] as number;
