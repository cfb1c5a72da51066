import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { RecallQuality, RevisionEntry } from '../../../api/shapes/study';
import { displayText } from '../../../core/displayText';
import { pluralize } from '../../../core/pluralize';
import { percentOf } from '../../../core/percent';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { LadderPills } from '../../../syllabus/LadderPills';
import { RecallButtons } from '../../../syllabus/RecallButtons';
import { unitTitle } from '../../../syllabus/unitTitle';
import { Bar } from '../../../ui/Bar';
import { BottomSheet } from '../../../ui/BottomSheet';
import { IconButton } from '../../../ui/IconButton';
import { featherIcon, Icon, Trophy } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';

const Book = featherIcon('book-open');
const Check = featherIcon('check-circle');

const TITLE = 'Revision session';

interface RevisionSessionSheetProps {
  /** Read only when the sheet opens. */
  queue: RevisionEntry[];
  /** False while another screen is focused, which the sheet would cover. */
  isShown: boolean;
  /** A rating is in flight, perhaps from before the session. Only one can be recorded at a time. */
  isBusy: boolean;
  onOpenMaterial: (entry: RevisionEntry) => void;
  /** Resolves to true once the revision is recorded or queued on the phone. Then the next subtopic follows. */
  onRate: (entry: RevisionEntry, quality: RecallQuality) => Promise<boolean>;
  onClose: () => void;
}

/** Goes through the due subtopics one by one. */
export function RevisionSessionSheet(props: RevisionSessionSheetProps) {
  const { queue, isShown, isBusy, onOpenMaterial, onRate, onClose } = props;
  const [entries] = useState(queue);
  const [reviewed, setReviewed] = useState(0);
  const { isRunning: isSaving, run } = useOneAtATime();

  const total = entries.length;
  const entry = entries[reviewed];
  useEffect(() => {
    if (!total) onClose();
  }, [total, onClose]);
  if (!total) return null;

  const rate = (rated: RevisionEntry, quality: RecallQuality) =>
    run(async () => {
      if (await onRate(rated, quality)) setReviewed((count) => count + 1);
    });

  return (
    <BottomSheet visible={isShown} title={TITLE} onClose={onClose} maxHeight="92%">
      <View className="px-5 pt-1 pb-3">
        <View className="flex-row items-center gap-2.5">
          <Icon name="book-open" size={18} color={tints.indigo} />
          <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
            {TITLE}
          </Text>
          <Text accessibilityLiveRegion="polite" className="text-xs/5 font-semibold text-secondary">
            {entry ? `${reviewed + 1} of ${total}` : `${reviewed} reviewed`}
          </Text>
          <IconButton icon="x" label="Close" className="-mr-2.5" onPress={onClose} />
        </View>
        <Bar percent={percentOf(reviewed, total)} height={4} color={tints.indigo} />
      </View>
      {/* The key resets the scroll position for each subtopic. */}
      <ScrollView
        key={reviewed}
        keyboardShouldPersistTaps="handled"
        className="shrink"
        contentContainerClassName="gap-4 px-5 pb-3"
      >
        {entry ? (
          <>
            <EntryToRevise entry={entry} />
            <WideButton
              icon={Book}
              label="Open the material"
              hasArrow
              onPress={() => onOpenMaterial(entry)}
            />
            <View className="gap-2">
              <Text className="text-center text-sm/6 font-semibold text-text">
                How well did you remember it?
              </Text>
              <RecallButtons
                withHints
                disabled={isSaving || isBusy}
                onRate={(quality) => void rate(entry, quality)}
              />
            </View>
          </>
        ) : (
          <>
            <Summary reviewed={reviewed} />
            <WideButton icon={Check} label="Done" isFilled onPress={onClose} />
          </>
        )}
      </ScrollView>
    </BottomSheet>
  );
}

function EntryToRevise({ entry }: { entry: RevisionEntry }) {
  const mainTopic = displayText(entry.mainTopic);
  return (
    <View>
      {mainTopic ? (
        <Text numberOfLines={1} className="text-xs/5 font-bold text-secondary uppercase">
          {mainTopic}
        </Text>
      ) : null}
      <Text className="text-xl/8 font-bold text-text-strong">{unitTitle(entry)}</Text>
      <Text className="mb-2 text-sm/6 text-secondary">{displayText(entry.topic)}</Text>
      <LadderPills stage={entry.stage} />
    </View>
  );
}

function Summary({ reviewed }: { reviewed: number }) {
  return (
    <View className="items-center gap-2 py-4">
      <Trophy size={40} color={tints.emerald} />
      <Text className="text-center text-xl/8 font-bold text-text-strong">Session complete 🎉</Text>
      <Text className="text-center text-sm/6 text-secondary">
        {`You reviewed ${pluralize(reviewed, 'subtopic')}. Each one's next pass is now scheduled around how well you recalled it.`}
      </Text>
    </View>
  );
}
