import {
  DarkTheme,
  DefaultTheme,
  NavigationContainer,
  type InitialState,
  type Theme,
} from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useUniwind } from 'uniwind';
import { useGetCurrentUserQuery } from '../api/authApi';
import { resetContent } from '../core/contentReset';
import { syncActiveDataName } from '../core/examScope';
import { pauseClocksUntilTouch } from '../core/firstTouch';
import { navigationRef } from '../core/navigation/navigationRef';
import { readNavState, saveNavState, type NavState } from '../core/navigation/savedState';
import { useCurrentUser, useCurrentUserId, useDataName } from '../core/session/useCurrentUser';
import { setErrorRoute } from '../core/telemetry/errorReports';
import { Loading } from '../ui/Loading';
import { darkColors, lightColors, type ThemeColors } from '../ui/theme';
import { openLinkedChallenge } from './openLinkedChallenge';
import { RootStack } from './RootStack';
import type { AppState } from './store';
import { useScreensPerUser } from './useScreensPerUser';

const themed = (base: Theme, colors: ThemeColors): Theme => ({
  ...base,
  colors: {
    primary: colors.accent,
    background: colors.bg,
    card: colors.surface1,
    text: colors.text,
    border: colors.border,
    notification: colors.danger,
  },
});
const darkTheme = themed(DarkTheme, darkColors);
const lightTheme = themed(DefaultTheme, lightColors);

/** The longest that a guest waits to learn whether a session is still open. */
const SPINNER_MS = 5_000;

function useIsStarting(): boolean {
  const { isLoading } = useGetCurrentUserQuery();
  const user = useCurrentUser();
  const [isStarting, setStarting] = useState(true);
  // Once shown, the screens stay, even while the current user is fetched again.
  if (isStarting && (user || !isLoading)) setStarting(false);
  useEffect(() => {
    const timer = setTimeout(() => setStarting(false), SPINNER_MS);
    return () => clearTimeout(timer);
  }, []);
  return isStarting;
}

/** Resets the content when the exam changes: after signing in or out, or by a choice made on another phone. */
function useExamReset() {
  const dispatch = useDispatch();
  const dataName = useDataName();
  // Must run before the queries on the screen subscribe again. A sign-out has just reset the cache, and a query
  // that loses its subscription twice without a render in between never gets it back.
  useLayoutEffect(() => {
    if (syncActiveDataName(dataName)) resetContent(dispatch);
  }, [dataName, dispatch]);
}

const updateErrorRoute = () => setErrorRoute(navigationRef.getCurrentRoute()?.name);

export function AppNavigator() {
  'use memo'; // Each answer about the user would otherwise re-render the navigation.
  const owner = useCurrentUserId();
  const examEpoch = useSelector((state: AppState) => state.auth.examEpoch);
  const isDark = useUniwind().theme === 'dark';
  const [savedState] = useState(() => {
    const state = readNavState(owner);
    if (state) pauseClocksUntilTouch();
    return state;
  });
  const isStarting = useIsStarting();
  const userSwitches = useScreensPerUser(owner);
  useExamReset();

  if (isStarting) {
    return (
      <View className="flex-1 bg-bg">
        <Loading />
      </View>
    );
  }
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={isDark ? darkTheme : lightTheme}
      initialState={savedState as InitialState | undefined}
      documentTitle={{ formatter: () => 'Corvanta' }}
      onReady={() => {
        updateErrorRoute();
        openLinkedChallenge();
      }}
      onStateChange={(state) => {
        updateErrorRoute();
        saveNavState(state as NavState | undefined, owner);
      }}
    >
      <RootStack key={`${userSwitches} ${examEpoch}`} />
    </NavigationContainer>
  );
}
