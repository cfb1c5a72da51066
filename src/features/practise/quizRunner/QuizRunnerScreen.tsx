import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { displayText } from '../../../core/displayText';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { DeckLoader } from '../../../questions/DeckLoader';
import { QuizSessionView } from './QuizSessionView';

type PracticeRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'QuizRunner'>>;

const WORDS = {
  signIn: 'Sign in to start this quiz',
  whySignIn: 'Please sign in to load quiz questions and track your progress.',
  loading: 'Loading questions…',
  failed: "Couldn't load questions.",
};

/** Practice with the deck that it is given, or with a subtopic that it loads. */
export function QuizRunnerScreen() {
  useTrackOnMount('quiz_start');
  const navigation = useNavigation();
  const { params = {} } = useRoute<PracticeRoute>();
  return (
    <DeckLoader asked={params} words={WORDS}>
      {(questions, meta) => (
        <QuizSessionView
          questions={questions}
          meta={meta}
          title={displayText(params.title || meta.subTopic) || 'Practice'}
          dataName={params.dataName}
          origin={params}
          onExit={() => navigation.goBack()}
        />
      )}
    </DeckLoader>
  );
}
