import { useRoute, type RouteProp } from '@react-navigation/native';
import { useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { EbookItem } from '../../../api/shapes/home';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { DOCK_CLEARANCE } from '../../../overlays/dockClearance';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { WebView } from '../../../platform/WebView';
import type { WebViewHandle } from '../../../platform/types';
import { BackButton } from '../../../ui/BackButton';
import { Bar } from '../../../ui/Bar';
import { Icon, OfflineIcon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { tints, useThemeColors } from '../../../ui/theme';
import { editionOf, pagesOf } from './bookFacts';
import { DownloadButton, useBookDownload } from './DownloadButton';
import {
  progressLabel,
  REPORT_POSITION,
  type PreviewFailure,
  type PreviewProgress,
} from './previewMessages';
import { useBookPreview } from './useBookPreview';

type PreviewRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'EbookPreview'>>;

export function EbookPreviewScreen() {
  const item: Partial<EbookItem> = useRoute<PreviewRoute>().params?.item ?? {};
  return <BookPreview key={item._id} item={item} />;
}

/** A book in the service's viewer page. */
function BookPreview({ item }: { item: Partial<EbookItem> }) {
  const { _id: id = '' } = item;
  const title = displayText(item.title) || 'Preview';
  const view = useRef<WebViewHandle>(null);
  const { top, bottom } = useSafeAreaInsets();
  const { number, book, failure, progress, ...preview } = useBookPreview(id, view);
  const { downloadingId, download } = useBookDownload();
  const facts = joined([pagesOf(item) || 'Full document', editionOf(item)], ' · ');
  // Leaves room for the narration player and the offline notice, which float there.
  const marginBottom = useDockClearance() - DOCK_CLEARANCE;

  return (
    <View className="flex-1 bg-bg" style={{ paddingTop: top, paddingBottom: bottom }}>
      <View className="flex-row items-center gap-3 border-b border-border px-4 py-2">
        <BackButton />
        <View className="flex-1">
          <Text
            accessibilityRole="header"
            numberOfLines={1}
            className="text-base/6 font-bold text-text-strong"
          >
            {title}
          </Text>
          <View className="flex-row flex-wrap items-center gap-x-2">
            <Text className="text-xs/5 text-secondary">
              {book || failure ? facts : 'Preparing…'}
            </Text>
            {progress.isDone && (progress.isSaved || progress.isFromCache) && <SavedMark />}
          </View>
        </View>
        <DownloadButton
          label="Download this book"
          isBusy={downloadingId !== null}
          onPress={() => download(id)}
        />
      </View>
      {!failure && !progress.isDone && <PreviewProgressBar progress={progress} />}
      {failure && <PreviewFailed failure={failure} onRetry={preview.retry} />}
      {book && (
        <View className="flex-1" style={{ marginBottom }}>
          <WebView
            key={number}
            ref={view}
            title={title}
            {...book}
            scriptAfterLoad={REPORT_POSITION}
            onMessage={preview.receive}
            onError={preview.onError}
            onCrash={preview.onCrash}
          />
        </View>
      )}
    </View>
  );
}

function SavedMark() {
  const { success } = useThemeColors();
  return (
    <View className="flex-row items-center gap-1">
      <Icon name="check-circle" size={12} color={success} />
      <Text className="text-xs/5 font-semibold text-success">Saved offline</Text>
    </View>
  );
}

/** In percent: an empty progress bar would look as if nothing had started. */
const LEAST = 2;

function PreviewProgressBar({ progress }: { progress: PreviewProgress }) {
  const percent = Math.round(progress.percent);
  const label = progressLabel(progress);
  return (
    <View className="gap-2 border-b border-border bg-surface1 px-4 py-3">
      <View className="flex-row justify-between gap-3">
        <Text className="shrink text-[13px]/5 font-semibold text-text">{label}</Text>
        <Text className="text-[13px]/5 font-bold text-accent tabular-nums">{percent}%</Text>
      </View>
      <Bar
        role="progressbar"
        aria-label={label || 'Loading'}
        aria-valuenow={percent}
        aria-valuemin={0}
        aria-valuemax={100}
        percent={Math.max(percent, LEAST)}
        height={6}
        color={tints.indigo}
      />
    </View>
  );
}

interface PreviewFailedProps {
  failure: PreviewFailure;
  onRetry: () => void;
}

function PreviewFailed({ failure, onRetry }: PreviewFailedProps) {
  const { message, isOffline, isGone, step, detail } = failure;
  return (
    <ScrollView contentContainerClassName="grow justify-center">
      <LoadFailed
        icon={isOffline ? OfflineIcon : undefined}
        title={message}
        message={
          isGone
            ? 'This book is listed but its file is missing on the server. It needs to be uploaded again.'
            : undefined
        }
        onRetry={isGone ? undefined : onRetry}
      >
        {step !== '' && (
          <Text selectable className="mt-4 text-center text-xs/5 text-secondary">
            {joined([step, detail], ' · ')}
          </Text>
        )}
      </LoadFailed>
    </ScrollView>
  );
}
