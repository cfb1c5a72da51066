import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configure } from '@testing-library/react-native/pure';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { navigationRef } from '../src/core/navigation/navigationRef';
import type { openStore } from './openStore';

// On a busy machine a screen takes more than the usual second to show what is awaited.
configure({ asyncUtilTimeout: 10_000 });

const Stack = createNativeStackNavigator();
const Empty = () => null;

/** Renders a hook within a screen of the app; `leave` opens another one over it. */
export function inScreen({ store }: Pick<ReturnType<typeof openStore>, 'store'>) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Shown">{() => children}</Stack.Screen>
          <Stack.Screen name="Other" component={Empty} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>
  );
  return { wrapper, leave: () => navigationRef.navigate('Other' as never) };
}
