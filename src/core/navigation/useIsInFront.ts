import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/** Asks whether this screen is open and in front: what comes late must not open over another one. */
export function useIsInFront(): () => boolean {
  const navigation = useNavigation();
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return () => isMounted.current && navigation.isFocused();
}
