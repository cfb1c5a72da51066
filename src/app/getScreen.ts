import type { ComponentType } from 'react';

/** Returns a screen's component, whose modules run only at the first call. */
export type GetScreen = () => ComponentType;

/** Creates a component once: a new one at each call would lose the screen's state. */
export function createOnce(make: GetScreen): GetScreen {
  let component: ComponentType | undefined;
  return () => (component ??= make());
}
