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
import { awaitTouch } from '../core/firstTouch';
import { navigationRef } from '../core/navigation/navigationRef';
import { readNavState, saveNavState, type NavState } from '../core/navigation/savedState';
import { userId } from '../core/session/authSlice';
import { useDataName, useCurrentUser } from '../core/session/useCurrentUser';
import { setErrorRoute } from '../core/telemetry/errorReports';
import { Loading } from '../ui/Loading';
import { darkColors, lightColors, type ThemeColors } from '../ui/theme';
import { RootStack } from './RootStack';
import type { AppState } from './store';
import { useOwnScreens } from './useOwnScreens';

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

/** So long a guest waits at most to learn whether a session is still open. */
const SPINNER_MS = 5_000;

function useIsStarting(): boolean {
  const { isLoading } = useGetCurrentUserQuery();
  const user = useCurrentUser();
  const [isStarting, setStarting] = useState(true);
  // Once the screens are shown they stay, also when the question is asked anew.
  if (isStarting && (user || !isLoading)) setStarting(false);
  useEffect(() => {
    const timer = setTimeout(() => setStarting(false), SPINNER_MS);
    return () => clearTimeout(timer);
  }, []);
  return isStarting;
}

/** Follows the exam of whoever signs in or out, and a choice made on another phone. */
function useExamReset() {
  const dispatch = useDispatch();
  const dataName = useDataName();
  // Before the queries on the screen subscribe again: after a sign-out the cache has just been
  // reset, and whoever loses a subscription twice without a render in between never gets it back.
  useLayoutEffect(() => {
    if (syncActiveDataName(dataName)) resetContent(dispatch);
  }, [dataName, dispatch]);
}

const noteRoute = () => setErrorRoute(navigationRef.getCurrentRoute()?.name);

export function AppNavigator() {
  'use memo'; // Each answer about the user would otherwise draw the navigation again.
  const owner = userId(useCurrentUser());
  const examEpoch = useSelector((state: AppState) => state.auth.examEpoch);
  const isDark = useUniwind().theme === 'dark';
  const [savedState] = useState(() => {
    const state = readNavState(owner);
    if (state) awaitTouch();
    return state;
  });
  const isStarting = useIsStarting();
  const turn = useOwnScreens(owner);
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
      onReady={noteRoute}
      onStateChange={(state) => {
        noteRoute();
        saveNavState(state as NavState | undefined, owner);
      }}
    >
      <RootStack key={`${turn} ${examEpoch}`} />
    </NavigationContainer>
  );
}
