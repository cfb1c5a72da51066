import { useState, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { delay } from '../core/timeout';
import { createOnce, type GetScreen } from './getScreen';
import type { LaterScreen } from './screens';

type Screens = typeof import('./screens').screens;

const RETRY_MS = 3000;

let loaded: Screens | undefined;
const listeners = new Set<() => void>();

/** In a browser these screens are a file of their own, which the first screen doesn't wait for. */
async function load(): Promise<void> {
  try {
    loaded = (await import('./screens')).screens;
  } catch {
    await delay(RETRY_MS);
    return load();
  }
  for (const listener of listeners) listener();
}

void load();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Stands in for a screen that isn't loaded yet. If the app begins with it, the icon of `public/index.html` stays. */
function Placeholder() {
  // Read before the app's first drawing replaces what is in the page.
  const [icon] = useState(() => document.getElementById('start-icon'));
  function keepIcon(view: View | null) {
    if (icon) (view as unknown as HTMLElement | null)?.append(icon);
  }
  return <View ref={keepIcon} className="flex-1 bg-bg" />;
}

/** `React.lazy` would render the screen only once nothing else is left to do, which takes long at a start. */
function whenLoaded(name: LaterScreen) {
  return function ScreenWhenLoaded() {
    const Screen = useSyncExternalStore(subscribe, () => loaded)?.[name]();
    return Screen ? <Screen /> : <Placeholder />;
  };
}

export const laterScreen = (name: LaterScreen): GetScreen =>
  createOnce(() => loaded?.[name]() ?? whenLoaded(name));
