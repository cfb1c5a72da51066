import { Text, View } from 'react-native';
import { TextButton } from '../../../ui/TextButton';

interface NoteNoticeProps {
  children: string;
  /** Without it, the notice has no button. */
  onClose?: () => void;
}

/** A warning that a text isn't saved in the account, or is now in another note. */
export const NoteNotice = ({ children, onClose }: NoteNoticeProps) => (
  <View
    role="alert"
    accessibilityLiveRegion="polite"
    collapsable={false}
    className="flex-row items-center border-b border-amber-500/40 bg-amber-50 px-4 py-2.5 dark:bg-amber-500/10"
  >
    <Text className="flex-1 text-sm/5 text-amber-900 dark:text-amber-200">{children}</Text>
    {onClose && <TextButton label="OK" className="-my-2 -mr-2" onPress={onClose} />}
  </View>
);
