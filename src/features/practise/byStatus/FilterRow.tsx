/*
 * Draws one filter as a captioned block of chips, with a hint below once something is chosen. The
 * row holds no state: the chosen value comes from `filters`, and a tap goes up through `onChoose`
 * as a name and value.
 */
import { Text, View } from 'react-native';
import { FilterLine, LineChip } from '../../../ui/FilterLine';
import { tints } from '../../../ui/theme';
import type { FilterRowTexts, Option } from './filterRows';
import type { Choice, StatusFilters } from './statusFilters';

interface FilterRowProps {
  row: FilterRowTexts;
  filters: StatusFilters;
  onChoose: (choice: Choice) => void;
}

/** Splits the options into up to three lines: in one, the last of forty subjects would be far away. */
function linesOf(options: readonly Option[]): (readonly Option[])[] {
  // 13 options make 2 lines of 7 and 6. Forty would make 4 lines, so the cap of 3 applies, with
  // 14, 14 and 12. Without options there is no line at all, and so no "Any" chip either.
  const count = Math.min(Math.ceil(options.length / 12), 3);
  const length = Math.ceil(options.length / count);
  return Array.from({ length: count }, (_, line) =>
    options.slice(line * length, (line + 1) * length),
  );
}

export function FilterRow({ row, filters, onChoose }: FilterRowProps) {
  'use memo';
  const { name, caption, options } = row;
  const chosen = filters[name];
  // A filter holds either a list or a single value; both become a list here. When it is empty, the
  // "All" or "Any" chip is the chosen one. Otherwise the first value decides which chip passes its
  // layout to `showChosen`.
  const values: readonly unknown[] = Array.isArray(chosen) ? chosen : chosen ? [chosen] : [];
  const hint = values.length > 0 && row.hint(filters);
  const chip = { name, tint: name === 'source' ? tints.amber : tints.indigo, onChoose };
  return (
    <View>
      <FilterLine caption={caption}>
        {(showChosen) => (
          <View>
            {linesOf(options).map((line, index) => (
              <View key={index} className="flex-row gap-1.5">
                {index === 0 && (
                  <Chip
                    {...chip}
                    value={null}
                    label={name === 'subjects' ? 'All' : 'Any'}
                    isChosen={!values.length}
                  />
                )}
                {line.map(({ value, label }) => (
                  <View key={value} onLayout={value === values[0] ? showChosen : undefined}>
                    <Chip {...chip} value={value} label={label} isChosen={values.includes(value)} />
                  </View>
                ))}
              </View>
            ))}
          </View>
        )}
      </FilterLine>
      {hint ? <Text className="pb-2 text-xs/5 text-secondary">{hint}</Text> : null}
    </View>
  );
}

interface ChipProps extends Choice {
  label: string;
  isChosen: boolean;
  tint: string;
  onChoose: (choice: Choice) => void;
}

/**
 * Takes `name` and `value` out of the props to build the choice; the rest goes to `LineChip` as it
 * is.
 */
function Chip({ name, value, onChoose, ...chip }: ChipProps) {
  'use memo';
  return <LineChip {...chip} onPress={() => onChoose({ name, value })} />;
}
