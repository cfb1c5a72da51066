/*
 * Prepares the app while the module loads and then renders its outermost component. The store is
 * started, the error handler installed and the saved theme applied before anything is drawn. The
 * navigator then renders inside the providers, and the parts that can wait follow after the first
 * paint.
 */
import '../global.css';
import { useEffect } from 'react';
import { Dimensions, Platform, StatusBar } from 'react-native';
import {
  SafeAreaProvider,
  initialWindowMetrics,
  type Metrics,
} from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { Uniwind, useUniwind } from 'uniwind';
import { initAppUsageTracking, stopAppUsageTracking } from '../core/telemetry/appUsage';
import { initGlobalErrorHandler } from '../core/telemetry/errorReports';
import { useAfterFirstPaint } from '../core/useAfterFirstPaint';
import { keepFocusInFront } from '../platform/focusInFront';
import { GestureRoot } from '../platform/GestureRoot';
import { watchMouse } from '../platform/mouse';
import { NavigationBar } from '../platform/NavigationBar';
import { DialogHost } from '../ui/DialogHost';
import { getSavedTheme } from '../ui/theme';
import { AppErrorBoundary } from './AppErrorBoundary';
import { AppNavigator } from './AppNavigator';
import { OfflineBanner } from './OfflineBanner';
import { OverlayBoundary } from './OverlayBoundary';
import { PushTokenRegistrar } from './PushTokenRegistrar';
import { RevisionReminders } from './RevisionReminders';
import { startStore } from './startStore';
import { store } from './store';

// Runs once, on import, and not in an effect: effects would come after the first render, which
// already reads the store.
startStore(store);
initGlobalErrorHandler();
// Before the first screen is drawn, so that it doesn't flash in the other scheme.
const savedTheme = getSavedTheme();
// Without a saved choice, the theme is left as Uniwind has it.
if (savedTheme) Uniwind.setTheme(savedTheme);

function initialMetrics(): Metrics | null {
  if (Platform.OS !== 'web') return initialWindowMetrics;
  // A browser is measured after the first drawing, which would be empty without these.
  const { width, height } = Dimensions.get('window');
  // A window of 1280 by 720 gives a frame of that size at 0, 0 without insets, which serves until
  // the provider has measured.
  return {
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
    frame: { x: 0, y: 0, width, height },
  };
}

/** Parts that the first screen can do without: their modules run only after its first paint. */
function AfterPaint() {
  if (!useAfterFirstPaint()) return null;
  // Each part has a boundary of its own, so that a failure in one, such as the banner, leaves the
  // other three running.
  return (
    <>
      <OverlayBoundary>
        <OfflineBanner />
      </OverlayBoundary>
      <OverlayBoundary>
        <DialogHost />
      </OverlayBoundary>
      <OverlayBoundary>
        <PushTokenRegistrar />
      </OverlayBoundary>
      <OverlayBoundary>
        <RevisionReminders />
      </OverlayBoundary>
    </>
  );
}

export function AppRoot() {
  const isDark = useUniwind().theme === 'dark';

  useEffect(() => {
    initAppUsageTracking();
    // Handed to React as the cleanup, so tracking stops when the root unmounts.
    return stopAppUsageTracking;
  }, []);
  // These functions are the effects themselves: whatever they return must be a cleanup function or
  // nothing. The empty list runs them once per mount.
  useEffect(keepFocusInFront, []);
  useEffect(watchMouse, []);

  // The error boundary sits inside the store's provider, because a retry also drops cached
  // answers. `AfterPaint` is outside the boundary, so the banner and the dialogs stay mounted
  // while the recovery screen shows.
  return (
    <GestureRoot>
      <Provider store={store}>
        <SafeAreaProvider initialMetrics={initialMetrics()}>
          <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
          <NavigationBar isDark={isDark} />
          <AppErrorBoundary>
            <AppNavigator />
          </AppErrorBoundary>
          <AfterPaint />
        </SafeAreaProvider>
      </Provider>
    </GestureRoot>
  );
}
