import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { onNoteMoved } from '../../../api/noteTexts';
import type { NoteNode } from '../../../api/shapes/notes';
import { useLiveState } from '../../../core/useLiveState';
import { findNode } from './noteTree';
import type { Place } from './useNodeChanges';

interface Leaving {
  action: NavigationAction;
  /** The open page has handed over its words. */
  isClosed: boolean;
}

interface OpenedPage {
  /** The note may become another one while the page is written. */
  key: string;
  note: NoteNode;
}

function withOpen(pages: OpenedPage[], note: NoteNode | null): OpenedPage[] {
  if (!note || pages.some((page) => page.note._id === note._id)) return pages;
  let key = note._id;
  while (pages.some((page) => page.key === key)) key += '+';
  return [...pages, { key, note }];
}

/**
 * The notes that have a page: the open one, and those left whose last words are still to come. The
 * screen, however it is left, waits for them.
 */
export function useNotePages(
  forest: readonly NoteNode[],
  open: NoteNode | null,
  place: ReturnType<typeof useLiveState<Place>>,
) {
  const navigation = useNavigation();
  const openId = open?._id;
  const opened = useLiveState<OpenedPage[]>([]);
  const [leaving, setLeaving] = useState<Leaving | null>(null);
  const keepOpen = useEffectEvent(() => opened.set(withOpen(opened.get(), open)));
  useEffect(() => keepOpen(), [openId]);

  const pages = withOpen(opened.value, open).map(({ key, note }) => ({
    key,
    // One that was deleted elsewhere still has its page's last words to come.
    note: findNode(forest, note._id) ?? note,
  }));
  const isHeld = pages.some(({ note }) => note._id !== openId || !leaving?.isClosed);
  usePreventRemove(isHeld, ({ data }) => setLeaving({ action: data.action, isClosed: false }));
  useEffect(() => {
    if (leaving && !isHeld) navigation.dispatch(leaving.action);
  }, [leaving, isHeld, navigation]);

  // Whoever is writing goes on in the note that the words have become.
  const follow = useEffectEvent((from: string, to: string) => {
    opened.set(
      opened
        .get()
        .map((page) =>
          page.note._id === from ? { ...page, note: { ...page.note, _id: to } } : page,
        ),
    );
    if (place.get()?._id === from) place.set({ _id: to, type: 'note' });
  });
  useEffect(() => onNoteMoved((from, to) => follow(from, to)), []);

  return {
    pages,
    isOpen: (id: string) => id === openId && !leaving,
    close(id: string) {
      if (id !== openId) return opened.set(opened.get().filter(({ note }) => note._id !== id));
      // By now another screen may lie over this one: leaving would take that away.
      const isLeaving = navigation.isFocused();
      // The open one stays in sight while the screen moves away.
      setLeaving((held) => (held && isLeaving ? { ...held, isClosed: true } : null));
    },
  };
}
