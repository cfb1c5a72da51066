/*
 * Offers three rows of options: what is counted, how it is counted, and over which days. It holds
 * no state: the chosen values come in with `choice`, and a press goes out through a callback, so
 * an option looks chosen once the parent passes the new choice back. The first two rows change the
 * measure and share one callback, while the range has its own.
 */
import { Text, View } from 'react-native';
import { GrowingRow } from '../../ui/GrowingRow';
import { Tappable } from '../../ui/Tappable';
import type { Choice } from './choice';
import { PLAN_PROGRESS_RANGES } from './shownRange';
import type { Measure } from './progressValues';

/**
 * The value is also the React key of its option, so it must be unique within a row.
 */
interface Option<Value> {
  value: Value;
  label: string;
  /** The label for screen readers, where the visible one is too short. */
  spoken?: string;
}

const METRICS: Option<Measure['metric']>[] = [
  { value: 'topics', label: 'Topics' },
  { value: 'questions', label: 'Questions' },
];
const VIEWS: Option<Measure['view']>[] = [
  { value: 'total', label: 'Total', spoken: "The running total from the plan's start" },
  {
    value: 'daily',
    label: 'Per day',
    spoken: "That day's own work — a day you didn't study reads as zero",
  },
];
/**
 * The full range is checked first, so it reads "Full" whatever its `days` holds. Otherwise a range
 * of 30 days reads "30d", and one without a number of days reads "Set".
 */
const RANGES: Option<Choice['range']>[] = PLAN_PROGRESS_RANGES.map(({ key, days }) => ({
  value: key,
  label: key === 'full' ? 'Full' : days ? `${days}d` : 'Set',
}));

interface ProgressTogglesProps {
  choice: Choice;
  /**
   * Gets just the field that changed, such as `{ view: 'daily' }`. The parent has to merge it into
   * the choice, or the metric would be lost.
   */
  onMeasure: (change: Partial<Measure>) => void;
  onRange: (key: Choice['range']) => void;
}

export const ProgressToggles = ({ choice, onMeasure, onRange }: ProgressTogglesProps) => (
  <GrowingRow>
    <Toggle
      label="What is counted"
      options={METRICS}
      value={choice.metric}
      isFilled
      onChange={(metric) => onMeasure({ metric })}
    />
    <Toggle
      label="How it is counted"
      options={VIEWS}
      value={choice.view}
      isFilled
      onChange={(view) => onMeasure({ view })}
    />
    <Toggle label="Days" options={RANGES} value={choice.range} onChange={onRange} />
  </GrowingRow>
);

interface ToggleProps<Value> {
  label: string;
  options: Option<Value>[];
  value: Value;
  /** Fills the chosen option with the accent colour instead of grey. */
  isFilled?: boolean;
  onChange: (value: Value) => void;
}

/**
 * Built as a tab list for screen readers. Pressing the option that is already chosen calls
 * `onChange` too, with the same value.
 */
function Toggle<Value extends string>(props: ToggleProps<Value>) {
  const { label, options, value: chosen, isFilled = false, onChange } = props;
  return (
    <View
      accessibilityRole="tablist"
      aria-label={label}
      className="grow flex-row rounded-xl border border-border"
    >
      {options.map(({ value, label: text, spoken = text }) => {
        // The text colour follows the background: white on the accent fill, the strong text colour
        // on grey, and a quiet one where nothing is filled.
        const isChosen = value === chosen;
        const background = isFilled ? 'bg-accent' : 'bg-neutral-300 dark:bg-neutral-700';
        return (
          <Tappable
            key={value}
            role="tab"
            label={spoken}
            aria-selected={isChosen}
            className={`min-h-11 min-w-11 grow items-center justify-center rounded-[11px] px-2 active:opacity-70 ${isChosen ? background : ''}`}
            vibrates
            onPress={() => onChange(value)}
          >
            <Text
              className={`text-xs/5 font-bold ${isChosen ? (isFilled ? 'text-white' : 'text-text-strong') : 'text-secondary'}`}
            >
              {text}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
