import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { WideButton } from '../../../ui/WideButton';

export interface ResumeOfferProps {
  /** The title of the earlier test, if it differs from that of the test on the screen. */
  title?: string;
  answered: number;
  total: number;
  onResume: () => void;
  onStartFresh: () => void;
}

/** Offers an earlier, unfinished run. Stays until the user has decided. */
export function ResumeOffer({ title, answered, total, onResume, onStartFresh }: ResumeOfferProps) {
  return (
    <View className="mx-3 mt-2 gap-2 rounded-2xl border border-accent/40 bg-accent/10 px-3.5 py-2.5">
      <View>
        <Text className="text-sm/6 font-bold text-text-strong">Resume previous session?</Text>
        {title && <Text className="text-xs/5 font-semibold text-text">{title}</Text>}
        <Text className="text-xs/5 text-text">
          {`You answered ${answered} of ${pluralize(total, 'question')}.`}
        </Text>
      </View>
      <View className="flex-row gap-2">
        <WideButton label="Resume" isFilled className="flex-1" onPress={onResume} />
        <WideButton label="Start fresh" isOutlined className="flex-1" onPress={onStartFresh} />
      </View>
    </View>
  );
}
