/*
 * Sets a card's headline sentence beside an optional chip that keeps its width while the text
 * takes the rest, and supplies bold text to nest inside such a sentence.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { TintChip } from '../../../../ui/TintChip';

interface CardHeadProps {
  /** A short coloured rating beside the text. */
  pill?: { label: string; color: string };
  children: ReactNode;
}

/** A card's result in one sentence. */
export const CardHead = ({ pill, children }: CardHeadProps) => (
  <View className="flex-row items-center gap-2">
    <Text className="flex-1 text-sm/5 text-text">{children}</Text>
    {pill && (
      <View className="shrink-0">
        <TintChip {...pill} />
      </View>
    )}
  </View>
);

/**
 * Sets only weight and colour, so inside another `Text` it keeps that text's size.
 */
export const Strong = ({ children }: { children: ReactNode }) => (
  <Text className="font-bold text-text-strong">{children}</Text>
);
