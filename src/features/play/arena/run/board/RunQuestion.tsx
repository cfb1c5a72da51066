/*
 * Shows the question's text, with a colored difficulty tag above it when the difficulty is a known
 * one. Matching questions are split into a stem and a table; the others are shown as they are.
 */
import { Text, View } from 'react-native';
import type { Question } from '../../../../../api/shapes/questions';
import { trimmedText } from '../../../../../core/fields';
import { MatchingTable } from '../../../../../questions/MatchingTable';
import { parseMatchingQuestion } from '../../../../../questions/matching';
import { useTintInk, withAlpha } from '../../../../../ui/theme';

/**
 * Keys are in capitals because the look-up capitalizes the difficulty first.
 */
const DIFFICULTY_TONE: Record<string, string> = {
  EASY: '#059669',
  MEDIUM: '#d97706',
  HARD: '#dc2626',
};

interface RunQuestionProps {
  question: Question;
  fontPx: number;
}

export function RunQuestion({ question, fontPx }: RunQuestionProps) {
  'use memo'; // Parsing a question's lists takes long on a slow phone.
  const inkOf = useTintInk();
  const difficulty = trimmedText(question.difficulty).toUpperCase();
  // Undefined for a missing or unlisted difficulty, which leaves the tag out: " easy " finds a
  // tone, "expert" doesn't.
  const tone = DIFFICULTY_TONE[difficulty];
  // The stem replaces the full text only for a matching question, since the table below it shows
  // the lists.
  const matching = parseMatchingQuestion(question);
  return (
    <View className="gap-2">
      {tone && (
        <View
          className="self-start rounded-md px-2 py-0.5"
          style={{ backgroundColor: withAlpha(tone, '1a') }}
        >
          <Text className="text-[11px]/4 font-bold" style={{ color: inkOf(tone) }}>
            {difficulty}
          </Text>
        </View>
      )}
      <Text
        className="font-semibold text-text-strong"
        style={{ fontSize: fontPx, lineHeight: 1.4 * fontPx }}
      >
        {matching?.isMatching ? matching.stem : question.question}
      </Text>
      {matching?.isMatching && <MatchingTable matching={matching} fontPx={fontPx} />}
    </View>
  );
}
