import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackStep } from '../core/navigation/useBackStep';
import { useWayBack } from '../core/navigation/wayBack';
import { HomeScreen } from '../features/home/HomeScreen';
import { withAuthGate } from '../ui/AuthGate';
import { featherIcon, Sparkles } from '../ui/icons';
import { SwipeSections, type BottomTab } from '../ui/swipe/SwipeSections';
import { useThemeColors } from '../ui/theme';
import { madeOnce, type GetScreen } from './getScreen';
import { laterScreen } from './laterScreens';
import type { MainTabParams } from './routes';
import { withScreenBoundary } from './ScreenBoundary';
import { usePlayBadge } from './usePlayBadge';

const Tabs = createBottomTabNavigator<MainTabParams>();

/** The swipe lies around the gate, so that a guest gets past a gated tab. */
const swiped = (tab: BottomTab, getScreen: GetScreen) =>
  madeOnce(() => {
    const Screen = getScreen();
    return function SwipedTab() {
      return (
        <SwipeSections tab={tab}>
          <Screen />
        </SwipeSections>
      );
    };
  });

const tabs = {
  Home: swiped('Home', () => HomeScreen),
  Feed: laterScreen('Feed'),
  Study: laterScreen('Study'),
  Quiz: laterScreen('Quiz'),
  Revision: swiped('Revision', () =>
    withAuthGate(laterScreen('Revision')(), { title: 'Sign in to view your Revision Hub' }),
  ),
  Profile: swiped('Profile', () =>
    withAuthGate(laterScreen('Profile')(), { title: 'Sign in to view your analysis' }),
  ),
} satisfies Record<BottomTab, GetScreen>;

const BAR_HEIGHT = 60;

/** Apart from the tabs: all of them would be drawn again whenever a screen opens over them. */
function BackFromTab() {
  useBackStep(useWayBack());
  return null;
}

export function MainTabs() {
  const colors = useThemeColors();
  const insets = useSafeAreaInsets();
  const badge = usePlayBadge();
  return (
    <>
      <Tabs.Navigator
        screenLayout={withScreenBoundary}
        screenOptions={{
          headerShown: false,
          tabBarActiveTintColor: colors.accent,
          tabBarInactiveTintColor: colors.muted,
          tabBarLabelStyle: { fontSize: 11 },
          // Six larger names would neither fit side by side nor into the height.
          tabBarAllowFontScaling: false,
          tabBarStyle: {
            height: BAR_HEIGHT + insets.bottom,
            paddingTop: 4,
            backgroundColor: colors.surface1,
            borderTopColor: colors.border,
          },
        }}
      >
        <Tabs.Screen
          name="Home"
          getComponent={tabs.Home}
          options={{ tabBarIcon: featherIcon('home') }}
        />
        <Tabs.Screen name="Feed" getComponent={tabs.Feed} options={{ tabBarIcon: Sparkles }} />
        <Tabs.Screen
          name="Study"
          getComponent={tabs.Study}
          options={{ tabBarIcon: featherIcon('book-open') }}
        />
        <Tabs.Screen
          name="Quiz"
          getComponent={tabs.Quiz}
          listeners={{ tabPress: badge.markSeen }}
          options={{
            title: 'Play',
            tabBarIcon: featherIcon('clock'),
            tabBarBadge: badge.isShown ? '' : undefined,
            tabBarBadgeStyle: {
              backgroundColor: colors.danger,
              minWidth: 10,
              maxHeight: 10,
              borderRadius: 5,
              transform: [{ translateX: 2 }, { translateY: 4 }],
            },
          }}
        />
        <Tabs.Screen
          name="Revision"
          getComponent={tabs.Revision}
          options={{ tabBarIcon: featherIcon('bookmark') }}
        />
        <Tabs.Screen
          name="Profile"
          getComponent={tabs.Profile}
          options={{ title: 'Analysis', tabBarIcon: featherIcon('user') }}
        />
      </Tabs.Navigator>
      <BackFromTab />
    </>
  );
}
