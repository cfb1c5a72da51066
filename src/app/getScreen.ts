import type { ComponentType } from 'react';

/** Names a screen's component, and runs its modules, no earlier than it is asked for. */
export type GetScreen = () => ComponentType;

/** Makes a component once: another one each time would throw the screen's state away. */
export function madeOnce(make: GetScreen): GetScreen {
  let component: ComponentType | undefined;
  return () => (component ??= make());
}
