import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  startTransition,
  useEffect,
  useState,
  type ComponentProps,
  type ReactElement,
} from 'react';
import { View } from 'react-native';
import { afterFrame } from '../core/afterFrame';
import { useBrowserBack } from '../core/navigation/browserBack';
import { touchProps } from '../core/firstTouch';
import { scrollProps } from '../platform/scrolling';
import { navigationRef } from '../core/navigation/navigationRef';
import { useWaiting } from '../core/useWaiting';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { withAuthGate } from '../ui/AuthGate';
import { PlainScreen } from '../ui/PlainScreen';
import { createOnce, type GetScreen } from './getScreen';
import { laterScreen } from './laterScreens';
import { MainTabs } from './MainTabs';
import { Overlays } from './Overlays';
import { routeTable } from './routeTable';
import type { RootStackParams } from './routes';
import { withScreenBoundary } from './ScreenBoundary';

const Stack = createNativeStackNavigator<RootStackParams>();

/** The sign-in prompt for guests has no header: `PlainScreen` gives it a way back. */
const gated = (getScreen: GetScreen, title: string) =>
  createOnce(() => {
    const Gated = withAuthGate(getScreen(), { title });
    return function GatedScreen() {
      if (useCurrentUser()) return <Gated />;
      return (
        <PlainScreen>
          <Gated />
        </PlainScreen>
      );
    };
  });

const screens = Object.entries(routeTable).map(([key, { gate, modal }]) => {
  const name = key as keyof typeof routeTable;
  const screen = laterScreen(name);
  return (
    <Stack.Screen
      key={name}
      name={name}
      getComponent={gate ? gated(screen, gate) : screen}
      options={
        modal
          ? { presentation: 'modal', animation: 'slide_from_bottom' }
          : { presentation: 'card', animation: 'slide_from_right' }
      }
    />
  );
});

/** The tabs exist once, at the bottom of the stack: navigating to them pops the screens above. */
const popToTabs: ComponentProps<typeof Stack.Navigator>['UNSTABLE_router'] = (original) => ({
  getStateForAction(state, action, options) {
    const target = action.type === 'NAVIGATE' ? (action.payload as { name?: string }) : undefined;
    const adapted =
      target?.name === 'Tabs' ? { ...action, payload: { ...target, pop: true } } : action;
    return original.getStateForAction(state, adapted, options);
  },
});

/**
 * Answers a tap with an empty screen in the next frame, and renders the content, which takes longer,
 * right after it.
 */
function OpeningScreen({ children }: { children: ReactElement }) {
  // The app's first screen isn't opened by a tap: it renders at once.
  const [isDrawn, setDrawn] = useState(() => !navigationRef.isReady());
  useWaiting(!isDrawn);
  useEffect(
    () => (isDrawn ? undefined : afterFrame(() => startTransition(() => setDrawn(true)))),
    [isDrawn],
  );
  return isDrawn ? withScreenBoundary({ children }) : <View className="flex-1 bg-bg" />;
}

/** All routes, and the overlays above them. */
export function RootStack() {
  useBrowserBack();
  return (
    <View className="flex-1" {...touchProps} {...scrollProps}>
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        // `screenLayout` is called as a plain function, which can't have state.
        screenLayout={({ children }) => <OpeningScreen>{children}</OpeningScreen>}
        UNSTABLE_router={popToTabs}
      >
        <Stack.Screen name="Tabs" component={MainTabs} />
        {screens}
      </Stack.Navigator>
      <Overlays />
    </View>
  );
}
