import { useNavigation } from '@react-navigation/native';
import { useEffect, useReducer } from 'react';

/** Draws anew whenever the screen comes to the front: for what is read from the phone. */
export function useDrawnOnVisit(): void {
  const navigation = useNavigation();
  const [, draw] = useReducer((visits: number) => visits + 1, 0);
  useEffect(() => navigation.addListener('focus', draw), [navigation]);
}
