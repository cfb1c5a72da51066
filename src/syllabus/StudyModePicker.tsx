import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { displayText } from '../core/displayText';
import { pluralize } from '../core/pluralize';
import type { CategorySubTopic } from '../api/shapes/auth';
import { useDataName } from '../core/session/useCurrentUser';
import { IconButton } from '../ui/IconButton';
import { DrawnIcon, featherIcon, Icon, type IconComponent } from '../ui/icons';
import { IconTile } from '../ui/IconTile';
import { ModalCard } from '../ui/ModalCard';
import { Tappable } from '../ui/Tappable';
import { useThemeColors, withAlpha } from '../ui/theme';
import { idOfSubTopic } from './idOfSubTopic';
import { yearSpan } from './questionTables';

interface Mode {
  route: 'StudyMode' | 'FlashStudy' | 'QuizRunner' | 'TestRunner';
  title: string;
  badge: string;
  description: string;
  accent: string;
  icon: IconComponent;
  pyqOnly?: true;
}

const MODES: Mode[] = [
  {
    route: 'StudyMode',
    title: 'Study Mode',
    badge: 'Read',
    description: 'Read and learn from study material',
    accent: '#16a34a',
    icon: featherIcon('file-text'),
  },
  {
    route: 'FlashStudy',
    title: 'Flash Study',
    badge: 'Flashcards',
    description: 'Quick review — tap to reveal answers',
    accent: '#8b5cf6',
    icon: featherIcon('zap'),
  },
  {
    route: 'QuizRunner',
    title: 'Practice Mode',
    badge: 'Instant feedback',
    description: 'Answer questions with immediate results',
    accent: '#3b82f6',
    icon: featherIcon('book-open'),
  },
  {
    route: 'TestRunner',
    title: 'Test Mode',
    badge: 'Timed',
    description: 'Exam simulation with timer and final score',
    accent: '#f59e0b',
    icon: featherIcon('clock'),
  },
];

const Scroll: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M4.5 3.5h11a2.5 2.5 0 0 1 2.5 2.5v9.5M2 9h5V6a2.5 2.5 0 0 0-5 0ZM7 9v9a2.5 2.5 0 0 0 5 0v-2.5h10V18a2.5 2.5 0 0 1-2.5 2.5h-10M10.5 8h4M10.5 11.5h4"
  />
);

function modesOf({ pyqCount, pyqYears }: CategorySubTopic): Mode[] {
  const count = Number(pyqCount);
  if (!(count > 0)) return MODES;
  const years = yearSpan(pyqYears);
  const pyqMode: Mode = {
    route: 'QuizRunner',
    title: 'Previous Year Questions',
    badge: pluralize(count, 'Q'),
    description: years
      ? `Practise only what was asked · ${years}`
      : 'Practise only the questions that were asked',
    accent: '#d97706',
    icon: Scroll,
    pyqOnly: true,
  };
  return [...MODES, pyqMode];
}

interface StudyModePickerProps {
  /** The picker is open while this is set. */
  item: CategorySubTopic | null | undefined;
  /** The title of the subject. */
  collectionName?: string;
  topicTitle?: string;
  /** All subtopics of the chapter, in order: the reader pages through them. */
  subTopics?: CategorySubTopic[];
  onClose: () => void;
}

/** Asks how to study a subtopic, then opens it in that mode. */
export function StudyModePicker({
  item,
  collectionName,
  topicTitle,
  subTopics,
  onClose,
}: StudyModePickerProps) {
  const navigation = useNavigation();
  const dataName = useDataName();
  // The card keeps its contents while it fades out.
  const [shown, setShown] = useState(item);
  if (item && item !== shown) setShown(item);
  if (!shown) return null;

  function open({ route, pyqOnly }: Mode) {
    if (!item) return;
    onClose();
    navigation.navigate(route, {
      collectionName,
      mainTopic: collectionName,
      topicTitle,
      subTopics,
      subTopicId: idOfSubTopic(item),
      title: item.subTopicTitle,
      dataName,
      ...(pyqOnly && { pyqOnly }),
    });
  }

  return (
    <ModalCard
      visible={Boolean(item)}
      title="Select Mode"
      className="max-h-full max-w-115"
      onClose={onClose}
    >
      <View className="flex-row items-start gap-3 py-3 pr-2 pl-4">
        <View className="flex-1 pt-1">
          <Text className="text-xs/5 font-bold tracking-widest text-secondary uppercase">
            Select Mode
          </Text>
          <Text
            accessibilityRole="header"
            numberOfLines={2}
            className="text-lg/7 font-bold text-text-strong"
          >
            {displayText(shown.subTopicTitle)}
          </Text>
        </View>
        <IconButton icon="x" label="Close" onPress={onClose} />
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        className="shrink"
        contentContainerClassName="gap-3 px-3 pb-3"
      >
        {modesOf(shown).map((mode) => (
          <ModeRow key={mode.title} mode={mode} onPress={() => open(mode)} />
        ))}
      </ScrollView>
    </ModalCard>
  );
}

function ModeRow({ mode, onPress }: { mode: Mode; onPress: () => void }) {
  const { muted } = useThemeColors();
  const { title, badge, description, accent, icon } = mode;
  return (
    <Tappable
      label={`${title}, ${badge}\n${description}`}
      className="flex-row items-center gap-2.5 overflow-hidden rounded-2xl border border-border bg-bg py-2.5 pr-2 pl-3.5 active:opacity-70"
      onPress={onPress}
    >
      <View className="absolute inset-y-0 left-0 w-1" style={{ backgroundColor: accent }} />
      <IconTile icon={icon} tint={accent} size={36} />
      <View className="flex-1 gap-0.5">
        <View className="flex-row flex-wrap items-center gap-x-1.5 gap-y-0.5">
          <Text className="text-sm/6 font-bold text-text-strong">{title}</Text>
          <Text
            className="overflow-hidden rounded-full px-1.5 text-xs/5 font-semibold text-text"
            style={{ backgroundColor: withAlpha(accent, '1a') }}
          >
            {badge}
          </Text>
        </View>
        <Text className="text-xs/5 text-secondary">{description}</Text>
      </View>
      <Icon name="chevron-right" size={16} color={muted} />
    </Tappable>
  );
}
