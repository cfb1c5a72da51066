import type { SerializedError } from '@reduxjs/toolkit';
import { Text, View } from 'react-native';
import { displayText } from '../../../core/displayText';
import { signedOutMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { useNow } from '../../../core/useNow';
import { EmptyState } from '../../../ui/EmptyState';
import type { IconComponent } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { PagerBar } from '../../../ui/PagerBar';
import { SkeletonList } from '../../../ui/Skeleton';
import { usePagination } from '../../../ui/usePagination';
import { ReviewChapterCard, type ReviewRow } from './ReviewChapterCard';
import { chaptersOf, type ReviewItem } from './reviewPool';
import type { ReviewWords } from './reviewWords';
import { StartButton } from './StartButton';
import type { ReviewSessions } from './useReviewSessions';

const CHAPTERS_A_PAGE = 3;

const TRY_AGAIN =
  'Check your connection and try again. If this keeps happening, the app may need a server update.';

interface EmptyText {
  icon: IconComponent;
  title: string;
  message: string;
}

interface ReviewBodyProps<Item extends ReviewItem> {
  words: ReviewWords;
  sessions: ReviewSessions<Item>;
  error: ApiError | SerializedError | undefined;
  onRetry: () => void;
  /** Shown when nothing is due. */
  empty: EmptyText;
  /**
   * Shown when something is due, but not in the chosen window of days. Absent if the total counts only that window.
   */
  emptyWindow?: EmptyText;
  rowOf: (item: Item, now: number) => ReviewRow;
  tint: string;
  fontPx: number;
  /** The chosen window of days. A new one leads back to the first page. */
  days: number;
}

/** The questions to review by chapter, with buttons that start a session. */
export function ReviewBody<Item extends ReviewItem>({
  words,
  sessions,
  error,
  onRetry,
  empty,
  emptyWindow,
  rowOf,
  tint,
  fontPx,
  days,
}: ReviewBodyProps<Item>) {
  const now = useNow();
  const { pool, start, startingKey } = sessions;
  const { pageRows, setPage, ...pages } = usePagination(
    chaptersOf(pool?.items ?? []),
    CHAPTERS_A_PAGE,
    days,
  );

  if (error) {
    return (
      <LoadFailed
        title={words.failed}
        message={signedOutMessage(error, TRY_AGAIN)}
        actionLabel="Retry"
        onRetry={onRetry}
      />
    );
  }
  if (!pool) return <SkeletonList rows={4} />;
  const { items, total } = pool;
  if (!total) return <EmptyState {...empty} />;
  if (emptyWindow && !items.length) return <EmptyState {...emptyWindow} />;
  return (
    <View className="gap-3">
      <StartButton
        label={words.startAll(items.length)}
        note={total > items.length && !emptyWindow ? words.inTotal(total) : ''}
        tint={tint}
        disabled={!items.length}
        onPress={() => start(items)}
      />
      {pageRows.map((chapter) => (
        <ReviewChapterCard
          key={chapter.key}
          title={words.chapterTitle(displayText(chapter.key))}
          rows={chapter.items.map((item) => rowOf(item, now))}
          tint={tint}
          action={`${words.startChapter} ${chapter.items.length}`}
          disabled={startingKey !== null}
          fontPx={fontPx}
          onStart={() => start(chapter.items)}
        />
      ))}
      <PagerBar {...pages} label="chapters" color={tint} onPageChange={setPage} />
      <Text className="text-center text-xs/5 text-secondary">{words.rule}</Text>
    </View>
  );
}
