import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { navigationRef, navigateTo } from '../../core/navigation/navigationRef';
import { resolveSwipeZone, stepSection, type Step } from './decisions';
import { SwipeArea } from './SwipeArea';

export const BOTTOM_TABS = ['Home', 'Feed', 'Study', 'Quiz', 'Revision', 'Profile'] as const;
export type BottomTab = (typeof BOTTOM_TABS)[number];

/** Opens the neighbouring bottom tab and returns its name; does nothing at either end of the bar. */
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

interface Props<Section> extends SwipeOptions<Section> {
  children: ReactNode;
}

/** Lets a horizontal swipe step between the screen's sections and between the bottom tabs. */
export function SwipeSections<Section>({ children, ...options }: Props<Section>) {
  const { height: screenHeight } = useWindowDimensions();
  return (
    <SwipeArea
      onSwipe={(step, startY) =>
        applySwipe(options, step, resolveSwipeZone({ startY, screenHeight }))
      }
    >
      {children}
    </SwipeArea>
  );
}
