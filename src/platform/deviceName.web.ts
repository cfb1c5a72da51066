import type { DeviceName } from './types';

export const deviceName: DeviceName = async () => undefined;
