import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { leaveText } from '../unsavedText';

/** Asks, however the screen is left, before it takes words along that are nowhere else. */
export function useTextBeforeLeaving(isUnsaved: boolean): void {
  const navigation = useNavigation();
  const [leaving, setLeaving] = useState<NavigationAction>();
  usePreventRemove(isUnsaved && !leaving, ({ data }) =>
    leaveText(true, () => setLeaving(data.action)),
  );
  useEffect(() => {
    if (leaving) navigation.dispatch(leaving);
  }, [leaving, navigation]);
}
