import { useStored } from '../core/useStored';
import { ChipRow } from '../ui/ChipRow';
import { STALENESS_WINDOWS, storedWindow } from './reviewWindows';

/** The window of days that a screen was left with; 0 stands for any time. */
export const useStoredWindow = (key: string, fallback: number) =>
  useStored(key, (stored) => storedWindow(stored, fallback));

interface WindowChipsProps {
  label: string;
  /** After each window: "3 days+". */
  suffix?: string;
  tint: string;
  days: number;
  onChange: (days: number) => void;
}

export function WindowChips({ label, suffix = '', tint, days, onChange }: WindowChipsProps) {
  const windows = STALENESS_WINDOWS.map((window) => ({
    value: window.value,
    label: window.label + suffix,
  }));
  return (
    <ChipRow<number>
      label={label}
      options={[{ value: 0, label: 'Any' }, ...windows]}
      value={days}
      tint={tint}
      onChange={onChange}
    />
  );
}
