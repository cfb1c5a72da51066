import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { dialog } from '../../../core/dialog';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { currentToken } from '../../../core/session/session';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { downloadLibraryFile } from './libraryFiles';

/** Downloads books. `downloadingId` is the last requested one, until its download has started. */
export function useBookDownload() {
  const [downloadingId, setDownloadingId] = useState<string | null>(null);
  const isInFront = useFocusCheck();

  async function download(id: string) {
    setDownloadingId(id);
    const result = await downloadLibraryFile(id, currentToken(), isInFront);
    setDownloadingId((marked) => (marked === id ? null : marked));
    if (!result.ok && isInFront()) {
      dialog.alert('Download failed', result.message, { variant: 'warning' });
    }
  }
  return { downloadingId, download: (id: string) => void download(id) };
}

interface DownloadButtonProps {
  label: string;
  isBusy: boolean;
  onPress: () => void;
}

export function DownloadButton({ label, isBusy, onPress }: DownloadButtonProps) {
  return (
    <Tappable
      label={label}
      busy={isBusy}
      className="min-h-11 w-11 items-center justify-center active:opacity-60 disabled:opacity-60"
      onPress={onPress}
    >
      <View className="size-9 items-center justify-center rounded-xl bg-accent">
        {isBusy ? (
          <ActivityIndicator size="small" color="#ffffff" />
        ) : (
          <Icon name="download" size={17} color="#ffffff" />
        )}
      </View>
    </Tappable>
  );
}
