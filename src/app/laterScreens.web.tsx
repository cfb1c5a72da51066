import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { after } from '../core/inTime';
import { madeOnce, type GetScreen } from './getScreen';
import type { LaterScreen } from './screens';

type Screens = typeof import('./screens').screens;

const RETRY_MS = 3000;

let loaded: Screens | undefined;

const load = async (): Promise<Screens> => {
  try {
    return (loaded = (await import('./screens')).screens);
  } catch {
    await after(RETRY_MS);
    return load();
  }
};

/** A browser has them in a file of their own, which the first screen doesn't wait for. */
const loading = load();

const lateScreen = (name: LaterScreen) => {
  const Screen = lazy(async () => ({ default: (await loading)[name]() }));
  return function LateScreen() {
    return (
      <Suspense fallback={<View className="flex-1 bg-bg" />}>
        <Screen />
      </Suspense>
    );
  };
};

export const laterScreen = (name: LaterScreen): GetScreen =>
  madeOnce(() => loaded?.[name]() ?? lateScreen(name));
