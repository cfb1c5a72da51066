import { useDeferredValue } from 'react';
import { Modal, Pressable, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Question } from '../api/shapes/questions';
import { AboveKeyboard } from '../ui/AboveKeyboard';
import { Backdrop } from '../ui/Backdrop';
import { Icon } from '../ui/icons';
import { useReduceMotion } from '../ui/motion';
import { SearchField } from '../ui/SearchField';
import { useThemeColors } from '../ui/theme';
import { QuestionDrawerList, type RowLook } from './QuestionDrawerList';

export interface QuestionFilterChip<Key extends string> {
  key: Key;
  label: string;
  keeps: (question: Question) => boolean;
}

interface QuestionDrawerProps<Key extends string> extends RowLook {
  visible: boolean;
  onClose: () => void;
  questions: Question[];
  currentIndex: number;
  /** Both are held by the screen: they survive closing the drawer. */
  filter: Key;
  onFilter: (filter: Key) => void;
  search: string;
  onSearch: (search: string) => void;
  filters: readonly QuestionFilterChip<Key>[];
}

/** All questions of a deck, to search, filter and jump to. */
export function QuestionDrawer<Key extends string>({
  visible,
  onClose,
  ...panel
}: QuestionDrawerProps<Key>) {
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      aria-label="Questions"
      onRequestClose={onClose}
    >
      <Backdrop className="bg-black/50" onPress={onClose} />
      {/* While the layer fades out in a browser, nothing needs to be drawn anew. */}
      {visible && <DrawerPanel {...panel} onClose={onClose} />}
    </Modal>
  );
}

const slideIn = {
  animationName: {
    from: { transform: [{ translateX: '-100%' }] },
    to: { transform: [{ translateX: '0%' }] },
  },
  animationDuration: 200,
  animationTimingFunction: 'ease-out',
} as const;

function DrawerPanel<Key extends string>({
  onClose,
  questions,
  currentIndex,
  filter,
  onFilter,
  search,
  onSearch,
  filters,
  ...look
}: Omit<QuestionDrawerProps<Key>, 'visible'>) {
  const insets = useSafeAreaInsets();
  const { text } = useThemeColors();
  const isStill = useReduceMotion();
  // The drawer, its field and its buttons follow the fingers; the list may come a moment later.
  const list = useDeferredValue(
    <QuestionDrawerList
      // A new list costs less than one in which every row changes.
      key={`${filter} ${search}`}
      {...look}
      questions={questions}
      currentIndex={currentIndex}
      keeps={filters.find(({ key }) => key === filter)!.keeps}
      search={search}
    />,
    null,
  );

  return (
    <Animated.View className="w-[85%] flex-1" style={!isStill && slideIn}>
      <AboveKeyboard>
        <View
          className="flex-1 border-r border-border bg-surface1"
          style={{ paddingTop: insets.top, paddingBottom: insets.bottom, paddingLeft: insets.left }}
        >
          <View className="flex-row items-center pl-4">
            <Text
              accessibilityRole="header"
              className="flex-1 text-base font-bold text-text-strong"
            >
              {`Questions (${questions.length})`}
            </Text>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="Close"
              className="size-12 items-center justify-center active:opacity-60"
              onPress={onClose}
            >
              <Icon name="x" size={22} color={text} />
            </Pressable>
          </View>
          <View className="gap-2.5 px-3 pb-3">
            <SearchField placeholder="Search questions…" text={search} onChange={onSearch} />
            <View className="flex-row flex-wrap gap-1.5">
              {filters.map(({ key, label }) => (
                <FilterButton
                  key={key}
                  label={label}
                  isChosen={key === filter}
                  onPress={() => onFilter(key)}
                />
              ))}
            </View>
          </View>
          {list}
        </View>
      </AboveKeyboard>
    </Animated.View>
  );
}

interface FilterButtonProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
}

function FilterButton({ label, isChosen, onPress }: FilterButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={isChosen}
      hitSlop={{ top: 4, bottom: 4 }}
      className={`min-h-9 items-center justify-center rounded-full border px-2.5 active:opacity-80 ${isChosen ? 'border-accent bg-accent' : 'border-border bg-bg'}`}
      onPress={onPress}
    >
      <Text className={`text-xs font-semibold ${isChosen ? 'text-white' : 'text-text'}`}>
        {label}
      </Text>
    </Pressable>
  );
}
