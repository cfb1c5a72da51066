import { useRef } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { confirmFeedback } from '../ui/haptics';
import { MatchingTable } from './MatchingTable';
import { parseMatchingQuestion } from './matching';

const DOUBLE_TAP_MS = 300;
const LONG_PRESS_MS = 450;

interface QuestionStemProps {
  question: Question;
  /** The font size of the content; the stem is `larger` pixels bigger. */
  fontPx: number;
  larger: number;
  /** A double tap or a long press on the text. */
  onBookmark: () => void;
}

/** The question's text, with its two lists as a table when pairs are to be matched. */
export function QuestionStem({ question, fontPx, larger, onBookmark }: QuestionStemProps) {
  'use memo'; // Parsing the lists is slow on a cheap phone.
  const lastTapAt = useRef(0);
  const matching = parseMatchingQuestion(question);
  const stem = matching?.isMatching ? matching.stem : displayText(question.question);
  const size = fontPx + larger;

  const tap = () => {
    const now = Date.now();
    const isDouble = now - lastTapAt.current < DOUBLE_TAP_MS;
    lastTapAt.current = isDouble ? 0 : now;
    if (isDouble) onBookmark();
  };
  const longPress = () => {
    lastTapAt.current = 0;
    confirmFeedback();
    onBookmark();
  };

  return (
    <View>
      {/*
       * Plain text for screen readers: the bookmark has a button of its own. A `Tappable` would ignore the second tap.
       */}
      <Pressable
        accessible={false}
        focusable={false}
        delayLongPress={LONG_PRESS_MS}
        onPress={tap}
        onLongPress={longPress}
      >
        <Text
          className="font-medium text-text-strong select-none"
          style={{ fontSize: size, lineHeight: Math.round(size * 1.5) }}
        >
          {stem}
        </Text>
      </Pressable>
      {matching?.isMatching && <MatchingTable matching={matching} fontPx={fontPx} />}
    </View>
  );
}
