import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGetEbookLibraryQuery } from '../../../api/ebookLibraryApi';
import { recordsOf } from '../../../core/fields';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { failureMessage } from '../../../core/requests/failureMessage';
import { userId } from '../../../core/session/authSlice';
import { useDataName, useCurrentUser } from '../../../core/session/useCurrentUser';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { usePins } from '../../../syllabus/usePins';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints } from '../../../ui/theme';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { BookSections } from './BookSections';
import { useBookDownload } from './DownloadButton';

const BookmarkIcon = featherIcon('bookmark');

/** The syllabus documents and books of the chosen exam. */
export function EbookLibraryScreen() {
  const user = useCurrentUser();
  const { bottom } = useSafeAreaInsets();
  const clearance = useDockClearance();

  const ownExam = useDataName();
  // For guests, every request names the exam anyway.
  const dataName = user ? ownExam : '';
  // Not `data`, which is still that of the last exam until the new one has loaded.
  const { currentData, error, isError, refetch } = useGetEbookLibraryQuery({ dataName });
  const refreshControl = useRefreshControl(refetch);
  const books = currentData && recordsOf(currentData.data?.items);
  const { pinned, toggle } = usePins('ebook');
  const { downloadingId, download } = useBookDownload();

  return (
    <ScrollView
      className="flex-1 bg-bg"
      contentContainerClassName="grow gap-4 px-4"
      contentContainerStyle={{ paddingBottom: bottom + clearance + 24 }}
      refreshControl={refreshControl}
    >
      <LibraryHeader />
      <SurfaceCard level="sm" className="p-4">
        <Text className="text-sm/6 text-text">
          Whole subjects and the syllabus, as PDFs you can keep and read offline.
        </Text>
      </SurfaceCard>
      {!books && !isError && <Loading color={tints.indigo} />}
      {!books && isError && (
        <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />
      )}
      {books?.length === 0 && (
        <SurfaceCard level="sm">
          <EmptyState
            icon={BookmarkIcon}
            title="No books yet"
            message="Downloadable books for this exam are being prepared. You can still download any topic from its study page."
          />
        </SurfaceCard>
      )}
      {books && (
        <BookSections
          books={books}
          pinned={pinned}
          downloadingId={downloadingId}
          onRead={(item) => navigateTo('EbookPreview', { item })}
          onDownload={({ _id }) => download(_id)}
          onPin={userId(user) ? ({ _id, title }) => toggle(_id, title) : undefined}
        />
      )}
    </ScrollView>
  );
}

const LibraryHeader = () => (
  <View className="flex-row items-center gap-2 pt-3">
    <BookmarkIcon size={20} color={tints.indigo} />
    <Text accessibilityRole="header" className="text-xl/7 font-bold text-text-strong">
      eBooks
    </Text>
  </View>
);
