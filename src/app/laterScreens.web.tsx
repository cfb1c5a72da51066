import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { afterPaint } from '../core/afterPaint';
import { after } from '../core/inTime';
import { madeOnce, type GetScreen } from './getScreen';
import type { LaterScreen } from './screens';

type Screens = typeof import('./screens');

const RETRY_MS = 3000;

const load = (): Promise<Screens> => import('./screens').catch(() => after(RETRY_MS).then(load));

let loading: Promise<Screens> | undefined;
const loaded = () => (loading ??= load());

// A browser fetches them in a file of their own, after the first screen, and before they are needed.
afterPaint(() => void loaded());

export const laterScreen = (name: LaterScreen): GetScreen =>
  madeOnce(() => {
    const Screen = lazy(async () => ({ default: (await loaded()).screens[name]() }));
    return function LaterScreen() {
      return (
        <Suspense fallback={<View className="flex-1 bg-bg" />}>
          <Screen />
        </Suspense>
      );
    };
  });
