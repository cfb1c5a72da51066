/** Font sizes in pixels of the image, each for texts up to some length. The last is for any length. */
export type FontSizes = readonly (readonly [longest: number, fontPx: number])[];

export const fontSizeFor = (length: number, sizes: FontSizes): number =>
  sizes.find(([longest]) => length <= longest)?.[1] as number;
