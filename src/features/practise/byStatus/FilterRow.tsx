import { Text, useWindowDimensions, View } from 'react-native';
import { ChipLine } from '../../../ui/ChipLine';
import { Tappable } from '../../../ui/Tappable';
import { inkOn, tints, useFill } from '../../../ui/theme';
import { useScrollToChosen } from '../../../ui/useScrollToChosen';
import type { FilterRowTexts, Option } from './filterRows';
import type { Choice, StatusFilters } from './statusFilters';

const CAPTION_WIDTH = 80;

interface FilterRowProps {
  row: FilterRowTexts;
  filters: StatusFilters;
  onChoose: (choice: Choice) => void;
}

/** Splits the options into up to three lines: in one, the last of forty subjects would be far away. */
function linesOf(options: readonly Option[]): (readonly Option[])[] {
  const count = Math.min(Math.ceil(options.length / 12), 3);
  const length = Math.ceil(options.length / count);
  return Array.from({ length: count }, (_, line) =>
    options.slice(line * length, (line + 1) * length),
  );
}

/** One filter: its name, then its values, which scroll sideways. */
export function FilterRow({ row, filters, onChoose }: FilterRowProps) {
  'use memo';
  const { name, caption, options } = row;
  const chosen = filters[name];
  const values: readonly unknown[] = Array.isArray(chosen) ? chosen : chosen ? [chosen] : [];
  const hint = values.length > 0 && row.hint(filters);
  const captionWidth = CAPTION_WIDTH * useWindowDimensions().fontScale;
  const { line: scrolled, showChosen } = useScrollToChosen(captionWidth + 40);
  const chip = { name, tint: name === 'source' ? tints.amber : tints.indigo, onChoose };
  return (
    <View role="group" aria-label={caption}>
      <View className="flex-row items-center gap-2">
        <Text
          className="text-[10px]/4 font-bold text-secondary uppercase"
          style={{ width: captionWidth }}
        >
          {caption}
        </Text>
        <View className="flex-1">
          <ChipLine ref={scrolled}>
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
                      <Chip
                        {...chip}
                        value={value}
                        label={label}
                        isChosen={values.includes(value)}
                      />
                    </View>
                  ))}
                </View>
              ))}
            </View>
          </ChipLine>
        </View>
      </View>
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

function Chip({ name, value, label, isChosen, tint, onChoose }: ChipProps) {
  'use memo';
  const fill = useFill()(tint);
  return (
    <Tappable
      label={label}
      selected={isChosen}
      // The touch target is higher than the chip.
      className="min-h-11 min-w-11 justify-center active:opacity-60"
      onPress={() => onChoose({ name, value })}
    >
      <View
        className="min-h-8 items-center justify-center rounded-full border border-neutral-300 bg-neutral-100 px-3 dark:border-neutral-700 dark:bg-neutral-900"
        style={isChosen && { borderColor: fill, backgroundColor: fill }}
      >
        <Text
          className="text-sm/6 font-semibold text-neutral-700 dark:text-neutral-200"
          style={isChosen && { color: inkOn(fill) }}
        >
          {label}
        </Text>
      </View>
    </Tappable>
  );
}
