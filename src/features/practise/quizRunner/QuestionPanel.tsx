/*
 * Shows one question of a deck with its marks, its options, the explanation and the offer of a
 * drill. Picks, results and switches live in `session`, which the panel only reads or toggles; an
 * answer leaves through `onPick`, and the parent's new state comes back as the look of each
 * option. Several parts keep their size or ignore touches for a moment, so that a second tap can't
 * land on something that has just moved there. A right answer locks the options, whereas a wrong
 * one leaves them open for another try.
 */
import { useLayoutEffect, useRef } from 'react';
import { Text, View, type ScrollView } from 'react-native';
import { getAnswerIndex, getExplanation, getOptions } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { useJustChanged } from '../../../core/doubleTap';
import { useDockClearance } from '../../../overlays/floatingBottom';
import type { AnswerLook } from '../../../questions/AnswerButton';
import { optionLetter } from '../../../questions/question';
import { QuestionSource } from '../../../questions/QuestionChips';
import { QuestionPage } from '../../../questions/QuestionPage';
import { QuestionStem } from '../../../questions/QuestionStem';
import type { QuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { SpokenQuestion } from '../../../questions/SpokenQuestion';
import { SpokenVerdict } from '../../../questions/SpokenVerdict';
import { Tappable } from '../../../ui/Tappable';
import { WideButton } from '../../../ui/WideButton';
import { AnswerOption, Explanation } from './AnswerOption';
import { statusOf } from './deckStats';
import { DRILL_SIZE } from './drillCandidates';
import { LookUpButton } from './LookUpButton';
import { QuestionMarks } from './QuestionMarks';
import type { QuizSessionState } from './useQuizSession';

interface QuestionPanelProps {
  question: Question;
  /** The number of questions in the deck. */
  total: number;
  session: QuizSessionState;
  bookmarks: QuestionBookmarks;
  fontPx: number;
  onPick: (option: number) => void;
  /**
   * Called with 1 for the next question and -1 for the one before. The parent decides what happens
   * at either end of the deck.
   */
  onStep: (by: 1 | -1) => void;
  onLookUp: (text: string) => void;
  /**
   * Offered only while the question's result is wrong, so the button goes away once the right
   * option is found.
   */
  drill: { start: () => void; isSearching: boolean };
}

/** The current question with its options. Swipes change the question. */
export function QuestionPanel({
  question,
  total,
  session,
  bookmarks,
  fontPx,
  onPick,
  onStep,
  onLookUp,
  drill,
}: QuestionPanelProps) {
  const { index, selected, statusMap, hasJustAdvanced } = session;
  const scrollRef = useRef<ScrollView>(null);
  // The value given here doesn't change, so only the opening of the panel counts as a change. For
  // that moment the options are disabled: the second half of a double tap that opened the deck
  // must not answer.
  const hasJustOpened = useJustChanged('open', null);
  const clearance = useDockClearance();
  // A layout effect runs before the screen is painted, so the new question isn't first seen at the
  // scroll position of the last one.
  useLayoutEffect(() => scrollRef.current?.scrollTo({ y: 0, animated: false }), [index]);

  // Undefined until an option is picked. Option 0 is a real pick, so this must be compared with
  // `undefined` and not tested for truth.
  const pick = selected[question._id];
  const result = statusMap[question._id];
  const answer = getAnswerIndex(question);
  const explanation = getExplanation(question);
  // A wrong pick never gives the right option away.
  const lookOf = (option: number): AnswerLook => {
    // With answer 1 and pick 0, the result is wrong: option 0 looks 'wrong' and option 1 stays
    // 'plain'. Once 1 is picked and counted, it looks 'right' and 0 is 'plain' again.
    if (result === 'correct' && option === answer) return 'right';
    if (option !== pick) return 'plain';
    // 'chosen' is for a pick that matches the answer although the result isn't correct, as when a
    // stored pick counted as wrong and the answer has changed since. The option then stays enabled
    // and can be tapped again.
    return option === answer ? 'chosen' : 'wrong';
  };

  // The verdict is keyed by question, so it starts afresh with each one. Just after an automatic
  // move, `pointerEvents` keeps touches off the options, but keyboards and screen readers ignore
  // that style, so the code behind `onPick` has to refuse their presses itself.
  return (
    <>
      <SpokenVerdict key={question._id} pick={pick} isRight={pick === answer} />
      <QuestionPage
        scrollRef={scrollRef}
        onNext={() => onStep(1)}
        onPrev={() => onStep(-1)}
        className="flex-1"
        contentContainerClassName="gap-3 px-3.5 pt-1"
        contentContainerStyle={{ paddingBottom: clearance }}
      >
        <View className="gap-2">
          <QuestionMarks
            question={question}
            number={index + 1}
            status={statusOf(question, statusMap)}
            isPicked={pick !== undefined}
            isBookmarked={bookmarks.isBookmarked(question)}
          >
            <LookUpButton
              what="question"
              onPress={() => onLookUp(displayText(question.question))}
            />
          </QuestionMarks>
          <SpokenQuestion text={question.question} index={index} total={total}>
            <QuestionStem
              question={question}
              fontPx={fontPx}
              larger={2}
              onBookmark={() => bookmarks.toggle(question)}
            />
          </SpokenQuestion>
          <QuestionSource question={question} fontPx={fontPx} />
          {/* Keeps its height without the switch: a second tap must not hit another option. */}
          <View className="min-h-11 justify-center">
            {pick === undefined && (
              <GuessSwitch isGuess={session.isGuess} onToggle={session.toggleGuess} />
            )}
          </View>
        </View>
        <View className="gap-3" style={{ pointerEvents: hasJustAdvanced ? 'none' : 'auto' }}>
          {getOptions(question).map((text, option) => (
            <AnswerOption
              key={option}
              letter={optionLetter(option)}
              text={text}
              fontPx={fontPx}
              look={lookOf(option)}
              disabled={hasJustOpened || result === 'correct'}
              onPress={() => onPick(option)}
              onLookUp={() => onLookUp(text)}
            >
              {lookOf(option) === 'right' && !!explanation && (
                <Explanation
                  text={explanation}
                  fontPx={fontPx}
                  isOpen={session.isExplained}
                  onToggle={session.toggleExplanation}
                />
              )}
            </AnswerOption>
          ))}
        </View>
        {result === 'wrong' && (
          <WideButton
            isOutlined
            label={
              drill.isSearching
                ? 'Finding similar questions…'
                : `Lock it in — try up to ${DRILL_SIZE} similar questions`
            }
            busy={drill.isSearching}
            onPress={drill.start}
          />
        )}
      </QuestionPage>
    </>
  );
}

/**
 * Can be reached only before the first pick, since the panel removes it afterwards. A guess must
 * therefore be marked before answering.
 */
function GuessSwitch({ isGuess, onToggle }: { isGuess: boolean; onToggle: () => void }) {
  return (
    <Tappable
      role="checkbox"
      aria-checked={isGuess}
      className={`min-h-11 justify-center self-start rounded-full border px-3 active:opacity-60 ${isGuess ? 'border-amber-500 bg-amber-500/15' : 'border-border'}`}
      onPress={onToggle}
    >
      <Text
        className={`text-[11px]/5 font-semibold ${isGuess ? 'text-amber-700 dark:text-amber-400' : 'text-secondary'}`}
      >
        {isGuess ? "Marked as guess — it'll come back for review" : 'Not sure? Mark as guess'}
      </Text>
    </Tappable>
  );
}
