import { useDeferredValue, useState } from 'react';
import { Modal, Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Question } from '../api/shapes/questions';
import { selected } from '../platform/selected';
import { AboveKeyboard } from '../ui/AboveKeyboard';
import { Backdrop } from '../ui/Backdrop';
import { IconButton } from '../ui/IconButton';
import { defineMotion, MovingView } from '../ui/motion';
import { SearchField } from '../ui/SearchField';
import { QuestionDrawerList, type RowLook } from './QuestionDrawerList';

export interface QuestionFilter {
  label: string;
  keeps: (question: Question) => boolean;
}

interface DrawerContent extends RowLook {
  onClose: () => void;
  questions: Question[];
  currentIndex: number;
  /** The first one shows at the start. */
  filters: [QuestionFilter, ...QuestionFilter[]];
}

interface Search {
  text: string;
  /** The chosen filter's. */
  label: string;
}

/** All questions of a deck, to search, filter and jump to. Remembers what was looked for. */
export function QuestionDrawer({ visible, ...content }: DrawerContent & { visible: boolean }) {
  const [search, setSearch] = useState<Search>({ text: '', label: content.filters[0].label });
  const { onClose } = content;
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
      {visible && <DrawerPanel {...content} search={search} onSearch={setSearch} />}
    </Modal>
  );
}

const slideIn = defineMotion({
  animationName: {
    from: { transform: 'translateX(-100%)' },
    to: { transform: 'translateX(0%)' },
  },
  animationDuration: '200ms',
  animationTimingFunction: 'ease-out',
});

interface DrawerPanelProps extends DrawerContent {
  search: Search;
  onSearch: (search: Search) => void;
}

function DrawerPanel({
  onClose,
  questions,
  currentIndex,
  filters,
  search,
  onSearch,
  ...look
}: DrawerPanelProps) {
  const insets = useSafeAreaInsets();
  // The drawer, its field and its buttons follow the fingers; the list may come a moment later.
  const list = useDeferredValue(
    <QuestionDrawerList
      // A new list costs less than one in which every row changes.
      key={`${search.label} ${search.text}`}
      {...look}
      questions={questions}
      currentIndex={currentIndex}
      keeps={filters.find(({ label }) => label === search.label)!.keeps}
      search={search.text}
    />,
    null,
  );

  return (
    <MovingView className="w-[85%] flex-1" motion={slideIn}>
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
            <IconButton icon="x" label="Close" onPress={onClose} />
          </View>
          <View className="gap-2.5 px-3 pb-3">
            <SearchField
              placeholder="Search questions…"
              text={search.text}
              onChange={(text) => onSearch({ ...search, text })}
            />
            <View className="-my-1 flex-row flex-wrap gap-x-1.5">
              {filters.map(({ label }) => (
                <FilterButton
                  key={label}
                  label={label}
                  isChosen={label === search.label}
                  onPress={() => onSearch({ ...search, label })}
                />
              ))}
            </View>
          </View>
          {list}
        </View>
      </AboveKeyboard>
    </MovingView>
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
      {...selected(isChosen)}
      className="min-w-11 py-1 active:opacity-80"
      onPress={onPress}
    >
      <View
        className={`min-h-9 items-center justify-center rounded-full border px-2.5 ${isChosen ? 'border-accent bg-accent' : 'border-border bg-bg'}`}
      >
        <Text className={`text-xs font-semibold ${isChosen ? 'text-white' : 'text-text'}`}>
          {label}
        </Text>
      </View>
    </Pressable>
  );
}
