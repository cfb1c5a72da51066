import { useState } from 'react';
import { ActivityIndicator, Pressable, Text } from 'react-native';
import { useDispatch } from 'react-redux';
import { speech } from '../../platform/speech';
import { Icon } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';
import { initAudio } from './audioSlice';
import { listNarration, type ListItem, type ListMode } from './listNarration';

interface PlayAllButtonProps {
  mode: ListMode;
  /** What the screen has loaded. */
  items?: ListItem[];
  /** Loads the whole list before it is read; with no answer, `items` are read. */
  onFetchAll?: () => Promise<ListItem[] | null | undefined>;
  /** The exam's. */
  language?: string;
  buttonLabel?: string;
  disabled?: boolean;
}

/** Reads a whole list aloud. Missing where the device can't speak. */
export function PlayAllButton({
  mode,
  items = [],
  onFetchAll,
  language = 'marathi',
  buttonLabel,
  disabled = false,
}: PlayAllButtonProps) {
  const dispatch = useDispatch();
  const { accent } = useThemeColors();
  const [isLoading, setLoading] = useState(false);
  if (!speech.isAvailable()) return null;

  async function loadItems() {
    if (!onFetchAll) return items;
    setLoading(true);
    try {
      return (await onFetchAll()) ?? items;
    } catch {
      // The button can be pressed again.
      return [];
    } finally {
      setLoading(false);
    }
  }

  async function playAll() {
    const narration = listNarration(mode, await loadItems(), language);
    if (narration) dispatch(initAudio(narration));
  }

  const isOff = disabled || isLoading || (!items.length && !onFetchAll);
  return (
    <Pressable
      accessibilityRole="button"
      aria-disabled={isOff}
      aria-busy={isLoading}
      disabled={isOff}
      className={`min-h-11 flex-row items-center gap-2 self-start rounded-full border border-accent px-4 py-1.5 ${
        isOff ? 'opacity-50' : 'active:opacity-70'
      }`}
      onPress={() => void playAll()}
    >
      {isLoading ? (
        <ActivityIndicator accessibilityLabel="Loading" size="small" color={accent} />
      ) : (
        <Icon name="volume-2" size={16} color={accent} />
      )}
      <Text className="shrink text-sm/6 font-semibold text-accent">
        {isLoading ? 'Loading…' : buttonLabel || 'Play All'}
      </Text>
    </Pressable>
  );
}
