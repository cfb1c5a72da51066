import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSessionExpired } from '../../../core/session/sessionExpired';
import { useCurrentUser } from '../../../core/session/useCurrentUser';

/** Closes this screen, wherever it is in the stack, as soon as a user is signed in. */
export function useCloseOnSignIn(): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const user = useCurrentUser();
  const hasExpired = useSessionExpired();
  useEffect(() => {
    if (!user || hasExpired || !navigation.canGoBack()) return;
    // Without `source` and `target`, the top screen would close, which may be another one.
    const target = navigation.getState()?.key;
    navigation.dispatch({ ...CommonActions.goBack(), source: key, target });
  }, [user, hasExpired, navigation, key]);
}
