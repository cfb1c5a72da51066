/*
 * Renders a single empty view whose accessibility language is the one given, or English.
 */
import { View } from 'react-native';

export function SyllabusTracker({ language = 'english' }: { language?: string }) {
  return <View accessibilityLanguage={language} />;
}
