/*
 * Shows the result of a finished test, with a second tab for the user's earlier tests of the same
 * topic. The history is loaded here and not in its tab, because the analysis also needs it to
 * compare this test with earlier ones. A guest gets the analysis alone, and no request is made.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGetTestHistoryQuery } from '../../../api/profileApi';
import type { Question } from '../../../api/shapes/questions';
import { recordsOf } from '../../../core/fields';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { Announcement } from '../../../ui/Announcement';
import { earlierTests } from './results/earlierTests';
import { QuestionAnalysis } from './results/QuestionAnalysis';
import type { ResultOrder } from './results/resultRows';
import { ResultsHeader, type ResultsTab } from './results/ResultsHeader';
import { TestHistoryTab } from './results/TestHistoryTab';
import type { TestSummary } from './scoreTest';

interface TestResultsViewProps {
  summary: TestSummary;
  title: string;
  fontPx: number;
  onExit: () => void;
  onRetake: () => void;
  onPracticeWrong: (questions: Question[], answeredAt: number) => void;
}

export function TestResultsView(result: TestResultsViewProps) {
  'use memo';
  const { summary, onExit } = result;
  const insets = useSafeAreaInsets();
  const user = useCurrentUserId();
  // Both states live above the tabs: only the open tab is mounted, so an order kept inside the
  // analysis would be lost on a visit to the history.
  const [tab, setTab] = useState<ResultsTab>('results');
  const [order, setOrder] = useState<ResultOrder>({ key: 'default', isAscending: false });

  const { score, maxScore, correct, wrong, unattempted, accuracy } = summary;
  const { subTopicId, mainTopic, topic, type } = summary.meta;
  // currentData is empty while the arguments change, where data would still hold the history of
  // the previous user or topic. The query is skipped without a user.
  const { currentData, error, isError, refetch } = useGetTestHistoryQuery(
    { userId: user, page: 1, limit: 10, subTopicId, mainTopic, topic, type },
    { skip: !user },
  );
  // Stays undefined until a history has arrived, so the history tab can tell one that is loading
  // or failed from one that is empty. The analysis treats both as no earlier tests.
  const tests = currentData && recordsOf(currentData.data);

  return (
    <View className="flex-1 bg-bg" style={{ paddingTop: insets.top + 8 }}>
      <Announcement of={summary} before={null}>
        {`Score ${score} of ${maxScore}. ${correct} correct, ${wrong} wrong, ${unattempted} skipped. Accuracy ${accuracy}%`}
      </Announcement>
      <ResultsHeader
        shown={user ? ['results', 'history'] : ['results']}
        open={tab}
        onOpen={setTab}
        onExit={onExit}
      />
      {user && tab === 'history' ? (
        <TestHistoryTab
          tests={tests}
          failure={isError ? failureMessage(error) : undefined}
          onRetry={() => void refetch()}
        />
      ) : (
        <QuestionAnalysis
          {...result}
          earlier={earlierTests(tests ?? [], summary)}
          order={order}
          onOrder={setOrder}
        />
      )}
    </View>
  );
}
