import type { StoredKey } from '../core/storedKeys';
import { useStored } from '../core/useStored';
import { ChipRow } from '../ui/ChipRow';
import { STALENESS_WINDOWS, storedWindow } from './reviewWindows';

/** The window of days last chosen on a screen; 0 stands for any time. */
export const useStoredWindow = (key: StoredKey, fallback: number) =>
  useStored(key, (stored) => storedWindow(stored, fallback));

interface WindowChipsProps {
  label: string;
  /** Added to each label, as in "3 days+". */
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
