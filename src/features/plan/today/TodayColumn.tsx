import type { ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { LazyScrollView } from '../../../ui/lazySections';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { refetchPage } from './pageRefetch';

/** The scrolling page, with lazy sections. Pulling it down refetches everything on it. */
export function TodayColumn(props: ScrollViewProps) {
  'use memo';
  const { bottom } = useSafeAreaInsets();
  const clearance = useDockClearance();
  const refreshControl = useRefreshControl(refetchPage);

  return (
    <AboveKeyboard>
      <LazyScrollView
        {...props}
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: bottom + clearance }}
        refreshControl={refreshControl}
      />
    </AboveKeyboard>
  );
}
