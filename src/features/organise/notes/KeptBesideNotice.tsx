import { useSyncExternalStore } from 'react';
import { keptBeside, keptBesideIsRead, subscribeKeptBeside } from '../../../api/keptBeside';
import { NoteNotice } from './NoteNotice';

/** Says which words became notes of their own, until the user has read it. */
export function KeptBesideNotice({ owner }: { owner: string }) {
  const lines = useSyncExternalStore(subscribeKeptBeside, () => keptBeside(owner));
  return lines ? <NoteNotice onRead={() => keptBesideIsRead(owner)}>{lines}</NoteNotice> : null;
}
