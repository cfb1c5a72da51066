import type { ReactElement } from 'react';
import { notePages, type NotePage } from './blocks/notePages';
import { bodySizes, NoteShareCard } from './cards/NoteShareCard';
import type { LanguageKey } from './language';
import { useCardShare } from './useCardShare';

const SETTLE_MS = 200;

/** Adds "(2/3)" to the title if there are several images. */
export const withPageNumber = (title: string, page: number, pages: number): string =>
  pages > 1 ? `${title} (${page}/${pages})` : title;

interface NoteShare {
  /** Shares a passage as one or more images. */
  shareNote: (text: string) => void;
  /** To be rendered by the screen. */
  stage: ReactElement | null;
}

export function useNoteShare(breadcrumb: string, lang: LanguageKey): NoteShare {
  const { share, stage } = useCardShare(SETTLE_MS);

  const cardOf = (
    { body, size }: NotePage,
    metaLeft: string,
    onLaidOut?: (visiblePart: number) => void,
    key?: number,
  ) => (
    <NoteShareCard
      key={key}
      title="Study Note"
      metaLeft={metaLeft}
      breadcrumb={breadcrumb}
      label="Important Note"
      body={body}
      bodySize={size}
      onLaidOut={onLaidOut}
      accent="green"
      lang={lang}
    />
  );

  const shareNote = (text: string) =>
    void share(async (drawOnly) => {
      let measured = 0;
      // A new key for each measurement: a card as high as the last one would report no new layout.
      const measure = (page: NotePage) =>
        new Promise<number>((resolve) => drawOnly(cardOf(page, '', resolve, ++measured)));
      const pages = await notePages(text, bodySizes, measure);
      return pages.map((page, at) => ({
        title: withPageNumber('Share note', at + 1, pages.length),
        draw: () =>
          cardOf(page, pages.length > 1 ? `Page ${at + 1} of ${pages.length}` : 'Study Mode'),
      }));
    });
  return { shareNote, stage };
}
