export interface ContentFont {
  /** From 14 to 26. */
  fontPx: number;
  bumpFont: (change: number) => void;
}

export function useContentFont(): ContentFont {
  return { fontPx: 16, bumpFont: () => {} };
}
