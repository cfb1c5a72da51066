import type { TodoItem } from '../../api/shapes/organisers';

export type CaptureMode = 'todo' | 'note' | 'sticky';

export interface QuickCaptureSheetProps {
  /** Each time it turns true, the fields are filled anew from the other properties. */
  visible: boolean;
  /** The user has dismissed the sheet, or saved. */
  onClose: () => void;
  /** Edited, in place of creating anything. */
  existingTodo?: TodoItem | null;
  initialText?: string;
  initialTitle?: string;
  initialSubject?: string;
  initialTopic?: string;
  initialSubtopic?: string;
  initialMode?: CaptureMode;
  initialFolderId?: string | null;
  /** A day key. */
  initialDueDate?: string | null;
}

export function QuickCaptureSheet(_: QuickCaptureSheetProps) {
  return null;
}
