import { useState, type ComponentProps, type ReactNode, type Ref } from 'react';
import { Text, TextInput, View } from 'react-native';
import { IconButton } from './IconButton';
import { useThemeColors } from './theme';

export interface TextFieldProps extends ComponentProps<typeof TextInput> {
  ref?: Ref<TextInput>;
  label?: string;
  /** Pass an empty text to reserve the line: a later error then moves nothing. */
  error?: string;
  valid?: boolean;
  leftIcon?: ReactNode;
}

const borders = {
  error: 'border-rose-500',
  valid: 'border-emerald-500/60',
  neutral: 'border-border',
};

/** A text input with its label and error. A password can be made visible. */
export function TextField({
  label,
  error,
  valid = false,
  leftIcon,
  secureTextEntry = false,
  ...input
}: TextFieldProps) {
  const [isHidden, setHidden] = useState(true);
  const { accent, muted } = useThemeColors();
  const border = borders[error ? 'error' : valid ? 'valid' : 'neutral'];
  const isLocked = input.editable === false;

  return (
    <View className="gap-1">
      {label && <Text className="text-xs font-semibold text-secondary uppercase">{label}</Text>}
      <View
        className={`flex-row items-center gap-2.5 rounded-xl border bg-bg px-3.5 web:outline-accent web:focus-within:outline-2 ${border} ${isLocked ? 'opacity-50' : ''}`}
      >
        {leftIcon}
        <TextInput
          accessibilityLabel={label}
          placeholderTextColor={muted}
          secureTextEntry={secureTextEntry && isHidden}
          textAlignVertical={input.multiline ? 'top' : 'center'}
          className={`min-w-0 flex-1 text-base text-text web:resize-none web:outline-none ${input.multiline ? 'h-30 py-3' : 'min-h-12'}`}
          {...input}
        />
        {secureTextEntry && (
          <IconButton
            icon={isHidden ? 'eye-off' : 'eye'}
            label={isHidden ? 'Show password' : 'Hide password'}
            size={18}
            tint={isHidden ? muted : accent}
            className="-mr-3.5 -ml-2.5"
            onPress={() => setHidden(!isHidden)}
          />
        )}
      </View>
      {error !== undefined && (
        <Text
          accessibilityLiveRegion="polite"
          className="min-h-4 pl-1 text-xs text-rose-600 dark:text-rose-400"
        >
          {error}
        </Text>
      )}
    </View>
  );
}
