/*
 * Joins the memory statistics from the server to the figures passed in as props, and draws the
 * readiness computed from them. The exported card owns the query and its loading state, and
 * `Readiness` is created only inside the `WhenLoaded` callback. The score, the band, the pillars
 * and the prediction come from `computeExamReadiness`; what is decided here is how they look.
 */
import { Text, View } from 'react-native';
import { useGetMemoryStatsQuery } from '../../../../api/reviewApi';
import { GrowingPart } from '../../../../ui/GrowingPart';
import { Bar } from '../../../../ui/Bar';
import { figureText } from '../../../../ui/FigureRow';
import { featherIcon, Icon } from '../../../../ui/icons';
import { Ring } from '../../../../ui/Ring';
import { TintChip } from '../../../../ui/TintChip';
import { WhenLoaded } from '../../../../ui/WhenLoaded';
import { useThemeColors } from '../../../../ui/theme';
import { toneColors } from '../tones';
import { computeExamReadiness, FULL_COVERAGE, type ReadinessFacts } from './examReadiness';
import { Panel } from './Panel';

const Trend = featherIcon('trending-up');

/**
 * The names must match the `key` of each pillar from `computeExamReadiness`, as the bars look up
 * their colour by it. A pillar added there needs a colour here too.
 */
const pillarColors = {
  accuracy: toneColors.indigo,
  coverage: toneColors.violet,
  retention: toneColors.emerald,
};

/** A score for how ready the user is, its components, and the accuracy to expect in the exam. */
export function ExamReadinessCard(facts: Omit<ReadinessFacts, 'memory'>) {
  // No refetch on mount: `MemoryStrengthCard` uses the same answer.
  const memory = useGetMemoryStatsQuery(undefined, { refetchOnMountOrArgChange: false });
  // `currentData` is undefined until there is an answer, which is what `isKnown` reports. The
  // child of `WhenLoaded` is a function, so `Readiness` isn't built before it is called.
  return (
    <GrowingPart name="analysis.readinessScore" isKnown={memory.currentData !== undefined}>
      <WhenLoaded answers={[memory]}>
        {() => <Readiness {...facts} memory={memory.currentData?.stats} />}
      </WhenLoaded>
    </GrowingPart>
  );
}

/**
 * If the answer holds no `stats`, `memory` is undefined and `computeExamReadiness` falls back to
 * an empty object. The retention pillar is then null and its bar is drawn at 0, although the score
 * counts an assumed 70 for it.
 */
function Readiness(facts: ReadinessFacts) {
  const { muted } = useThemeColors();
  const { hasData, score, bandLabel, tone, pillars, prediction } = computeExamReadiness(facts);
  // True only from 20 answered questions on. The return has to stay below `useThemeColors`,
  // because React needs the same hooks in the same order on each render.
  if (!hasData) return null;
  const color = toneColors[tone];
  // The range isn't symmetric: it runs from 6 below the likely value to 5 above it, cut to 0–100.
  // A likely 56 gives 50–61, and a likely 100 gives 94–100.
  const { low, likely, high } = prediction;
  return (
    <View className="gap-3">
      <View className="flex-row flex-wrap items-center justify-between gap-2">
        <Text className="text-xs/5 font-bold text-secondary uppercase">Overall readiness</Text>
        <TintChip label={bandLabel} color={color} />
      </View>
      <View className="flex-row flex-wrap items-center justify-center gap-4">
        <View accessible className="items-center justify-center">
          <Ring size={116} strokeWidth={11} percent={score} color={color} />
          <View className="absolute items-center">
            <Text
              maxFontSizeMultiplier={1.2}
              className="text-3xl/9 font-extrabold text-text-strong"
            >
              {score}
            </Text>
            <Text maxFontSizeMultiplier={1.2} className="text-[11px]/4 text-secondary">
              / 100 ready
            </Text>
          </View>
        </View>
        <View className="min-w-36 flex-1 gap-2.5">
          {pillars.map(({ key, label, value, weight }) => (
            <View key={key} accessible className="gap-1">
              <View className="flex-row items-end justify-between gap-2">
                <Text className="shrink text-xs/4 text-text">
                  {label}
                  <Text className="text-secondary">{` · ${100 * weight}%`}</Text>
                </Text>
                <Text className="text-xs/4 font-bold text-text-strong">{figureText(value)}</Text>
              </View>
              <Bar percent={value ?? 0} height={5} color={pillarColors[key]} />
            </View>
          ))}
        </View>
      </View>
      <Panel
        icon={Trend}
        color={color}
        title={`Predicted exam accuracy: ${low}–${high}%`}
        text={`Most likely around ${likely}% at your current accuracy and coverage.`}
      />
      <View className="flex-row gap-2">
        <View className="pt-0.5">
          <Icon name="info" size={13} color={muted} />
        </View>
        <Text className="flex-1 text-xs/4 text-secondary">
          {`An estimate from your practice so far — raise accuracy, cover more of the pool and clear pending reviews to improve it. Syllabus coverage is 100 here once you have answered ${FULL_COVERAGE}% of the pool.`}
        </Text>
      </View>
    </View>
  );
}
