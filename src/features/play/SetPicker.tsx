import { useState } from 'react';
import { Text, View } from 'react-native';
import { displayText } from '../../core/displayText';
import { navigateTo } from '../../core/navigation/navigationRef';
import { ChipRow } from '../../ui/ChipRow';
import { featherIcon, Stopwatch } from '../../ui/icons';
import { PillButton } from '../../ui/PillButton';
import { tints } from '../../ui/theme';
import { DailyCard } from './DailyCard';
import { canStart, type DailyStatus } from './dailyTexts';
import { ModeCards } from './ModeCards';
import { PRACTICE_MODES, type ModeKey } from './practiceModes';
import { RandomSetCard } from './RandomSetCard';
import type { DailySets } from './useDailySets';
import type { SubjectFilter } from './useSubjectFilter';

const ChartIcon = featherIcon('bar-chart-2');

interface SetPickerProps {
  status: DailyStatus;
  isSignedIn: boolean;
  subjectFilter: SubjectFilter;
  sets: DailySets;
  /** Why the last practice set didn't open; empty if it did. */
  failure: string;
  /** Called for another question type or subject: clears the last failure. */
  onChoose: () => void;
  isInFront: () => boolean;
}

/** What can be started now: the daily quiz, of all subjects or one, or random questions answered before. */
export function SetPicker(props: SetPickerProps) {
  const { status, isSignedIn, subjectFilter, sets, failure, onChoose, isInFront } = props;
  const [mode, setMode] = useState<ModeKey>('general');
  const { set, color, icon } = PRACTICE_MODES.find(({ key }) => key === mode)!;
  const { filter, choose } = subjectFilter;
  const subjects = set ? [] : (status.availableSubjects ?? []);
  const isTestBusy = sets.isRunning('test');
  return (
    <>
      <ModeCards
        mode={mode}
        onChoose={(next) => {
          setMode(next);
          onChoose();
        }}
      />
      {set ? (
        <RandomSetCard key={mode} set={set} color={color} icon={icon} isInFront={isInFront} />
      ) : (
        <DailyCard
          status={status}
          filter={filter}
          isSignedIn={isSignedIn}
          isLoading={sets.isRunning('practice')}
          onPress={() => sets.start('practice')}
        />
      )}
      <View className="-my-1.5 flex-row flex-wrap gap-x-2">
        {!set && isSignedIn && canStart(status) && (
          <PillButton
            icon={Stopwatch}
            label={isTestBusy ? 'Loading test…' : 'Take this set as a timed Test'}
            busy={isTestBusy}
            onPress={() => sets.start('test')}
          />
        )}
        <PillButton
          icon={ChartIcon}
          label="My progress report"
          tint={tints.slate}
          onPress={() => navigateTo('StudyReport')}
        />
      </View>
      {failure && !set ? (
        <Text
          role="alert"
          accessibilityLiveRegion="assertive"
          className="text-sm/6 text-rose-700 dark:text-rose-300"
        >
          {failure}
        </Text>
      ) : null}
      {subjects.length > 0 && (
        <View>
          <ChipRow
            label="Filter by subject — optional, all subjects by default"
            options={[
              { value: '', label: 'All' },
              ...subjects.map(({ collectionName = '', label = collectionName }) => ({
                value: collectionName,
                label: displayText(label),
              })),
            ]}
            value={filter.collectionName}
            onChange={(name) => {
              choose(name);
              onChoose();
            }}
          />
          {filter.collectionName ? (
            <Text className="mt-2 text-xs/5 text-secondary">
              {'Questions will be drawn only from '}
              <Text className="font-bold text-text">{filter.label}</Text>. Each period gets a fixed
              seeded set for this subject.
            </Text>
          ) : null}
        </View>
      )}
    </>
  );
}
