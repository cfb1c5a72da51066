import './global.css';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

const store = configureStore({ reducer: () => ({}) });
const Stack = createNativeStackNavigator();

const Screen = () => (
  <View className="flex-1 items-center justify-center bg-bg">
    <Text className="text-xl font-bold text-text-strong">Ready</Text>
  </View>
);

/** The least that this stack can show: what the app's own start is measured against. */
const EmptyApp = () => (
  <Provider store={store}>
    <SafeAreaProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Empty" component={Screen} />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  </Provider>
);

registerRootComponent(EmptyApp);
