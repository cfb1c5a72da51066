/*
 * Lets the user search and filter the questions of a deck from a side drawer. The search is held
 * in the outermost component and handed to the panel, which shows it in the field and the filter
 * buttons at once and passes it to the list a little later. The list applies the text and the
 * filter, and draws the rows with the callbacks that come through from the caller.
 */
import { useDeferredValue, useState } from 'react';
import { Text, View } from 'react-native';
import type { Question } from '../api/shapes/questions';
import { SearchField } from '../ui/SearchField';
import { SideDrawer } from '../ui/SideDrawer';
import { Tappable } from '../ui/Tappable';
import { QuestionDrawerList, type RowLook } from './QuestionDrawerList';

interface QuestionFilter {
  label: string;
  keeps: (question: Question) => boolean;
}

/**
 * What `RowLook` adds isn't used in this component's own code: it travels through the panel to the
 * rows.
 */
interface DrawerContent extends RowLook {
  questions: Question[];
  currentIndex: number;
  /** The first filter is the one chosen at first. */
  filters: [QuestionFilter, ...QuestionFilter[]];
}

/**
 * A filter is remembered by its label, so labels have to differ. The chosen one has to stay in
 * `filters` while the drawer is mounted, as its `keeps` is read without a check for a missing
 * filter.
 */
interface Search {
  text: string;
  /** The label of the chosen filter. */
  label: string;
}

/** All questions of a deck, to search, filter and jump to. Closed and reopened, it still has its search. */
export function QuestionDrawer({
  visible,
  onClose,
  ...content
}: DrawerContent & { visible: boolean; onClose: () => void }) {
  // The state is held above `SideDrawer`, so it doesn't depend on whether the drawer keeps its
  // content mounted while closed. The first filter is read only at mount; a later change of
  // `filters` doesn't alter the choice.
  const [search, setSearch] = useState<Search>({ text: '', label: content.filters[0].label });
  return (
    <SideDrawer
      visible={visible}
      title="Questions"
      heading={`Questions (${content.questions.length})`}
      width="w-[85%]"
      onClose={onClose}
    >
      <DrawerPanel {...content} search={search} onSearch={setSearch} />
    </SideDrawer>
  );
}

interface DrawerPanelProps extends DrawerContent {
  search: Search;
  onSearch: (search: Search) => void;
}

/**
 * At mount the deferred value is null, so the panel first appears without the list, which follows
 * in a render of lower priority. On a later change the old list stays in place until the new one
 * is ready, and a further keystroke can interrupt that work.
 */
function DrawerPanel({
  questions,
  currentIndex,
  filters,
  search,
  onSearch,
  ...look
}: DrawerPanelProps) {
  // Deferred, so that typing and the filter buttons respond before the long list is drawn.
  const list = useDeferredValue(
    <QuestionDrawerList
      // Mounting a new list is faster than updating every row.
      key={`${search.label} ${search.text}`}
      {...look}
      questions={questions}
      currentIndex={currentIndex}
      keeps={filters.find(({ label }) => label === search.label)!.keeps}
      search={search.text}
    />,
    null,
  );

  // The field and buttons use the current `search`, not the deferred one, so they may be ahead of
  // the list for a moment. Each spreads `search` and changes one part, so typing keeps the filter
  // and choosing a filter keeps the text.
  return (
    <>
      <View className="gap-2.5 px-3 pb-3">
        <SearchField
          placeholder="Search questions…"
          text={search.text}
          onChange={(text) => onSearch({ ...search, text })}
        />
        <View className="-my-1 flex-row flex-wrap gap-x-1">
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
    </>
  );
}

interface FilterButtonProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * The pressable area is larger than the visible pill, which is drawn by the inner `View`.
 */
function FilterButton({ label, isChosen, onPress }: FilterButtonProps) {
  return (
    <Tappable
      label={label}
      selected={isChosen}
      className="min-w-11 py-1 active:opacity-80"
      onPress={onPress}
    >
      <View
        className={`min-h-9 items-center justify-center rounded-full border px-2 ${isChosen ? 'border-accent bg-accent' : 'border-border bg-bg'}`}
      >
        <Text className={`text-xs font-semibold ${isChosen ? 'text-white' : 'text-text'}`}>
          {label}
        </Text>
      </View>
    </Tappable>
  );
}
