import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureView } from '../platform/captureView';
import { SHARE_TOTAL_H, SHARE_W } from './geometry';

/** The address of a PNG file; rejects when the card isn't mounted and laid out. */
export const captureShareCard = (view: RefObject<View | null>): Promise<string> =>
  captureView(view, { width: SHARE_W, height: SHARE_TOTAL_H });
