import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState, type ReactElement } from 'react';
import { authApi } from '../../../api/authApi';
import type { QuestionFilter } from '../../../api/shapes/quiz';
import { currentDialog, dialog } from '../../../core/dialog';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { openDealt, type DeckMode } from '../../../questions/useDeck';
import { dealRandom, dealSubtopic, type Dealing } from './launchDeck';
import { subTopicIdOf, type BrowseLaunchTarget } from './launchTarget';
import { SelectQuestionsModal } from './SelectQuestionsModal';

interface Launch {
  /** Opens the modal in which the user chooses the questions and the mode. */
  choose: (target: BrowseLaunchTarget) => void;
  /** To be drawn by the screen. */
  modal: ReactElement | null;
}

interface Opening {
  /** The number of openings so far, which is the modal's key. */
  count: number;
  target?: BrowseLaunchTarget;
  isOpen: boolean;
}

const closed = (last: Opening): Opening => (last.isOpen ? { ...last, isOpen: false } : last);

/** Practice and timed tests for any part of the syllabus. */
export function useLaunch(): Launch {
  const isFocused = useIsFocused();
  const user = useCurrentUserId();
  const dataName = useDataName();
  const [{ count, target, isOpen }, setOpening] = useState<Opening>({ count: 0, isOpen: false });

  // The modal closes when the user leaves the screen, and for another user or exam.
  useEffect(() => () => setOpening(closed), [isFocused, user, dataName]);

  return {
    choose: (chosen) =>
      setOpening((last) => ({ count: last.count + 1, target: chosen, isOpen: true })),
    modal: target ? (
      <LaunchModal
        key={count}
        {...{ target, isOpen, user, dataName }}
        onClose={() => setOpening(closed)}
      />
    ) : null,
  };
}

interface LaunchModalProps {
  target: BrowseLaunchTarget;
  isOpen: boolean;
  user: string;
  dataName: string;
  onClose: () => void;
}

/** Remounted at each opening, so that nothing is left of an earlier one. */
function LaunchModal({ target, isOpen, user, dataName, onClose }: LaunchModalProps) {
  const dispatch = useThunkDispatch();
  const isInFront = useFocusCheck();
  // From the cache: the screen has fetched it.
  const syllabus = authApi.endpoints.getCategories.useQueryState(dataName);
  const [filter, setFilter] = useState<QuestionFilter>('all');
  const [busy, setBusy] = useState<DeckMode | null>(null);
  const dealing = useRef<Dealing>(null);
  // Cancels the deck in flight when the modal closes or the filter changes: it must no longer open.
  useEffect(() => () => dealing.current?.cancel(), [isOpen, filter]);

  async function start(mode: DeckMode) {
    // A second tap can come before the buttons are disabled.
    if (!user || !isOpen || dealing.current) return;
    const asked = { dispatch, userId: user, dataName, target, filter };
    if (target.level === 'subtopic') {
      const id = subTopicIdOf(target, syllabus.currentData?.categories);
      if (!id) return dialog.error('', 'SubTopic ID not available');
      dealing.current = dealSubtopic(id, asked);
    } else dealing.current = dealRandom(mode, asked);

    setBusy(mode);
    const dealt = await dealing.current.result;
    dealing.current = null;
    setBusy(null);
    // The deck must not open over a dialog that has come up meanwhile.
    if (!dealt || !isInFront() || currentDialog()) return;
    if ('failure' in dealt) return dialog.error('', dealt.failure);

    onClose();
    const { questions, meta, emptyText } = dealt;
    const deck = { questions, meta, title: target.title, dataName, filter };
    if (!questions.length) dialog.alert('', emptyText);
    // A whole subtopic is the same deck as last time: it continues where it was left.
    else if (mode === 'practice' && target.level === 'subtopic' && filter === 'all') {
      navigateTo('QuizRunner', deck);
    } else openDealt(mode, deck);
  }

  return (
    <SelectQuestionsModal
      visible={isOpen}
      target={target}
      filter={filter}
      setFilter={setFilter}
      busy={busy}
      onClose={onClose}
      onStart={(mode) => void start(mode)}
    />
  );
}
