/*
 * Draws one bar for each subject, with its name before it and its percentage after it. The
 * component doesn't sort: rows keep the order of `subjects`, and the sentence about the bottom of
 * the list relies on the caller putting the weakest last. Each accuracy is first brought within 0
 * to 100, and that one value then sets the width, colour, text and spoken label.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import type { WeeklyProgress } from './weeklyProgress';
import { ProgressCard } from './ProgressCard';
import { displayText } from '../../../core/displayText';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';

/**
 * Must run from high to low, as the first band that fits is taken: 65 fails 80 and passes 60. The
 * band from 0 catches the rest, so the search finds a colour for every clamped percentage.
 */
const BANDS = [
  { from: 80, color: '#0f766e' },
  { from: 60, color: '#0d9488' },
  { from: 40, color: '#2dd4bf' },
  { from: 0, color: '#99f6e4' },
];

const LONGEST_NAME = 16;
/**
 * A name of 20 units becomes its first 15 and the ellipsis, 16 in all. The cut can fall within a
 * surrogate pair, whose remaining half is then removed.
 */
const shortName = (name: string) =>
  name.length > LONGEST_NAME ? `${withoutLoneSurrogates(name.slice(0, LONGEST_NAME - 1))}…` : name;

/** The largest font scale of the texts beside the bars. */
const MAX_FONT_SCALE = 1.2;
const NAME_WIDTH = 96;

interface SubjectAccuracyBarsProps {
  subjects: NonNullable<WeeklyProgress['subjects']>;
  /** How many weeks the figures cover. */
  weeks: number;
}

/** Made of views: on a phone, texts within an SVG lose the joined letters of Devanagari. */
export function SubjectAccuracyBars({ subjects, weeks }: SubjectAccuracyBarsProps) {
  // Grows with the text and stops at the same limit, so the bars keep a common left edge: at a
  // font scale of 1.5 the column is 96 × 1.2 = 115.2 wide.
  const nameWidth = NAME_WIDTH * Math.min(MAX_FONT_SCALE, useWindowDimensions().fontScale);
  return (
    <ProgressCard title="Accuracy by subject">
      <Text className="text-xs/5 text-secondary">
        {`Across your weekly tests from the last ${weeks} weeks — recent weakness is the actionable kind. The bottom of this list is where next week is won.`}
      </Text>
      <View>
        {subjects.map(({ mainTopic, accuracy = 0 }, index) => {
          // The spoken label uses the full name; just the drawn one is shortened.
          const name = displayText(mainTopic);
          // A missing accuracy counts as 0 and still shows a sliver, through the bar's minimum
          // width.
          const percent = Math.min(100, Math.max(0, accuracy));
          return (
            <View
              key={index}
              accessible
              accessibilityLabel={`${name}: ${percent}%`}
              className="h-6.5 flex-row items-center"
            >
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={MAX_FONT_SCALE}
                className="pr-1 text-[10px]/5 text-secondary"
                style={{ width: nameWidth }}
              >
                {shortName(name)}
              </Text>
              <View className="h-3 flex-1 overflow-hidden rounded-[3px]">
                <View className="absolute inset-0 bg-border opacity-50" />
                <View
                  className="h-full min-w-0.5 rounded-[3px]"
                  style={{
                    width: `${percent}%`,
                    backgroundColor: BANDS.find(({ from }) => percent >= from)!.color,
                  }}
                />
              </View>
              <Text
                maxFontSizeMultiplier={MAX_FONT_SCALE}
                className="w-9.5 pl-1 text-[10px]/5 text-secondary"
              >
                {percent}%
              </Text>
            </View>
          );
        })}
      </View>
    </ProgressCard>
  );
}
