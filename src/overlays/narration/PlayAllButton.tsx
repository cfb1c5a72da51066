import { useDispatch } from 'react-redux';
import { speech } from '../../platform/speech';
import { useDeck } from '../../questions/useDeck';
import { featherIcon } from '../../ui/icons';
import { PillButton } from '../../ui/PillButton';
import { initAudio } from './audioSlice';
import { listNarration, type ListItem, type ListMode } from './listNarration';

const SpeakerIcon = featherIcon('volume-2');

interface PlayAllButtonProps {
  mode: ListMode;
  /** The items that the screen has loaded so far. */
  items?: ListItem[];
  /** Loads the whole list before it is read aloud. If that fails or returns nothing, `items` are read. */
  onFetchAll?: () => Promise<ListItem[] | null | undefined>;
  /** The exam's language. */
  language?: string;
  buttonLabel?: string;
}

/** Reads a whole list aloud. Renders nothing if the device can't speak. */
export function PlayAllButton({
  mode,
  items = [],
  onFetchAll,
  language = 'marathi',
  buttonLabel,
}: PlayAllButtonProps) {
  const dispatch = useDispatch();

  function play(list: ListItem[], isWhole = true) {
    const narration = listNarration(mode, list, language, isWhole);
    if (narration) dispatch(initAudio(narration));
  }
  // `useDeck` drops a late list: the voice must not start when the user is already doing something else.
  const whole = useDeck(
    async () => onFetchAll?.().catch(() => null),
    (all) => play(all ?? items, Boolean(all)),
  );

  const isLoading = whole.running !== null;
  if (!speech.isAvailable()) return null;
  return (
    <PillButton
      label={isLoading ? 'Loading…' : buttonLabel || 'Play All'}
      icon={SpeakerIcon}
      disabled={!items.length && !onFetchAll}
      busy={isLoading}
      onPress={() => (onFetchAll ? void whole.start() : play(items))}
    />
  );
}
