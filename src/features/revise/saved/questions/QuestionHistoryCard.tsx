import { memo } from 'react';
import { Text, View } from 'react-native';
import { getCorrectAnswerText, getExplanation } from '../../../../api/questionReaders';
import type { Question } from '../../../../api/shapes/questions';
import { displayText } from '../../../../core/displayText';
import { MatchingTable } from '../../../../questions/MatchingTable';
import { parseMatchingQuestion } from '../../../../questions/matching';
import { IconButton } from '../../../../ui/IconButton';
import { Icon, type IconName } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { Tappable } from '../../../../ui/Tappable';
import { tints, useThemeColors, useTintInk, withAlpha } from '../../../../ui/theme';
import { ExamPill, NumberBadge, TopicPath } from '../CardParts';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';
import { useRowState, type RowStates } from '../useRowState';
import { questionOf, statusOf, type AnswerStatus } from './questionHistory';

const statuses: Record<AnswerStatus, { label: string; tint: string; icon: IconName }> = {
  correct: { label: 'Correct', tint: tints.emerald, icon: 'check-circle' },
  wrong: { label: 'Wrong', tint: tints.rose, icon: 'x-circle' },
  unsolved: { label: 'Unsolved', tint: tints.slate, icon: 'circle' },
};

export type CardStates = RowStates<{ isOpen: boolean }>;

interface QuestionHistoryCardProps {
  entry: BookmarkEntry;
  /** From 1. */
  index: number;
  fontPx: number;
  states: CardStates;
  /** True while it is unknown whether the bookmark still exists. */
  isLocked: boolean;
  onRemove: (entry: BookmarkEntry) => void;
}

/** A saved question with its answer. Memoised, because each new page renders the whole list. */
export const QuestionHistoryCard = memo(function QuestionHistoryCard({
  entry,
  index,
  fontPx,
  states,
  isLocked,
  onRemove,
}: QuestionHistoryCardProps) {
  'use memo'; // Parsing lists in the texts is slow on cheap phones.
  const [{ isOpen }, change] = useRowState(states, itemIdOf(entry), { isOpen: true });
  const question = questionOf(entry);
  const { mainTopic, topic, subTopic } = { ...entry.meta };
  const status = statuses[statusOf(entry)];
  const exam = displayText(question.exam).replaceAll('\n', ' ');

  return (
    <SurfaceCard level="sm" className="flex-row">
      <View className="w-1" style={{ backgroundColor: status.tint }} />
      <View className="flex-1 gap-2 p-3">
        <View className="flex-row items-start gap-2">
          <View className="min-h-7 flex-1 flex-row flex-wrap items-center gap-2">
            <NumberBadge index={index} />
            <StatusPill {...status} />
            {exam ? <ExamPill exam={exam} /> : null}
          </View>
          <View className="-mt-2 -mr-2">
            <IconButton
              size={16}
              icon="trash-2"
              label={`Remove bookmark ${index}`}
              tint={tints.rose}
              disabled={isLocked}
              onPress={() => onRemove(entry)}
            />
          </View>
        </View>
        <QuestionText question={question} fontPx={fontPx} />
        <TopicPath titles={[mainTopic, topic, subTopic]} />
        <AnswerSection
          question={question}
          fontPx={fontPx}
          isOpen={isOpen}
          onToggle={() => change({ isOpen: !isOpen })}
        />
      </View>
    </SurfaceCard>
  );
});

function StatusPill({ label, tint, icon }: { label: string; tint: string; icon: IconName }) {
  const ink = useTintInk()(tint);
  return (
    <View
      className="flex-row items-center gap-1 rounded-full px-2 py-0.5"
      style={{ backgroundColor: withAlpha(tint, '1f') }}
    >
      <Icon name={icon} size={12} color={ink} />
      <Text className="text-xs/5 font-bold" style={{ color: ink }}>
        {label}
      </Text>
    </View>
  );
}

interface TextProps {
  question: Question;
  fontPx: number;
}

const sized = (fontPx: number) => ({ fontSize: fontPx, lineHeight: Math.round(fontPx * 1.5) });

function QuestionText({ question, fontPx }: TextProps) {
  const matching = parseMatchingQuestion(question);
  const shown = matching?.isMatching ? matching.stem : displayText(question.question);
  return (
    <View>
      <Text className="font-semibold text-text-strong" style={sized(fontPx)}>
        {shown || 'Untitled question'}
      </Text>
      {matching?.isMatching && <MatchingTable matching={matching} fontPx={fontPx} />}
    </View>
  );
}

interface AnswerSectionProps extends TextProps {
  isOpen: boolean;
  onToggle: () => void;
}

function AnswerSection({ question, fontPx, isOpen, onToggle }: AnswerSectionProps) {
  const { muted } = useThemeColors();
  const explanation = getExplanation(question);
  return (
    <View className="border-t border-border">
      <Tappable
        aria-expanded={isOpen}
        className="-mb-1 min-h-11 flex-row items-center justify-between gap-2 active:opacity-60"
        vibrates
        onPress={onToggle}
      >
        <Text className="shrink text-sm/6 font-bold text-text">Answer & Explanation</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={muted} />
      </Tappable>
      {isOpen && (
        <View className="gap-2">
          <TextBox
            title="Answer"
            text={getCorrectAnswerText(question) || '—'}
            tint={tints.emerald}
            fontPx={fontPx}
          />
          {explanation ? (
            <TextBox title="Explanation" text={explanation} tint={tints.indigo} fontPx={fontPx} />
          ) : null}
        </View>
      )}
    </View>
  );
}

interface TextBoxProps {
  title: string;
  text: string;
  tint: string;
  fontPx: number;
}

function TextBox({ title, text, tint, fontPx }: TextBoxProps) {
  const ink = useTintInk()(tint);
  return (
    <View className="rounded-xl p-3" style={{ backgroundColor: withAlpha(tint, '14') }}>
      <Text className="text-xs/5 font-bold" style={{ color: ink }}>
        {title}
      </Text>
      <Text className="text-text" style={sized(fontPx)}>
        {text}
      </Text>
    </View>
  );
}
