/*
 * Fetches the study material named by the route and decides what fills the screen. StudyModeScreen
 * derives a key from the user and the route, so that another key mounts a fresh StudyMode. That
 * one runs the query, turns the answer into an open material and hands it to MaterialReader; while
 * loading, after a failure or for an empty material it shows StudyFrame with a message instead.
 */
import { StackActions, useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useMemo, useRef } from 'react';
import { View } from 'react-native';
import { useGetStudyMaterialQuery } from '../../../api/booksApi';
import { displayText } from '../../../core/displayText';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { EmptyState } from '../../../ui/EmptyState';
import { LoadFailed } from '../../../ui/LoadFailed';
import { featherIcon } from '../../../ui/icons';
import { Loading } from '../../../ui/Loading';
import { MaterialReader } from './MaterialReader';
import { isEmptyMaterial, NO_SUBTOPIC, openMaterial, type StudyModeParams } from './openMaterial';
import { StudyFrame } from './StudyFrame';
import { neighbourParams, neighbours, routeKey } from './subtopicRoute';
import { useTypography } from './useTypography';

const BookIcon = featherIcon('book-open');
/**
 * One shared object, because params is a dependency of the useMemo below: a new {} at each render
 * would run openMaterial each time.
 */
const NO_PARAMS: StudyModeParams = {};

/** The study material of one subtopic, for reading, highlighting and listening. */
export function StudyModeScreen() {
  useTrackOnMount('study_mode_open');
  const { params = NO_PARAMS } =
    useRoute<RouteProp<Pick<ReactNavigation.RootParamList, 'StudyMode'>>>();
  const user = useCurrentUserId();
  // A push notification or the player's title can switch an open screen to another material.
  return <StudyMode key={`${user} ${routeKey(params)}`} params={params} />;
}

function StudyMode({ params }: { params: StudyModeParams }) {
  const typography = useTypography();
  // Kept here, above both StudyFrame and MaterialReader, so the toolbar's scroll distance outlives
  // the switch from one to the other when the material arrives.
  const scrollRef = useRef(0);
  const userDataName = useDataName();
  const collectionName = params.mainTopic || params.collectionName || '';
  const { currentData, isFetching, isError, refetch } = useGetStudyMaterialQuery({
    collectionName,
    subTopicId: params.subTopicId || NO_SUBTOPIC,
    mainTopic: collectionName,
    topic: params.topicTitle || '',
    subTopic: params.title || '',
    dataName: params.dataName || userDataName,
  });
  const material = currentData?.data;
  // Memoised, because the page reloads whenever a part of the material is another object.
  const open = useMemo(() => material && openMaterial(params, material), [params, material]);

  const navigation = useNavigation();
  const { next } = neighbours(params);

  if (open && !isEmptyMaterial(open)) {
    return <MaterialReader open={open} {...{ typography, scrollRef }} />;
  }
  // Without data, isFetching covers the first load and a retry alike, so Retry goes back to the
  // loading message. Once there is an answer, a later request or its failure doesn't replace it.
  // The empty state offers the next topic if there is one and replaces this route, so going back
  // doesn't return to a topic without material.
  return (
    <StudyFrame {...{ params, material, typography, scrollRef }}>
      {isFetching && !currentData ? (
        <Loading message="Loading study material…" />
      ) : (
        <View accessibilityLiveRegion="polite" collapsable={false} className="grow justify-center">
          {isError && !currentData ? (
            <LoadFailed
              icon={BookIcon}
              title="Couldn't load study material."
              actionLabel="Retry"
              onRetry={() => void refetch()}
            />
          ) : (
            <EmptyState
              icon={BookIcon}
              title="No study material for this topic yet."
              actionLabel={next && `Next topic: ${displayText(next.subTopicTitle)}`}
              onAction={() =>
                next &&
                navigation.dispatch(
                  StackActions.replace('StudyMode', neighbourParams(params, next)),
                )
              }
            />
          )}
        </View>
      )}
    </StudyFrame>
  );
}
