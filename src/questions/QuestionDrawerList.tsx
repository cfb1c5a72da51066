/*
 * Fits a deck of questions into the general `DeckList`, which is given the text to search, the
 * filter and a way to draw a row. Each row it hands back carries the question, its index and the
 * text to show. The index is the place in the whole deck, and it serves for the number, for the
 * highlight and for the jump, so a search or filter doesn't change what a row stands for.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import type { Question } from '../api/shapes/questions';
import { BookmarkMark } from './BookmarkMark';
import { DeckList, DeckRow, type DeckListRow } from './DeckList';

export interface RowLook {
  isBookmarked: (question: Question) => boolean;
  /** Drawn before a row's text, `afterText` after it. */
  mark: (question: Question) => ReactNode;
  afterText?: (question: Question) => ReactNode;
  /**
   * Gets the index in the whole deck, counted from 0, while the row shows it counted from 1.
   */
  onJump: (index: number) => void;
  /** A long press on a row. */
  onBookmark: (question: Question) => void;
}

interface QuestionDrawerListProps extends RowLook {
  questions: Question[];
  currentIndex: number;
  keeps: (question: Question) => boolean;
  search: string;
}

export function QuestionDrawerList({
  questions,
  currentIndex,
  keeps,
  search,
  ...look
}: QuestionDrawerListProps) {
  // The current row is found by `row.index` and not by its position among the rows left, which
  // would highlight another question during a search.
  return (
    <DeckList
      items={questions}
      textOf={({ question }) => question}
      keeps={keeps}
      search={search}
      currentIndex={currentIndex}
      drawRow={(row, height) => (
        <QuestionRow {...look} row={row} height={height} isCurrent={row.index === currentIndex} />
      )}
    />
  );
}

interface QuestionRowProps extends RowLook {
  row: DeckListRow<Question>;
  /**
   * Comes from `DeckList` and is passed on to `DeckRow`; long texts are cut to two lines.
   */
  height: number;
  isCurrent: boolean;
}

function QuestionRow({
  row: { item: question, index, text },
  height,
  isCurrent,
  isBookmarked,
  mark,
  afterText,
  onJump,
  onBookmark,
}: QuestionRowProps) {
  'use memo';
  // A press passes on the index but a long press the question itself, as saving doesn't depend on
  // the place in the deck.
  return (
    <DeckRow
      height={height}
      isCurrent={isCurrent}
      onPress={() => onJump(index)}
      onHold={() => onBookmark(question)}
    >
      {mark(question)}
      <Text className="min-w-4 text-xs/6 font-bold text-secondary">{index + 1}</Text>
      <Text
        numberOfLines={2}
        className={`flex-1 text-sm/6 ${isCurrent ? 'font-semibold text-text-strong' : 'text-text'}`}
      >
        {text}
      </Text>
      {isBookmarked(question) && <BookmarkMark />}
      {afterText?.(question)}
    </DeckRow>
  );
}
