/*
 * Runs a short drill in a modal: one question at a time, then the score. The outer component
 * decides whether the card is open and which questions it shows; the inner one holds the position,
 * the answers and whether the drill is over. An answer is stored and passed to `onAnswer` at once,
 * then the button below moves on to the next question or to the score. That inner state lasts as
 * long as one opening, so nothing has to be reset by hand.
 */
import { useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { getAnswerIndex } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { passFocusTo } from '../platform/passFocus';
import { IconButton } from '../ui/IconButton';
import { DrawnIcon, Icon } from '../ui/icons';
import { ModalCard } from '../ui/ModalCard';
import { Announcement } from '../ui/Announcement';
import { tints } from '../ui/theme';
import { WideButton } from '../ui/WideButton';
import { DrillQuestion } from './DrillQuestion';
import { spokenNumber } from './spokenQuestionType';
import { SpokenVerdict } from './SpokenVerdict';

const HAMMER = 'M11 3l9.5 9.5-3 3L8 6ZM11.8 9.8 3 18.6l1.9 1.9 8.8-8.8';

export interface LockInDrillProps {
  /** The drill starts afresh each time this turns true. */
  visible: boolean;
  /**
   * An empty list keeps the modal closed even while `visible` is true.
   */
  questions: Question[];
  onClose: () => void;
  /** Called once for each question, when it is answered. */
  onAnswer: (
    question: Question,
    optionIndex: number,
    isCorrect: boolean,
    elapsedMs: number,
  ) => void;
}

/** A modal that asks a few questions, one at a time. */
export function LockInDrill({ visible, questions, onClose, onAnswer }: LockInDrillProps) {
  // `questions` may be empty by the time the card fades out: it still shows the last ones.
  const [shown, setShown] = useState(questions);
  // Set while rendering, so React renders again with the new list before it draws the children.
  // The comparison ends this after one more pass, and an empty list never replaces the one shown.
  if (questions.length && questions !== shown) setShown(questions);
  return (
    <ModalCard
      visible={visible && questions.length > 0}
      title="Lock it in"
      className="max-h-full max-w-115"
      onClose={onClose}
      onTapBeside={() => {}}
    >
      {/* The modal remounts its content at each opening, which restarts the drill. */}
      <Drill questions={shown} onClose={onClose} onAnswer={onAnswer} />
    </ModalCard>
  );
}

function Drill({ questions, onClose, onAnswer }: Omit<LockInDrillProps, 'visible'>) {
  const [position, setPosition] = useState(0);
  // The chosen option index by question `_id`. An `_id` has to occur once in the list, or two
  // questions would share an answer.
  const [picks, setPicks] = useState<Record<string, number>>({});
  const [isFinished, setFinished] = useState(false);
  const scrollRef = useRef<ScrollView>(null);
  const pageRef = useRef<View>(null);

  // Keeps the position inside a list that became shorter: position 4 with three questions left
  // gives 2. An empty list gives -1, for which there is no question, and nothing is drawn.
  const at = Math.min(position, questions.length - 1);
  const question = questions[at];
  if (!question) return null;
  const isLast = at === questions.length - 1;
  const picked = picks[question._id];
  // Compared with undefined because the first option is 0, which would count as false.
  const isAnswered = picked !== undefined;

  // Counted anew from the picks at each render, so there is no separate score to keep in step.
  // With options 0 and 2 chosen where 1 and 2 are right, it is 1 of 2.
  const correct = questions.filter((one) => picks[one._id] === getAnswerIndex(one)).length;
  const verdict =
    correct === questions.length
      ? 'Locked in — nice recovery! 💪'
      : 'The ones you missed will come back in Mistake Revision.';

  // The buttons are disabled once `pick` is set, and that is what keeps this to one call for each
  // question. The result is judged here, by the same `getAnswerIndex` that colours the options and
  // counts the score.
  const pick = (optionIndex: number, elapsedMs: number) => {
    setPicks({ ...picks, [question._id]: optionIndex });
    onAnswer(question, optionIndex, optionIndex === getAnswerIndex(question), elapsedMs);
  };

  // A new position changes the key of the `ScrollView`, so `DrillQuestion` is mounted anew: its
  // time starts from zero and the scroll position returns to the top. After the last question the
  // position stays, and the header still shows the last number beside the score.
  function showNext() {
    if (isLast) setFinished(true);
    else setPosition(at + 1);
    // The pressed button disappears: the keyboard focus would be lost.
    passFocusTo(pageRef);
  }

  // The value given as `of` differs for each question and for the score, but stays the same when a
  // question is answered; the result of an answer goes through `SpokenVerdict`.
  return (
    <>
      <Announcement of={isFinished ? 'score' : at}>
        {isFinished
          ? `${correct} of ${questions.length} correct. ${verdict}`
          : `${spokenNumber(at, questions.length)} ${displayText(question.question)}`}
      </Announcement>
      <View className="flex-row items-center gap-2 py-1 pr-1 pl-4">
        <DrawnIcon path={HAMMER} size={20} color={tints.amber} />
        <Text accessibilityRole="header" className="text-base/7 font-bold text-text-strong">
          Lock it in
        </Text>
        <Text className="flex-1 text-sm/7 text-secondary">{`· ${at + 1}/${questions.length}`}</Text>
        <IconButton icon="x" label="Close" onPress={onClose} />
      </View>
      <View ref={pageRef} role="group" className="shrink">
        {isFinished ? (
          <Score score={`${correct}/${questions.length}`} verdict={verdict} onClose={onClose} />
        ) : (
          <>
            <SpokenVerdict
              key={question._id}
              pick={picked}
              isRight={picked === getAnswerIndex(question)}
            />
            <ScrollView
              key={at}
              ref={scrollRef}
              className="shrink"
              contentContainerClassName="px-4 pb-4"
              // The explanation of a long question appears below the visible part.
              onContentSizeChange={() => isAnswered && scrollRef.current?.scrollToEnd()}
            >
              <DrillQuestion question={question} pick={picked} onPick={pick} />
            </ScrollView>
            {isAnswered && (
              <View className="border-t border-border p-3">
                <WideButton
                  isFilled
                  label={isLast ? 'Finish drill' : 'Next question'}
                  hasArrow={!isLast}
                  onPress={showNext}
                />
              </View>
            )}
          </>
        )}
      </View>
    </>
  );
}

interface ScoreProps {
  score: string;
  verdict: string;
  onClose: () => void;
}

/**
 * Closing is the only way on from here: the drill has no step back to its questions.
 */
const Score = ({ score, verdict, onClose }: ScoreProps) => (
  <ScrollView className="shrink" contentContainerClassName="items-center px-5 pt-3 pb-5">
    <Icon name="check-circle" size={48} color={tints.emerald} />
    <Text className="mt-3 text-xl/8 font-bold text-text-strong">{`${score} correct`}</Text>
    <Text className="mt-1 mb-5 text-center text-sm/6 text-text">{verdict}</Text>
    <View className="self-stretch">
      <WideButton isFilled label="Back to quiz" onPress={onClose} />
    </View>
  </ScrollView>
);
