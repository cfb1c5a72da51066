import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import type { BrowseParams } from '../../../core/navigation/navigationRef';
import { useBackStep } from '../../../core/navigation/useBackStep';
import { useLevelFocus } from '../../../core/navigation/useLevelFocus';
import { useReturnToList } from '../../../core/navigation/returnToList';
import { listOf } from '../../../core/fields';
import { openLevel, type BrowseItem, type BrowsePath } from './openLevel';
import type { Highlight } from './useHighlightScroll';

/** Each step replaces the whole state: a highlight or an open picker must not outlive its level. */
interface State extends BrowsePath {
  /** The subtopic whose study mode is being chosen, by its id. */
  picked?: string;
  /** The card to which another screen's link leads. */
  highlight?: Highlight;
  /** This level was opened by another screen's link. */
  isLinked?: boolean;
}

const levelOf = ({ main, topic }: BrowsePath) => JSON.stringify([main, topic]);

const NO_LINK: BrowseParams = {
  openMainTopic: undefined,
  openTopic: undefined,
  highlight: undefined,
};

interface BrowsePathOptions {
  scope: Scope;
  /** Undefined until the syllabus has come. */
  categories: CategoryTree['categories'] | undefined;
  /** Called when another level opens; with `link` if it was opened by another screen's link. */
  onMove: (link?: BrowseParams) => void;
}

function useOpenLevel(scope: Scope, categories: BrowsePathOptions['categories'], path: BrowsePath) {
  'use memo'; // The entries must stay the same objects, or every card is drawn again.
  const { main, topic } = path;
  return openLevel(scope, categories, { main, topic });
}

/** The open level of the syllabus. Cards, Back and links from other screens change it. */
export function useBrowsePath({ scope, categories, onMove }: BrowsePathOptions) {
  const [{ main, topic, picked, highlight, isLinked: wasLinked }, setState] = useState<State>({});
  const open = useOpenLevel(scope, categories, { main, topic });
  const focus = useLevelFocus();

  function enter({ id, mark, subTopic }: BrowseItem) {
    // From the card's own path, not the open one: a second tap on the card leads no further.
    setState({
      main: mark.mainTopic,
      topic: mark.topic ?? undefined,
      picked: subTopic && id,
      isLinked: subTopic && wasLinked,
    });
    if (subTopic) return;
    focus.leave(levelOf({ main, topic }));
    onMove();
  }

  function goUp() {
    const above = open.topic ? { main } : {};
    setState(above);
    onMove();
    focus.comeBack(levelOf(above));
  }
  // Back returns to the list whose link was followed; the arrow in the header goes up a level.
  const returnsToList = useReturnToList() !== null && wasLinked;
  useBackStep(open.main && !returnsToList ? goUp : null);

  const { params } = useRoute() as { params?: BrowseParams };
  const { openMainTopic, openTopic, highlight: cardTitle } = params ?? {};
  const isLinked = openMainTopic ? listOf(categories?.[scope]).length > 0 : Boolean(cardTitle);
  const [followed, setFollowed] = useState<BrowseParams>();
  if (isLinked && followed !== params) {
    setFollowed(params);
    const target = openLevel(scope, categories, { main: openMainTopic, topic: openTopic });
    const path = target.main
      ? { main: target.main.mainTopic, topic: target.topic?.topicTitle }
      : { main, topic };
    setState({ ...path, isLinked: true, highlight: cardTitle ? { title: cardTitle } : undefined });
    onMove(params);
  }
  const navigation = useNavigation();
  useEffect(() => {
    // A link is followed once. Without its parameters, the same link works again.
    if (isLinked) navigation.setParams(NO_LINK as object);
  }, [isLinked, navigation]);

  return {
    open,
    highlight: highlight ?? null,
    picked: open.items.find(({ id }) => id === picked)?.subTopic,
    enter,
    goUp,
    closePicker: () => setState({ main, topic, isLinked: wasLinked }),
  };
}
