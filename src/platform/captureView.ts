import type { CaptureView } from './types';

export const captureView: CaptureView = async (view, { width, height }) => {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view, { format: 'png', quality: 1, result: 'tmpfile', width, height });
};
