import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useHasRunOut } from '../../../core/session/runOut';
import { useCurrentUser } from '../../../core/session/useCurrentUser';

/** Closes this screen, wherever in the stack it is, as soon as somebody is signed in. */
export function useCloseOnSignIn(): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const user = useCurrentUser();
  const hasRunOut = useHasRunOut();
  useEffect(() => {
    if (!user || hasRunOut || !navigation.canGoBack()) return;
    // Without the two keys the screen on top would close, which may be another one.
    const target = navigation.getState()?.key;
    navigation.dispatch({ ...CommonActions.goBack(), source: key, target });
  }, [user, hasRunOut, navigation, key]);
}
