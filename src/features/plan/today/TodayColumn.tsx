import { ScrollView, type ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { LazyScrollProvider, useLazyScroll } from '../../../ui/lazySections';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { refetchPage } from './pageRefetch';

/** The scrolling page, with lazy sections. Pulling it down refetches everything on it. */
export function TodayColumn({ children, ...props }: ScrollViewProps) {
  'use memo';
  const { bottom } = useSafeAreaInsets();
  const clearance = useDockClearance();
  const { onScroll, lazyCtx } = useLazyScroll();
  const refreshControl = useRefreshControl(refetchPage);

  return (
    <AboveKeyboard>
      <LazyScrollProvider value={lazyCtx}>
        <ScrollView
          {...props}
          onScroll={onScroll}
          scrollEventThrottle={64}
          keyboardShouldPersistTaps="handled"
          contentContainerClassName="gap-3 px-4 pt-3"
          contentContainerStyle={{ paddingBottom: bottom + clearance }}
          refreshControl={refreshControl}
        >
          {children}
        </ScrollView>
      </LazyScrollProvider>
    </AboveKeyboard>
  );
}
