import type { ReactNode } from 'react';
import { Text, View, type ViewProps } from 'react-native';
import { DrawnIcon } from '../../../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../../../ui/theme';

// The building blocks of a run's widgets.

export interface AccentColors {
  accent: string;
  /** The accent in a shade that is readable as text. */
  ink: string;
}

interface SpokenLabelProps extends ViewProps {
  /** What a screen reader says instead of the content. */
  spokenLabel: string;
}

/** Symbols or figures that need a spoken label. */
export const WithSpokenLabel = ({ spokenLabel, ...props }: SpokenLabelProps) => (
  <View accessible role="img" aria-label={spokenLabel} {...props} />
);

export const Panel = ({ children }: { children: ReactNode }) => (
  <View className="gap-2 rounded-xl border border-border bg-surface1 px-3 py-2.5">{children}</View>
);

const HEART =
  'M12 20.5C5 15.5 2.5 12.3 2.5 8.8a4.8 4.8 0 0 1 9.5-1.3 4.8 4.8 0 0 1 9.5 1.3c0 3.5-2.5 6.7-9.5 11.7Z';
const LOST = '#d1d5db';

interface HeartsProps {
  left: number;
  of: number;
  color?: string;
}

export const Hearts = ({ left, of, color = tints.rose }: HeartsProps) => (
  <WithSpokenLabel
    spokenLabel={`${left} of ${of} lives left`}
    className="flex-row items-center gap-0.5"
  >
    {Array.from({ length: of }, (_, at) => (
      <DrawnIcon
        key={at}
        path={HEART}
        size={16}
        color={at < left ? color : LOST}
        isFilled={at < left}
      />
    ))}
  </WithSpokenLabel>
);

type StepState = 'done' | 'current' | 'ahead';

interface StepChipProps {
  name: string;
  /** Shown after the name. */
  count?: string;
  state: StepState;
  colors: AccentColors;
  /** What a screen reader says after the name. */
  spoken: string;
  className?: string;
}

/** A stage or a level of a run. */
export function StepChip({ name, count, state, colors, spoken, className = '' }: StepChipProps) {
  const inkOf = useTintInk();
  const look = {
    done: {
      border: tints.emerald,
      ground: withAlpha(tints.emerald, '1a'),
      ink: inkOf(tints.emerald),
    },
    current: { border: colors.accent, ground: undefined, ink: colors.ink },
    ahead: null,
  }[state];
  const ink = look && { color: look.ink };
  return (
    <WithSpokenLabel
      spokenLabel={`${name}, ${spoken}`}
      className={`flex-row items-center justify-center gap-1 rounded-full border border-border bg-surface1 px-2 py-1 ${className}`}
      style={look && { borderColor: look.border, backgroundColor: look.ground }}
    >
      <Text numberOfLines={1} className="shrink text-xs/5 font-semibold text-secondary" style={ink}>
        {name}
      </Text>
      {count && (
        <Text className="text-xs/5 font-bold" style={ink}>
          {count}
        </Text>
      )}
    </WithSpokenLabel>
  );
}
