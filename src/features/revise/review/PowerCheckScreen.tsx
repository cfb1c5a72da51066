/*
 * Offers questions that were once answered correctly and haven't been seen for the chosen number
 * of days, below the user's strong chapters. The chosen days go into both queries and into each
 * chapter request, so a change of the chips affects the whole screen. The fading questions become
 * a pool for useReviewSessions, whose own pool then supplies the fading count and the list.
 * Reloaded and chapter answers pass through amended first.
 */
import { amended } from '../../../api/optimistic';
import {
  reviewApi,
  useGetPowerCheckQuestionsQuery,
  useGetStrongTopicsQuery,
  type LeftOut,
} from '../../../api/reviewApi';
import type { QuizAnswers } from '../../../api/shapes/quiz';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useContentFont } from '../../../questions/contentFont';
import { DEFAULT_POWER_CHECK_DAYS } from '../../../questions/reviewWindows';
import { useStoredWindow, WindowChips } from '../../../questions/WindowChips';
import { featherIcon } from '../../../ui/icons';
import { FigureRow } from '../../../ui/FigureRow';
import { tints } from '../../../ui/theme';
import { StrongChapterList } from './ChapterLists';
import { BelowChapters, chapterNamed, ChapterPanel } from './ChapterPanel';
import { nothingFading, POWER_CHECK_WORDS, powerCheckRow, tallyPowerCheck } from './powerCheck';
import { ReviewBody } from './ReviewBody';
import { ReviewFrame } from './ReviewFrame';
import { failureOf, poolOf } from './reviewPool';
import { useReviewSessions } from './useReviewSessions';

const LIMIT = 20;
const PowerIcon = featherIcon('zap');
const StrongIcon = featherIcon('shield');
const FadingIcon = featherIcon('trending-down');
const FreshIcon = featherIcon('sun');

const { name, initiate } = reviewApi.endpoints.getPowerCheckQuestions;

/**
 * Adds leftOut to the usual pool; it is undefined if the answer has none. The hook receives it
 * through pool and reload, whereas loadChapter hands over the items alone.
 */
const fadingPool = (answer: (QuizAnswers['getPowerCheckQuestions'] & LeftOut) | undefined) => ({
  ...poolOf(answer?.data, answer?.stats?.fading),
  leftOut: answer?.leftOut,
});

/** Repeats questions that were answered correctly, before the user forgets them. */
export function PowerCheckScreen() {
  useTrackOnMount('power_check_start');
  const dispatch = useThunkDispatch();
  const font = useContentFont();
  // Stored under a key of its own, so this choice and the one on the mistakes screen don't
  // overwrite each other.
  const [days, setDays] = useStoredWindow('pl-power-check-days', DEFAULT_POWER_CHECK_DAYS);
  const { data, currentData, error, isFetching, refetch } = useGetPowerCheckQuestionsQuery(
    { limit: LIMIT, days },
    // More questions become due while the app is in the background.
    { refetchOnMountOrArgChange: true, refetchOnFocus: useScreenFocused() },
  );
  // These rows depend on the days as well. That is why the panel gets days as its resetKey: page 3
  // of one list means nothing in another.
  const chapters = useGetStrongTopicsQuery({ limit: LIMIT, days });

  // The flag for known answers decides whether they are subtracted from a fresh count. Say 5 are
  // fading and one is answered correctly and saved: for 0 days the service still says 5, so the
  // hook has to take one off, while for longer times it already says 4.
  const sessions = useReviewSessions({
    words: POWER_CHECK_WORDS,
    pool: data && fadingPool(data),
    // With "any day", the service also counts questions that were answered correctly today.
    totalIncludesKnown: days === 0,
    tally: tallyPowerCheck,
    // A failed refetch gives undefined and not an empty pool, which would wrongly claim that
    // nothing is fading any more.
    reload: async () => {
      const answer = await refetch();
      return answer.isError ? undefined : fadingPool(amended(name, answer.data));
    },
    // Here the chosen days are sent along, so a chapter brings only questions that fit the chips.
    // A failure rejects through unwrap instead of looking like a chapter without questions.
    loadChapter: async (chapter) => {
      const asked = { limit: LIMIT, days, ...chapter };
      const answer = await dispatch(initiate(asked, FORCE_REFETCH)).unwrap();
      return fadingPool(amended(name, answer)).items;
    },
  });

  // These can still belong to the previous days, since data keeps the last answer while another
  // loads. If the new request fails, known switches to currentData and gives null, so that no
  // count of other days appears under the chosen ones.
  const strong = data?.stats?.strong ?? 0;
  const fresh = data?.stats?.fresh ?? 0;
  // Takes the items of the sessions' pool, from which answered questions are gone. Once the last
  // one is answered, there is nothing left to show, and a failed load is no longer hidden.
  const failure = failureOf({ currentData, error }, sessions.pool?.items);
  // All three count by the chosen days.
  const known = (count = 0) => ((error ? currentData : data) ? count : null);
  return (
    <ReviewFrame
      title="Power Check"
      subtitle="Re-test questions you got right before they fade"
      icon={PowerIcon}
      tileColors={[tints.amber, '#d97706']}
      font={font}
      isRefreshing={isFetching && data !== undefined}
      onRefresh={refetch}
    >
      <BelowChapters
        name="powerCheck.chapters"
        questions={{ data, error: failure }}
        chapters={chapters}
        panel={(rows) => (
          <ChapterPanel
            title="Strong chapters"
            order="By questions you know"
            rows={rows}
            tint={tints.amber}
            resetKey={days}
          >
            {({ pageRows }) => (
              <StrongChapterList
                rows={pageRows}
                busyKey={sessions.startingKey}
                onCheck={(row) => void sessions.startChapter(chapterNamed(row))}
              />
            )}
          </ChapterPanel>
        )}
      >
        <FigureRow
          figures={[
            { label: 'Strong', value: known(strong), tint: tints.emerald, icon: StrongIcon },
            {
              label: 'Fading',
              value: known(sessions.pool?.total),
              tint: tints.amber,
              icon: FadingIcon,
            },
            { label: 'Fresh', value: known(fresh), tint: tints.indigo, icon: FreshIcon },
          ]}
        />
        <WindowChips label="Not seen for" tint={tints.amber} days={days} onChange={setDays} />
        <ReviewBody
          words={POWER_CHECK_WORDS}
          sessions={sessions}
          error={failure}
          onRetry={() => void refetch()}
          empty={nothingFading(strong, days)}
          rowOf={powerCheckRow}
          tint={tints.amber}
          fontPx={font.fontPx}
          days={days}
        />
      </BelowChapters>
    </ReviewFrame>
  );
}
