import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import type { BrowseParams } from '../../../core/navigation/navigationRef';
import { useBackStep } from '../../../core/navigation/useBackStep';
import { useLevelFocus } from '../../../core/navigation/useLevelFocus';
import { useWayBack } from '../../../core/navigation/wayBack';
import { listOf } from '../../../core/fields';
import { openLevel, type BrowseItem, type BrowsePath } from './openLevel';
import type { Highlight } from './useHighlightScroll';

/** Each step replaces the whole state: a highlight or an open picker must not outlive its level. */
interface Place extends BrowsePath {
  /** The subtopic whose study mode is being chosen, by its id. */
  picked?: string;
  /** A card that another screen has led to. */
  highlight?: Highlight;
  /** Another screen has led to this level. */
  isLed?: boolean;
}

const levelOf = ({ main, topic }: BrowsePath) => JSON.stringify([main, topic]);

const NOT_LED: BrowseParams = {
  openMainTopic: undefined,
  openTopic: undefined,
  highlight: undefined,
};

interface Steps {
  scope: Scope;
  /** Undefined until the syllabus has come. */
  categories: CategoryTree['categories'] | undefined;
  /** Called when another level opens; with `lead` if another screen has led there. */
  onMove: (lead?: BrowseParams) => void;
}

function useOpenLevel(scope: Scope, categories: Steps['categories'], path: BrowsePath) {
  'use memo'; // The entries must stay the same objects, or every card is drawn again.
  const { main, topic } = path;
  return openLevel(scope, categories, { main, topic });
}

/**
 * The open level of the syllabus. It changes by the cards, by going back, and by links from other screens.
 */
export function useBrowsePath({ scope, categories, onMove }: Steps) {
  const [{ main, topic, picked, highlight, isLed: wasLed }, setPlace] = useState<Place>({});
  const open = useOpenLevel(scope, categories, { main, topic });
  const focus = useLevelFocus();

  function enter({ id, mark, subTopic }: BrowseItem) {
    // From the card's own path, not the open one: a second tap on the card leads no further.
    setPlace({
      main: mark.mainTopic,
      topic: mark.topic ?? undefined,
      picked: subTopic && id,
      isLed: subTopic && wasLed,
    });
    if (subTopic) return;
    focus.leave(levelOf({ main, topic }));
    onMove();
  }

  function goUp() {
    const above = open.topic ? { main } : {};
    setPlace(above);
    onMove();
    focus.comeBack(levelOf(above));
  }
  // After a link from another screen's list, the system's Back returns there; the arrow in the header goes
  // up a level.
  const isBackOut = useWayBack() !== null && wasLed;
  useBackStep(open.main && !isBackOut ? goUp : null);

  const { params } = useRoute() as { params?: BrowseParams };
  const { openMainTopic, openTopic, highlight: sought } = params ?? {};
  const isLed = openMainTopic ? listOf(categories?.[scope]).length > 0 : Boolean(sought);
  const [followed, setFollowed] = useState<BrowseParams>();
  if (isLed && followed !== params) {
    setFollowed(params);
    const target = openLevel(scope, categories, { main: openMainTopic, topic: openTopic });
    const path = target.main
      ? { main: target.main.mainTopic, topic: target.topic?.topicTitle }
      : { main, topic };
    setPlace({ ...path, isLed: true, highlight: sought ? { title: sought } : undefined });
    onMove(params);
  }
  const navigation = useNavigation();
  useEffect(() => {
    // A link is followed once. Without its parameters, the same link works again.
    if (isLed) navigation.setParams(NOT_LED as object);
  }, [isLed, navigation]);

  return {
    open,
    highlight: highlight ?? null,
    picked: open.items.find(({ id }) => id === picked)?.subTopic,
    enter,
    goUp,
    closePicker: () => setPlace({ main, topic, isLed: wasLed }),
  };
}
