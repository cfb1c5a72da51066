import { Text, View } from 'react-native';
import type { Commitments } from '../../../api/shapes/sixMonths';
import { useUpdateSixMonthChallengeCommitmentsMutation } from '../../../api/sixMonthsApi';
import { useUntilRead } from '../../../api/useUntilRead';
import { useKeptDraft } from '../../../core/keptWords';
import { useTextBeforeLeaving } from '../../../core/navigation/leaving';
import { sayNotDone } from '../../../core/notSaved';
import { leaveText } from '../../../core/unsavedText';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { featherIcon, Icon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { PromiseList } from './PromiseList';
import { draftOf, isWritten, MAX_PROMISE_LINES, settled, type PromiseDraft } from './promises';

const Pencil = featherIcon('edit-2');

interface Drafts {
  will: PromiseDraft;
  wont: PromiseDraft;
}

/** What the user has promised for this run. */
export function PromiseCard({ commitments }: { commitments: Commitments }) {
  const { will, wont } = commitments;
  /** Null outside editing: then what the service has is shown. */
  const drafts = useKeptDraft<Drafts>('promises', { will: draftOf(will), wont: draftOf(wont) });
  const [save] = useUpdateSixMonthChallengeCommitmentsMutation();
  const untilRead = useUntilRead();
  const { isRunning, run } = useOneAtATime();
  const count = will.length + wont.length;
  const isEditing = drafts.value !== null;
  const isUnsaved =
    drafts.value !== null &&
    (isWritten(drafts.value.will, will) || isWritten(drafts.value.wont, wont));
  useTextBeforeLeaving(isUnsaved);

  const saveDrafts = () =>
    run(async () => {
      const held = drafts.get();
      if (!held) return;
      const sent = { will: settled(held.will), wont: settled(held.wont) };
      drafts.set(sent);
      const { error } = await save({
        will: [...sent.will.items],
        wont: [...sent.wont.items],
      });
      if (error) return sayNotDone(error, 'Could not save', 'Please try again.');
      await untilRead('getSixMonthChallenge');
      // What was written meanwhile is still to be saved.
      if (drafts.get() === sent) drafts.set(null);
    });

  return (
    <SurfaceCard className="gap-3 p-4">
      <View className="flex-row items-center gap-2">
        <Icon name="file-text" size={16} color={tints.violet} />
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          My promise
          {!isEditing && count > 0 && (
            <Text className="font-normal text-secondary"> · {count}</Text>
          )}
        </Text>
        {isEditing ? (
          <>
            <PillButton
              label="Cancel"
              tint={tints.slate}
              disabled={isRunning}
              onPress={() => leaveText(isUnsaved, () => drafts.set(null))}
            />
            <PillButton
              label="Save"
              tint={tints.violet}
              isFilled
              busy={isRunning}
              onPress={() => void saveDrafts()}
            />
          </>
        ) : (
          <PillButton
            label={count ? 'Edit' : 'Write it down'}
            icon={Pencil}
            tint={tints.violet}
            onPress={drafts.begin}
          />
        )}
      </View>
      {!isEditing && !count ? (
        <Tappable className="gap-1 active:opacity-60" onPress={drafts.begin}>
          <Text className="text-sm/6 font-semibold text-text">
            Decide now what this challenge means day to day.
          </Text>
          <Text className="text-sm/6 text-secondary">
            Two short lists — what you will do, and what you won&apos;t. Deciding once, while you
            are motivated, is what carries you through the days you are not.
          </Text>
        </Tappable>
      ) : (
        (['will', 'wont'] as const).map((tone) => (
          <PromiseList
            key={tone}
            tone={tone}
            draft={drafts.value?.[tone] ?? draftOf(commitments[tone])}
            isEditing={isEditing}
            onChange={(change) => {
              const held = drafts.get();
              const changed = held && change(held[tone]);
              if (held && changed !== held[tone]) drafts.set({ ...held, [tone]: changed });
            }}
          />
        ))
      )}
      {isEditing && (
        <Text className="text-xs/5 text-secondary">
          Up to {MAX_PROMISE_LINES} each. Tap any line to edit it; the arrows reorder, and the top
          “I will” is the one your reminders quote back.
        </Text>
      )}
    </SurfaceCard>
  );
}
