import type { TapTime } from './types';

export const tapTime: TapTime = () => performance.now();
