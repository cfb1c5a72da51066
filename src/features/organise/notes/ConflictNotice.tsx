import { useSyncExternalStore } from 'react';
import {
  conflictMessages,
  clearConflictMessages,
  subscribeConflictMessages,
} from '../../../api/noteConflicts';
import { NoteNotice } from './NoteNotice';

/** Says which words became notes of their own, until the user has read it. */
export function ConflictNotice({ owner }: { owner: string }) {
  const lines = useSyncExternalStore(subscribeConflictMessages, () => conflictMessages(owner));
  return lines ? (
    <NoteNotice onRead={() => clearConflictMessages(owner)}>{lines}</NoteNotice>
  ) : null;
}
