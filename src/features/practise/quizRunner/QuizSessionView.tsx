import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { useBackStep } from '../../../core/navigation/useBackStep';
import { useLevelFocus } from '../../../core/navigation/useLevelFocus';
import { useLookUp } from '../../../overlays/capture/useLookUp';
import { passFocusTo } from '../../../platform/passFocus';
import { useContentFont } from '../../../questions/contentFont';
import { sessionPrefix, type DeckOrigin } from '../../../questions/deckOrigin';
import { LockInDrill } from '../../../questions/LockInDrill';
import { OBJECT_ID_RE, resolveMeta } from '../../../questions/question';
import { QuestionQuerySheet } from '../../../questions/QuestionQuerySheet';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useQuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { OnboardingTour } from '../../../ui/OnboardingTour';
import { deckStats, nextOpen, statusOf, weakIndexes } from './deckStats';
import { PRACTICE_TOUR, PRACTICE_TOUR_KEY } from './practiceTour';
import { QuestionClock } from './QuestionClock';
import { QuestionPanel } from './QuestionPanel';
import { QuizHeader } from './QuizHeader';
import { QuizNavigator } from './QuizNavigator';
import { deckKey, isAllAnswered } from '../../../questions/quizSessions';
import { QuizToolBar, type QuizTool } from './QuizToolBar';
import { SaveBeforeLeaving } from './SaveBeforeLeaving';
import { SessionSummary } from './SessionSummary';
import { useAnswering } from './useAnswering';
import { useLockInDrill } from './useLockInDrill';
import { useQuestionShare } from './useQuestionShare';
import { useQuizSession } from './useQuizSession';
import { wholeQuestion } from './wholeQuestion';

interface QuizSessionViewProps {
  /** Never empty. */
  questions: Question[];
  meta: QuizMeta;
  title: string;
  dataName?: string;
  origin: DeckOrigin;
  onExit: () => void;
}

/** What covers or replaces the question. "result" is the summary with which a finished deck opens. */
type Layer = 'navigator' | 'report' | 'summary' | 'result';

/** A deck, one question at a time: a wrong answer can be tried again, and every answer is saved. */
export function QuizSessionView({
  questions,
  meta,
  title,
  dataName,
  origin,
  onExit,
}: QuizSessionViewProps) {
  const navigation = useNavigation();
  const queue = useAttemptQueue();
  const bookmarks = useQuestionBookmarks(meta, queue);
  const font = useContentFont();
  const session = useQuizSession(questions, deckKey(questions, sessionPrefix(origin)));
  const { index, statusMap } = session;
  const [layer, setLayer] = useState<Layer | undefined>(() =>
    isAllAnswered(questions, statusMap) ? 'result' : undefined,
  );
  const isSummedUp = layer === 'summary' || layer === 'result';
  const levels = useLevelFocus();
  const questionRef = useRef<View>(null);

  const question = questions[index]!;
  const place = resolveMeta(question, meta);
  const stats = deckStats(questions, statusMap, session.firstTries);
  const weak = weakIndexes(questions, statusMap);
  const { pick, isAnswered, getElapsedMs } = useAnswering({
    question,
    meta,
    origin,
    session,
    queue,
    isHidden: isSummedUp,
  });
  const { shareQuestion, isSharing, stage } = useQuestionShare(question, index, place.mainTopic);
  const { openLookUp, lookUpSheet } = useLookUp(place);
  const { drill, ...drillSearch } = useLockInDrill({
    questions,
    meta,
    dataName,
    origin,
    question,
    isPicked: ({ _id }) => session.selected[_id] !== undefined,
    queue,
    onAnswered: ({ _id }, option, isCorrect) => session.addDrilled(_id, option, isCorrect),
  });

  /** Stays on the question: what is noted or reported in a layer is about this one. */
  function open(next: Layer) {
    session.stayOnQuestion();
    setLayer(next);
  }
  const close = () => setLayer(undefined);

  function lookUp(text: string) {
    session.stayOnQuestion();
    openLookUp(text);
  }

  function openSummary() {
    drill.onClose();
    queue.drainQuietly();
    levels.leave('question');
    open('summary');
  }

  function closeSummary() {
    // Under a result, nothing had the keyboard focus yet.
    if (layer === 'result') passFocusTo(questionRef);
    else levels.comeBack('question');
    close();
  }
  // Nobody has seen a question under a result: going back leaves the deck.
  useBackStep(layer === 'summary' ? closeSummary : null);

  function goOn(move: () => void) {
    move();
    closeSummary();
  }

  const canSumUp = questions.some((each) => statusOf(each, statusMap) !== 'unseen');
  function step(by: 1 | -1) {
    if (by === 1 && session.hasJustAdvanced) return;
    if (by === -1 || !session.isLast) session.step(by);
    else if (canSumUp) openSummary();
  }

  const isSaved = bookmarks.isBookmarked(question);
  const tools: (QuizTool | false)[] = [
    {
      icon: 'bookmark',
      label: isSaved ? 'Saved' : 'Save',
      isActive: isSaved,
      onPress: () => bookmarks.toggle(question),
    },
    { icon: 'share-2', label: 'Share', isOff: isSharing, onPress: () => shareQuestion(false) },
    { icon: 'image', label: '+Ans', isOff: isSharing, onPress: () => shareQuestion(true) },
    { icon: 'flag', label: 'Report', onPress: () => open('report') },
    { icon: 'search', label: 'Search', onPress: () => lookUp(wholeQuestion(question)) },
    weak.length > 0 && {
      icon: 'target',
      label: `Weak ${weak.length}`,
      onPress: () => session.jump(weak.find((at) => at > index) ?? weak[0]!),
    },
    { icon: 'zap', label: 'Auto', isActive: session.isAuto, onPress: session.toggleAuto },
    canSumUp && !session.isLast && { icon: 'award', label: 'Summary', onPress: openSummary },
  ];
  const canBeTest =
    origin.mistakeSession || (OBJECT_ID_RE.test(meta.subTopicId) && meta.type !== 'daily');

  function openTest() {
    session.stayOnQuestion();
    const { filter, pyqOnly } = origin;
    navigation.navigate('TestRunner', { questions, title, dataName, meta, filter, pyqOnly });
  }

  return (
    <View className="flex-1 bg-bg">
      {/* Hidden, not unmounted: the practice timer and typed words must outlive the summary. */}
      <View ref={questionRef} aria-hidden={isSummedUp} className={isSummedUp ? 'hidden' : 'flex-1'}>
        <QuizHeader
          title={title}
          meta={meta}
          index={index}
          deckSize={questions.length}
          score={stats.correct}
          font={font}
          clock={
            <QuestionClock
              getElapsedMs={getElapsedMs}
              isAnswered={isAnswered}
              questionId={question._id}
            />
          }
          onClose={onExit}
          onOpenDrawer={() => open('navigator')}
          onTest={canBeTest ? openTest : undefined}
          onTimeUp={openSummary}
        />
        <QuestionPanel
          question={question}
          total={questions.length}
          session={session}
          bookmarks={bookmarks}
          fontPx={font.fontPx}
          drill={drillSearch}
          onPick={pick}
          onStep={step}
          onLookUp={lookUp}
        />
        <QuizToolBar
          tools={tools.filter((tool) => tool !== false)}
          queue={queue}
          isFirst={session.isFirst}
          isLast={session.isLast}
          canSumUp={canSumUp}
          hasJustAdvanced={session.hasJustAdvanced}
          onStep={step}
        />
        <LockInDrill {...drill} />
        <QuizNavigator
          visible={layer === 'navigator'}
          questions={questions}
          index={index}
          statuses={statusMap}
          bookmarks={bookmarks}
          onJump={(to) => {
            session.jump(to);
            close();
          }}
          onClose={close}
        />
        <QuestionQuerySheet
          kind="report"
          visible={layer === 'report'}
          question={question}
          meta={place}
          dataName={dataName}
          onClose={close}
        />
        <OnboardingTour
          steps={PRACTICE_TOUR}
          storageKey={PRACTICE_TOUR_KEY}
          enabled={!isSummedUp}
        />
      </View>
      {isSummedUp && (
        <SessionSummary
          stats={stats}
          title={title}
          onContinue={() => goOn(() => session.jump(nextOpen(questions, statusMap, index)))}
          onSeeAll={() => goOn(() => session.jump(0))}
          onReview={() => goOn(() => session.review(stats.firstWrong))}
          onRestart={() => goOn(session.restart)}
          onExit={onExit}
        />
      )}
      {/* Over the summary too: the user may be writing in it when the time is up. */}
      {lookUpSheet}
      {stage}
      <SaveBeforeLeaving queue={queue} />
    </View>
  );
}
