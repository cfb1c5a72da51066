import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { NoteNode } from '../../../api/shapes/notes';
import { findNode } from './noteTree';

interface Leaving {
  action: NavigationAction;
  /** The open page has handed over its words. */
  isClosed: boolean;
}

/**
 * The notes that have a page: the open one, and those left whose last words are still to come. The
 * screen, however it is left, waits for them.
 */
export function useNotePages(forest: readonly NoteNode[], openId: string | undefined) {
  const navigation = useNavigation();
  const [ids, setIds] = useState<string[]>([]);
  const [leaving, setLeaving] = useState<Leaving | null>(null);
  if (openId !== undefined && !ids.includes(openId)) setIds([...ids, openId]);

  // One that was deleted elsewhere has nothing to save to.
  const pages = ids.flatMap((id) => findNode(forest, id) ?? []);
  const isHeld = pages.some(({ _id: id }) => id !== openId || !leaving?.isClosed);
  usePreventRemove(isHeld, ({ data }) => setLeaving({ action: data.action, isClosed: false }));
  useEffect(() => {
    if (leaving && !isHeld) navigation.dispatch(leaving.action);
  }, [leaving, isHeld, navigation]);

  return {
    pages,
    isOpen: (id: string) => id === openId && !leaving,
    close(id: string) {
      if (id !== openId) return setIds((held) => held.filter((other) => other !== id));
      // By now another screen may lie over this one: leaving would take that away.
      const isLeaving = navigation.isFocused();
      // The open one stays in sight while the screen moves away.
      setLeaving((held) => (held && isLeaving ? { ...held, isClosed: true } : null));
    },
  };
}
