import type { ReactNode } from 'react';
import { FlatList, Platform, Pressable, Text, useWindowDimensions } from 'react-native';
import type { Question } from '../api/shapes/questions';
import { selected } from '../platform/selected';
import { confirmFeedback } from '../ui/haptics';
import { BookmarkMark } from './BookmarkMark';
import { withLineBreaks } from './question';

const LINE = 24;
const SPACE = 12;

interface DrawerRow {
  question: Question;
  /** Its position in the deck. */
  index: number;
  text: string;
}

/** The questions that the filter keeps and whose text contains what is searched for. */
function drawerRows(
  questions: Question[],
  keeps: (question: Question) => boolean,
  search: string,
): DrawerRow[] {
  const wanted = search.trim().toLowerCase();
  return questions
    .map((question, index) => ({
      question,
      index,
      text: withLineBreaks(question.question).replace(/\r?\n/g, ' '),
    }))
    .filter(({ question, text }) => keeps(question) && text.toLowerCase().includes(wanted));
}

export interface RowLook {
  isBookmarked: (question: Question) => boolean;
  /** What stands before and after a row's text. */
  mark: (question: Question) => ReactNode;
  afterText?: (question: Question) => ReactNode;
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
  const rows = drawerRows(questions, keeps, search);
  const { fontScale, height: screen } = useWindowDimensions();
  // Every row has room for two lines, so that the list knows where each one is without drawing it.
  const height = 2 * LINE * fontScale + SPACE;
  // The row before the current one shows that there is more above.
  const first = search.trim() ? 0 : rows.findIndex(({ index }) => index >= currentIndex) - 1;
  // A list that can't scroll, but is told to begin further down, never draws its first rows.
  const canScroll = rows.length * height > screen;
  return (
    <FlatList
      className="flex-1"
      data={rows}
      keyExtractor={({ index }) => String(index)}
      getItemLayout={(_, at) => ({ length: height, offset: height * at, index: at })}
      initialScrollIndex={canScroll ? Math.max(0, first) : 0}
      initialNumToRender={14}
      maxToRenderPerBatch={14}
      windowSize={9}
      keyboardShouldPersistTaps="handled"
      // A browser would take the scroll to the first row for a drag, and the focus from the search.
      keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
      renderItem={({ item }) => (
        <QuestionRow {...look} row={item} height={height} isCurrent={item.index === currentIndex} />
      )}
      ListEmptyComponent={
        <Text className="py-10 text-center text-sm/6 text-muted">No matches.</Text>
      }
    />
  );
}

interface QuestionRowProps extends RowLook {
  row: DrawerRow;
  height: number;
  isCurrent: boolean;
}

function QuestionRow({
  row: { question, index, text },
  height,
  isCurrent,
  isBookmarked,
  mark,
  afterText,
  onJump,
  onBookmark,
}: QuestionRowProps) {
  'use memo';
  return (
    <Pressable
      accessibilityRole="button"
      {...selected(isCurrent)}
      className={`flex-row items-center gap-2.5 border-b border-border px-3 active:bg-surface2 ${isCurrent ? 'bg-accent/15' : ''}`}
      style={{ height }}
      delayLongPress={450}
      onPress={() => onJump(index)}
      onLongPress={() => {
        confirmFeedback();
        onBookmark(question);
      }}
    >
      {mark(question)}
      <Text className="min-w-4 text-xs/6 font-bold text-muted">{index + 1}</Text>
      <Text
        numberOfLines={2}
        className={`flex-1 text-sm/6 ${isCurrent ? 'font-semibold text-text-strong' : 'text-text'}`}
      >
        {text}
      </Text>
      {isBookmarked(question) && <BookmarkMark />}
      {afterText?.(question)}
    </Pressable>
  );
}
