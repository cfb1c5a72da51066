import { ActivityIndicator, Text, View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { pluralize } from '../../../../core/pluralize';
import { FilterChip, FilterSection, FilterSheet } from '../../../../ui/FilterSheet';
import { tapFeedback } from '../../../../ui/haptics';
import { featherIcon, type IconComponent } from '../../../../ui/icons';
import { PillButton } from '../../../../ui/PillButton';
import { TextButton } from '../../../../ui/TextButton';
import { tints } from '../../../../ui/theme';
import { PLACE_LEVELS, typeLabel, type Place, type PlaceLevel } from '../placeFilters';
import type { LevelOptions } from './useFilterOptions';

interface Section {
  title: string;
  all: string;
  icon: IconComponent;
  hint?: string;
  /** Shown until the next wider level is chosen. */
  closedHint?: string;
}

const sections: Record<PlaceLevel, Section> = {
  type: {
    title: 'Type',
    all: 'All types',
    icon: featherIcon('layers'),
    hint: 'Subject chapters or full exam papers.',
  },
  mainTopic: {
    title: 'Main topic',
    all: 'All main topics',
    icon: featherIcon('book-open'),
    hint: 'The subject or paper the question belongs to.',
    closedHint: 'Pick a type first.',
  },
  topic: {
    title: 'Topic',
    all: 'All topics',
    icon: featherIcon('folder'),
    closedHint: 'Pick a main topic first.',
  },
  subTopic: {
    title: 'Sub topic',
    all: 'All sub topics',
    icon: featherIcon('tag'),
    closedHint: 'Pick a topic first.',
  },
};

interface QuestionFilterSheetProps {
  visible: boolean;
  onClose: () => void;
  chosen: Place;
  options: Record<PlaceLevel, LevelOptions>;
  /** An empty value means all. */
  onChoose: (level: PlaceLevel, value: string) => void;
  onReset: () => void;
  /** Null while unknown. */
  resultCount: number | null;
}

/** Filters the saved questions by their place in the syllabus, from the widest level to the narrowest. */
export function QuestionFilterSheet({
  visible,
  onClose,
  chosen,
  options,
  onChoose,
  onReset,
  resultCount,
}: QuestionFilterSheetProps) {
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      title="Filter questions"
      activeCount={PLACE_LEVELS.filter((level) => chosen[level]).length}
      onReset={onReset}
      ctaLabel={`Show ${resultCount === null ? 'questions' : pluralize(resultCount, 'question')}`}
    >
      {PLACE_LEVELS.map((level, at) => {
        const wider = PLACE_LEVELS[at - 1];
        return (
          <LevelSection
            key={level}
            {...sections[level]}
            isOpen={!wider || chosen[wider] !== ''}
            chosen={chosen[level]}
            options={options[level]}
            labelOf={level === 'type' ? typeLabel : displayText}
            onChoose={(value) => {
              tapFeedback();
              onChoose(level, value);
            }}
          />
        );
      })}
    </FilterSheet>
  );
}

interface LevelSectionProps extends Section {
  isOpen: boolean;
  chosen: string;
  options: LevelOptions;
  labelOf: (value: string) => string;
  onChoose: (value: string) => void;
}

function LevelSection(props: LevelSectionProps) {
  const { title, hint, closedHint, isOpen, chosen, options, labelOf, onChoose } = props;
  const { values, failure, retry } = options;
  if (!isOpen) return <FilterSection title={title} hint={closedHint} />;
  if (failure) {
    return (
      <FilterSection title={title} hint={hint}>
        <View
          role="alert"
          accessibilityLiveRegion="assertive"
          collapsable={false}
          className="w-full items-start"
        >
          <Text className="text-sm/6 text-secondary">{failure}</Text>
          <PillButton label="Try again" onPress={retry} />
        </View>
      </FilterSection>
    );
  }
  if (!values) {
    return (
      <FilterSection title={title} hint={hint}>
        <View className="min-h-11 flex-row items-center gap-2" aria-busy>
          <ActivityIndicator size="small" color={tints.indigo} accessibilityLabel="Loading" />
          <Text className="text-sm/6 text-secondary">Updating options…</Text>
        </View>
      </FilterSection>
    );
  }
  if (!values.length && closedHint) {
    return <FilterSection title={title} hint="Nothing to narrow here." />;
  }
  return (
    <FilterSection
      title={title}
      hint={hint}
      action={
        chosen !== '' && <TextButton label="All" className="-my-3" onPress={() => onChoose('')} />
      }
    >
      <FilterChip
        label={props.all}
        icon={props.icon}
        active={chosen === ''}
        onPress={() => onChoose('')}
      />
      {values.map((value) => (
        <FilterChip
          key={value}
          label={labelOf(value)}
          active={value === chosen}
          onPress={() => onChoose(value)}
        />
      ))}
    </FilterSection>
  );
}
