import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import {
  readCustomTestConfig,
  saveCustomTestConfig,
  type CustomTestConfig,
} from '../../../questions/customTestConfig';

const read = () => readCustomTestConfig(20);

/** What the next test is made of, as this card or the full builder left it. */
export function useTestChoice() {
  const isFocused = useIsFocused();
  const [choice, setChoice] = useState(read);

  // The page stays mounted under the full builder.
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused);
    if (isFocused) setChoice(read());
  }

  // The full builder begins with what is shown here, even if nothing was ever chosen.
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
