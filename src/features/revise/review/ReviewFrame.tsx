import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import type { ContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import type { IconComponent } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { useRefreshControl } from '../../../ui/useRefreshControl';

interface ReviewFrameProps {
  title: string;
  subtitle: string;
  icon: IconComponent;
  tileColors: readonly [string, string];
  font: ContentFont;
  /** Shown next to the buttons for the text size. */
  button?: ReactNode;
  isRefreshing: boolean;
  onRefresh: () => unknown;
  children: ReactNode;
}

/** The layout of a review screen: a header, and content with pull to refresh. */
export function ReviewFrame({
  font,
  button,
  isRefreshing,
  onRefresh,
  children,
  ...header
}: ReviewFrameProps) {
  const paddingBottom = useSpaceBelow();
  const refreshControl = useRefreshControl(onRefresh, { isRenewed: isRefreshing });
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader {...header}>
        <FontSizeStepper {...font} compact />
        {button}
      </ScreenHeader>
      <ScrollView
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
        refreshControl={refreshControl}
      >
        {children}
      </ScrollView>
    </View>
  );
}
