/*
 * Gives the information pages their common frame and text parts. The layout sets a header above a
 * scrolling column, and the pages fill it with headed sections, paragraphs and bullet lists. None
 * of these parts keeps state.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import type { IconComponent } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { tints } from '../../../ui/theme';

interface LegalPageLayoutProps {
  title: string;
  icon: IconComponent;
  children: ReactNode;
}

/**
 * Pages may contain a form, as the contact page does. "handled" lets a button get its press while
 * the keyboard is open, instead of the first tap only closing the keyboard.
 */
export function LegalPageLayout({ title, icon, children }: LegalPageLayoutProps) {
  const paddingBottom = useSpaceBelow();
  return (
    <AboveKeyboard>
      <ScreenHeader title={title} icon={icon} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        // Focusable, because a browser's keys scroll only a focused view.
        tabIndex={0}
        contentContainerClassName="w-full max-w-160 self-center px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        {children}
      </ScrollView>
    </AboveKeyboard>
  );
}

export function Section({ heading, children }: { heading: string; children: ReactNode }) {
  return (
    <View className="mb-5 gap-2">
      <Text accessibilityRole="header" className="text-base font-semibold text-text-strong">
        {heading}
      </Text>
      {children}
    </View>
  );
}

/**
 * Renders a Text, so its children should be strings or inline text.
 */
export function P({ children }: { children: ReactNode }) {
  return <Text className="text-sm/6 text-secondary">{children}</Text>;
}

/**
 * Each item is its own key, so a list must not hold the same string twice. The dot is hidden from
 * screen readers, which then read only the words.
 */
export function Bullets({ items }: { items: readonly string[] }) {
  return (
    <View className="gap-2">
      {items.map((item) => (
        <View key={item} className="flex-row gap-2">
          <Text aria-hidden className="text-sm/6" style={{ color: tints.indigo }}>
            •
          </Text>
          <Text className="flex-1 text-sm/6 text-secondary">{item}</Text>
        </View>
      ))}
    </View>
  );
}
