let count = 0;

/** For whatever is drawn over the screens while it is open; returns what to call when it closes. */
export function openLayer(): () => void {
  count += 1;
  return () => {
    count -= 1;
  };
}

/** Whether a sheet, a dialog or a menu lies over the screen in front. */
export const hasOpenLayer = (): boolean => count > 0;
