import type { ReactElement } from 'react';
import { notePages, type NotePage } from './blocks/notePages';
import { bodySizes, NoteShareCard } from './cards/NoteShareCard';
import type { LanguageKey } from './language';
import { useCardShare } from './useCardShare';

const SETTLE_MS = 200;

/** "(2/3)", for one of several images. */
export const numbered = (title: string, page: number, pages: number): string =>
  pages > 1 ? `${title} (${page}/${pages})` : title;

interface NoteShare {
  /** A passage as images, as many as it takes. */
  shareNote: (text: string) => void;
  /** Must be part of what the screen draws. */
  stage: ReactElement | null;
}

export function useNoteShare(breadcrumb: string, lang: LanguageKey): NoteShare {
  const { share, stage } = useCardShare(SETTLE_MS);

  const cardOf = (
    { body, size }: NotePage,
    metaLeft: string,
    onLaidOut?: (seen: number) => void,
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
      let looks = 0;
      // Another card each time: one that is as high as the last wouldn't say so.
      const measure = (page: NotePage) =>
        new Promise<number>((resolve) => drawOnly(cardOf(page, '', resolve, ++looks)));
      const pages = await notePages(text, bodySizes, measure);
      return pages.map((page, at) => ({
        title: numbered('Share note', at + 1, pages.length),
        draw: () =>
          cardOf(page, pages.length > 1 ? `Page ${at + 1} of ${pages.length}` : 'Study Mode'),
      }));
    });
  return { shareNote, stage };
}
