import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { useBrowserBack } from '../core/navigation/browserBack';
import { withAuthGate } from '../ui/AuthGate';
import { madeOnce } from './getScreen';
import { MainTabs } from './MainTabs';
import { Overlays } from './Overlays';
import { routeTable } from './routeTable';
import type { RootStackParams } from './routes';
import { withScreenBoundary } from './ScreenBoundary';

const Stack = createNativeStackNavigator<RootStackParams>();

const screens = Object.entries(routeTable).map(([name, { screen, gate, modal }]) => (
  <Stack.Screen
    key={name}
    name={name as keyof typeof routeTable}
    getComponent={gate ? madeOnce(() => withAuthGate(screen(), { title: gate })) : screen}
    options={
      modal
        ? { presentation: 'modal', animation: 'slide_from_bottom' }
        : { presentation: 'card', animation: 'slide_from_right' }
    }
  />
));

/** The tabs are there once, below everything else: whoever goes to them goes back to them. */
const backToTabs: ComponentProps<typeof Stack.Navigator>['UNSTABLE_router'] = (original) => ({
  getStateForAction(state, action, options) {
    const target = action.type === 'NAVIGATE' ? (action.payload as { name?: string }) : undefined;
    const taken =
      target?.name === 'Tabs' ? { ...action, payload: { ...target, pop: true } } : action;
    return original.getStateForAction(state, taken, options);
  },
});

/** Every route, and what floats above them all. */
export function RootStack() {
  useBrowserBack();
  return (
    <View className="flex-1">
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={withScreenBoundary}
        UNSTABLE_router={backToTabs}
      >
        <Stack.Screen name="Tabs" component={MainTabs} />
        {screens}
      </Stack.Navigator>
      <Overlays />
    </View>
  );
}
