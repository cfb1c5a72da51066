import '../../src/global.css';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ScrollView, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { useGetCurrentUserQuery } from '../../src/api/authApi';
import { startStore } from '../../src/app/startStore';
import { store } from '../../src/app/store';
import { PlanProgressCard } from '../../src/syllabus/planProgress/PlanProgressCard';

// The card against the service, for whoever is signed in there, until the app has a screen with it.

const Stack = createNativeStackNavigator();

function Cards() {
  const { isLoading } = useGetCurrentUserQuery();
  if (isLoading) return null;
  return (
    <ScrollView className="flex-1 bg-bg" contentContainerClassName="gap-6 p-4">
      <PlanProgressCard framed onOpenPlanner={() => alert('SyllabusPlanner')} />
      <Text className="text-lg/7 font-bold text-text-strong">Without a frame</Text>
      <PlanProgressCard />
    </ScrollView>
  );
}

export function PlanProgressPage() {
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Cards" component={Cards} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>
  );
}

startStore(store);
