/*
 * Runs one test, question by question, and shows the result once there is a summary. The run
 * object owns index, answers, flags and times; this view subscribes to it and sends taps back as
 * calls such as answer, flag and goTo, which return as new progress. Submitting leads from the
 * footer through a dialog to `finish`, which scores, submits and then sets the summary. A retake
 * resets the run and clears the summary, which brings the questions back.
 */
import { useState, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import type { Question, QuizMeta } from '../../api/shapes/questions';
import type { WeeklyTestRef } from '../../api/shapes/weekly';
import { heldUserId } from '../../core/session/session';
import { useContentFont } from '../../questions/contentFont';
import { QuestionQuerySheet } from '../../questions/QuestionQuerySheet';
import { SavingAnswers } from '../../questions/SavingAnswers';
import { useAttemptQueue } from '../../questions/useAttemptQueue';
import { useQuestionBookmarks } from '../../questions/useQuestionBookmarks';
import { OnboardingTour } from '../../ui/OnboardingTour';
import { DifficultyStrip } from './DifficultyStrip';
import { ResumeOffer } from './ResumeOffer';
import { scoreTest, type TestSummary } from './scoreTest';
import { askToLeave, askToSubmit } from './testDialogs';
import { TestFooter } from './TestFooter';
import { TestHeader } from './TestHeader';
import { TestQuestion } from './TestQuestion';
import { TestQuestionNavigator } from './TestQuestionNavigator';
import { resumeKey } from './testResume';
import { TestResultsView } from './TestResultsView';
import { createTestRun } from './testRun';
import { TEST_TOUR_STEPS } from './testTour';
import { useTestSubmission } from './useTestSubmission';

interface TestRunnerViewProps {
  /** At least one. */
  questions: Question[];
  meta: QuizMeta;
  title: string;
  /**
   * Used only by the sheet for reporting a question.
   */
  dataName?: string;
  weeklyTest?: WeeklyTestRef;
  onExit: () => void;
  onPracticeWrong: (questions: Question[], answeredAt: number) => void;
}

/** A test from its first question to its result. */
export function TestRunnerView({
  questions,
  meta,
  title,
  dataName,
  weeklyTest,
  onExit,
  onPracticeWrong,
}: TestRunnerViewProps) {
  'use memo'; // An answer draws this anew, and most of it stays as it was.
  // The initializer runs on mount alone, so the run keeps its first questions and resume key. To
  // show another test, the parent must mount this view anew, for example with a different `key`.
  const [run] = useState(() => createTestRun(questions, resumeKey(meta, title, heldUserId())));
  // React calls both functions without their object, so they can't rely on `this`. getState must
  // return the same object until something changes, or React would keep rendering.
  const progress = useSyncExternalStore(run.subscribe, run.getState);
  // Undefined while the test is being taken; setting it switches to the results.
  const [summary, setSummary] = useState<TestSummary>();
  // One value for both sheets, so they can't be open at the same time.
  const [open, setOpen] = useState<'navigator' | 'query'>();
  const font = useContentFont();
  const queue = useAttemptQueue();
  const bookmarks = useQuestionBookmarks(meta, queue);
  const { submit, isSubmitting, refusal } = useTestSubmission({
    title,
    weeklyTest,
    queue,
    onHandedOver: run.submitted,
  });

  const { index, answers, flags, startedAt, offer, isKept } = progress;
  const total = questions.length;
  // Counts keys, so an unanswered question must have no entry at all; one holding undefined would
  // count as answered.
  const answered = Object.keys(answers).length;
  // Relies on a deck with at least one question and on an index that stays within it.
  const question = questions[index]!;

  // The order matters. The run is ended first, so the score rests on what it hands over and not on
  // the progress of this render. The summary comes last: until `submit` resolves, the questions
  // stay on screen, locked by isSubmitting and under the saving notice.
  async function finish() {
    const scored = scoreTest({ ...run.finish(), meta });
    await submit(scored);
    setSummary(scored);
  }

  // Both steps are needed: without the first the old run would come back, without the second the
  // results would stay on screen.
  function retake() {
    run.retake();
    setSummary(undefined);
  }

  // Must come after the last hook, because React needs the same hooks in each render.
  if (summary) {
    return (
      <TestResultsView
        summary={summary}
        title={title}
        fontPx={font.fontPx}
        refusal={refusal}
        onExit={onExit}
        onRetake={retake}
        onPracticeWrong={onPracticeWrong}
      />
    );
  }

  const close = () => setOpen(undefined);
  const next = () => run.goTo(index + 1);
  const prev = () => run.goTo(index - 1);

  return (
    <View className="flex-1 bg-bg">
      <TestHeader
        meta={meta}
        title={title}
        index={index}
        total={total}
        startedAt={startedAt}
        font={font}
        onLeave={() => askToLeave(isKept, onExit)}
        onOpenNavigator={() => setOpen('navigator')}
      />
      <DifficultyStrip questions={questions} />
      {offer && (
        <ResumeOffer
          answered={Object.keys(offer.answers).length}
          total={total}
          onResume={run.resume}
          onStartFresh={run.startFresh}
        />
      )}
      {!isKept && (
        <Text role="alert" className="px-3.5 pt-2 text-xs/5 font-semibold text-danger">
          This phone has no room left: your answers are lost if you leave before submitting.
        </Text>
      )}
      <TestQuestion
        question={question}
        index={index}
        answer={answers[question._id]}
        isFlagged={flags.has(question._id)}
        bookmarks={bookmarks}
        fontPx={font.fontPx}
        disabled={isSubmitting}
        onAnswer={(option) => run.answer(question._id, option)}
        onNext={next}
        onPrev={prev}
      />
      <TestFooter
        index={index}
        total={total}
        answered={answered}
        flagged={flags.size}
        isFlagged={flags.has(question._id)}
        isSubmitting={isSubmitting}
        onPrev={prev}
        onNext={next}
        onReport={() => setOpen('query')}
        onFlag={() => run.flag(question._id)}
        onSubmit={() => askToSubmit({ total, answered, flagged: flags.size }, () => void finish())}
      />
      <SavingAnswers visible={isSubmitting} />

      <TestQuestionNavigator
        visible={open === 'navigator'}
        onClose={close}
        questions={questions}
        progress={progress}
        bookmarks={bookmarks}
        onJump={(at) => {
          // The navigator is opened and closed from here, so a jump alone would leave it covering
          // the question.
          run.goTo(at);
          close();
        }}
      />
      <QuestionQuerySheet
        kind="query"
        visible={open === 'query'}
        onClose={close}
        question={question}
        meta={meta}
        dataName={dataName}
      />
      <OnboardingTour steps={TEST_TOUR_STEPS} storageKey="onboarding-test-v1" enabled={!offer} />
    </View>
  );
}
