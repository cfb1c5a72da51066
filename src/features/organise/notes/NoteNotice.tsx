import { Text, View } from 'react-native';
import { TextButton } from '../../../ui/TextButton';

interface NoteNoticeProps {
  children: string;
  /** Without it, the notice stays for as long as it is true. */
  onRead?: () => void;
}

/** What the user must know about words that aren't where they seem to be. */
export const NoteNotice = ({ children, onRead }: NoteNoticeProps) => (
  <View
    role="alert"
    accessibilityLiveRegion="polite"
    className="flex-row items-center border-b border-amber-500/40 bg-amber-50 px-4 py-2.5 dark:bg-amber-500/10"
  >
    <Text className="flex-1 text-sm/5 text-amber-900 dark:text-amber-200">{children}</Text>
    {onRead && <TextButton label="OK" className="-my-2 -mr-2" onPress={onRead} />}
  </View>
);
