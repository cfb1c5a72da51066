/*
 * Draws the row for searching inside the page: a field that takes the focus when it appears, a
 * counter, and buttons for the previous match, the next match and closing. It holds no state: text
 * changes and steps go to the PageSearch object from the caller, which also supplies the values
 * shown here.
 */
import { Text, TextInput, View } from 'react-native';
import { useThemeColors } from '../../../ui/theme';
import { ToolbarButton } from './ToolbarButton';
import type { PageSearch } from './usePageSearch';

export function PageSearchBar({ search }: { search: PageSearch }) {
  const { muted } = useThemeColors();
  // `at` counts from zero, so at = 0 with count = 3 shows "1/3". With a count of 0, "0" appears
  // only once isCounted is true; until then the counter stays blank, since an unfinished search
  // hasn't failed yet.
  const { typed, count, isCounted, at } = search;
  return (
    <View className="flex-row items-center border-b border-border bg-surface1 pr-1 pl-2">
      <View className="my-1.5 min-h-11 flex-1 flex-row items-center gap-2 rounded-xl border border-border bg-bg px-3 web:outline-accent web:focus-within:outline-2">
        <TextInput
          autoFocus
          accessibilityLabel="Search in page"
          placeholder="Search in page…"
          placeholderTextColor={muted}
          autoCorrect={false}
          autoCapitalize="none"
          returnKeyType="search"
          blurOnSubmit={false}
          className="min-h-11 min-w-0 flex-1 py-0 text-sm text-text web:outline-none"
          value={typed}
          onChangeText={search.type}
          onSubmitEditing={() => search.step(1)}
        />
        {typed !== '' && (
          <Text
            accessibilityLiveRegion="polite"
            className="text-xs/5 font-semibold text-secondary tabular-nums"
          >
            {count ? `${at + 1}/${count}` : isCounted && '0'}
          </Text>
        )}
      </View>
      <ToolbarButton
        icon="chevron-up"
        label="Previous match"
        disabled={!count}
        repeats
        onPress={() => search.step(-1)}
      />
      <ToolbarButton
        icon="chevron-down"
        label="Next match"
        disabled={!count}
        repeats
        onPress={() => search.step(1)}
      />
      <ToolbarButton icon="x" label="Close search" onPress={search.close} />
    </View>
  );
}
