import { useState, type ReactNode } from 'react';
import { FlatList, Keyboard, Text, View } from 'react-native';
import type { ExamChoice } from '../../../api/shapes/profile';
import { displayTexts } from '../../../core/displayText';
import type { ExamContext } from '../../../core/examScope';
import { IconButton } from '../../../ui/IconButton';
import { featherIcon, Icon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SearchField } from '../../../ui/SearchField';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';
import { useKeyboardTop } from '../../../ui/useKeyboardTop';
import { WideButton } from '../../../ui/WideButton';
import { isSameExam, preselectedExam, searchExams } from './examList';

const BookIcon = featherIcon('book-open');

interface ExamPickerProps {
  /** Absent until the list has been loaded. */
  exams?: ExamChoice[];
  chosen: Partial<ExamContext> | null;
  /** Shown while there is no list. */
  placeholder: ReactNode;
  isSwitching: boolean;
  onConfirm: (exam: ExamChoice) => void;
  onClose: () => void;
}

/** The exams on offer, to search and choose from. */
export function ExamPicker({
  exams,
  chosen,
  placeholder,
  isSwitching,
  onConfirm,
  onClose,
}: ExamPickerProps) {
  const [text, setText] = useState('');
  const [selected, setSelected] = useState(() => preselectedExam(exams ?? [], chosen));
  const [fullHeight, setFullHeight] = useState<number>();
  const isKeyboardOpen = useKeyboardTop() !== null;

  function select(exam: ExamChoice) {
    setSelected(exam);
    // The confirm button is hidden while the keyboard is open.
    Keyboard.dismiss();
  }

  return (
    <>
      <Heading onClose={onClose} />
      {/* All but the title and the button scrolls: with large text there is room for little else. */}
      <FlatList
        // Keeps its height while a search shortens the list: nothing may move away from the finger.
        style={text !== '' && { flexBasis: fullHeight }}
        onLayout={({ nativeEvent }) => {
          if (text === '') setFullHeight(nativeEvent.layout.height);
        }}
        contentContainerClassName="gap-2 px-4 pb-4"
        data={searchExams(exams ?? [], text)}
        keyExtractor={({ country, exam, language }) => [country, exam, language].join('__')}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        ListHeaderComponent={
          <View className="gap-3 pb-1">
            <Text className="text-xs/5 text-secondary">
              Switches the content database — questions, plans and stats all follow your choice.
            </Text>
            <SearchField
              placeholder="Search exam, language or country…"
              text={text}
              // Locked until the exams have loaded: the picker is remounted then, which clears the search.
              editable={exams !== undefined}
              onChange={setText}
            />
          </View>
        }
        renderItem={({ item }) => (
          <ExamRow exam={item} isSelected={isSameExam(selected, item)} onSelect={select} />
        )}
        ListEmptyComponent={
          exams ? (
            <Text className="py-8 text-center text-sm/6 text-secondary">
              No exams match “{text}”.
            </Text>
          ) : (
            <>{placeholder}</>
          )
        }
      />
      {/* While the keyboard is open, the search results need the room. */}
      {!isKeyboardOpen && (
        <View className="gap-2.5 border-t border-border p-4">
          <WideButton
            isFilled
            label="Confirm selection"
            busy={isSwitching}
            disabled={!selected}
            onPress={() => selected && onConfirm(selected)}
          />
          <View className="flex-row items-center justify-center gap-1.5">
            <Icon name="alert-triangle" size={13} color={tints.amber} />
            <Text className="shrink text-xs/5 text-secondary">
              This switches your content database.
            </Text>
          </View>
        </View>
      )}
    </>
  );
}

function Heading({ onClose }: { onClose: () => void }) {
  return (
    <View className="flex-row items-start gap-3 px-4 pt-5 pb-1">
      <View className="flex-1">
        <Text className="text-xs/5 font-bold tracking-widest text-accent uppercase">
          Change Exam
        </Text>
        <Text
          accessibilityRole="header"
          // With the largest letters, a title of two lines would leave no exam in sight.
          maxFontSizeMultiplier={1.3}
          className="text-xl/7 font-bold text-text-strong"
        >
          Select your exam
        </Text>
      </View>
      <IconButton icon="x" label="Close" onPress={onClose} className="-my-2 -mr-2.5" />
    </View>
  );
}

interface ExamRowProps {
  exam: ExamChoice;
  isSelected: boolean;
  onSelect: (exam: ExamChoice) => void;
}

function ExamRow({ exam, isSelected, onSelect }: ExamRowProps) {
  const { accent, border } = useThemeColors();
  const { exam: name, language, country } = displayTexts(exam);
  return (
    <Tappable
      role="radio"
      aria-checked={isSelected}
      className="flex-row items-center gap-2.5 rounded-2xl border p-2.5 active:opacity-70"
      style={
        isSelected
          ? { borderColor: accent, backgroundColor: withAlpha(accent, '1a') }
          : { borderColor: border }
      }
      onPress={() => onSelect(exam)}
    >
      <IconTile icon={BookIcon} tint={accent} size={36} />
      <View className="flex-1">
        {/* Wraps, so that a long name doesn't hide the language: exams may differ in nothing else. */}
        <View className="flex-row flex-wrap gap-x-1.5">
          <Text className="text-sm/6 font-bold text-text-strong">{name}</Text>
          {!!language && <Text className="text-sm/6 text-secondary">({language})</Text>}
        </View>
        <Text numberOfLines={1} className="text-xs/5 text-secondary">
          {country}
        </Text>
      </View>
      {isSelected && <Icon name="check" size={20} color={accent} />}
    </Tappable>
  );
}
