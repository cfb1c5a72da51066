/*
 * One due subtopic with its buttons, which a tap on "Done" swaps for the question how well it was
 * remembered. The answer goes up to the parent, which records it, while removing the subtopic is
 * done here with a request of the row's own. The buttons are off during either, and stay off after
 * a successful removal until the parent's list drops the row.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useRemoveRevisionMutation } from '../../../api/revisionScheduleApi';
import { sayRefused } from '../../../api/sayIfRefused';
import type { RecallQuality, RevisionEntry } from '../../../api/shapes/study';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { wasAborted } from '../../../core/requests/failureMessage';
import { LadderPills } from '../../../syllabus/LadderPills';
import { openRevisionMaterial } from '../../../syllabus/openRevisionMaterial';
import { RecallButtons } from '../../../syllabus/RecallButtons';
import { RowCloseButton } from '../../../syllabus/RowCloseButton';
import { unitTitle } from '../../../syllabus/unitTitle';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints } from '../../../ui/theme';

/**
 * Made once, outside the component: an icon component created during a render would be a new type
 * each time, and React would mount it afresh.
 */
const Book = featherIcon('book-open');
const Tick = featherIcon('check');

interface RevisionDueRowProps {
  entry: RevisionEntry;
  /** Says where the subtopic belongs: another one has the same title. */
  showsPlace: boolean;
  /** A revision is being recorded, of any subtopic. */
  isOff: boolean;
  /**
   * Called after the question has closed. The row does not wait for the outcome; it learns from
   * isOff that the recording is under way.
   */
  onRate: (entry: RevisionEntry, quality: RecallQuality) => void;
}

/** A subtopic to revise: opens its material, and asks how well it was remembered. */
export function RevisionDueRow({ entry, showsPlace, isOff, onRate }: RevisionDueRowProps) {
  // Each row keeps its own, so several can be asking at once. It is lost when the row unmounts,
  // for instance on a change of page.
  const [isAsking, setAsking] = useState(false);
  // Belongs to this row alone, so removing one subtopic does not turn off the others.
  const [remove, removal] = useRemoveRevisionMutation();
  const title = unitTitle(entry);
  // A removed subtopic stays listed until the new list has loaded.
  const disabled = isOff || removal.isLoading || removal.isSuccess;

  // Success needs no step here, as the row goes with the next list. After a failure removal is
  // neither loading nor successful, so the buttons work again and the user can retry.
  async function removeEntry() {
    // The mutation resolves with an error instead of throwing, so the result has to be looked at;
    // a try block would not catch a refusal.
    const { error } = await remove({ subTopicId: entry.subTopicId });
    // A request that was aborted is not a refusal, so nothing is said about it.
    if (error && !wasAborted(error)) sayRefused(title, error);
  }

  return (
    <View className="border-t border-border pt-2 pb-1.5">
      <Text numberOfLines={1} className="text-sm/6 font-semibold text-text-strong">
        {title}
      </Text>
      {showsPlace && (
        <Text numberOfLines={2} className="text-xs/5 text-secondary">
          {joined([entry.mainTopic, entry.topic].map(displayText), ' › ')}
        </Text>
      )}
      <LadderPills stage={entry.stage} />
      <View className="flex-row items-center justify-end gap-1.5">
        {isAsking ? (
          <>
            <Text className="shrink grow text-xs/5 text-secondary">Did you remember it?</Text>
            {/*
             * Stands where "Done" was. At the end of the row, an impatient second tap would hit "Remove", which
             * returns there.
             */}
            <RowCloseButton
              label={`Don't rate ${title}`}
              className="mr-9.5"
              onPress={() => setAsking(false)}
            />
          </>
        ) : (
          <>
            <PillButton
              label="Revise"
              accessibilityLabel={`Revise ${title}`}
              icon={Book}
              disabled={disabled}
              onPress={() => openRevisionMaterial(entry)}
            />
            <PillButton
              label="Done"
              accessibilityLabel={`Done: ${title}`}
              icon={Tick}
              tint={tints.emerald}
              disabled={disabled}
              onPress={() => setAsking(true)}
            />
            <RowCloseButton
              label={`Remove ${title}`}
              disabled={disabled}
              onPress={() => void removeEntry()}
            />
          </>
        )}
      </View>
      {isAsking && (
        <RecallButtons
          disabled={disabled}
          onRate={(quality) => {
            // Closes the question before the outcome is known. If the recording fails, the user
            // starts again from "Done".
            setAsking(false);
            onRate(entry, quality);
          }}
        />
      )}
    </View>
  );
}
