/*
 * Lets the user choose subjects and the number of questions, and hands the result to `onStart`.
 * One `config` state holds the whole choice: the picker and the split change it, the totals are
 * derived from it on each render, and an effect stores it after each change. Fetching and error
 * messages are left to the parent.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { StartButtons } from '../../../questions/StartButtons';
import type { DeckMode } from '../../../questions/useDeck';
import { useSyllabus } from '../../../syllabus/useSyllabus';
import { tints } from '../../../ui/theme';
import { chooseAll, chooseNone, toggleSubject, totalOf } from '../../../questions/customTest';
import {
  readCustomTestConfig,
  saveCustomTestConfig,
  type CustomTestConfig,
} from '../../../questions/customTestConfig';
import { QuestionSplit } from './QuestionSplit';
import { SubjectPicker } from './SubjectPicker';

const COLORS = { practice: tints.amber, test: '#f97316' };
/**
 * While busy, both buttons show as loading, whichever was pressed.
 */
const BOTH = ['practice', 'test'] as const;

interface CustomTestBuilderProps {
  /** Questions are being fetched. */
  busy: boolean;
  /**
   * Gets the config as it stands at the press, so the parent needs no copy of the choices.
   */
  onStart: (mode: DeckMode, config: CustomTestConfig) => void;
}

/** Stores its choices for the next time, and for the Today page. */
export function CustomTestBuilder({ busy, onStart }: CustomTestBuilderProps) {
  'use memo'; // Each typed digit changes only one of up to a hundred rows and fields.
  // The function is passed, not called, so storage is read once per mount. Another user's choices
  // therefore need a remount, which the screen forces with a `key`.
  const [config, setConfig] = useState(readCustomTestConfig);
  useEffect(() => saveCustomTestConfig(config), [config]);
  // An empty list means all subjects, so a test can start before the syllabus has loaded.
  const { subjects } = config;
  const syllabus = useSyllabus();

  return (
    <View className="gap-5 rounded-2xl border border-amber-500/30 bg-amber-500/5 p-3">
      <SubjectPicker
        syllabus={syllabus}
        subjects={subjects}
        onToggle={(name) => setConfig((held) => toggleSubject(held, name))}
        onAll={(names) => setConfig((held) => chooseAll(held, names))}
        onClear={() => setConfig(chooseNone)}
      />
      <QuestionSplit config={config} onChange={setConfig} />
      <View className="flex-row flex-wrap items-center gap-2">
        <Text className="rounded-full bg-amber-500/15 px-3 py-1 text-sm/5 font-bold text-amber-700 dark:text-amber-300">
          {pluralize(totalOf(config), 'question')}
        </Text>
        <Text className="text-sm/6 text-secondary">
          {subjects.length ? pluralize(subjects.length, 'subject') : 'All subjects'}
        </Text>
      </View>
      <StartButtons
        loading={busy ? BOTH : []}
        disabled={busy}
        colors={COLORS}
        onStart={(mode) => onStart(mode, config)}
      />
    </View>
  );
}
