import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { ChipRow } from '../../../ui/ChipRow';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { choosePlace, PLACE_LEVELS, typeLabel, type Place, type PlaceLevel } from './placeFilters';
import { displayText } from '../../../core/displayText';

const TEXTS: Record<PlaceLevel, { label: string; all: string }> = {
  type: { label: 'Type', all: 'All Types' },
  mainTopic: { label: 'Main Topic', all: 'All Main Topics' },
  topic: { label: 'Topic', all: 'All Topics' },
  subTopic: { label: 'Sub Topic', all: 'All Sub Topics' },
};

interface PlacePanelProps<Filters> {
  title: string;
  filters: Filters;
  options: Record<PlaceLevel, string[]>;
  /** The hint for a level that can't be chosen yet. */
  closed: Partial<Record<PlaceLevel, string | false>>;
  onChange: (filters: Filters) => void;
  /** Shown below the rows. */
  children?: ReactNode;
}

/** Filters for a loaded list, with a row of chips for each level of the syllabus. */
export function PlacePanel<Filters extends Place>({
  title,
  filters,
  options,
  closed,
  onChange,
  children,
}: PlacePanelProps<Filters>) {
  return (
    <SurfaceCard level="sm" className="gap-3 p-3">
      <Text accessibilityRole="header" className="text-sm/6 font-bold text-text-strong">
        {title}
      </Text>
      {PLACE_LEVELS.map((level) => {
        const chosen = filters[level];
        // A stored choice can be missing in the options until its page is loaded.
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
                label: level === 'type' ? typeLabel(value) : displayText(value),
              })),
            ]}
            onChange={(value) => onChange(choosePlace(filters, level, value))}
          />
        );
      })}
      {children}
    </SurfaceCard>
  );
}
