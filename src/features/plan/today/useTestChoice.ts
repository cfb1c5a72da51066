import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import {
  readCustomTestConfig,
  saveCustomTestConfig,
  type CustomTestConfig,
} from '../../../questions/customTestConfig';

const read = () => readCustomTestConfig(20);

/** The settings of the next test, shared with the full test builder. */
export function useTestChoice() {
  const isFocused = useIsFocused();
  const [choice, setChoice] = useState(read);

  // The page stays mounted under the full builder: read its changes on return.
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused);
    if (isFocused) setChoice(read());
  }

  // Saved at once, so that the full builder starts with what this card shows, even if nothing was ever chosen.
  useEffect(() => {
    const { subjects, questionCount } = read();
    saveCustomTestConfig({ subjects, questionCount });
  }, []);

  function change(changed: Partial<Pick<CustomTestConfig, 'subjects' | 'questionCount'>>) {
    setChoice({ ...choice, ...changed });
    saveCustomTestConfig(changed);
  }
  return { choice, change };
}
