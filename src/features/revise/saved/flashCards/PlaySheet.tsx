/*
 * Lets the user pick random or listed order, then loads the matching bookmarks, turns them into
 * study cards and opens the FlashStudy screen with them. Loading takes time, so each start holds a
 * token in `running`, and closing the sheet clears it. After the load, the result counts only if
 * the token is still the same and no other screen or dialog has come up. A failed load and an
 * empty deck each show a toast and leave the sheet open.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { currentDialog } from '../../../../core/dialog';
import { navigateTo } from '../../../../core/navigation/navigationRef';
import { useFocusCheck } from '../../../../core/navigation/useFocusCheck';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { shuffleArray } from '../../../../core/shuffleArray';
import { DOCK_CLEARANCE } from '../../../../overlays/dockClearance';
import { BottomSheet } from '../../../../ui/BottomSheet';
import { FilterChip } from '../../../../ui/FilterSheet';
import { IconButton } from '../../../../ui/IconButton';
import { featherIcon, Icon } from '../../../../ui/icons';
import { Toast, useToast } from '../../../../ui/Toast';
import { WideButton } from '../../../../ui/WideButton';
import type { BookmarkEntry } from '../useBookmarkedRows';
import { studyCards } from './flashNotes';

export const PLAY_TINT = '#8b5cf6';

/**
 * The keys are the values of the `order` state, and their order here is the order of the chips.
 * The icon of the chosen entry also appears on the Start button.
 */
const ORDERS = {
  random: { label: 'Random', icon: featherIcon('shuffle') },
  sequence: { label: 'In sequence', icon: featherIcon('list') },
};
type PlayOrder = keyof typeof ORDERS;

interface PlaySheetProps {
  visible: boolean;
  onClose: () => void;
  /** Loads all cards that match the filters, in the order of the list. */
  loadCards: () => Promise<BookmarkEntry[]>;
}

/** Asks for the order of the cards, and opens them in Flash Study. */
export function PlaySheet({ visible, onClose, loadCards }: PlaySheetProps) {
  // A function to call after the load. `isOpen` can't serve there, because `start` still sees its
  // value from the render in which it was created.
  const isInFront = useFocusCheck();
  // A notification can open another screen, which the sheet would cover.
  const isOpen = useIsFocused() && visible;
  const dataName = useCurrentUser()?.selectedExam?.dataName;
  const [order, setOrder] = useState<PlayOrder>('random');
  const [isBusy, setBusy] = useState(false);
  const { toast, showToast } = useToast();
  // The token of the load in progress, or null. It is a ref because a second tap can come before
  // the busy state has rendered, and because `start` must read the current value after its wait.
  const running = useRef<object>(null);

  // Closing the sheet cancels a deck that is still loading.
  useEffect(
    () => () => {
      // A load can't be stopped, but without its token its result is dropped. `start` then returns
      // before its own reset, so the busy state has to be cleared here too.
      running.current = null;
      setBusy(false);
    },
    [isOpen],
  );

  async function start() {
    if (running.current) return;
    // A new object equals only itself. If the user closes the sheet during load A and starts load
    // B, A finds B's token and leaves B's busy state alone.
    const own = {};
    running.current = own;
    setBusy(true);
    // Null stands for a failed load, which keeps it apart from an empty list. The two get
    // different messages below.
    const entries = await loadCards().catch(() => null);
    if (running.current !== own) return;
    // Released before the checks below, so that Start works again whichever of them ends this run.
    running.current = null;
    setBusy(false);
    if (!isInFront() || currentDialog()) return;

    // Entries without a card id drop out here, so a list that isn't empty can still give an empty
    // deck.
    const cards = studyCards(entries ?? []);
    if (!entries) showToast('Failed to load flash notes', 'error');
    else if (!cards.length) showToast('No flash notes available to play', 'error');
    else {
      // The sheet is asked to close first, as it would cover the screen that opens next.
      onClose();
      navigateTo('FlashStudy', {
        preloadedCards: order === 'random' ? shuffleArray(cards) : cards,
        title: 'Bookmarked Flash Notes',
        dataName,
      });
    }
  }

  return (
    <BottomSheet visible={isOpen} title="Play Flash" onClose={onClose} maxHeight="90%">
      <View className="gap-4 px-5 pt-3" style={{ paddingBottom: DOCK_CLEARANCE }}>
        <View className="flex-row items-center gap-2.5">
          <Icon name="zap" size={20} color={PLAY_TINT} />
          <View className="flex-1">
            <Text accessibilityRole="header" className="text-lg/7 font-bold text-text-strong">
              Play Flash
            </Text>
            <Text className="text-xs/5 text-secondary">Bookmarked flashcards from Flash Study</Text>
          </View>
          <IconButton icon="x" label="Close" className="-mr-2.5" onPress={onClose} />
        </View>
        <View role="group" aria-label="Card order" className="gap-2">
          <Text className="text-sm/6 font-semibold text-text">Card order</Text>
          <View className="flex-row flex-wrap gap-2">
            {(Object.keys(ORDERS) as PlayOrder[]).map((choice) => (
              <FilterChip
                key={choice}
                {...ORDERS[choice]}
                tint={PLAY_TINT}
                active={choice === order}
                onPress={() => setOrder(choice)}
              />
            ))}
          </View>
          <Text className="text-xs/5 text-secondary">
            Sequence follows your flash list sort (Newest / Oldest First).
          </Text>
        </View>
        <WideButton
          label="Start"
          icon={ORDERS[order].icon}
          tint={PLAY_TINT}
          isFilled
          busy={isBusy}
          onPress={() => void start()}
        />
      </View>
      {/* The sheet covers the screen's own toast. */}
      <Toast toast={toast} />
    </BottomSheet>
  );
}
