import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, View } from 'react-native';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import type { ContentFont } from '../../../questions/contentFont';
import { FontSizeStepper } from '../../../questions/FontSizeStepper';
import type { IconComponent } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';

interface ReviewFrameProps {
  title: string;
  subtitle: string;
  icon: IconComponent;
  tileColors: readonly [string, string];
  font: ContentFont;
  /** Beside the size of the text. */
  button?: ReactNode;
  isRefreshing: boolean;
  onRefresh: () => void;
  children: ReactNode;
}

/** The page of a review: its header, and parts below each other that can be pulled down. */
export function ReviewFrame({
  font,
  button,
  isRefreshing,
  onRefresh,
  children,
  ...header
}: ReviewFrameProps) {
  const paddingBottom = useSpaceBelow();
  const [tint] = header.tileColors;
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader {...header}>
        <FontSizeStepper {...font} compact />
        {button}
      </ScreenHeader>
      <ScrollView
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
        refreshControl={
          <RefreshControl
            refreshing={isRefreshing}
            colors={[tint]}
            tintColor={tint}
            onRefresh={onRefresh}
          />
        }
      >
        {children}
      </ScrollView>
    </View>
  );
}
