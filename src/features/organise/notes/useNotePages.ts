import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { onNoteMoved } from '../../../api/noteTexts';
import type { NoteNode } from '../../../api/shapes/notes';
import { useLiveState } from '../../../core/useLiveState';
import { findNode } from './noteTree';
import type { OpenNode } from './useNodeChanges';

/** A navigation away from the screen, held back until all pages have handed over their texts. */
interface Leaving {
  action: NavigationAction;
  /** The open page has handed over its last text. */
  isClosed: boolean;
}

interface OpenedPage {
  /** Keeps the page mounted when its text becomes a second note, with another id. */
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
 * The notes that have a page: the open note, and those that were closed but haven't handed over their last
 * text. Leaving the screen waits for these texts.
 */
export function useNotePages(
  forest: readonly NoteNode[],
  openNote: NoteNode | null,
  openNode: ReturnType<typeof useLiveState<OpenNode>>,
) {
  const navigation = useNavigation();
  const openId = openNote?._id;
  const opened = useLiveState<OpenedPage[]>([]);
  const [leaving, setLeaving] = useState<Leaving | null>(null);
  const keepOpen = useEffectEvent(() => opened.set(withOpen(opened.get(), openNote)));
  useEffect(() => keepOpen(), [openId]);

  const pages = withOpen(opened.value, openNote).map(({ key, note }) => ({
    key,
    // A note that was deleted elsewhere has left the forest, but its page still has a last text to save.
    note: findNode(forest, note._id) ?? note,
  }));
  const mustWait = pages.some(({ note }) => note._id !== openId || !leaving?.isClosed);
  usePreventRemove(mustWait, ({ data }) => setLeaving({ action: data.action, isClosed: false }));
  useEffect(() => {
    if (leaving && !mustWait) navigation.dispatch(leaving.action);
  }, [leaving, mustWait, navigation]);

  // When a page's text becomes a second note, the user goes on writing there.
  const follow = useEffectEvent((from: string, to: string) => {
    opened.set(
      opened
        .get()
        .map((page) =>
          page.note._id === from ? { ...page, note: { ...page.note, _id: to } } : page,
        ),
    );
    if (openNode.get()?._id === from) openNode.set({ _id: to, type: 'note' });
  });
  useEffect(() => onNoteMoved((from, to) => follow(from, to)), []);

  return {
    pages,
    isOpen: (id: string) => id === openId && !leaving,
    close(id: string) {
      if (id !== openId) return opened.set(opened.get().filter(({ note }) => note._id !== id));
      // Another screen may have opened over this one: the held-back navigation would close that one.
      const isLeaving = navigation.isFocused();
      // The open page stays visible while the screen moves away.
      setLeaving((held) => (held && isLeaving ? { ...held, isClosed: true } : null));
    },
  };
}
