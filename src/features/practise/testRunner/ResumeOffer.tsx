import { Text, View } from 'react-native';
import { Tappable } from '../../../ui/Tappable';

interface ResumeOfferProps {
  answered: number;
  total: number;
  onResume: () => void;
  onStartFresh: () => void;
}

/** Stands over the question until the user has decided about an earlier, unfinished run. */
export function ResumeOffer({ answered, total, onResume, onStartFresh }: ResumeOfferProps) {
  return (
    <View className="mx-3 mt-2 gap-2 rounded-2xl border border-accent/40 bg-accent/10 px-3.5 py-2.5">
      <View>
        <Text className="text-sm/6 font-bold text-text-strong">Resume previous session?</Text>
        <Text className="text-xs/5 text-text">
          {`You answered ${answered} of ${total} questions.`}
        </Text>
      </View>
      <View className="flex-row gap-2">
        <OfferButton label="Resume" isMain onPress={onResume} />
        <OfferButton label="Start fresh" onPress={onStartFresh} />
      </View>
    </View>
  );
}

interface OfferButtonProps {
  label: string;
  isMain?: boolean;
  onPress: () => void;
}

function OfferButton({ label, isMain = false, onPress }: OfferButtonProps) {
  return (
    <Tappable
      label={label}
      className={`min-h-11 flex-1 items-center justify-center rounded-xl border border-accent px-3 active:opacity-80 ${isMain ? 'bg-accent' : ''}`}
      onPress={onPress}
    >
      <Text className={`text-sm font-bold ${isMain ? 'text-white' : 'text-accent'}`}>{label}</Text>
    </Tappable>
  );
}
