import type { ReactNode } from 'react';
import { useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { navigationRef, navigateTo } from '../../core/navigation/navigationRef';
import { resolveSectionSwipe, resolveSwipeZone, stepSection, type Step } from './decisions';

export const BOTTOM_TABS = ['Home', 'Feed', 'Study', 'Quiz', 'Revision', 'Profile'] as const;
export type BottomTab = (typeof BOTTOM_TABS)[number];

/** Opens the neighbouring bottom tab and names it; nothing happens at either end of the bar. */
export function stepBottomTab(tab: BottomTab, step: Step): BottomTab | undefined {
  const neighbour = stepSection(BOTTOM_TABS, tab, step);
  if (!neighbour || !navigationRef.isReady()) return undefined;
  navigateTo('Tabs', { screen: neighbour } as { screen: 'Home' });
  return neighbour;
}

interface SwipeOptions<Section> {
  /** The screen's own sections, in order, and the one shown now. */
  sections?: readonly Section[];
  active?: Section;
  onChange?: (section: Section) => void;
  /** The bottom tab that the screen belongs to. */
  tab?: BottomTab;
  enabled?: boolean;
}

function applySwipe<Section>(options: SwipeOptions<Section>, step: Step, zone: 'top' | 'bottom') {
  const { sections = [], active, onChange, tab } = options;
  const hasSections = sections.length > 1 && active !== undefined && onChange !== undefined;
  if (tab && !(hasSections && zone === 'top')) {
    stepBottomTab(tab, step);
  } else if (hasSections) {
    const next = stepSection(sections, active, step);
    if (next !== undefined) onChange(next);
  }
}

/** Built anew by each render, so it acts on the latest options. */
export function useSectionSwipe<Section>(options: SwipeOptions<Section>) {
  const { width, height } = useWindowDimensions();
  const start = useSharedValue({ x: 0, y: 0 });
  const apply = (step: Step, zone: 'top' | 'bottom') => applySwipe(options, step, zone);

  return Gesture.Pan()
    .enabled(options.enabled !== false)
    .activeOffsetX([-24, 24])
    .failOffsetY([-20, 20])
    .onBegin((event) => {
      start.set({ x: event.absoluteX, y: event.absoluteY });
    })
    .onEnd((event) => {
      const { x, y } = start.get();
      const { translationX, translationY } = event;
      const step = resolveSectionSwipe({
        translationX,
        translationY,
        startX: x,
        screenWidth: width,
      });
      if (step) scheduleOnRN(apply, step, resolveSwipeZone({ startY: y, screenHeight: height }));
    });
}

interface Props<Section> extends SwipeOptions<Section> {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Lets a horizontal swipe step between the screen's sections and between the bottom tabs. */
export function SwipeSections<Section>({ style, children, ...options }: Props<Section>) {
  const gesture = useSectionSwipe(options);
  return (
    <GestureDetector gesture={gesture}>
      <View className="flex-1" style={style}>
        {children}
      </View>
    </GestureDetector>
  );
}
