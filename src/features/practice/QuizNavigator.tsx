/*
 * Connects the deck's statuses and bookmarks to the shared question drawer. The filter and the
 * search text live here and are passed down with their setters, while jumps, bookmark changes and
 * closing go straight to the caller's handlers. The same statuses decide both what a filter keeps
 * and which mark a question gets.
 */
import { useState } from 'react';
import type { Question } from '../../api/shapes/questions';
import { QuestionDrawer, type QuestionFilterChip } from '../../questions/QuestionDrawer';
import type { QuestionBookmarks } from '../../questions/useQuestionBookmarks';
import { isWeak, statusOf, type Statuses } from './deckStats';
import { StatusMark } from './StatusMark';

type Filter = 'all' | 'weak' | 'unseen' | 'bookmarked';

interface QuizNavigatorProps {
  visible: boolean;
  questions: Question[];
  index: number;
  statuses: Statuses;
  bookmarks: QuestionBookmarks;
  onJump: (index: number) => void;
  onClose: () => void;
}

/** All questions of the deck, with how each one stands. Remembers what was looked for. */
export function QuizNavigator({
  visible,
  questions,
  index,
  statuses,
  bookmarks,
  onJump,
  onClose,
}: QuizNavigatorProps) {
  // Held here, so the choice outlasts a closed drawer as long as this component stays mounted with
  // `visible` false.
  const [filter, setFilter] = useState<Filter>('all');
  const [search, setSearch] = useState('');
  // Rebuilt on each render, so that the tests use the current statuses and bookmarks.
  const filters: QuestionFilterChip<Filter>[] = [
    { key: 'all', label: 'All', keeps: () => true },
    { key: 'weak', label: 'Weak', keeps: (question) => isWeak(question, statuses) },
    {
      key: 'unseen',
      label: 'Unseen',
      keeps: (question) => statusOf(question, statuses) === 'unseen',
    },
    { key: 'bookmarked', label: 'Saved', keeps: bookmarks.isBookmarked },
  ];
  return (
    <QuestionDrawer
      visible={visible}
      questions={questions}
      currentIndex={index}
      filter={filter}
      onFilter={setFilter}
      search={search}
      onSearch={setSearch}
      filters={filters}
      isBookmarked={bookmarks.isBookmarked}
      mark={(question) => <StatusMark status={statusOf(question, statuses)} />}
      onJump={onJump}
      onBookmark={bookmarks.toggle}
      onClose={onClose}
    />
  );
}
