/** Counts down and then calls once. */
export function PracticeCountdown(_: { minutes: number; onExpire: () => void }) {
  return null;
}

export function PracticeTimerPicker(_: {
  visible: boolean;
  onPick: (minutes: number) => void;
  onClose: () => void;
}) {
  return null;
}
