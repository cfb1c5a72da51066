import { newId } from '../ids';
import type { User } from '../state';

export type StickyNoteRecord = User['stickyNotes'][number];

export const newStickyNote = (written: Partial<StickyNoteRecord>): StickyNoteRecord => ({
  title: '',
  body: '',
  color: 'yellow',
  tags: [],
  checklist: [],
  reminderAt: null,
  isPinned: false,
  isArchived: false,
  isCollapsed: false,
  ...written,
  _id: newId(),
});
