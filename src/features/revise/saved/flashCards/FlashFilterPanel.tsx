/*
 * Connects the flash card filters to the shared `PlacePanel` and adds a search field below its
 * rows. The choices are derived from the loaded entries at each render, while the filters
 * themselves belong to the parent.
 */
import { Text, View } from 'react-native';
import { ListSearch } from '../../../../ui/SearchField';
import { placeOptions } from '../placeFilters';
import { PlacePanel } from '../PlacePanel';
import type { BookmarkEntry } from '../useBookmarkedRows';
import { placeOf, type FlashFilters } from './flashNotes';

interface FlashFilterPanelProps {
  /** All loaded entries, which determine the options. */
  entries: BookmarkEntry[];
  filters: FlashFilters;
  onChange: (filters: FlashFilters) => void;
  onSearch: (search: string) => void;
}

/** Filters the loaded cards. */
export function FlashFilterPanel({ entries, filters, onChange, onSearch }: FlashFilterPanelProps) {
  // Each level opens once the one above it is chosen. With only a type set, `mainTopic` gets
  // `false` and is open, while `topic` and `subTopic` still show their hints.
  return (
    <PlacePanel
      title="Filter flashcards"
      filters={filters}
      options={placeOptions(entries.map(placeOf), filters)}
      closed={{
        mainTopic: !filters.type && 'Select Type first',
        topic: !filters.mainTopic && 'Select Main Topic first',
        subTopic: !filters.topic && 'Select Topic first',
      }}
      onChange={onChange}
    >
      <View>
        <Text className="mb-1 text-xs/5 font-semibold text-secondary">Search</Text>
        <ListSearch
          placeholder="Search concept or answer…"
          search={filters.search}
          onSearch={onSearch}
        />
      </View>
    </PlacePanel>
  );
}
