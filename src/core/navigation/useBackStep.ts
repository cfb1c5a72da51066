import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { BackHandler } from 'react-native';

type Step = () => void;

const steps: Step[] = [];

/** Goes back one step within the focused screen. False if it has none. */
export function takeBackStep(): boolean {
  const step = steps.at(-1);
  step?.();
  return step !== undefined;
}

/** While the screen is focused, the system's back action calls `step` instead of leaving. Null leaves as usual. */
export function useBackStep(step: Step | null): void {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || !step) return;
    steps.push(step);
    // Only phones call this; in a browser, `useBrowserBack` calls `takeBackStep`. Each step needs its own listener:
    // removing a shared function would remove it for all.
    const onPhone = BackHandler.addEventListener('hardwareBackPress', () => takeBackStep());
    return () => {
      steps.splice(steps.indexOf(step), 1);
      onPhone.remove();
    };
  }, [isFocused, step]);
}
