/*
 * Shows the questions that are due again after a wrong answer, below the chapters with the most
 * mistakes. The query's answer becomes a pool, and useReviewSessions returns the pool that the due
 * count and the list share. Sessions start from that list or from a chapter; the hook gets reload
 * and loadChapter to fetch newer questions. Both pass their answers through amended before making
 * a pool of them.
 */
import { amended } from '../../../api/optimistic';
import {
  reviewApi,
  useGetDueReviewQuestionsQuery,
  useGetWeakTopicsQuery,
} from '../../../api/reviewApi';
import { unsavedBatches } from '../../../api/questionsApi';
import type { QuizAnswers } from '../../../api/shapes/quiz';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { speech } from '../../../platform/speech';
import { useContentFont } from '../../../questions/contentFont';
import { useStoredWindow, WindowChips } from '../../../questions/WindowChips';
import { featherIcon } from '../../../ui/icons';
import { FigureRow } from '../../../ui/FigureRow';
import { LatePart } from '../../../ui/LatePart';
import { tints } from '../../../ui/theme';
import { WeakChapterList } from './ChapterLists';
import { BelowChapters, chapterNamed, ChapterPanel } from './ChapterPanel';
import { ListenRow } from './ListenRow';
import {
  MISTAKE_WORDS,
  mistakeRow,
  nothingDue,
  nothingSoOld,
  tallyMistakeVerdicts,
} from './mistakes';
import { ReminderBell } from './ReminderBell';
import { ReviewBody } from './ReviewBody';
import { ReviewFrame } from './ReviewFrame';
import { failureOf, poolOf } from './reviewPool';
import { useReviewSessions } from './useReviewSessions';

const LIMIT = 20;
const ReviewIcon = featherIcon('rotate-ccw');
const DueIcon = featherIcon('alert-circle');
const UpcomingIcon = featherIcon('clock');
const MasteredIcon = featherIcon('award');

const { name, initiate } = reviewApi.endpoints.getDueReviewQuestions;

/**
 * The service's count goes along with the questions because the request is capped at LIMIT: with
 * 45 due, at most 20 arrive, while the total still says 45.
 */
const duePool = (answer: QuizAnswers['getDueReviewQuestions'] | undefined) =>
  poolOf(answer?.data, answer?.stats?.dueNow);

/** Questions that were answered wrongly, until two correct answers in a row. */
export function MistakesScreen() {
  useTrackOnMount('due_review_start');
  const dispatch = useThunkDispatch();
  const font = useContentFont();
  // 0 stands for any time: it leaves emptyWindow unset below, so an empty list then gets the
  // general message.
  const [overdueDays, setOverdueDays] = useStoredWindow('pl-mistakes-overdue-days', 0);
  const { data, currentData, error, isFetching, refetch } = useGetDueReviewQuestionsQuery(
    { limit: LIMIT, overdueDays },
    // More questions become due while the app is in the background.
    { refetchOnMountOrArgChange: true, refetchOnFocus: useScreenFocused() },
  );
  // Unlike the questions, the chapters aren't narrowed by overdueDays, so another choice of time
  // leaves this panel's rows alone.
  const weak = useGetWeakTopicsQuery({ limit: LIMIT });

  const sessions = useReviewSessions({
    words: MISTAKE_WORDS,
    pool: data && duePool(data),
    tally: tallyMistakeVerdicts,
    // Undefined means that there is no new list, which differs from a pool without questions. The
    // hook can then show the results alone and go on with the earlier list.
    reload: async () => {
      const answer = await refetch();
      return answer.isError ? undefined : duePool(amended(name, answer.data));
    },
    // The chosen time isn't sent, so a chapter isn't limited to questions overdue by that long.
    // The forced request keeps an earlier answer for the same chapter from being reused, and
    // unwrap turns a failure into a rejection for the hook to handle.
    loadChapter: async (chapter) => {
      const answer = await dispatch(initiate({ limit: LIMIT, ...chapter }, FORCE_REFETCH)).unwrap();
      return duePool(amended(name, answer)).items;
    },
  });

  // Taken from the sessions' pool and not from data, so that questions answered since the last
  // load are already subtracted: 3 due and one answered gives 2.
  const dueNow = sessions.pool?.total ?? 0;
  const upcoming = data?.stats?.upcoming ?? 0;
  const mastered = data?.stats?.mastered ?? 0;

  // While another time is loading, data still holds the answer for the previous one, but
  // currentData doesn't. Judging by currentData keeps rows for "Any" from hiding that "1 year+"
  // failed to load.
  const failure = failureOf({ currentData, error }, sessions.pool?.items);
  // Until the first answer a count is null, so that an unknown number isn't presented as 0.
  const known = (count: number) => (data ? count : null);
  return (
    <ReviewFrame
      title="Mistake Revision"
      subtitle="Answer wrong questions correctly twice in a row to master them"
      icon={ReviewIcon}
      tileColors={[tints.rose, '#be123c']}
      font={font}
      button={<ReminderBell dueNow={dueNow} hasMistakes={!data || dueNow + upcoming > 0} />}
      isRefreshing={isFetching && data !== undefined}
      onRefresh={refetch}
    >
      <BelowChapters
        name="mistakes.chapters"
        questions={{ data, error: failure }}
        chapters={weak}
        panel={(rows) => (
          <ChapterPanel
            title="Weak chapters"
            order="By unmastered mistakes"
            rows={rows}
            tint={tints.rose}
          >
            {({ pageRows, from }) => (
              <WeakChapterList
                rows={pageRows}
                startIndex={from - 1}
                busyKey={sessions.startingKey}
                onReview={(row) => void sessions.startChapter(chapterNamed(row))}
              />
            )}
          </ChapterPanel>
        )}
      >
        <FigureRow
          figures={[
            { label: 'Due now', value: known(dueNow), tint: tints.rose, icon: DueIcon },
            { label: 'Upcoming', value: known(upcoming), tint: tints.indigo, icon: UpcomingIcon },
            { label: 'Mastered', value: known(mastered), tint: tints.emerald, icon: MasteredIcon },
          ]}
        />
        {(data ?? !error) && (
          <LatePart name="mistakes.listen" isKnown={data !== undefined}>
            {dueNow > 0 && speech.isAvailable() && <ListenRow dueNow={dueNow} />}
          </LatePart>
        )}
        <WindowChips
          label="Overdue by"
          suffix="+"
          tint={tints.rose}
          days={overdueDays}
          onChange={setOverdueDays}
        />
        <ReviewBody
          words={MISTAKE_WORDS}
          sessions={sessions}
          error={failure}
          onRetry={() => void refetch()}
          empty={nothingDue(upcoming, mastered, unsavedBatches().length > 0)}
          emptyWindow={overdueDays ? nothingSoOld(dueNow, overdueDays) : undefined}
          rowOf={mistakeRow}
          tint={tints.rose}
          fontPx={font.fontPx}
          days={overdueDays}
        />
      </BelowChapters>
    </ReviewFrame>
  );
}
