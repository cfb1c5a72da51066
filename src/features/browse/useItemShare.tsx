import type { ReactElement } from 'react';
import type { BrowseItem, OpenLevel } from './openLevel';

interface ItemShare {
  share: (item: BrowseItem) => void;
  /** Part of what the screen draws. */
  stage: ReactElement | null;
}

/** Shares an entry of the open level as a picture, or else as a text. */
export function useItemShare(_open: OpenLevel): ItemShare {
  return { share: () => {}, stage: null };
}
