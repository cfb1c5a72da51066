import { useEffect, useState } from 'react';
import { kv, trySet, tryStore } from '../core/kv';
import { STALENESS_WINDOWS, storedWindow } from './reviewWindows';
import { ChipRow } from '../ui/ChipRow';

/** The window of days that a screen was left with; 0 stands for any time. */
export function useStoredWindow(key: string, fallback: number) {
  const [days, setDays] = useState(() =>
    storedWindow(
      tryStore(() => kv.getString(key)),
      fallback,
    ),
  );
  useEffect(() => void trySet(key, String(days)), [key, days]);
  return [days, setDays] as const;
}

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
