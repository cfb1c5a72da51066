import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { LateParts } from '../../../ui/LatePart';
import { PagerBar } from '../../../ui/PagerBar';
import { SkeletonList } from '../../../ui/Skeleton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { usePagination, type PaginationState } from '../../../ui/usePagination';
import { chapterKey } from './ChapterLists';
import type { ChapterName } from './reviewPool';

const ROWS_A_PAGE = 5;

export const chapterNamed = (row: { mainTopic: string; topic: string }): ChapterName => ({
  key: chapterKey(row),
  mainTopic: row.mainTopic,
  topic: row.topic,
});

interface ChapterPanelProps<Row> {
  title: string;
  /** What the chapters are ordered by. */
  order: string;
  rows: Row[];
  tint: string;
  /** Another one leads back to the first page. */
  resetKey?: number;
  children: (page: PaginationState<Row>) => ReactNode;
}

/** The user's chapters, best or worst first. */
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

interface Answer<Data> {
  data?: Data;
  error?: unknown;
}

interface BelowChaptersProps<Row> {
  /** Of the chapters' place on the page. */
  name: string;
  questions: Answer<unknown>;
  chapters: Answer<{ data?: Row[] }>;
  panel: (rows: Row[]) => ReactNode;
  children: ReactNode;
}

/** The rest of a review's page. Its chapters are missing while there are none, and after a failure. */
export function BelowChapters<Row>({
  name,
  questions,
  chapters,
  panel,
  children,
}: BelowChaptersProps<Row>) {
  const hasFailed = Boolean(questions.error ?? chapters.error);
  const isKnown = hasFailed || (questions.data !== undefined && chapters.data !== undefined);
  const rows = chapters.data?.data ?? [];
  const draw = hasFailed || !rows.length ? null : () => panel(rows);
  return (
    <LateParts
      parts={[
        { name, isKnown, hasFailed, draw },
        { name: 'below', draw: () => children },
      ]}
      outline={<SkeletonList rows={4} />}
    />
  );
}
