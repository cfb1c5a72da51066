/*
 * Turns a mastery record into a compact panel: a dot with a label and a value, the counts of
 * answers, the advised action and a line on the last test. The chosen lens may supply its own
 * label, value and dot; where it has no readout, the record's own are used. The action keeps the
 * record's tone under any lens.
 */
import { Text, View } from 'react-native';
import { formatNumber } from '../../../core/formatNumber';
import { useIsDark } from '../../../ui/theme';
import { lensBandDef, lensCounts, lensReadout, type CardLens } from './lenses';
import { buildTestLine, MASTERY_TONE_COLORS, type MasteryRecord } from './mastery';

/**
 * The test line says "bad" where the palette has "danger"; the other tones share their names.
 */
const TEST_TONES = { good: 'good', warn: 'warn', bad: 'danger' } as const;

/** How well an entry is known, and what to do next. */
export function MasteryPanel({ lens, mastery }: { lens: CardLens; mastery: MasteryRecord }) {
  const isDark = useIsDark();
  const inkOf = (tone: keyof typeof MASTERY_TONE_COLORS) =>
    MASTERY_TONE_COLORS[tone][isDark ? 'dark' : 'light'];
  const { state, label, tone, action, known, totalQuestions } = mastery;
  const ink = inkOf(tone);
  const readout = lensReadout(lens, mastery);
  // With a readout, the dot takes the colour of the lens's band. If that has no fill, the dot is
  // drawn as an empty ring.
  const dot = readout ? lensBandDef(lens, mastery, isDark)?.fill : MASTERY_TONE_COLORS[tone].dot;
  // Falls back to the number of known questions, such as "4 known". It is shown only if the entry
  // has questions.
  const value = readout?.value ?? `${formatNumber(known)} known`;
  // The comparison yields false for an entry without questions, which React draws as nothing; a
  // bare 0 would be drawn as text.
  const counts = totalQuestions > 0 && lensCounts(lens, mastery);
  const test = buildTestLine(mastery);

  return (
    <View className="gap-0.5 px-2 pt-1.5 pb-1">
      {/* In a narrow card, the value goes below the label. */}
      <View className="flex-row flex-wrap items-center gap-x-1">
        <View
          className={`size-2 rounded-full ${dot ? '' : 'border border-neutral-500'}`}
          style={dot ? { backgroundColor: dot } : undefined}
        />
        <Text
          className={`text-[11px]/4 font-bold uppercase ${readout ? 'text-neutral-600 dark:text-neutral-300' : ''}`}
          style={readout ? undefined : { color: ink }}
        >
          {readout?.label ?? label}
        </Text>
        {totalQuestions > 0 && (
          <Text className="ml-auto text-[11px]/4 font-semibold text-neutral-600 dark:text-neutral-300">
            {value}
          </Text>
        )}
      </View>
      {counts && (
        <Text
          role="img"
          aria-label={`${counts.correct} right, ${counts.wrong} wrong, ${counts.unattempted} ${UNANSWERED[counts.of]}`}
          className="text-[11px]/4 text-neutral-600 dark:text-neutral-300"
        >
          <Text className="font-bold" style={{ color: inkOf('good') }}>
            {`✓${formatNumber(counts.correct)}`}
          </Text>{' '}
          <Text className="font-bold" style={{ color: inkOf('danger') }}>
            {`✗${formatNumber(counts.wrong)}`}
          </Text>
          {` ○${formatNumber(counts.unattempted)} ${UNANSWERED[counts.of]}`}
        </Text>
      )}
      <Text className="text-xs font-semibold" style={{ color: ink }}>
        {`${state === 'mastered' ? '✓' : '→'} ${action}`}
      </Text>
      {test && (
        <Text className="text-[11px]/4 text-neutral-600 dark:text-neutral-300">
          {`${test.label} `}
          <Text className="font-bold" style={{ color: inkOf(TEST_TONES[test.tone]) }}>
            {`${test.score}%`}
          </Text>
          {[test.suffix, test.warn].map((part) => part && ` · ${part}`)}
        </Text>
      )}
    </View>
  );
}

/** What questions without an answer are called. */
const UNANSWERED = { test: 'skipped', answered: 'left' };
