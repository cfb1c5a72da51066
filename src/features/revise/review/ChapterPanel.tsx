import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { failureMessage } from '../../../core/requests/failureMessage';
import { LatePart } from '../../../ui/LatePart';
import { LoadFailed } from '../../../ui/LoadFailed';
import { PagerBar } from '../../../ui/PagerBar';
import { SkeletonList } from '../../../ui/Skeleton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { usePagination, type PaginationState } from '../../../ui/usePagination';
import { useDrawnPartCount } from '../../../ui/useDrawnPartCount';
import { chapterKey } from './ChapterLists';
import { failureOf, type ChapterName, type LoadedList } from './reviewPool';

const ROWS_A_PAGE = 5;
/** The usual height of a panel with a full page of chapters. */
const PANEL_HEIGHT = 520;

export const chapterNamed = (row: { mainTopic: string; topic: string }): ChapterName => ({
  key: chapterKey(row),
  mainTopic: row.mainTopic,
  topic: row.topic,
});

interface ChapterPanelProps<Row> {
  title: string;
  /** Names the order of the chapters. */
  order: string;
  rows: Row[];
  tint: string;
  /** A new value leads back to the first page. */
  resetKey?: number;
  children: (page: PaginationState<Row>) => ReactNode;
}

/** The user's strongest or weakest chapters, page by page. */
export function ChapterPanel<Row>({
  title,
  order,
  rows,
  tint,
  resetKey,
  children,
}: ChapterPanelProps<Row>) {
  const page = usePagination(rows, ROWS_A_PAGE, resetKey);
  const { pageRows: _rows, setPage, ...pages } = page;
  return (
    <SurfaceCard level="sm" className="px-3 py-2">
      <View className="flex-row flex-wrap items-baseline justify-between gap-x-2 pb-1">
        <Text accessibilityRole="header" className="text-base/7 font-bold text-text-strong">
          {title}
        </Text>
        <Text className="text-xs/5 text-secondary">{order}</Text>
      </View>
      {children(page)}
      <PagerBar {...pages} label="chapters" color={tint} onPageChange={setPage} />
    </SurfaceCard>
  );
}

interface BelowChaptersProps<Row> {
  /** The panel's last height is remembered by this name. */
  name: string;
  questions: { data?: { data?: unknown[] }; error?: unknown };
  chapters: LoadedList & { data?: { data?: Row[] }; refetch: () => unknown };
  panel: (rows: Row[]) => ReactNode;
  children: ReactNode;
}

/**
 * Shows the panel of chapters above `children`. There is no panel without chapters, or if the questions failed to
 * load.
 */
export function BelowChapters<Row>({
  name,
  questions,
  chapters,
  panel,
  children,
}: BelowChaptersProps<Row>) {
  const { data, refetch } = chapters;
  const rows = data?.data ?? [];
  const error = failureOf(chapters, rows);
  const isKnown = Boolean(error ?? (questions.data && data));
  const isDrawn = useDrawnPartCount([{ name, isKnown: isKnown || Boolean(questions.error) }]) > 0;
  if (!isDrawn) return <SkeletonList rows={4} />;
  return (
    <>
      {!questions.error && (
        <LatePart
          name={name}
          isKnown={isKnown}
          hasFailed={Boolean(error)}
          // Without questions to review, there are no chapters either.
          firstHeight={questions.data && !questions.data.data?.length ? 0 : PANEL_HEIGHT}
        >
          {error ? (
            <SurfaceCard level="sm" className="grow justify-center">
              <LoadFailed
                title="Couldn't load your chapters"
                message={failureMessage(error)}
                onRetry={() => void refetch()}
              />
            </SurfaceCard>
          ) : (
            rows.length > 0 && panel(rows)
          )}
        </LatePart>
      )}
      {children}
    </>
  );
}
