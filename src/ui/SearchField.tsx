import { startTransition, useState, type Ref } from 'react';
import { ActivityIndicator, TextInput, View } from 'react-native';
import { IconButton } from './IconButton';
import { Icon } from './icons';
import { tints, useThemeColors } from './theme';
import { searchFocus } from './useResultsInSight';

interface SearchFieldProps {
  ref?: Ref<TextInput>;
  placeholder: string;
  text: string;
  editable?: boolean;
  /** The search is in flight, for a search by the service. */
  isSearching?: boolean;
  onChange: (text: string) => void;
}

/** A field for a search that runs while the user types. */
export function SearchField({
  ref,
  placeholder,
  text,
  editable,
  isSearching = false,
  onChange,
}: SearchFieldProps) {
  const { muted } = useThemeColors();
  return (
    <View className="min-h-11 flex-row items-center gap-2 rounded-xl border border-border bg-bg pl-3 web:outline-accent web:focus-within:outline-2">
      <Icon name="search" size={16} color={muted} />
      <TextInput
        ref={ref}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={muted}
        autoCorrect={false}
        autoCapitalize="none"
        returnKeyType="search"
        className="min-h-11 min-w-0 flex-1 py-0 text-sm text-text web:outline-none"
        editable={editable}
        value={text}
        onChangeText={onChange}
        {...searchFocus}
      />
      {isSearching && (
        <ActivityIndicator accessibilityLabel="Searching" size="small" color={tints.indigo} />
      )}
      {text !== '' && (
        <IconButton
          icon="x"
          label="Clear search"
          size={16}
          tint={muted}
          onPress={() => onChange('')}
        />
      )}
    </View>
  );
}

interface ListSearchProps {
  placeholder: string;
  /** The field's initial text. */
  search: string;
  onSearch: (search: string) => void;
}

/** The search field of a long list. Each key is drawn at once, and the list follows as a transition. */
export function ListSearch({ placeholder, search, onSearch }: ListSearchProps) {
  const [text, setText] = useState(search);
  return (
    <SearchField
      placeholder={placeholder}
      text={text}
      onChange={(typed) => {
        setText(typed);
        startTransition(() => onSearch(typed));
      }}
    />
  );
}
