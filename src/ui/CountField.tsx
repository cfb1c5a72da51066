import { useState } from 'react';
import { TextInput } from 'react-native';

const WHOLE_TEXT = { start: 0, end: 3 };

interface CountFieldProps {
  label: string;
  count: number;
  /** Takes what was typed; whatever count that gives is shown. */
  onEnter: (entry: string) => void;
}

/**
 * A count to be typed over: some number always stands in it. It is selected when the field is
 * entered, and after it was deleted: else the next digit would be added to it.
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
        // Selected, it is the user's again. A phone first tells where the deletion left the caret.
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
