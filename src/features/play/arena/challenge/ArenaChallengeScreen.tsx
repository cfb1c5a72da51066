/*
 * Loads the challenge whose code is in the route and shows its card, a loading state, a failure
 * with a retry, or an explanation with a way back. The content function takes the first that
 * applies, in that order, so a card already loaded stays on screen while check fetches it again.
 * The card receives check and showToast from here; the toast itself sits outside the scrolled
 * page, so it doesn't scroll away.
 */
import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { ScrollView, View } from 'react-native';
import { useGetChallengeQuery } from '../../../../api/arenaApi';
import { failureMessage } from '../../../../core/requests/failureMessage';
import type { ApiError } from '../../../../core/requests/types';
import { useCurrentUserId } from '../../../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../../../core/telemetry/analytics';
import { useSpaceBelow } from '../../../../overlays/floatingBottom';
import { ScreenToast } from '../../../../overlays/ScreenToast';
import { EmptyState } from '../../../../ui/EmptyState';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { Loading } from '../../../../ui/Loading';
import { ScreenHeader } from '../../../../ui/ScreenHeader';
import { useToast } from '../../../../ui/Toast';
import { gameIcon } from '../GameIcon';
import { ChallengeCard } from './ChallengeCard';
import { isChallengeMissing } from './standing';

type ChallengeRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'ArenaChallenge'>>;

/**
 * One component for both the header and the empty state, looked up once.
 */
const SwordsIcon = gameIcon('Swords');

const NOT_FOUND = {
  title: 'Challenge not found',
  message: 'Check the code, or ask your friend to send it again. A challenge is good for 7 days.',
};
const RETIRED = {
  title: 'This challenge has expired',
  message:
    "Some of its questions have left the catalog, so it can't be played fairly any more. Start a fresh one.",
};

/** Where a challenge between two players stands. */
export function ArenaChallengeScreen() {
  const { code = '' } = useRoute<ChallengeRoute>().params ?? {};
  useTrackOnMount('arena_challenge_open', { code });
  const navigation = useNavigation();
  const paddingBottom = useSpaceBelow();
  const viewerId = useCurrentUserId();
  const { toast, showToast } = useToast();
  // Unlike data, currentData goes undefined as soon as the code changes, so the card of an earlier
  // challenge can't appear under a new code.
  const {
    currentData: answer,
    error,
    isFetching,
    refetch,
  } = useGetChallengeQuery(code, { skip: !code });

  // The refetch resolves with its error as a value instead of throwing, so the caller can drop the
  // promise. A fresh answer needs no handling here: the query hook renders the screen again with
  // it.
  async function check() {
    // Has to be read before the request, as it is the mark that tells old from new: for a check
    // begun at 1000, an answer stamped 900 is stale and one stamped 1200 is fresh.
    const askedAt = Date.now();
    const { data, error: failure } = await refetch();
    if (failure) showToast(failureMessage(failure), 'error');
    // This answer comes from the phone's cache: the service couldn't be reached.
    else if (data && data.answeredAt < askedAt)
      showToast("You're offline. Try again later.", 'error');
  }

  function content() {
    if (answer?.challenge) {
      return (
        <ChallengeCard
          challenge={answer.challenge}
          canPlay={answer.canPlay === true}
          viewerId={viewerId}
          isChecking={isFetching}
          onCheck={() => void check()}
          showToast={showToast}
        />
      );
    }
    // Comes before the error test so that a retry after a failure shows the loading state in place
    // of the old message.
    if (isFetching) return <Loading />;
    // An error that means the challenge is missing passes on to the explanations below, which
    // offer the way back instead of another try.
    if (error && !isChallengeMissing(error as ApiError)) {
      return <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />;
    }
    // If the query was skipped for want of a code, there is no error and so no reason, and the
    // general not-found text is used. The button navigates with pop, which returns to an Arena
    // screen already in the stack instead of adding a second one.
    const reason = (error as ApiError | undefined)?.data?.reason;
    return (
      <View className="grow justify-center">
        <EmptyState
          icon={SwordsIcon}
          {...(reason === 'QUESTIONS_RETIRED' ? RETIRED : NOT_FOUND)}
          actionLabel="Back to Arena"
          onAction={() => navigation.navigate('Arena', undefined, { pop: true })}
        />
      </View>
    );
  }

  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader title="Arena challenge" icon={SwordsIcon} />
      <ScrollView
        className="flex-1"
        contentContainerClassName="grow px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        {content()}
      </ScrollView>
      <ScreenToast toast={toast} />
    </View>
  );
}
