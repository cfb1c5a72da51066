import { useNavigation } from '@react-navigation/native';
import { useEffect, useReducer } from 'react';

/**
 * Re-renders whenever the screen comes to the front: what it reads from the phone's storage may have changed.
 */
export function useRenderOnFocus(): void {
  const navigation = useNavigation();
  const [, draw] = useReducer((visits: number) => visits + 1, 0);
  useEffect(() => navigation.addListener('focus', draw), [navigation]);
}
