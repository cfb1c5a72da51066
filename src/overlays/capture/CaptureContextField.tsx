/*
 * Draws a captioned single-line input whose text is held by the parent: typing and the clear
 * button both report through `onChange`, and the new text comes back as `text`. A locked field
 * can't be edited and loses its clear button.
 */
import { Text, TextInput, View } from 'react-native';
import { IconButton } from '../../ui/IconButton';
import { useThemeColors } from '../../ui/theme';

interface CaptureContextFieldProps {
  caption: string;
  /**
   * Falls back to the caption, and also names the clear button: the placeholder "Note title" gives
   * "Clear Note title".
   */
  placeholder?: string;
  maxLength?: number;
  isLocked?: boolean;
  /**
   * An empty string hides the clear button; a single space is enough to show it.
   */
  text: string;
  onChange: (text: string) => void;
}

/** One line of text under its caption. */
export function CaptureContextField({
  caption,
  placeholder = caption,
  maxLength,
  isLocked = false,
  text,
  onChange,
}: CaptureContextFieldProps) {
  const { muted } = useThemeColors();
  return (
    <View className="gap-1">
      <Text className="text-xs/5 font-semibold text-secondary">{caption}</Text>
      <View className="min-h-11 flex-row items-center rounded-lg border border-border bg-bg web:outline-accent web:focus-within:outline-2">
        <TextInput
          accessibilityLabel={caption}
          placeholder={placeholder}
          placeholderTextColor={muted}
          maxLength={maxLength}
          className="min-h-11 min-w-0 flex-1 py-0 pl-2.5 text-sm text-text web:outline-none"
          editable={!isLocked}
          value={text}
          onChangeText={onChange}
        />
        {text !== '' && !isLocked && (
          <IconButton
            icon="x"
            label={`Clear ${placeholder}`}
            size={14}
            tint={muted}
            className="-mr-2"
            onPress={() => onChange('')}
          />
        )}
      </View>
    </View>
  );
}
