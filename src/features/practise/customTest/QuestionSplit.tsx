/*
 * Lets the user choose how the questions of a custom test are divided: one total for an equal
 * split, or one number for each subject. It keeps no settings of its own but draws from the
 * `config` it is given. Taps and entries go back through `onChange` as functions from the held
 * config to the next one, so the owner must apply them to its latest state. The distribution in
 * the config decides which fields stand below the two choices.
 */
import { useDeferredValue } from 'react';
import { Text, View } from 'react-native';
import { CountField } from '../../../ui/CountField';
import {
  countOf,
  enterCount,
  enterTotal,
  isPerSubject,
  MOST_QUESTIONS,
} from '../../../questions/customTest';
import type { CustomTestConfig } from '../../../questions/customTestConfig';
import { Tappable } from '../../../ui/Tappable';
import { displayText } from '../../../core/displayText';

/**
 * With `as const`, each `distribution` keeps its literal type. Widened to `string`, it would no
 * longer fit the config when a tap spreads it in.
 */
const SPLITS = [
  { distribution: 'equal', title: 'Equal', hint: 'Split across all' },
  { distribution: 'perSubject', title: 'Custom', hint: 'Per subject' },
] as const;
/**
 * The value of the deferred list on the first render, so the panel appears without subject fields
 * and they follow in a later render.
 */
const NONE: string[] = [];

/**
 * Takes a function and not a finished config, so that two changes made before the next render
 * build on each other instead of the second undoing the first.
 */
type ChangeConfig = (change: (held: CustomTestConfig) => CustomTestConfig) => void;

interface SubjectCountProps {
  name: string;
  count: number;
  onChange: ChangeConfig;
}

/**
 * Entries are stored under the raw `name`; `displayText` serves only what is shown and spoken. A
 * row can skip a render while its three props are unchanged, so `onChange` should be the same
 * function from render to render.
 */
function SubjectCount({ name, count, onChange }: SubjectCountProps) {
  'use memo';
  return (
    <View className="flex-row items-center gap-3">
      <Text className="flex-1 text-sm/6 text-text">{displayText(name)}</Text>
      <CountField
        label={`Questions: ${displayText(name)}`}
        count={count}
        onEnter={(entry) => onChange((held) => enterCount(held, name, entry))}
      />
    </View>
  );
}

interface QuestionSplitProps {
  config: CustomTestConfig;
  onChange: ChangeConfig;
}

/**
 * The rows come from the deferred list but their counts from the current config. Just after a
 * subject is removed, `countOf` can therefore still be asked about a name that the config no
 * longer lists.
 */
function SubjectCounts({ config, onChange }: QuestionSplitProps) {
  // Deferred: the tap is painted before a hundred new fields are drawn.
  const counted = useDeferredValue(config.subjects, NONE);
  return (
    <View className="gap-2">
      {counted.map((name, index) => (
        // By index, because a name that is both a subject and an exam is listed twice.
        <SubjectCount key={index} name={name} count={countOf(config, name)} onChange={onChange} />
      ))}
    </View>
  );
}

/** The number of questions, in total or for each subject. */
export function QuestionSplit({ config, onChange }: QuestionSplitProps) {
  // An equal split shows the total. Otherwise `isPerSubject` decides between the subject fields
  // and the hint that subjects must be selected first.
  return (
    <View className="gap-3">
      <View role="group" aria-label="Distribution" className="gap-2">
        <Text className="text-sm/6 font-bold text-text-strong">Distribution</Text>
        <View className="flex-row gap-2">
          {SPLITS.map(({ distribution, title, hint }) => {
            // A tap replaces `distribution` alone in the held config, so the function itself
            // leaves the numbers entered for the other split as they are.
            const isActive = config.distribution === distribution;
            return (
              <Tappable
                key={distribution}
                label={`${title}: ${hint}`}
                selected={isActive}
                className={`min-h-14 flex-1 items-center justify-center rounded-xl border px-2 py-2 active:opacity-70 ${
                  isActive ? 'border-amber-500 bg-amber-500/15' : 'border-border bg-surface1'
                }`}
                onPress={() => onChange((held) => ({ ...held, distribution }))}
              >
                <Text
                  className={`text-sm/5 font-bold ${isActive ? 'text-amber-700 dark:text-amber-300' : 'text-text'}`}
                >
                  {title}
                </Text>
                <Text
                  className={`text-center text-xs/5 ${isActive ? 'text-text' : 'text-secondary'}`}
                >
                  {hint}
                </Text>
              </Tappable>
            );
          })}
        </View>
      </View>
      {config.distribution === 'equal' ? (
        <View className="flex-row items-center gap-3">
          <Text className="text-sm/6 font-bold text-text-strong">Questions</Text>
          <CountField
            label="Questions"
            count={config.questionCount}
            onEnter={(entry) => onChange((held) => enterTotal(held, entry))}
          />
          <Text className="text-xs/5 text-secondary">max {MOST_QUESTIONS}</Text>
        </View>
      ) : isPerSubject(config) ? (
        <SubjectCounts config={config} onChange={onChange} />
      ) : (
        <Text className="text-sm/6 text-secondary">
          Select subjects first to set per-subject counts
        </Text>
      )}
    </View>
  );
}
