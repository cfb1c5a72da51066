import {
  useNavigation,
  useRoute,
  type NavigationProp,
  type RouteProp,
} from '@react-navigation/native';
import { displayText } from '../../../core/displayText';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { DeckLoader } from '../../../questions/DeckLoader';
import { partOf, sessionPrefix } from '../../../questions/deckOrigin';
import { clearQuizSession, deckKey } from '../../../questions/quizSessions';
import { TestRunnerView } from './TestRunnerView';

type Routes = Pick<ReactNavigation.RootParamList, 'TestRunner' | 'QuizRunner'>;

const WORDS = {
  signIn: 'Sign in to start this test',
  whySignIn: 'Please sign in to load test questions and track your progress.',
  loading: 'Preparing test…',
  failed: "Couldn't load the test.",
};

const SUBMITTED_WORDS = {
  ...WORDS,
  signIn: 'Sign in to see your result',
  whySignIn: 'Your test is kept on this device and is saved once you are signed in again.',
};

/** A timed test over the deck that it is given, or over a subtopic that it loads. */
export function TestRunnerScreen() {
  useTrackOnMount('test_start');
  const navigation = useNavigation<NavigationProp<Routes, 'TestRunner'>>();
  const { params = {} } = useRoute<RouteProp<Routes, 'TestRunner'>>();
  const { title, dataName, weeklyTest, isResumed, result } = params;
  return (
    // `pyqOnly` describes given questions. A test that loads a subtopic always has all of its questions.
    <DeckLoader asked={{ ...params, pyqOnly: false }} words={result ? SUBMITTED_WORDS : WORDS}>
      {(questions, meta) => (
        <TestRunnerView
          // A resumed deck is another test, which needs a new view.
          key={String(isResumed)}
          questions={questions}
          meta={meta}
          title={displayText(title || meta.subTopic) || 'Test'}
          dataName={dataName}
          dailyPeriodIndex={params.dailyPeriodIndex}
          dailyFilterCollectionName={params.dailyFilterCollectionName}
          weeklyTest={weeklyTest}
          part={params.questions && partOf(params)}
          isResumed={isResumed}
          result={result}
          onResumeEarlier={(deck) => navigation.setParams({ ...deck, isResumed: true })}
          onExit={() => navigation.goBack()}
          // Kept in the route, where the next start of the app finds it.
          onResultChange={(summary) =>
            navigation.setParams({ isOver: Boolean(summary), result: summary })
          }
          onPaperTaken={() =>
            navigation.setParams({ weeklyTest: weeklyTest && { ...weeklyTest, isTaken: true } })
          }
          onPracticeWrong={(wrong, answeredAt) => {
            const deck = {
              questions: wrong,
              meta: { ...meta, subTopic: 'Wrong Questions' },
              title: 'Wrong Questions',
              dataName,
              filter: 'wrong',
            } as const;
            // If they were practised before this test, they would open as solved.
            clearQuizSession(deckKey(wrong, sessionPrefix(deck)), answeredAt);
            navigation.navigate('QuizRunner', deck);
          }}
        />
      )}
    </DeckLoader>
  );
}
