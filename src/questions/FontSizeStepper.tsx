/*
 * Shows a text size between a button that lowers it and one that raises it. The size is owned by
 * the caller: a press only passes a signed change to `bumpFont`, and the new number arrives as
 * `fontPx`. The limits switch the buttons off here.
 */
import { Text, View } from 'react-native';
import { IconButton } from '../ui/IconButton';
import { tints } from '../ui/theme';
import { CONTENT_FONT, type ContentFont } from './contentFont';

/** The buttons reach beyond the frame: a smaller touch target is hard to hit. */
const looks = {
  usual: { less: '-ml-2 pl-2', number: 'min-w-[30px]', more: '-mr-2 pr-2' },
  compact: { less: '-ml-3 pl-3', number: 'min-w-[22px] px-1', more: '-mr-3 pr-3' },
};

/**
 * `fontPx` and `bumpFont` come from `ContentFont`. Without limits of its own, a caller gets those
 * of `CONTENT_FONT`.
 */
interface FontSizeStepperProps extends ContentFont {
  /** Narrower, for crowded headers. */
  compact?: boolean;
  /** The limits and the step, for texts other than questions. */
  min?: number;
  max?: number;
  /**
   * Has to be positive, as the left button passes it negated.
   */
  step?: number;
  /** Shown after the size. */
  unit?: string;
}

export function FontSizeStepper({
  fontPx,
  bumpFont,
  compact = false,
  min = CONTENT_FONT.min,
  max = CONTENT_FONT.max,
  step = CONTENT_FONT.step,
  unit = '',
}: FontSizeStepperProps) {
  const look = looks[compact ? 'compact' : 'usual'];
  // `change` is passed on as it is, not cut to the limits: one step below `max`, a larger `step`
  // would ask for a size beyond it.
  const button = (name: 'less' | 'more', change: number, isOff: boolean) => (
    <IconButton
      icon={name === 'less' ? 'zoom-out' : 'zoom-in'}
      label={name === 'less' ? 'Decrease text size' : 'Increase text size'}
      disabled={isOff}
      size={compact ? 13 : 14}
      tint={tints.indigo}
      className={`-my-1.5 ${look[name]}`}
      vibrates
      repeats
      onPress={() => bumpFont(change)}
    />
  );
  return (
    <View className="flex-row items-center rounded-full border border-border bg-surface1">
      {button('less', -step, fontPx <= min)}
      <Text
        className={`border-x border-border text-center text-[11px]/4 font-semibold text-text ${look.number}`}
      >
        {fontPx + unit}
      </Text>
      {button('more', step, fontPx >= max)}
    </View>
  );
}
