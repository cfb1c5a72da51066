import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { QuizMeta } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { joined } from '../core/fields';
import { percentOf } from '../core/percent';
import type { ContentFont } from './contentFont';
import { FontSizeStepper } from './FontSizeStepper';

interface DeckBarProps {
  /** Where in the syllabus the deck belongs. Mixed decks have labels there, of which some are equal. */
  meta: QuizMeta;
  /** Shown for a deck without a place. */
  title: string;
  /** The title stands above, in full: its name isn't repeated. */
  isTitled?: boolean;
  separator: string;
  index: number;
  total: number;
  font: ContentFont;
  compact?: boolean;
  /** Drawn before the buttons for the text size. */
  children?: ReactNode;
}

/** The lower part of a deck's header: its place in the syllabus, and the progress. */
export function DeckBar({
  meta: { mainTopic, topic, subTopic },
  title,
  isTitled = false,
  separator,
  index,
  total,
  font,
  compact,
  children,
}: DeckBarProps) {
  const names = new Set([mainTopic, topic, subTopic].map(displayText));
  if (isTitled) names.delete(title);
  const percent = percentOf(index + 1, total);
  return (
    <>
      <View className="flex-row items-center gap-2 py-1.5 pr-3 pl-3.5">
        <Text numberOfLines={2} className="flex-1 text-xs/4 text-secondary">
          {joined([...names], separator) || (isTitled ? '' : title)}
        </Text>
        {children}
        <FontSizeStepper {...font} compact={compact} />
      </View>
      <View className="h-1 bg-surface2">
        <View className="h-full bg-accent" style={{ width: `${percent}%` }} />
      </View>
    </>
  );
}
