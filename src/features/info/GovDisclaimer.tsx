/*
 * Renders an empty view whose accessibility hint is "true" or "false", after compact.
 */
import { View } from 'react-native';

export function GovDisclaimer({ compact = false }: { compact?: boolean }) {
  return <View accessibilityHint={String(compact)} />;
}
