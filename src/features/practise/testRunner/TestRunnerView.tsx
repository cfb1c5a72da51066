/*
 * Runs a test from its first question to its result. The run hook owns progress and time, the
 * submission hook stores the scored test, and this view joins them: presses go to the run, its
 * progress comes back as props for the parts. Submitting goes from the confirmation through
 * scoring and storing to the summary, and a summary replaces the whole test by the result page. A
 * retake clears it and starts the run again.
 */
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import type { WeeklyTestRef } from '../../../api/shapes/weekly';
import { useNow } from '../../../core/useNow';
import { useContentFont } from '../../../questions/contentFont';
import { QuestionQuerySheet, type QuerySheetHandle } from '../../../questions/QuestionQuerySheet';
import { SavingAnswers } from '../../../questions/SavingAnswers';
import type { TestDeck } from '../../../questions/unfinishedTests';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useQuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { OnboardingTour } from '../../../ui/OnboardingTour';
import { DifficultyStrip } from './DifficultyStrip';
import { ResumeOffer } from './ResumeOffer';
import { scoreTest, type TestSummary } from './scoreTest';
import { askToSubmit } from './testDialogs';
import { TestFooter } from './TestFooter';
import { TestHeader } from './TestHeader';
import { TestQuestion } from './TestQuestion';
import { TestQuestionNavigator } from './TestQuestionNavigator';
import { TestResultsView } from './TestResultsView';
import { TEST_TOUR_STEPS } from './testTour';
import { useLeaveTest } from './useLeaveTest';
import { useTestRun } from './useTestRun';
import { useTestSubmission } from './useTestSubmission';

interface TestRunnerViewProps {
  /** Never empty. */
  questions: Question[];
  meta: QuizMeta;
  title: string;
  dataName?: string;
  dailyPeriodIndex?: number;
  dailyFilterCollectionName?: string;
  weeklyTest?: WeeklyTestRef;
  /** Which part of its subtopic the deck is; absent for the whole. */
  part?: string;
  /** The user has already chosen to resume this test. */
  isResumed?: boolean;
  /** The result, if the test was submitted before this view opened. */
  result?: TestSummary;
  /** Opens an earlier deck, to resume it instead of this one. */
  onResumeEarlier?: (deck: TestDeck) => void;
  onExit: () => void;
  onPracticeWrong: (questions: Question[], answeredAt: number) => void;
  /** Called with the result when the test is submitted, and without one when it starts again. */
  onResultChange?: (result?: TestSummary) => void;
  /** Called when a weekly paper that has answers is submitted. */
  onPaperTaken?: () => void;
}

/** A test from its first question to its result. */
export function TestRunnerView({
  questions,
  meta,
  title,
  dataName,
  dailyPeriodIndex,
  dailyFilterCollectionName,
  weeklyTest,
  part,
  isResumed,
  result,
  onResumeEarlier,
  onExit,
  onPracticeWrong,
  onResultChange,
  onPaperTaken,
}: TestRunnerViewProps) {
  'use memo'; // Each answer renders this again, and changes little of it.
  // The prop is only the first value. A test submitted earlier opens on its result at once; later
  // changes of the prop are ignored, and a parent that needs another test must give the view a new
  // key.
  const [summary, setSummary] = useState(result);
  // One value for both overlays, so the navigator and the query sheet can't be open together.
  const [open, setOpen] = useState<'navigator' | 'query'>();
  // Submitting goes through the sheet's leave, which gets the confirmation as its callback. The
  // confirmation is thus asked only when the sheet calls back.
  const query = useRef<QuerySheetHandle>(null);
  const font = useContentFont();
  // One queue for bookmarks and submission, so both hand their writes to the same place.
  const queue = useAttemptQueue();
  const bookmarks = useQuestionBookmarks(meta, queue);
  // Must come before the submission, which takes run.submitted as its onStored callback.
  const { run, progress, offer } = useTestRun(
    { questions, meta, title },
    { part, isResumed, onResumeEarlier, isBookmarked: bookmarks.isBookmarked },
  );
  const { submit, beginAgain, isSubmitting, isPaperTaken } = useTestSubmission({
    title,
    dailyPeriodIndex,
    dailyFilterCollectionName,
    weeklyTest,
    queue,
    onStored: run.submitted,
    onResultChange,
    onPaperTaken,
  });

  // isKept is false when progress can't be stored on the device; the view then shows an alert, and
  // leaving takes it into account.
  const { index, answers, flags, isKept } = progress;
  const total = questions.length;
  // Counts the keys, so an unanswered question must have no entry at all. One set to undefined
  // would count as answered here, but as left in the navigator.
  const answered = Object.keys(answers).length;
  // Holds because the deck is never empty and the run keeps index within it.
  const question = questions[index]!;
  // Without a closing time the comparison is with Infinity and stays false, so an ordinary test
  // never closes. The clock comes from a hook, so the value can turn true while the test is open.
  const isClosed = useNow() >= (weeklyTest?.closesAt ?? Infinity);
  // There is nothing to lose once a summary exists or a submission is under way. An open offer
  // counts like answers, so leaving with an earlier test still on offer is treated as leaving one
  // with answers.
  const leave = useLeaveTest({
    hasAnswers: !summary && !isSubmitting && (answered > 0 || progress.offer !== undefined),
    // A weekly paper can't be reopened once it is submitted or its week is over.
    isGone: isPaperTaken || isClosed,
    isKept,
    onExit,
  });

  // The order matters: the run is finished first and gives the answers and times to score, and the
  // summary is set only after submit has resolved. Until then the test stays on screen with its
  // options disabled and the saving notice shown. The object that was submitted is also the one
  // displayed, so both have the same figures.
  async function finish() {
    const scored = scoreTest({ ...run.finish(), meta });
    await submit(scored);
    setSummary(scored);
  }

  // Resets each owner of state: the run, the submission, the result that the parent keeps, and the
  // summary here. If the parent weren't told, it would still hold the old result and could open on
  // it next time.
  function retake() {
    run.retake();
    beginAgain();
    onResultChange?.();
    setSummary(undefined);
  }

  // Below all hooks, since React needs the same hooks in each render. The overlays and the query
  // sheet are not mounted on the result page.
  if (summary) {
    return (
      <TestResultsView
        summary={summary}
        title={title}
        fontPx={font.fontPx}
        onExit={onExit}
        onRetake={retake}
        onPracticeWrong={onPracticeWrong}
      />
    );
  }

  const close = () => setOpen(undefined);
  // Neither step is bounded here. The footer disables its buttons at the ends, but the question
  // page gets the same functions at each index, so goTo may be asked for -1 or for total.
  const next = () => run.goTo(index + 1);
  const prev = () => run.goTo(index - 1);

  return (
    <View className="flex-1 bg-bg">
      <TestHeader
        meta={meta}
        title={title}
        index={index}
        total={total}
        takenMs={run.takenMs}
        font={font}
        onLeave={leave}
        onOpenNavigator={() => setOpen('navigator')}
      />
      <DifficultyStrip questions={questions} />
      {offer && <ResumeOffer {...offer} />}
      {isPaperTaken && !isSubmitting && (
        <Text className="px-3.5 pt-2 text-xs/5 font-semibold text-text">
          Paper submitted: this is only practice.
        </Text>
      )}
      {!isKept && (
        <Text
          role="alert"
          accessibilityLiveRegion="assertive"
          className="px-3.5 pt-2 text-xs/5 font-semibold text-danger"
        >
          This device has no room left: your answers are lost if you leave before submitting.
        </Text>
      )}
      <TestQuestion
        question={question}
        index={index}
        total={total}
        answer={answers[question._id]}
        isFlagged={flags.has(question._id)}
        visitMs={run.visitMs}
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
        onSubmit={() =>
          query.current?.leave(() =>
            askToSubmit({ total, answered, flagged: flags.size }, () => void finish()),
          )
        }
      />
      <SavingAnswers visible={isSubmitting} />

      <TestQuestionNavigator
        visible={open === 'navigator'}
        onClose={close}
        questions={questions}
        progress={progress}
        bookmarks={bookmarks}
        onJump={(at) => {
          // Moves before closing, so the chosen question is already behind the drawer when it goes
          // away.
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
        ref={query}
      />
      <OnboardingTour steps={TEST_TOUR_STEPS} storageKey="onboarding-test-v1" enabled={!offer} />
    </View>
  );
}
