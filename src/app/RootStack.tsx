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
import { useCurrentUser } from '../core/session/useCurrentUser';
import { withAuthGate } from '../ui/AuthGate';
import { madeOnce, type GetScreen } from './getScreen';
import { laterScreen } from './laterScreens';
import { MainTabs } from './MainTabs';
import { Overlays } from './Overlays';
import { PlainScreen } from './PlainScreen';
import { routeTable } from './routeTable';
import type { RootStackParams } from './routes';
import { withScreenBoundary } from './ScreenBoundary';

const Stack = createNativeStackNavigator<RootStackParams>();

/** What stands in the screen's place for a guest has no header, and so no way back of its own. */
const gated = (getScreen: GetScreen, title: string) =>
  madeOnce(() => {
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

/** The tabs are there once, below everything else: whoever goes to them goes back to them. */
const backToTabs: ComponentProps<typeof Stack.Navigator>['UNSTABLE_router'] = (original) => ({
  getStateForAction(state, action, options) {
    const target = action.type === 'NAVIGATE' ? (action.payload as { name?: string }) : undefined;
    const taken =
      target?.name === 'Tabs' ? { ...action, payload: { ...target, pop: true } } : action;
    return original.getStateForAction(state, taken, options);
  },
});

/** A tap is answered by the next frame; what it opens takes longer to draw, and comes right after it. */
function OpeningScreen({ children }: { children: ReactElement }) {
  // The screen that the app starts with has no tap to answer.
  const [isDrawn, setDrawn] = useState(() => !navigationRef.isReady());
  useEffect(
    () => (isDrawn ? undefined : afterFrame(() => startTransition(() => setDrawn(true)))),
    [isDrawn],
  );
  return isDrawn ? withScreenBoundary({ children }) : <View className="flex-1 bg-bg" />;
}

/** Every route, and what floats above them all. */
export function RootStack() {
  useBrowserBack();
  return (
    <View className="flex-1" {...touchProps} {...scrollProps}>
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        // Called as a function, which can't hold a state.
        screenLayout={({ children }) => <OpeningScreen>{children}</OpeningScreen>}
        UNSTABLE_router={backToTabs}
      >
        <Stack.Screen name="Tabs" component={MainTabs} />
        {screens}
      </Stack.Navigator>
      <Overlays />
    </View>
  );
}
