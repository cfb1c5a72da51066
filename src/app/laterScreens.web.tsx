import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { delay } from '../core/timeout';
import { madeOnce, type GetScreen } from './getScreen';
import type { LaterScreen } from './screens';

type Screens = typeof import('./screens').screens;

const RETRY_MS = 3000;

let loaded: Screens | undefined;
const waiting = new Set<() => void>();

/** A browser has them in a file of their own, which the first screen doesn't wait for. */
async function load(): Promise<void> {
  try {
    loaded = (await import('./screens')).screens;
  } catch {
    await delay(RETRY_MS);
    return load();
  }
  for (const draw of waiting) draw();
}

void load();

function subscribe(draw: () => void) {
  waiting.add(draw);
  return () => void waiting.delete(draw);
}

/** `lazy` would draw it only once nothing else is left to do, which at a start takes long. */
function lateScreen(name: LaterScreen) {
  return function LateScreen() {
    const Screen = useSyncExternalStore(subscribe, () => loaded)?.[name]();
    return Screen ? <Screen /> : <View className="flex-1 bg-bg" />;
  };
}

export const laterScreen = (name: LaterScreen): GetScreen =>
  madeOnce(() => loaded?.[name]() ?? lateScreen(name));
