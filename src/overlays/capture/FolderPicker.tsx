/*
 * Shows the chosen folder and, when opened, a scrollable list to pick another from. The choice and
 * the open state are fields of the capture, and picking a row sets the folder and closes the list
 * in a single change. The default folder is represented by a null id throughout.
 */
import { Keyboard, ScrollView, Text } from 'react-native';
import { DEFAULT_FOLDER, isDefaultFolder, type FolderChoice } from '../../organisers/folders';
import { Icon } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { useThemeColors } from '../../ui/theme';
import type { ChangeFields } from './captureFields';
import { CaptureSection } from './CaptureSection';

interface FolderPickerProps {
  /** Null is the default folder. */
  chosenId: string | null;
  isOpen: boolean;
  change: ChangeFields;
  /**
   * Expected in display order, parents before their children: the rows keep this order and show
   * nesting only by indentation.
   */
  folders: readonly FolderChoice[];
  reveal: (y: number) => void;
}

/**
 * A folder at depth 2 gets two indents and then the arrow; one at depth 0 keeps its plain label.
 */
const nested = ({ label, depth }: FolderChoice) =>
  depth > 0 ? `${'  '.repeat(depth)}↳ ${label}` : label;

/** Chooses the folder of a new note. */
export function FolderPicker(props: FolderPickerProps) {
  const { chosenId, isOpen, folders, change, reveal } = props;
  const { muted } = useThemeColors();
  // Undefined for null, and also for an id that isn't among `folders`, for instance while the list
  // is empty. The field then shows the default folder's name.
  const chosen = folders.find(({ id }) => id === chosenId);
  // The default folder comes first under a null id. Entries of `folders` that stand for it are
  // filtered out, or it would be listed twice.
  const rows = [
    { id: null, text: DEFAULT_FOLDER },
    ...folders
      .filter((folder) => !isDefaultFolder(folder))
      .map((folder) => ({ id: folder.id, text: nested(folder) })),
  ];

  function toggle() {
    // Makes room for the list, which opens below the field.
    Keyboard.dismiss();
    change({ isFolderListOpen: !isOpen });
  }

  return (
    <CaptureSection caption="Folder" isOpen={isOpen} reveal={reveal}>
      <Tappable
        label={`Folder: ${chosen?.label ?? DEFAULT_FOLDER}`}
        aria-expanded={isOpen}
        className="min-h-11 flex-row items-center gap-2 rounded-lg border border-border bg-bg px-2.5 active:opacity-70"
        onPress={toggle}
      >
        <Icon name="folder" size={16} color={muted} />
        <Text className="flex-1 py-1 text-sm/6 text-text">{chosen?.label ?? DEFAULT_FOLDER}</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={muted} />
      </Tappable>
      {isOpen && (
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          className="max-h-45 rounded-lg border border-border bg-bg"
        >
          {rows.map(({ id, text }) => {
            // Compares with the folder that was found, not with `chosenId`: an id without a folder
            // marks the default row, in agreement with the name shown above.
            const isChosen = id === (chosen?.id ?? null);
            return (
              <Tappable
                key={id}
                selected={isChosen}
                className="min-h-11 justify-center px-2.5 py-1 active:opacity-60"
                onPress={() => change({ folderId: id, isFolderListOpen: false })}
              >
                <Text className={`text-sm/6 ${isChosen ? 'font-bold text-accent' : 'text-text'}`}>
                  {text}
                </Text>
              </Tappable>
            );
          })}
        </ScrollView>
      )}
    </CaptureSection>
  );
}
