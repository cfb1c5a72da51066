/*
 * Draws one exam as a card: name, date, buttons, and either the running time left or a note that
 * the exam has passed. The parent decides whether it is past and owns the clock. The card and its
 * tiles each select just the value they show from that clock, so a tick needn't redraw the whole
 * card. Deleting takes two presses, and the second one runs the parent's `onDelete`.
 */
import { Fragment, useState } from 'react';
import { Text, View } from 'react-native';
import type { ExamCountdown } from '../../../api/shapes/organisers';
import { twoDigits } from '../../../core/duration';
import { useClockValue, type Clock } from '../../../core/useClock';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { dateAndTime } from '../../../core/dates';
import { Icon } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { PillButton } from '../../../ui/PillButton';
import { tints, useThemeColors, useTintInk, withAlpha } from '../../../ui/theme';
import { isClose, timeLeft } from './examTime';

interface ExamCountdownCardProps {
  countdown: ExamCountdown;
  clock: Clock;
  /**
   * Decided by the list, so that the card agrees with the heading it stands under.
   */
  isPast: boolean;
  onEdit: () => void;
  /** Resolves once the list has been read again. */
  onDelete: () => Promise<void>;
}

export function ExamCountdownCard(props: ExamCountdownCardProps) {
  const { countdown, clock, isPast, onEdit, onDelete } = props;
  const { muted } = useThemeColors();
  const amber = useTintInk()(tints.amber);
  // An exam that is over also passes `isClose`, as its time left is negative, so `isPast` must
  // rule it out here. An exam in 6 days and 23 hours is near; one in exactly 7 days isn't yet.
  const isNear = useClockValue(clock, (now) => !isPast && isClose(countdown, now));
  // Swaps the bin for Delete and Cancel. It stays set after a refused deletion, so the user can
  // press Delete again or cancel.
  const [isAsking, setAsking] = useState(false);
  // `onDelete` settles only after the list has been read again, so Delete stays busy and Cancel
  // disabled until the card is about to go.
  const { isRunning, run } = useOneAtATime();
  // The last argument is an opacity in hex: 'ff' is opaque, '80' about half and '4d' about 30 %.
  // The bar thus gets stronger as the exam comes near and fades once it is past.
  const bar = isPast ? withAlpha(tints.slate, '4d') : withAlpha(tints.amber, isNear ? 'ff' : '80');

  return (
    <View
      className={`overflow-hidden rounded-2xl border bg-surface1 ${isNear ? 'border-amber-500/40' : 'border-border'}`}
    >
      <View className="h-1" style={{ backgroundColor: bar }} />
      <View className="gap-3 p-3.5">
        <View className="flex-row flex-wrap items-center gap-x-1">
          <View className={`min-w-40 flex-1 ${isPast ? 'opacity-70' : ''}`}>
            <Text className="text-base/6 font-bold text-text-strong">{countdown.name}</Text>
            <View className="flex-row items-center gap-1.5">
              <Icon name="calendar" size={12} color={muted} />
              <Text className="text-xs/5 text-secondary">
                {dateAndTime(countdown.examDateTime)}
              </Text>
            </View>
          </View>
          {!isPast && <IconButton icon="edit-2" label="Edit countdown" isQuiet onPress={onEdit} />}
          {isAsking ? (
            <View className="flex-row gap-1">
              <PillButton
                label="Delete"
                tint={tints.rose}
                isFilled
                busy={isRunning}
                onPress={() => void run(onDelete)}
              />
              <PillButton
                label="Cancel"
                tint={tints.slate}
                disabled={isRunning}
                onPress={() => setAsking(false)}
              />
            </View>
          ) : (
            <IconButton
              icon="trash-2"
              label="Delete countdown"
              isQuiet
              onPress={() => setAsking(true)}
            />
          )}
        </View>
        {isPast ? (
          <Notice icon="check-circle" text="Exam has passed" color={muted} />
        ) : (
          <>
            {isNear && (
              <Notice icon="alert-triangle" text="Less than 7 days remaining!" color={amber} />
            )}
            <Digits countdown={countdown} clock={clock} />
          </>
        )}
      </View>
    </View>
  );
}

interface NoticeProps {
  icon: 'check-circle' | 'alert-triangle';
  text: string;
  color: string;
}

const Notice = ({ icon, text, color }: NoticeProps) => (
  <View className="flex-row items-center gap-1.5">
    <Icon name={icon} size={14} color={color} />
    <Text className="text-sm/6 font-semibold" style={{ color }}>
      {text}
    </Text>
  </View>
);

/**
 * These are the labels on the tiles and also the keys of what `timeLeft` returns, so a name can't
 * be changed here alone. `as const` lets the compiler check that lookup.
 */
const UNITS = ['Days', 'Hours', 'Mins', 'Secs'] as const;

/**
 * A colon stands before each tile but the first, which makes three between four tiles. They are
 * hidden from screen readers, which would otherwise stop at them.
 */
const Digits = (props: Pick<ExamCountdownCardProps, 'countdown' | 'clock'>) => (
  <View role="timer" className="flex-row items-center gap-1">
    {UNITS.map((unit, at) => (
      <Fragment key={unit}>
        {at > 0 && (
          <Text aria-hidden className="text-lg/6 font-bold text-secondary">
            :
          </Text>
        )}
        <CountdownDigitTile {...props} unit={unit} />
      </Fragment>
    ))}
  </View>
);

interface CountdownDigitTileProps extends Pick<ExamCountdownCardProps, 'countdown' | 'clock'> {
  unit: (typeof UNITS)[number];
}

/** Re-renders only when its own figure changes. */
function CountdownDigitTile({ countdown, clock, unit }: CountdownDigitTileProps) {
  // With 90 seconds left, Mins selects 1 and Secs 30. A second later Secs is 29 and the other
  // three are unchanged.
  const value = useClockValue(clock, (now) => timeLeft(countdown, now)[unit]);
  return (
    <View accessible className="flex-1 items-center rounded-xl bg-surface2 py-2">
      <Text
        maxFontSizeMultiplier={1.2}
        className="text-xl/7 font-extrabold text-text-strong tabular-nums"
      >
        {twoDigits(value)}
      </Text>
      <Text
        maxFontSizeMultiplier={1.1}
        className="text-[10px]/4 font-bold text-secondary uppercase"
      >
        {unit}
      </Text>
    </View>
  );
}
