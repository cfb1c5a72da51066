import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { useLevelFocus } from '../../../core/navigation/useLevelFocus';
import { useLookUp } from '../../../overlays/capture/useLookUp';
import { useContentFont } from '../../../questions/contentFont';
import { sessionPrefix, type DeckOrigin } from '../../../questions/deckOrigin';
import { LockInDrill } from '../../../questions/LockInDrill';
import { OBJECT_ID_RE, resolveMeta } from '../../../questions/question';
import { QuestionQuerySheet } from '../../../questions/QuestionQuerySheet';
import { SavingAnswers } from '../../../questions/SavingAnswers';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useQuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { OnboardingTour } from '../../../ui/OnboardingTour';
import { deckStats, statusOf, weakIndexes } from './deckStats';
import { PRACTICE_TOUR, PRACTICE_TOUR_KEY } from './practiceTour';
import { QuestionClock } from './QuestionClock';
import { QuestionPanel } from './QuestionPanel';
import { QuizHeader } from './QuizHeader';
import { QuizNavigator } from './QuizNavigator';
import { deckKey } from '../../../questions/quizSessions';
import { QuizToolBar, type QuizTool } from './QuizToolBar';
import { SessionSummary } from './SessionSummary';
import { useAnswering } from './useAnswering';
import { useAnswerSaving } from './useAnswerSaving';
import { useLockInDrill } from './useLockInDrill';
import { useQuestionShare } from './useQuestionShare';
import { useQuizSession } from './useQuizSession';
import { useSaveBeforeLeaving } from './useSaveBeforeLeaving';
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

/** What covers or replaces the question. */
type Layer = 'navigator' | 'report' | 'summary';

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
  const isLeaving = useSaveBeforeLeaving(queue);
  const { isSending, submit } = useAnswerSaving(queue);
  const bookmarks = useQuestionBookmarks(meta, queue);
  const font = useContentFont();
  const session = useQuizSession(questions, deckKey(questions, sessionPrefix(origin)));
  const [layer, setLayer] = useState<Layer>();
  const levels = useLevelFocus();

  const { index, statusMap } = session;
  const question = questions[index]!;
  const place = resolveMeta(question, meta);
  const stats = deckStats(questions, statusMap);
  const weak = weakIndexes(questions, statusMap);
  const { pick, isAnswered, getElapsedMs } = useAnswering({
    question,
    meta,
    origin,
    session,
    queue,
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
    levels.comeBack('question');
    close();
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
    questions.some((each) => statusOf(each, statusMap) !== 'unseen') && {
      icon: 'award',
      label: 'Summary',
      onPress: openSummary,
    },
    { icon: 'upload-cloud', label: 'Submit', isOff: isSending, onPress: () => void submit() },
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
      <View aria-hidden={layer === 'summary'} className={layer === 'summary' ? 'hidden' : 'flex-1'}>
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
          onLookUp={lookUp}
        />
        <QuizToolBar
          tools={tools.filter((tool) => tool !== false)}
          isFirst={index === 0}
          isLast={index === questions.length - 1}
          hasJustAdvanced={session.hasJustAdvanced}
          onStep={session.step}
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
          enabled={layer !== 'summary'}
        />
      </View>
      {layer === 'summary' && (
        <SessionSummary
          stats={stats}
          title={title}
          onReview={() => {
            if (stats.firstWrong >= 0) session.jump(stats.firstWrong);
            closeSummary();
          }}
          onRestart={() => {
            session.restart();
            closeSummary();
          }}
          onExit={onExit}
        />
      )}
      {/* Over the summary too: the user may be writing in it when the time is up. */}
      {lookUpSheet}
      {stage}
      <SavingAnswers visible={isLeaving} />
    </View>
  );
}
