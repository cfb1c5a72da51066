import { useSyncExternalStore } from 'react';
import {
  conflictMessages,
  clearConflictMessages,
  subscribeConflictMessages,
} from '../../../api/noteConflicts';
import { NoteNotice } from './NoteNotice';

/** Says which notes were changed on two devices, until the user closes it. */
export function ConflictNotice({ owner }: { owner: string }) {
  const lines = useSyncExternalStore(subscribeConflictMessages, () => conflictMessages(owner));
  return lines ? (
    <NoteNotice onClose={() => clearConflictMessages(owner)}>{lines}</NoteNotice>
  ) : null;
}
