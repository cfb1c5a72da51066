import { requireOptionalNativeModule } from 'expo';
import type { DeviceName } from './types';

export const deviceName: DeviceName = async () => {
  if (requireOptionalNativeModule('ExpoDevice') === null) return undefined;
  return (await import('expo-device')).modelName ?? undefined;
};
