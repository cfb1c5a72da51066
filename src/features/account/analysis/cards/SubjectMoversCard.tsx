/*
 * Lists how the accuracy per subject changed from the previous period to this one, under a count
 * of the subjects that went up, went down or held steady. `computeSubjectMovers` decides which
 * subjects appear, in what order and with which direction. That direction then picks the icon,
 * colour and sign of a row from `styles`, which also colours the counts.
 */
import { Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { isOver } from '../../../../core/judgedPeriods';
import { featherIcon, Icon } from '../../../../ui/icons';
import { tints, useThemeColors, useTintInk } from '../../../../ui/theme';
import { computeSubjectMovers, previousPeriodLabel, type MoversFacts } from './subjectMovers';

/**
 * The keys are the possible values of a row's `direction`. A fall needs no sign because its
 * negative number brings its own minus: 5 becomes "+5" and -7 stays "-7". A flat row shows a dash
 * instead of a number.
 */
const styles = {
  up: { icon: featherIcon('trending-up'), color: tints.emerald, sign: '+' },
  down: { icon: featherIcon('trending-down'), color: tints.rose, sign: '' },
  flat: { icon: featherIcon('minus'), color: '#a1a1aa', sign: '' },
};

/**
 * `period` only affects the wording here; the computation works from `facts`.
 */
interface SubjectMoversCardProps {
  facts: MoversFacts;
  period: ReportPeriod;
}

/** The subjects in which the user has become better or worse. */
export function SubjectMoversCard({ facts, period }: SubjectMoversCardProps) {
  // The hook is called once and returns a function, which can then be used inside the loops, where
  // a hook may not be called.
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const movers = computeSubjectMovers(facts);
  if (!movers.hasData) return null;
  // Groups of 0 are left out: 3 improved, 0 slipped and 2 steady give "3 up" and "2 steady".
  const counts = [
    { count: movers.improved, word: 'up', color: styles.up.color },
    { count: movers.slipped, word: 'down', color: styles.down.color },
    { count: movers.steady, word: 'steady', color: styles.flat.color },
  ].filter(({ count }) => count > 0);
  // While the period is still running, this tells the reader that missing falls don't mean there
  // are none.
  const falls = isOver(facts.key, facts.today)
    ? ''
    : ` Subjects that got worse are shown once the ${period} is over.`;
  return (
    <View className="gap-2">
      <View className="flex-row flex-wrap items-center gap-x-3">
        <Text accessibilityRole="header" className="grow text-base/6 font-bold text-text-strong">
          Movers
        </Text>
        {counts.map(({ count, word, color }) => (
          <Text key={word} className="text-xs/5 font-bold" style={{ color: inkOf(color) }}>
            {`${count} ${word}`}
          </Text>
        ))}
      </View>
      <Text className="text-xs/5 text-secondary">
        {`Accuracy per subject ${previousPeriodLabel(period)} — biggest change first. Subjects with fewer than 5 questions in either period are left out.${falls}`}
      </Text>
      {movers.rows.map(({ key, name, now, before, delta, direction }, index) => {
        // Renamed with a capital because JSX takes a lower-case tag for a built-in element.
        const { icon: DirectionIcon, color, sign } = styles[direction];
        // The index in the key keeps two rows apart even if they have the same `key`.
        return (
          <View
            key={`${key} ${index}`}
            accessible
            className="flex-row items-center gap-2 rounded-xl border border-border px-2.5 py-2"
          >
            <DirectionIcon size={15} color={inkOf(color)} />
            <Text numberOfLines={1} className="flex-1 text-sm/6 text-text">
              {name}
            </Text>
            <Text className="text-xs/5 text-secondary">{`${before}%`}</Text>
            <Icon name="arrow-right" size={11} color={muted} />
            <Text className="text-sm/6 font-bold text-text-strong">{`${now}%`}</Text>
            <Text
              className="min-w-8 text-right text-sm/6 font-bold"
              style={{ color: inkOf(color) }}
            >
              {direction === 'flat' ? '—' : `${sign}${delta}`}
            </Text>
          </View>
        );
      })}
    </View>
  );
}
