/*
 * Draws the small labels that go with a question: its format, its difficulty and where it comes
 * from. The pieces don't depend on each other and keep no state. A field that is missing leaves
 * its label out, so a question with few details simply shows less.
 */
import { Text, View } from 'react-native';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { textOf } from '../core/fields';
import { tints, withAlpha } from '../ui/theme';
import { asLabel, pastPaper } from './question';

/**
 * The case of the letters doesn't matter: 'easy' and 'EASY' both give emerald. Whatever is neither
 * easy nor hard, a missing value included, gets amber.
 */
export function difficultyColor(difficulty: string | undefined): string {
  const level = textOf(difficulty).toUpperCase();
  return level === 'EASY' ? tints.emerald : level === 'HARD' ? tints.rose : tints.amber;
}

/** A small label over the question. */
export function QuestionChip({ label, color = tints.slate }: { label: string; color?: string }) {
  return (
    <View className="rounded-full px-2 py-0.5" style={{ backgroundColor: withAlpha(color, '33') }}>
      <Text className="text-[11px]/4 font-bold text-text">{label}</Text>
    </View>
  );
}

/** The question's format and its difficulty. */
export function KindChips({ question: { type, difficulty } }: { question: Question }) {
  // The double negation turns an empty string into false. React Native can't draw a bare string
  // outside a `Text`, even an empty one.
  return (
    <>
      {!!type && <QuestionChip label={asLabel(type)} />}
      {!!difficulty && (
        <QuestionChip label={asLabel(difficulty)} color={difficultyColor(difficulty)} />
      )}
    </>
  );
}

/** The past paper, or else the exam, that the question comes from. */
export function QuestionSource({ question, fontPx }: { question: Question; fontPx: number }) {
  // A past paper wins: when there is one, `exam` isn't shown at all. Both sizes follow the
  // question's font, so 16 gives 12 for the paper, which is in capitals, and 14 for the exam.
  const paper = pastPaper(question);
  if (paper) {
    return (
      <View
        className="self-start rounded-full px-2.5 py-1"
        style={{ backgroundColor: withAlpha(tints.amber, '33') }}
      >
        <Text className="font-semibold text-text uppercase" style={{ fontSize: fontPx - 4 }}>
          📜 {paper}
        </Text>
      </View>
    );
  }
  if (!question.exam) return null;
  return (
    <Text className="text-secondary" style={{ fontSize: fontPx - 2 }}>
      📚 {displayText(question.exam)}
    </Text>
  );
}
