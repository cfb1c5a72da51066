/*
 * Lays out the capture sheet and connects its parts to state that the parent holds. Fields come in
 * through `fields`, and each edit goes back through `change`, which wraps it in an event for
 * `dispatch`. Saving runs through `useSaveCapture`, which gets the form's props together with the
 * folder reader and the toast. The form itself keeps only what concerns display: the toast, the
 * scroll position and the height held during a topic search.
 */
import { useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { TodoItem } from '../../api/shapes/organisers';
import { IconButton } from '../../ui/IconButton';
import type { ShowToast } from '../../ui/Toast';
import { CaptureContextField } from './CaptureContextField';
import type { CaptureFields, ChangeFields } from './captureFields';
import type { CaptureEvent, CaptureItem } from './captureState';
import { CaptureSection } from './CaptureSection';
import { CaptureText } from './CaptureText';
import { CaptureToast, useCaptureToast } from './CaptureToast';
import { DueDateField } from './DueDateField';
import { FocusToggle } from './FocusToggle';
import { FolderPicker } from './FolderPicker';
import { PriorityField } from './PriorityField';
import { QuickSearch } from './QuickSearch';
import { SaveButtons } from './SaveButtons';
import { TopicSearch } from './TopicSearch';
import { useNoteFolders } from './useNoteFolders';
import { useSaveCapture } from './useSaveCapture';

/**
 * Pairs of field name and caption, drawn side by side in this order. `as const` keeps the names as
 * literal types, so `fields[name]` is checked against the fields of `CaptureFields`.
 */
const CONTEXT = [
  ['subject', 'Subject'],
  ['topic', 'Topic'],
  ['subtopic', 'Subtopic'],
] as const;

interface CaptureFormProps {
  fields: CaptureFields;
  /**
   * Not read by the form itself: like `onSaved` and `onSignIn`, it reaches `useSaveCapture`
   * through the spread props.
   */
  item: CaptureItem;
  dispatch: (event: CaptureEvent) => void;
  /**
   * Null for a new entry. Otherwise the heading says "Edit Task", the folder picker is left out
   * and the save buttons are told that they edit.
   */
  existingTodo: TodoItem | null;
  /** The sheet's current content is being saved. */
  isSaving: boolean;
  /** A save is in flight: of the current content, or of what the sheet held before. */
  isBusy: boolean;
  onSaved: ShowToast;
  /** Called after a save, and before a sign-in. */
  onClose: () => void;
  /** Called when a guest goes to the sign-in to save the content. */
  onSignIn?: () => void;
  /** Called by the close button. */
  onLeave: () => void;
}

/** The content of the sheet, mounted anew at each opening. */
export function CaptureForm(props: CaptureFormProps) {
  'use memo';
  const { fields, dispatch, existingTodo, isSaving, isBusy, onLeave } = props;
  // Takes either an object with the changed fields or a function that derives them from the fields
  // held at that moment. The function suits changes made after an await, when `fields` of this
  // render may be out of date.
  const change: ChangeFields = (changes) => dispatch({ type: 'change', change: changes });
  // Shared by the whole sheet, so a new message replaces the one on display. The toast is keyed by
  // its id: each message mounts a new view, and its animation starts from the beginning.
  const { toast, showToast } = useCaptureToast();
  // `folders` fills the picker, while `readFolders` is handed to the save.
  const { folders, readFolders } = useNoteFolders();
  const saveCapture = useSaveCapture({ ...props, readFolders, showToast });
  const scroll = useRef<ScrollView>(null);
  // The position is measured from the top of the scrolled content, which is what a section's
  // layout gives as long as the section is a direct child of the `ScrollView`.
  const reveal = (y: number) => scroll.current?.scrollTo({ y });
  // The form keeps its greatest height during a search. If it shrank with fewer results while it is scrolled to its
  // end, the results would move under the finger.
  const isSearching = fields.topicSearch !== '';
  // The greatest content height since the search began, used as the minimum height. With heights
  // of 700, 900 and then 650 during a search, the content stays 900 high. Once the search text is
  // empty the minimum is 0 again, and the next change of size resets this value, so that a later
  // search doesn't start from an old height.
  const [highest, setHighest] = useState(0);

  return (
    <>
      <View className="min-h-13 flex-row items-center py-1 pl-4">
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          {existingTodo ? 'Edit Task' : 'New Task / Note'}
        </Text>
        <FocusToggle showToast={showToast} onClose={props.onClose} />
        <IconButton icon="x" label="Close" onPress={onLeave} />
      </View>
      <ScrollView
        ref={scroll}
        className="shrink"
        contentContainerClassName="gap-4 px-4 pb-4"
        contentContainerStyle={{ minHeight: isSearching ? highest : 0 }}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={(_width, height) =>
          setHighest(isSearching ? Math.max(highest, height) : 0)
        }
      >
        <CaptureSection caption="Context">
          <View className="flex-row gap-2">
            {CONTEXT.map(([name, caption]) => (
              <View key={name} className="flex-1">
                <CaptureContextField
                  caption={caption}
                  text={fields[name]}
                  onChange={(text) => change({ [name]: text })}
                />
              </View>
            ))}
          </View>
        </CaptureSection>
        <CaptureContextField
          caption="Title (notes)"
          placeholder="Note title"
          maxLength={200}
          isLocked={isSaving}
          text={fields.title}
          onChange={(title) => change({ title })}
        />
        {!existingTodo && (
          <FolderPicker
            chosenId={fields.folderId}
            isOpen={fields.isFolderListOpen}
            folders={folders}
            change={change}
            reveal={reveal}
          />
        )}
        <CaptureText fields={fields} isLocked={isSaving} change={change} showToast={showToast} />
        {fields.mode === 'todo' && (
          <>
            <PriorityField
              priority={fields.priority}
              onChange={(priority) => change({ priority })}
            />
            <DueDateField
              dueDate={fields.dueDate}
              isOpen={fields.isCalendarOpen}
              change={change}
              reveal={reveal}
            />
          </>
        )}
        <TopicSearch
          text={fields.topicSearch}
          change={change}
          showToast={showToast}
          reveal={reveal}
        >
          <QuickSearch fields={fields} showToast={showToast} />
        </TopicSearch>
      </ScrollView>
      <SaveButtons
        isEditing={existingTodo !== null}
        isBusy={isBusy}
        isDisabled={fields.text.trim() === ''}
        onSave={(kind) => void saveCapture(kind)}
      />
      {toast && <CaptureToast key={toast.id} {...toast} />}
    </>
  );
}
