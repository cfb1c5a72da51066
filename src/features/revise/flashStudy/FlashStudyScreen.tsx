import { useRoute, type RouteProp } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { useGetQuestionsByIdQuery } from '../../../api/questionsApi';
import type { FlashCard } from '../../../api/shapes/questions';
import { listOf } from '../../../core/fields';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { extractFlashCardsFromQuizPayload } from '../../../questions/flashCards';
import { QuestionsErrorState } from '../../../questions/QuestionsErrorState';
import { AuthGate } from '../../../ui/AuthGate';
import { Loading } from '../../../ui/Loading';
import { PlainScreen } from '../../../ui/PlainScreen';
import { FlashDeck } from './FlashDeck';
import { FlashHeader } from './FlashHeader';

type FlashParams = NonNullable<ReactNavigation.RootParamList['FlashStudy']>;
type FlashRoute = RouteProp<Pick<ReactNavigation.RootParamList, 'FlashStudy'>>;

/** Shows the cards of its parameters, or loads those of a subtopic. */
export function FlashStudyScreen() {
  useTrackOnMount('flash_study_start');
  const { params = {} } = useRoute<FlashRoute>();
  const user = useCurrentUserId();
  const dataName = useDataName();
  // A given deck holds its user's bookmarks: nobody else may see it.
  const [opener, setOpener] = useState({ user, dataName, isGuest: !user });
  // A guest who signs in keeps the deck, perhaps to save a card.
  if (!opener.user && user) setOpener({ ...opener, user });
  const isTheirs = opener.dataName === dataName && opener.user === user;
  const given = isTheirs ? listOf(params.preloadedCards) : [];
  return given.length ? (
    <FlashDeck cards={given} deck={{ title: params.title }} hasSavedMarks={!opener.isGuest} />
  ) : (
    <SubtopicDeck key={`${user} ${dataName}`} {...params} />
  );
}

function SubtopicDeck({ collectionName = '', subTopicId = '', dataName, ...place }: FlashParams) {
  'use memo'; // `cards` must keep its identity: the deck's effects and memoised rows depend on it.
  const user = useCurrentUserId();
  const { currentData, error, isFetching, refetch } = useGetQuestionsByIdQuery(
    { collectionName, id: subTopicId, userId: user, dataName, filter: 'all' },
    { skip: !subTopicId || !user },
  );
  const cards: FlashCard[] = extractFlashCardsFromQuizPayload(currentData?.data ?? currentData);

  if (!user) {
    return (
      <PlainScreen>
        <AuthGate
          title="Sign in to start Flash Study"
          message="Please sign in to load flashcards and track your progress."
        />
      </PlainScreen>
    );
  }
  if (cards.length) {
    return (
      <FlashDeck
        cards={cards}
        deck={{ collectionName, subTopicId, ...place }}
        hasSavedMarks={false}
      />
    );
  }
  return (
    <View className="flex-1 bg-bg">
      <FlashHeader />
      {isFetching ? (
        <Loading message="Loading flashcards…" />
      ) : (
        <QuestionsErrorState
          error={error}
          headline="Couldn't load flashcards."
          emptyHeadline="No flashcards for this topic yet."
          onRetry={() => void refetch()}
        />
      )}
    </View>
  );
}
