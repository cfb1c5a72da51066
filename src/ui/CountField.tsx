import { useState } from 'react';
import { TextInput } from 'react-native';

const WHOLE_TEXT = { start: 0, end: 3 };

interface CountFieldProps {
  label: string;
  count: number;
  /** Gets the text as typed. The field shows the `count` that results from it. */
  onEnter: (entry: string) => void;
}

/**
 * A field for a number, which is never empty. The number is selected on focus and after a deletion: otherwise the next
 * digit would be appended to it.
 */
export function CountField({ label, count, onEnter }: CountFieldProps) {
  const [selection, setSelection] = useState<typeof WHOLE_TEXT>();
  return (
    <TextInput
      accessibilityLabel={label}
      selectTextOnFocus
      inputMode="numeric"
      maxLength={3}
      returnKeyType="done"
      value={String(count)}
      selection={selection}
      onSelectionChange={({ nativeEvent }) => {
        // Lets go of the selection once it is made. A phone first reports the caret at 0, where the deletion left it.
        if (nativeEvent.selection.end > 0) setSelection(undefined);
      }}
      onChangeText={(entry) => {
        setSelection(entry ? undefined : WHOLE_TEXT);
        onEnter(entry);
      }}
      className="h-11 w-16 rounded-xl border border-border bg-bg px-2 text-center text-base text-text web:outline-amber-500"
    />
  );
}
