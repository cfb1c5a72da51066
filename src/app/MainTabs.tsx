import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackStep } from '../core/navigation/useBackStep';
import { useReturnToList } from '../core/navigation/returnToList';
import { HomeScreen } from '../features/home/HomeScreen';
import { withAuthGate } from '../ui/AuthGate';
import { featherIcon, Sparkles, type IconComponent } from '../ui/icons';
import { BOTTOM_TABS, SwipeSections, type BottomTab } from '../ui/swipe/SwipeSections';
import { createOnce, type GetScreen } from './getScreen';
import { laterScreen } from './laterScreens';
import type { MainTabParams } from './routes';
import { withScreenBoundary } from './ScreenBoundary';
import { createTabNavigator } from './TabNavigator';
import { usePlayBadge } from './usePlayBadge';

const Tabs = createTabNavigator<MainTabParams>();

/**
 * For a tab that scrolls as a whole: keeps it below the phone's status bar, which has no background of its own. The
 * swipe area is around the sign-in gate, so that guests can swipe past a gated tab.
 */
const scrolled = (tab: BottomTab, getScreen: GetScreen) =>
  createOnce(() => {
    const Screen = getScreen();
    return function ScrolledTab() {
      const { top } = useSafeAreaInsets();
      return (
        <SwipeSections tab={tab}>
          <View className="flex-1" style={{ paddingTop: top }}>
            <Screen />
          </View>
        </SwipeSections>
      );
    };
  });

interface Tab {
  getScreen: GetScreen;
  icon: IconComponent;
  /** The label in the bar, if it differs from the route's name. */
  title?: string;
}

const tabs: Record<BottomTab, Tab> = {
  Home: { getScreen: scrolled('Home', () => HomeScreen), icon: featherIcon('home') },
  Feed: { getScreen: laterScreen('Feed'), icon: Sparkles },
  Study: { getScreen: laterScreen('Study'), icon: featherIcon('book-open') },
  Quiz: { getScreen: laterScreen('Quiz'), icon: featherIcon('clock'), title: 'Play' },
  Revision: {
    getScreen: scrolled('Revision', () =>
      withAuthGate(laterScreen('Revision')(), { title: 'Sign in to view your Revision Hub' }),
    ),
    icon: featherIcon('bookmark'),
  },
  Profile: {
    getScreen: scrolled('Profile', () =>
      withAuthGate(laterScreen('Profile')(), { title: 'Sign in to view your analysis' }),
    ),
    icon: featherIcon('user'),
    title: 'Analysis',
  },
};

/**
 * A component of its own: within `MainTabs`, the hook would re-render all tabs whenever a screen opens
 * over them.
 */
function BackFromTab() {
  useBackStep(useReturnToList());
  return null;
}

export function MainTabs() {
  const badge = usePlayBadge();
  return (
    <>
      <Tabs.Navigator screenLayout={withScreenBoundary}>
        {BOTTOM_TABS.map((name) => {
          const { getScreen, ...options } = tabs[name];
          const isPlay = name === 'Quiz';
          return (
            <Tabs.Screen
              key={name}
              name={name}
              getComponent={getScreen}
              listeners={isPlay ? { tabPress: badge.markSeen } : undefined}
              options={{ ...options, hasDot: isPlay && badge.isShown }}
            />
          );
        })}
      </Tabs.Navigator>
      <BackFromTab />
    </>
  );
}
