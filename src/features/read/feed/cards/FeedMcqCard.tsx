/*
 * Lets a question be answered once, right on its card, and then shows the result, the explanation
 * and the chapter. A tap goes through `answer`, which records the pick in the shared `picks` map,
 * updates the state for drawing, gives haptic feedback and tells the parent. The looks of the
 * options, the verdict and the result all derive from the pick and the index of the right answer.
 * A card that is mounted again takes its pick from the map and is drawn as answered, without
 * reporting it again.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { sized } from '../../../../components/study/blockParts';
import { getAnswerIndex, getExplanation, getOptions } from '../../../../api/questionReaders';
import { displayText } from '../../../../core/displayText';
import { joined } from '../../../../core/fields';
import { AnswerButton, type AnswerLook } from '../../../../questions/AnswerButton';
import { MatchingTable } from '../../../../questions/MatchingTable';
import { parseMatchingQuestion } from '../../../../questions/matching';
import { asLabel, optionLetter } from '../../../../questions/question';
import { SpokenVerdict } from '../../../../questions/SpokenVerdict';
import { confirmFeedback, tapFeedback } from '../../../../ui/haptics';
import { LightBulb } from '../../../../ui/icons';
import { tints, withAlpha } from '../../../../ui/theme';
import type { DealtCard } from '../dealtCard';
import type { CardProps } from './cardProps';
import { ChapterContextPanel } from './ChapterContextPanel';
import { FeedCardShell, Pill, PyqPill } from './FeedCardShell';

type McqProps = CardProps<'mcq'>;

/**
 * The chosen options. They outlive the cards, because a card is unmounted when it is far away: mounted
 * again, an answered question could otherwise be answered twice.
 */
const picks = new WeakMap<DealtCard, number>();

interface FeedMcqCardProps extends McqProps {
  /**
   * Called at most once for a dealt card, even if the card is mounted several times.
   */
  onAnswer: (answer: { selectedIndex: number; isCorrect: boolean }) => void;
}

/** A question that is answered on its card. */
export function FeedMcqCard({ item, actions, fontPx, onOpen, onAnswer }: FeedMcqCardProps) {
  // The map is read at mounting only. It goes by the identity of the object, so the parent has to
  // pass the same `item` when it mounts the card again: an equal copy would count as unanswered.
  const [pick, setPick] = useState(() => picks.get(item));
  const { pyq, format } = item.payload;
  const answerIndex = getAnswerIndex(item.payload);
  // Compared with undefined because 0, the first option, is a valid pick.
  const isAnswered = pick !== undefined;

  // With the right answer at 2 and a pick of 0, option 0 looks wrong, 2 looks right, and 1 and 3
  // are faded. With a pick of 2, it looks right and the others are faded.
  const lookOf = (index: number): AnswerLook => {
    if (!isAnswered) return 'plain';
    // Has to precede the comparison with the pick, or a correctly chosen option would look wrong.
    if (index === answerIndex) return 'right';
    return index === pick ? 'wrong' : 'faded';
  };

  function answer(selectedIndex: number) {
    // Not the state: a second tap may come before the render after the first one.
    if (picks.has(item)) return;
    // Recorded before anything else happens, so that a second tap is stopped by the check above.
    // The map doesn't cause a render, hence the state as well. As it's weak, it doesn't keep cards
    // in memory that nothing else refers to.
    picks.set(item, selectedIndex);
    setPick(selectedIndex);
    const isCorrect = selectedIndex === answerIndex;
    if (isCorrect) confirmFeedback();
    else tapFeedback();
    // Reports the index in the order of `getOptions`, the same one that `answerIndex` is compared
    // with.
    onAnswer({ selectedIndex, isCorrect });
  }

  return (
    <>
      <SpokenVerdict pick={pick} isRight={pick === answerIndex} />
      <FeedCardShell
        item={item}
        badge={
          <>
            {pyq && (
              <PyqPill label={displayText(joined([pyq.exam, pyq.year], ' ')) || 'Previous year'} />
            )}
            <Pill label={asLabel(format)} />
          </>
        }
        actions={actions}
        onOpen={onOpen}
      >
        <Stem payload={item.payload} fontPx={fontPx} />
        <View className="mt-4 gap-2">
          {getOptions(item.payload).map((text, index) => (
            <AnswerButton
              key={index}
              letter={optionLetter(index)}
              text={text}
              fontPx={Math.round(0.95 * fontPx)}
              look={lookOf(index)}
              disabled={isAnswered}
              onPress={() => answer(index)}
            />
          ))}
        </View>
        {isAnswered ? (
          <>
            <Result payload={item.payload} isRight={pick === answerIndex} fontPx={fontPx} />
            <ChapterContextPanel context={item.context} onOpen={onOpen} fontPx={fontPx} />
          </>
        ) : (
          <Text className="mt-3 text-center text-xs/5 text-secondary">Tap an option to answer</Text>
        )}
      </FeedCardShell>
    </>
  );
}

interface PartProps {
  payload: McqProps['item']['payload'];
  fontPx: number;
}

/**
 * The question's text. One that asks to match lists gets its stem and a table; for others, the
 * question is shown as it is.
 */
function Stem({ payload, fontPx }: PartProps) {
  'use memo'; // Parsing the lists to match is slow on a cheap phone.
  // The result may be missing, or present with `isMatching` false. Both cases fall back to the
  // plain question, so the two checks below have to stay the same: otherwise the lists could
  // appear twice or not at all.
  const matching = parseMatchingQuestion(payload);
  return (
    <>
      <Text className="font-bold text-text-strong" style={sized(fontPx, 1.1, 1.5)}>
        {matching?.isMatching ? matching.stem : displayText(payload.question)}
      </Text>
      {matching?.isMatching && <MatchingTable matching={matching} fontPx={fontPx} />}
    </>
  );
}

/**
 * `ink` is a separate colour for the small heading, with a variant for the dark theme; `tint`
 * colours the icon, border and background.
 */
const results = {
  right: {
    heading: 'Correct',
    tint: tints.emerald,
    ink: 'text-emerald-700 dark:text-emerald-500',
  },
  wrong: { heading: 'Not quite', tint: tints.rose, ink: 'text-rose-700 dark:text-rose-400' },
};

/**
 * Rendered just after an answer, since it reveals the solution whether or not the pick was right.
 */
function Result({ payload, isRight, fontPx }: PartProps & { isRight: boolean }) {
  const { heading, tint, ink } = results[isRight ? 'right' : 'wrong'];
  const answerIndex = getAnswerIndex(payload);
  // Stands in when there is no explanation, so that the box has some text under its heading. It
  // names the right option, not the chosen one.
  const answer = `Answer: ${optionLetter(answerIndex)} — ${getOptions(payload)[answerIndex]}`;
  return (
    <View
      className="mt-4 flex-row gap-2.5 rounded-xl border px-3 py-2.5"
      style={{ borderColor: withAlpha(tint, '55'), backgroundColor: withAlpha(tint, '1a') }}
    >
      <LightBulb size={18} color={tint} />
      <View className="flex-1 gap-1">
        <Text className={`text-[11px]/5 font-bold uppercase ${ink}`}>{heading}</Text>
        <Text className="text-text" style={sized(fontPx, 0.92, 1.4)}>
          {getExplanation(payload) || answer}
        </Text>
      </View>
    </View>
  );
}
