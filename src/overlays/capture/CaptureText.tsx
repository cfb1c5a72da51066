/*
 * Edits the main text of the capture and offers paste, web search and copy for it. The text lives
 * in the parent's `fields`, and edits go out through `change`. Both clipboard actions pass through
 * `withClipboard`, which turns a missing clipboard or a rejected call into an error toast, so that
 * `paste` and `copy` only deal with success.
 */
import { Text, TextInput, View } from 'react-native';
import { SEARCH_URLS } from '../../core/config';
import { clipboard } from '../../platform/clipboard';
import { openLink } from '../../platform/openLink';
import { IconButton } from '../../ui/IconButton';
import { useThemeColors } from '../../ui/theme';
import { captureQuery, type CaptureFields, type ChangeFields } from './captureFields';
import type { ShowToast } from '../../ui/Toast';

const SEARCH_LENGTH = 200;

interface CaptureTextProps {
  fields: CaptureFields;
  /** True during a save: text that is typed now would be cleared with the saved text. */
  isLocked: boolean;
  change: ChangeFields;
  showToast: ShowToast;
}

/** The main text, with buttons to paste, search and copy. */
export function CaptureText({ fields, isLocked, change, showToast }: CaptureTextProps) {
  const { muted } = useThemeColors();
  const { text, mode } = fields;
  // Whitespace alone counts as blank and disables search and copy. The clear button compares with
  // the empty string instead, so that stray spaces can still be removed.
  const isBlank = text.trim() === '';
  // Also the input's accessibility label, so both change with the mode.
  const caption = mode === 'note' ? 'Content' : 'What needs to be done?';

  // Checks for the clipboard before `action` starts. The actions are async functions, so an error
  // thrown inside them arrives as a rejection and is caught here; callers can drop the promise
  // with `void`.
  async function withClipboard(action: () => Promise<void>, failure: string) {
    if (!clipboard.isAvailable()) return showToast('Clipboard needs an app rebuild', 'error');
    await action().catch(() => showToast(failure, 'error'));
  }

  async function paste() {
    const pasted = await clipboard.read();
    // An empty clipboard ends the paste without a change or a toast.
    if (!pasted) return;
    // Uses the text held now, not the `text` of the render in which the button was pressed, since
    // the read takes time and typing may go on. "Milk" and a pasted "Eggs" become two lines; an
    // empty field gets the pasted text without a leading line break.
    change((held) => ({ text: held.text ? `${held.text}\n${pasted}` : pasted }));
    showToast('Pasted from clipboard!');
  }

  async function copy() {
    // Copies without the outer whitespace; the field itself keeps it. The success toast waits for
    // the write, so a failed one shows only the error.
    await clipboard.write(text.trim());
    showToast('Copied to clipboard!');
  }

  return (
    <View className="rounded-lg border border-border bg-bg web:outline-accent web:focus-within:outline-2">
      <View className="flex-row items-center pl-2.5">
        <Text className="flex-1 text-xs/5 font-semibold text-secondary">{caption}</Text>
        <IconButton
          size={16}
          icon="clipboard"
          label="Paste"
          disabled={isLocked}
          onPress={() => void withClipboard(paste, 'Failed to paste')}
        />
        <IconButton
          size={16}
          icon="search"
          label="Search the web"
          disabled={isBlank}
          onPress={() => void openLink(SEARCH_URLS.google + captureQuery(fields, SEARCH_LENGTH))}
        />
        <IconButton
          size={16}
          icon="copy"
          label="Copy"
          disabled={isBlank}
          onPress={() => void withClipboard(copy, 'Failed to copy')}
        />
      </View>
      <View className="flex-row">
        <TextInput
          multiline
          accessibilityLabel={caption}
          placeholder="Enter text..."
          placeholderTextColor={muted}
          textAlignVertical="top"
          className="max-h-30 min-h-16 min-w-0 flex-1 pt-0 pb-2 pl-2.5 text-base/6 text-text web:field-sizing-content web:resize-none web:outline-none"
          editable={!isLocked}
          value={text}
          onChangeText={(typed) => change({ text: typed })}
        />
        {text !== '' && !isLocked && (
          <IconButton size={16} icon="x" label="Clear text" onPress={() => change({ text: '' })} />
        )}
      </View>
    </View>
  );
}
