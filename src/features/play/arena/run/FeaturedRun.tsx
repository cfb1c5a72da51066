/*
 * Shows one card for the modes `daily`, `weekly` and `comeback`, with a button that starts another
 * mode's run. Each render reads the records afresh and picks a target mode from them, so hooks
 * that re-render the card keep it current. The figure waits for the service's records only when
 * this device has none of its own for the mode. Pressing the button replaces the screen with the
 * target's run, after marking the day as done if the mode is `daily`.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { Text } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { useToday } from '../../../../core/useToday';
import { featherIcon } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { useTintInk } from '../../../../ui/theme';
import { WhenLoaded } from '../../../../ui/WhenLoaded';
import { PlayButton } from '../PlayButton';
import {
  buildRunPayload,
  comebackTarget,
  featuredRunFor,
  markDailyDone,
  readWeekly,
  useRecordChanges,
} from '../records';
import { RUN_MODES, type RunMode } from '../rules/runModes';
import { useArenaWrites } from '../useArenaWrites';
import { useServerRecords } from '../useServerRecords';
import { ModeTitle } from './ModeTitle';
import { scoreText } from './prizes';

const Play = featherIcon('play');

/** The card of a mode that only leads to others: today's game, this week's points, the best score to beat. */
export function FeaturedRun({ mode }: { mode: RunMode }) {
  const navigation = useNavigation();
  const { saveProgress } = useArenaWrites();
  // These re-render the card at midnight, and when a record changes: the service's may arrive late.
  useToday();
  useRecordChanges();
  const answers = useServerRecords();
  // A plain read during render, not a subscription: without the two hooks above, a new record or a
  // new day would stay unseen until something else re-rendered the card.
  const record = comebackTarget(RUN_MODES);
  // True when there is something to show without the service. A `weekly` card with 0 runs gives
  // false and waits; `daily` has no entry here, so `?? true` lets it show at once, while a false
  // from the table stays false.
  const hasLocalRecord =
    { comeback: record !== null, weekly: readWeekly().runs > 0 }[mode.id] ?? true;
  // Null only leaves out the Play button, as for `comeback` before any record is set. The weekly
  // card leads to the same game of the day as the daily one.
  const target = mode.id === 'comeback' ? (record?.mode ?? null) : featuredRunFor(RUN_MODES);

  // The day is marked done at the tap, before the run has begun, and not when it is finished.
  function play({ id }: RunMode) {
    if (mode.id === 'daily') {
      markDailyDone();
      const update = buildRunPayload({ markedDailyDone: true });
      // `buildRunPayload` may give nothing to send; the run starts all the same.
      if (update) saveProgress(update);
    }
    // `RunPlay` is also the route this card is shown on. Replacing it means that going back from
    // the run skips the card.
    navigation.dispatch(StackActions.replace('RunPlay', { modeId: id }));
  }

  return (
    <>
      <ModeTitle mode={mode} />
      <SurfaceCard className="items-center gap-1 px-4 py-5">
        <WhenLoaded answers={hasLocalRecord ? [] : answers}>
          {() => (
            <>
              {mode.id === 'daily' && target && <TodaysGame mode={target} />}
              {mode.id === 'weekly' && <ThisWeek accent={mode.accent} />}
              {mode.id === 'comeback' && <OwnRecord accent={mode.accent} record={record} />}
            </>
          )}
        </WhenLoaded>
      </SurfaceCard>
      {target && (
        <PlayButton
          label={`Play ${target.label}`}
          icon={Play}
          accent={mode.accent}
          onPress={() => play(target)}
        />
      )}
    </>
  );
}

/**
 * The accent here is that of the game to be played, while the button below the card keeps the
 * accent of the daily mode.
 */
function TodaysGame({ mode: { label, tagline, accent } }: { mode: RunMode }) {
  const inkOf = useTintInk();
  return (
    <>
      <Text className="text-xs/5 font-bold tracking-widest text-secondary uppercase">
        {"Today's game"}
      </Text>
      <Text className="text-center text-2xl/8 font-extrabold" style={{ color: inkOf(accent) }}>
        {label}
      </Text>
      <Caption text={tagline} />
    </>
  );
}

/**
 * Reads the week's totals itself, so it depends on being re-rendered with the card. With 430
 * points from one run it shows "430" and "points from 1 run this week".
 */
function ThisWeek({ accent }: { accent: string }) {
  const { total, runs } = readWeekly();
  return (
    <>
      <Figure accent={accent} text={String(total)} />
      <Caption text={`points from ${pluralize(runs, 'run')} this week`} />
      <Caption text="Every Arena run you finish adds to this. It resets on Monday." />
    </>
  );
}

interface OwnRecordProps {
  accent: string;
  record: ReturnType<typeof comebackTarget>;
}

/**
 * A null record means the card had nothing local to show, so the text about having no record comes
 * up only once the service's answers are in.
 */
const OwnRecord = ({ accent, record }: OwnRecordProps) =>
  record ? (
    <>
      <Figure accent={accent} text={scoreText(record.mode, record.target)} />
      <Caption text={`your best, set in ${record.mode.label}`} />
    </>
  ) : (
    <Caption text="You haven't set a record yet — play any Arena run and this will target it." />
  );

function Figure({ accent, text }: { accent: string; text: string }) {
  const inkOf = useTintInk();
  return (
    <Text className="text-5xl font-extrabold" style={{ color: inkOf(accent) }}>
      {text}
    </Text>
  );
}

/**
 * Short lines are balanced in two ways, as `textBreakStrategy` works only on Android and the
 * `web:` class only in browsers.
 */
const Caption = ({ text }: { text: string }) => (
  <Text
    textBreakStrategy="balanced"
    className="text-center text-sm/6 text-secondary web:text-balance"
  >
    {text}
  </Text>
);
