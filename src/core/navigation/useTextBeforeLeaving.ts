import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { leaveText } from '../unsavedText';

/** Asks, however the screen is left, before it takes words along that are nowhere else. */
export function useTextBeforeLeaving(isUnsaved: boolean): void {
  const navigation = useNavigation();
  usePreventRemove(isUnsaved, ({ data }) =>
    leaveText(true, () => navigation.dispatch(data.action)),
  );
}
