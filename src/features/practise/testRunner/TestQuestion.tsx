/*
 * Shows one question of a running test with its chips, bookmark, stem, source and options. The
 * chosen answer and the flag come in as props, and a tap on an option goes out through onAnswer,
 * so the parent decides what is recorded. Nothing here tells whether an answer is right: an option
 * looks either chosen or plain. The same component stays mounted from question to question, which
 * is why the scroll position is reset by hand.
 */
import { useLayoutEffect, useRef } from 'react';
import { Text, View, type ScrollView } from 'react-native';
import { getOptions } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { AnswerButton } from '../../../questions/AnswerButton';
import { BookmarkIcon } from '../../../questions/BookmarkMark';
import { optionLetter } from '../../../questions/question';
import { KindChips, QuestionChip, QuestionSource } from '../../../questions/QuestionChips';
import { QuestionPage } from '../../../questions/QuestionPage';
import { QuestionStem } from '../../../questions/QuestionStem';
import { SpokenQuestion } from '../../../questions/SpokenQuestion';
import type { QuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { tapFeedback } from '../../../ui/haptics';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { ScrollButtons, useScrollRoom } from './ScrollButtons';
import { QuestionTimeBadge } from './TestClocks';

interface TestQuestionProps {
  question: Question;
  index: number;
  total: number;
  /** The chosen option. */
  answer: number | undefined;
  isFlagged: boolean;
  /** The time since the question was last opened. */
  visitMs: () => number;
  bookmarks: QuestionBookmarks;
  fontPx: number;
  /**
   * Given to each answer button and, inverted, to the page as its enabled prop. The bookmark
   * button doesn't receive it.
   */
  disabled: boolean;
  /**
   * Receives the zero-based place of the option in getOptions, the same number that comes back as
   * the answer.
   */
  onAnswer: (option: number) => void;
  onNext: () => void;
  onPrev: () => void;
}

export function TestQuestion({
  question,
  index,
  total,
  answer,
  isFlagged,
  visitMs,
  bookmarks,
  fontPx,
  disabled,
  onAnswer,
  onNext,
  onPrev,
}: TestQuestionProps) {
  const scrollRef = useRef<ScrollView>(null);
  const clearance = useDockClearance();
  // The room goes to the scroll buttons; the remaining props are spread on the page. Both must
  // come from the same call, because the buttons depend on what the page measures.
  const { room, ...sizes } = useScrollRoom();
  // Compared with undefined because 0 is the first option: a test for truth would show a question
  // answered with it as unanswered.
  const isAnswered = answer !== undefined;
  // Shared by the button and the stem, so both ways to bookmark toggle the same question.
  const bookmark = () => bookmarks.toggle(question);

  // Without this, a question opened after a long one would start at the old scroll offset. A
  // layout effect runs before the new content is painted, and no animation is used, so the jump
  // isn't seen. It depends on index alone: answering or flagging must not move the page.
  useLayoutEffect(() => scrollRef.current?.scrollTo({ y: 0, animated: false }), [index]);

  return (
    <View className="flex-1">
      <QuestionPage
        scrollRef={scrollRef}
        onNext={onNext}
        onPrev={onPrev}
        enabled={!disabled}
        contentContainerClassName="gap-3 px-3.5 pt-2"
        contentContainerStyle={{ paddingBottom: clearance }}
        {...sizes}
      >
        <View className="-mb-1.5 flex-row items-center gap-1">
          {/* Room for two rows: the "Answered" chip must not push the options down under the finger. */}
          <View className="min-h-12 flex-1 flex-row flex-wrap content-center items-center gap-1.5">
            <QuestionChip label={`Q.${index + 1}`} color={tints.indigo} />
            <KindChips question={question} />
            {isAnswered && <QuestionChip label="Answered" color={tints.emerald} />}
            <QuestionTimeBadge visitMs={visitMs} isAnswered={isAnswered} />
            {isFlagged && <QuestionChip label="Flagged" color={tints.amber} />}
          </View>
          <BookmarkButton isOn={bookmarks.isBookmarked(question)} onPress={bookmark} />
        </View>
        <SpokenQuestion text={question.question} index={index} total={total}>
          <QuestionStem question={question} fontPx={fontPx} larger={1} onBookmark={bookmark} />
        </SpokenQuestion>
        <QuestionSource question={question} fontPx={fontPx} />
        <View className="flex-row items-center gap-2.5">
          <View className="h-px flex-1 bg-border" />
          <Text className="text-xs/5 font-semibold text-secondary">
            {isAnswered ? 'Your answer' : 'Choose an answer'}
          </Text>
          <View className="h-px flex-1 bg-border" />
        </View>
        <View role="radiogroup" className="gap-2.5">
          {getOptions(question).map((text, option) => (
            <AnswerButton
              key={option}
              role="radio"
              letter={optionLetter(option)}
              text={text}
              fontPx={fontPx}
              look={option === answer ? 'chosen' : 'plain'}
              disabled={disabled}
              onPress={() => {
                // The feedback comes before the answer is handed over, so it doesn't wait for the
                // render which that answer causes.
                tapFeedback();
                onAnswer(option);
              }}
            />
          ))}
        </View>
      </QuestionPage>
      <ScrollButtons room={room} scrollRef={scrollRef} />
    </View>
  );
}

/**
 * Draws only the state it is given: isOn both fills the icon and is announced as selected, so the
 * two can't disagree.
 */
function BookmarkButton({ isOn, onPress }: { isOn: boolean; onPress: () => void }) {
  return (
    <Tappable
      label="Bookmark"
      selected={isOn}
      className="-mr-2 size-11 items-center justify-center active:opacity-60"
      onPress={onPress}
    >
      <BookmarkIcon isSaved={isOn} size={22} />
    </Tappable>
  );
}
