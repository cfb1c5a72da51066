import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { BackHandler } from 'react-native';

type Step = () => void;

const steps: Step[] = [];

/** Goes back a step within the screen in front, if it has one. */
export function takeBackStep(): boolean {
  const step = steps.at(-1);
  step?.();
  return step !== undefined;
}

/**
 * While the screen is in front, the system's back action does this in place of leaving it. Null leaves
 * the action to the navigation.
 */
export function useBackStep(step: Step | null): void {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || !step) return;
    steps.push(step);
    // The phone asks it; in a browser it does nothing, and `useBrowserBack` asks here. A listener of
    // its own: one that is shared would go with the first step that ends.
    const onPhone = BackHandler.addEventListener('hardwareBackPress', () => takeBackStep());
    return () => {
      steps.splice(steps.indexOf(step), 1);
      onPhone.remove();
    };
  }, [isFocused, step]);
}
