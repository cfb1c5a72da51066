import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/** Gives a function that tells whether this screen is still focused: a late answer must not open over another one. */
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
