/*
 * Lists the bookmarked chapters page by page, with a count above them and a hint when there are
 * none. `useChapterRows` supplies the paged rows, and the same object goes to the list and to
 * `useRemoveChapter`, so both work on one set of data. Tapping a card hands its chapter to the
 * parent, and the bin button starts the removal.
 */
import { Text } from 'react-native';
import type { BookmarkedChapter } from '../../../../api/shapes/books';
import { displayText } from '../../../../core/displayText';
import { pluralize } from '../../../../core/pluralize';
import { PagedFlatList } from '../../../../overlays/PagedFlatList';
import { EmptyState } from '../../../../ui/EmptyState';
import { IconButton } from '../../../../ui/IconButton';
import { featherIcon } from '../../../../ui/icons';
import { Loading } from '../../../../ui/Loading';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { Tappable } from '../../../../ui/Tappable';
import { tints, useTintInk } from '../../../../ui/theme';
import type { ShowToast } from '../../../../ui/Toast';
import { TopicPath } from '../CardParts';
import { chapterId, useChapterRows } from './useChapterRows';
import { useRemoveChapter } from './useRemoveChapter';

const BookIcon = featherIcon('book-open');

interface ChaptersListProps {
  /**
   * Opening is left to the parent; the list only says which chapter was tapped.
   */
  onOpen: (chapter: BookmarkedChapter) => void;
  showToast: ShowToast;
}

/** The chapters that the user has bookmarked in the reader. */
export function ChaptersList({ onOpen, showToast }: ChaptersListProps) {
  'use memo';
  const paged = useChapterRows();
  // `maybeGone` holds chapter ids as `chapterId` makes them, the same function that gives the list
  // its keys. A row whose id is in it stays visible and can be opened, but its bin button is
  // disabled.
  const { rows, total, maybeGone } = paged;
  const { remove } = useRemoveChapter(paged, showToast);
  return (
    <PagedFlatList
      paged={paged}
      rows={rows}
      keyOf={chapterId}
      contentContainerClassName="px-4 pt-3"
      renderItem={({ item }) => (
        <ChapterCard
          chapter={item}
          canRemove={!maybeGone.has(chapterId(item))}
          onOpen={onOpen}
          onRemove={remove}
        />
      )}
      header={
        rows.length > 0 ? (
          <Text className="text-sm/6 font-semibold text-text">{pluralize(total, 'chapter')}</Text>
        ) : undefined
      }
      loading={<Loading message="Loading chapters…" />}
      empty={
        <EmptyState
          icon={BookIcon}
          title="No chapters bookmarked yet"
          message="Tap the bookmark above a chapter in Study Mode, and it lands here for revision."
        />
      }
      onRefreshFailed={(message) => showToast(message, 'error')}
    />
  );
}

/**
 * Both callbacks take the chapter, so the list can pass the same two functions to each row instead
 * of building new ones per item.
 */
interface ChapterCardProps {
  chapter: BookmarkedChapter;
  /** False while it is unknown whether the bookmark still exists. */
  canRemove: boolean;
  onOpen: (chapter: BookmarkedChapter) => void;
  onRemove: (chapter: BookmarkedChapter) => void;
}

/**
 * The bin button sits beside the tappable area and not inside it, so pressing it doesn't also open
 * the chapter.
 */
function ChapterCard({ chapter, canRemove, onOpen, onRemove }: ChapterCardProps) {
  'use memo';
  const inkOf = useTintInk();
  // The deepest title becomes the heading and the rest the path. With "Polity", "Panchayats" and
  // "Gram Sabha", the heading is "Gram Sabha" above a path of the other two. Without a subtopic,
  // "Panchayats" moves up to the heading, and its place in the path stays empty so that it isn't
  // shown twice.
  const { mainTopic, topic, subTopic } = chapter;
  return (
    <SurfaceCard level="sm" className="flex-row items-center pr-1">
      <Tappable
        className="min-h-14 flex-1 justify-center gap-1 py-2.5 pl-3 active:opacity-60"
        onPress={() => onOpen(chapter)}
      >
        <Text className="text-base/6 font-semibold text-text-strong">
          {displayText(subTopic || topic)}
        </Text>
        <TopicPath titles={[mainTopic, subTopic && topic]} />
      </Tappable>
      <IconButton
        size={16}
        icon="trash-2"
        label="Remove bookmark"
        tint={inkOf(tints.rose)}
        disabled={!canRemove}
        onPress={() => onRemove(chapter)}
      />
    </SurfaceCard>
  );
}
