import { ChipRow } from '../../ui/ChipRow';
import { choosePlace, PLACE_LEVELS, typeLabel, type Place, type PlaceLevel } from './placeFilters';

const TEXTS: Record<PlaceLevel, { label: string; all: string }> = {
  type: { label: 'Type', all: 'All Types' },
  mainTopic: { label: 'Main Topic', all: 'All Main Topics' },
  topic: { label: 'Topic', all: 'All Topics' },
  subTopic: { label: 'Sub Topic', all: 'All Sub Topics' },
};

interface PlaceRowsProps<Filters> {
  filters: Filters;
  options: Record<PlaceLevel, string[]>;
  /** Why a level can't be chosen yet. */
  closed: Partial<Record<PlaceLevel, string | false>>;
  onChange: (filters: Filters) => void;
}

/** A row of chips for each level of the syllabus, to filter a list on the phone. */
export function PlaceRows<Filters extends Place>({
  filters,
  options,
  closed,
  onChange,
}: PlaceRowsProps<Filters>) {
  return PLACE_LEVELS.map((level) => {
    const chosen = filters[level];
    // A choice from last time may be on a page that isn't loaded yet.
    const values = new Set(chosen ? [...options[level], chosen] : options[level]);
    return (
      <ChipRow
        key={level}
        label={TEXTS[level].label}
        disabled={Boolean(closed[level])}
        value={chosen}
        options={[
          { value: '', label: closed[level] || TEXTS[level].all },
          ...[...values].map((value) => ({
            value,
            label: level === 'type' ? typeLabel(value) : value,
          })),
        ]}
        onChange={(value) => onChange(choosePlace(filters, level, value))}
      />
    );
  });
}
