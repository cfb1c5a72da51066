import type { ReactNode } from 'react';
import type { Question } from '../api/shapes/questions';

export interface QuestionFilterChip<Key extends string> {
  key: Key;
  label: string;
  keeps: (question: Question) => boolean;
}

interface QuestionDrawerProps<Key extends string> {
  visible: boolean;
  onClose: () => void;
  questions: Question[];
  currentIndex: number;
  /** Both are held by the screen: they survive closing the drawer. */
  filter: Key;
  onFilter: (filter: Key) => void;
  search: string;
  onSearch: (search: string) => void;
  filters: readonly QuestionFilterChip<Key>[];
  isBookmarked: (question: Question) => boolean;
  /** What stands before and after a row's text. */
  mark: (question: Question) => ReactNode;
  afterText?: (question: Question) => ReactNode;
  onJump: (index: number) => void;
  /** A long press on a row. */
  onBookmark: (question: Question) => void;
}

/** All questions of a deck, to search, filter and jump to. */
export function QuestionDrawer<Key extends string>(_: QuestionDrawerProps<Key>) {
  return null;
}
