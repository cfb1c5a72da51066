/*
 * Draws the card that narrows saved flash cards: rows of chips for the syllabus levels and a
 * search field below. It keeps no filters itself: the chips hand a whole new filter object to
 * onChange, while the search field hands only its text to onSearch. The one piece of state is the
 * typed text, held in CardSearch so that typing needn't wait for the list.
 */
import { startTransition, useState } from 'react';
import { Text, View } from 'react-native';
import { SearchField } from '../../../ui/SearchField';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { placeOptions } from '../placeFilters';
import { PlaceRows } from '../PlaceRows';
import type { BookmarkEntry } from '../useBookmarkedRows';
import { placeOf, type FlashFilters } from './flashNotes';

interface FlashFilterPanelProps {
  /** All that is loaded: it tells what there is to choose. */
  entries: BookmarkEntry[];
  /**
   * A choice on one level opens the next: with a type but no main topic, Main Topic can be chosen
   * while Topic and Sub Topic stay closed.
   */
  filters: FlashFilters;
  onChange: (filters: FlashFilters) => void;
  onSearch: (search: string) => void;
}

/** Narrows the cards on the phone. */
export function FlashFilterPanel({ entries, filters, onChange, onSearch }: FlashFilterPanelProps) {
  return (
    <SurfaceCard level="sm" className="gap-3 p-3">
      <Text accessibilityRole="header" className="text-sm/6 font-bold text-text-strong">
        Filter flashcards
      </Text>
      <PlaceRows
        filters={filters}
        options={placeOptions(entries.map(placeOf), filters)}
        closed={{
          mainTopic: !filters.type && 'Select Type first',
          topic: !filters.mainTopic && 'Select Main Topic first',
          subTopic: !filters.topic && 'Select Topic first',
        }}
        onChange={onChange}
      />
      <View>
        <Text className="mb-1 text-xs/5 font-semibold text-muted">Search</Text>
        <CardSearch search={filters.search} onSearch={onSearch} />
      </View>
    </SurfaceCard>
  );
}

interface CardSearchProps {
  /** What the field begins with. */
  search: string;
  onSearch: (search: string) => void;
}

/** Shows each key at once; the cards follow as fast as the phone can. */
function CardSearch({ search, onSearch }: CardSearchProps) {
  // The prop counts only when the field is mounted; from then on the typed text rules what it
  // shows.
  const [text, setText] = useState(search);
  return (
    <SearchField
      placeholder="Search concept or answer…"
      text={text}
      onChange={(typed) => {
        // This stays outside the transition, so React draws the key first and can drop a half-done
        // render of the cards when the next key comes.
        setText(typed);
        startTransition(() => onSearch(typed));
      }}
    />
  );
}
