/*
 * Lists a plan's subjects with a count and a bar each, the weakest first, and cuts the list short
 * until the user asks for the rest. The breakdown is worked out from the plan and what was
 * studied; the only state is whether the list is open.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { displayText } from '../../../core/displayText';
import { pluralize } from '../../../core/pluralize';
import { subjectBreakdown } from '../../../syllabus/plan/planStats';
import { Bar } from '../../../ui/Bar';
import { TextButton } from '../../../ui/TextButton';
import { tints } from '../../../ui/theme';
import type { TodayPlan } from './todayPlan';

/**
 * How many subjects show before the list is opened.
 */
const SHOWN = 4;

/** The subjects with the least progress come first. */
export function PlanSubjects({ plan: { plan, studied } }: { plan: TodayPlan }) {
  'use memo'; // Counts thousands of chapters.
  const [isExpanded, setExpanded] = useState(false);
  // Sorts before cutting, so that the short list holds the subjects furthest behind.
  const sorted = subjectBreakdown(plan, studied).sort((a, b) => a.percent - b.percent);
  const shown = isExpanded ? sorted : sorted.slice(0, SHOWN);
  // Of 6 subjects, 2 are hidden at first. Once the list is open this is 0, which takes the button
  // away, so the list stays open until the component unmounts.
  const hidden = sorted.length - shown.length;
  return (
    <>
      {shown.map(({ key, mainTopic, done, total, percent }) => (
        <View key={key} accessible className="gap-0.5">
          <View className="flex-row items-center gap-2">
            <Text numberOfLines={1} className="flex-1 text-sm/6 text-text">
              {displayText(mainTopic)}
            </Text>
            <Text className="text-xs/5 text-secondary">{`${done}/${total}`}</Text>
          </View>
          <Bar
            className="dark:bg-border"
            percent={percent}
            height={4}
            color={percent >= 100 ? tints.emerald : tints.blue}
          />
        </View>
      ))}
      {hidden > 0 && (
        <TextButton
          label={`+${pluralize(hidden, 'more subject')}`}
          onPress={() => setExpanded(true)}
        />
      )}
    </>
  );
}
