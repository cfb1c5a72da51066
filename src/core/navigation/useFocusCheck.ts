import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/** Returns a function that checks whether this screen is still focused: a late answer must not open over another. */
export function useFocusCheck(): () => boolean {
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
