/*
 * Puts the home screen together: a scroll view with the header, cards, tiles, counts, syllabus and
 * information, and the exam picker next to it. Whether somebody is signed in decides which queries
 * run, what a pull-down fetches, and whether the bell and the usage card or the guest card are
 * drawn. The sections go to `LongScroll` as functions, which leaves it to decide when each one is
 * drawn. The `PartBoundary` around a widget keeps its failure from taking the others down.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGetUnreadCountQuery } from '../../api/notificationApi';
import { useGetDueReviewQuestionsQuery } from '../../api/reviewApi';
import { useGetTotalQuestionCountsQuery } from '../../api/questionsApi';
import { navigateTo } from '../../core/navigation/navigationRef';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../core/telemetry/analytics';
import { useDockClearance } from '../../overlays/floatingBottom';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { LongScroll } from '../../ui/LongScroll';
import { PartBoundary } from '../../ui/PartBoundary';
import { useRefreshControl } from '../../ui/useRefreshControl';
import { AppUsageCard } from './appUsage/AppUsageCard';
import { ExamPill } from './exams/ExamPill';
import { ExamSwitchModal } from './exams/ExamSwitchModal';
import { SyllabusTracker } from './syllabus/SyllabusTracker';
import { AppVersionCard } from './AppVersionCard';
import { GuestCard } from './GuestCard';
import { HomeFooter } from './HomeFooter';
import { HomeHeader } from './HomeHeader';
import { HomeInfoSection } from './HomeInfoSection';
import { HomeTiles } from './HomeTiles';
import { QuestionCounts } from './QuestionCounts';
import { QuoteOfTheDayCard } from './QuoteOfTheDayCard';
import { SocialLinksRow } from './SocialLinksRow';
import { otherGroups, practiceGroup } from './tileGroups';

/**
 * Applies only while somebody is signed in, as a skipped query isn't polled.
 */
const UNREAD_POLL_MS = 60_000;

/**
 * The exam picker has three states: undefined, when it isn't mounted; true, when it is visible;
 * and false, when it has been closed but stays mounted, so that opening it again doesn't build it
 * anew.
 */
export function HomeScreen() {
  'use memo'; // Otherwise, each answer renders every widget again.
  const user = useCurrentUser();
  // Also tells two kinds of missing count apart: a guest hands the header undefined and gets no
  // bell, while a signed-in user whose count hasn't come hands it 0 and gets a bell without a
  // badge.
  const isSignedIn = user !== null;
  const { bottom } = useSafeAreaInsets();
  // Adds the device's inset to the clearance of the dock, so that the end of the content can be
  // scrolled clear of both.
  const paddingBottom = bottom + useDockClearance();
  // Undefined until it is first opened: few starts need the picker.
  const [isSwitching, setSwitching] = useState<boolean>();

  // Runs for guests as well, so it has no `skip`.
  const counts = useGetTotalQuestionCountsQuery();
  // `data` would still be the last user's after a sign-out and until the next one's answer.
  const { currentData: inbox, refetch: refetchInbox } = useGetUnreadCountQuery(undefined, {
    skip: !isSignedIn,
    pollingInterval: UNREAD_POLL_MS,
  });
  // Its endpoint updates the daily reminder.
  useGetDueReviewQuestionsQuery({ limit: 1 }, { skip: !isSignedIn });
  useTrackOnMount('app_open');

  // With `||`, an empty language also becomes `english`, as does that of a guest or of a user
  // without an exam; `??` would let the empty one through.
  const language = user?.selectedExam?.language || 'english';
  // A guest's inbox query is skipped and so never started, and RTK Query throws when such a query
  // is refetched. Its `refetch` may therefore be in the list only for a signed-in user.
  const refreshControl = useRefreshControl(
    isSignedIn ? [counts.refetch, refetchInbox] : counts.refetch,
  );

  // The sections must stay functions: as elements they would all be created in this render.
  // Whatever shares one function is drawn in one go, as are the exam pill, the cards below it and
  // the practice tiles.
  return (
    <AboveKeyboard>
      <LongScroll
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
        refreshControl={refreshControl}
      >
        {[
          () => <HomeHeader unreadCount={isSignedIn ? (inbox?.unreadCount ?? 0) : undefined} />,
          () => (
            <>
              <View className="gap-3 border-b border-border pb-3">
                <PartBoundary>
                  <ExamPill user={user} onPress={() => setSwitching(true)} />
                </PartBoundary>
                <PartBoundary>
                  <AppVersionCard />
                </PartBoundary>
                <PartBoundary>
                  {isSignedIn ? (
                    <AppUsageCard onPress={() => navigateTo('AppUsage')} />
                  ) : (
                    <GuestCard />
                  )}
                </PartBoundary>
                <SocialLinksRow />
              </View>
              <PartBoundary>
                <QuoteOfTheDayCard />
              </PartBoundary>
              <PartBoundary>
                <HomeTiles {...practiceGroup} />
              </PartBoundary>
            </>
          ),
          ...otherGroups.map(
            (group) =>
              function drawGroup() {
                // Each group has its own function and boundary, so it can be drawn, and can fail,
                // without the other groups.
                return (
                  <PartBoundary>
                    <HomeTiles {...group} />
                  </PartBoundary>
                );
              },
          ),
          () => (
            <PartBoundary>
              <QuestionCounts
                counts={counts.data?.data ?? counts.data}
                isLoading={counts.isLoading}
                language={language}
              />
            </PartBoundary>
          ),
          () => (
            <PartBoundary>
              <SyllabusTracker language={language} />
            </PartBoundary>
          ),
          () => (
            <PartBoundary>
              <HomeInfoSection />
            </PartBoundary>
          ),
          () => <HomeFooter />,
        ]}
      </LongScroll>
      {isSwitching !== undefined && (
        <ExamSwitchModal visible={isSwitching} onClose={() => setSwitching(false)} />
      )}
    </AboveKeyboard>
  );
}
