import { useSyncExternalStore } from 'react';
import { navigationRef } from './navigationRef';

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);
const read = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined);

/** The innermost route in front, for what floats above the screens. */
export const useRouteName = (): string | undefined => useSyncExternalStore(subscribe, read, read);
