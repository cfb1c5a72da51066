import { Text, View } from 'react-native';
import type { CategoryTree } from '../../../api/shapes/auth';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { CountField } from '../../../ui/CountField';
import { FilterChip, FilterSection } from '../../../ui/FilterSheet';
import { GrowingRow } from '../../../ui/GrowingRow';
import { featherIcon } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { enterTotal, toggleSubject } from '../../../questions/customTest';
import { SubjectChips } from './SubjectChips';
import { TodayCard } from './TodayCard';
import { useQuickTest } from './useQuickTest';
import { useTestChoice } from './useTestChoice';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

interface BuildTestCardProps {
  syllabus: AnswerOf<CategoryTree>;
  dataName: string;
}

const head = { icon: featherIcon('sliders'), tint: tints.amber, title: 'Build a test' };
const BookIcon = featherIcon('book-open');
const PlayIcon = featherIcon('play');
const COUNTS = [10, 20, 30, 50];

/**
 * Builds a test of unsolved questions from the chosen subjects. It shares its choice with the full test
 * builder.
 */
export function BuildTestCard({ syllabus, dataName }: BuildTestCardProps) {
  const { choice, change } = useTestChoice();
  const { start, starting } = useQuickTest(choice, dataName);
  const { subjects, questionCount } = choice;

  return (
    <WhenKnown answers={[syllabus]} head={head} minHeight={560}>
      {() => {
        const { subject = [], exam = [] } = syllabus.currentData?.categories ?? {};
        const names = [...subject, ...exam].map(({ mainTopic }) => mainTopic);
        if (!names.length) return null;
        return (
          <TodayCard {...head} link="Advanced" onOpen={() => navigateTo('CustomTest')}>
            <Text className="text-xs/5 text-secondary">
              Fresh, unsolved questions — practise or take it timed
            </Text>
            <View className="mt-2 gap-3">
              <SubjectChips
                names={names}
                chosen={subjects}
                onToggle={(name) => change({ subjects: toggleSubject(choice, name).subjects })}
                onClear={() => change({ subjects: [] })}
              />
              <View role="group" aria-label="Questions">
                <FilterSection title="Questions">
                  {COUNTS.map((count) => (
                    <FilterChip
                      key={count}
                      label={String(count)}
                      active={count === questionCount}
                      tint={tints.amber}
                      onPress={() => change({ questionCount: count })}
                    />
                  ))}
                  <CountField
                    label="Number of questions"
                    count={questionCount}
                    onEnter={(entry) =>
                      change({ questionCount: enterTotal(choice, entry).questionCount })
                    }
                  />
                </FilterSection>
              </View>
              <GrowingRow>
                <WideButton
                  className="grow"
                  label="Practice"
                  accessibilityLabel="Practice a custom set"
                  icon={BookIcon}
                  tint={tints.amber}
                  busy={starting === 'practice'}
                  disabled={starting !== null}
                  onPress={() => start('practice')}
                />
                <WideButton
                  className="grow"
                  label="Take test"
                  accessibilityLabel="Take a custom test"
                  icon={PlayIcon}
                  tint={tints.amber}
                  isFilled
                  busy={starting === 'test'}
                  disabled={starting !== null}
                  onPress={() => start('test')}
                />
              </GrowingRow>
            </View>
          </TodayCard>
        );
      }}
    </WhenKnown>
  );
}
