import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { View } from 'react-native';
import { withAuthGate } from '../ui/AuthGate';
import { MainTabs } from './MainTabs';
import { routeTable } from './routeTable';
import type { RootStackParams } from './routes';

const Stack = createNativeStackNavigator<RootStackParams>();

const screens = Object.entries(routeTable).map(([name, { screen, gate, modal }]) => (
  <Stack.Screen
    key={name}
    name={name as keyof typeof routeTable}
    component={gate ? withAuthGate(screen, { title: gate }) : screen}
    options={
      modal
        ? { presentation: 'modal', animation: 'slide_from_bottom' }
        : { presentation: 'card', animation: 'slide_from_right' }
    }
  />
));

/** Every route. What floats above all screens is drawn behind the stack, in the same view. */
export function RootStack() {
  return (
    <View className="flex-1">
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Tabs" component={MainTabs} />
        {screens}
      </Stack.Navigator>
    </View>
  );
}
