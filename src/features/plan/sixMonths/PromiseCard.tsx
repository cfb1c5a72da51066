import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Commitments } from '../../../api/shapes/sixMonths';
import { useUpdateSixMonthChallengeCommitmentsMutation } from '../../../api/sixMonthsApi';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { useUnsavedTextGuard } from '../../../core/navigation/leaveGuard';
import { useDraft } from '../../../core/useDraft';
import { featherIcon, Icon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { PromiseList } from './PromiseList';
import { draftOf, MAX_PROMISE_LINES, withTypedText, type PromiseDraft } from './promises';

const Pencil = featherIcon('edit-2');

interface Drafts {
  will: PromiseDraft;
  wont: PromiseDraft;
}

const linesOf = ({ will, wont }: Drafts) => ({
  will: [...withTypedText(will).items],
  wont: [...withTypedText(wont).items],
});

/** What the user has promised to do, and not to do, during this run. */
export function PromiseCard({ commitments }: { commitments: Commitments }) {
  const { will, wont } = commitments;
  const [isEditing, setEditing] = useState(false);
  const form = useDraft<Drafts>(
    'promises',
    { will: draftOf(will), wont: draftOf(wont) },
    { textOf: linesOf, isEdit: true, isShown: isEditing },
  );
  const { isSaving } = form;
  const [update] = useUpdateSixMonthChallengeCommitmentsMutation();
  const untilRead = useAwaitRefetch();
  const count = will.length + wont.length;
  useUnsavedTextGuard(form);

  async function save() {
    form.write(({ will: first, wont: second }) => ({
      will: withTypedText(first),
      wont: withTypedText(second),
    }));
    const isSaved = await form.save(() => update(linesOf(form.words)), {
      refusedText: 'Could not save',
      until: () => untilRead('getSixMonthChallenge'),
    });
    if (isSaved) setEditing(false);
  }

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
              disabled={isSaving}
              onPress={() => form.leave(() => setEditing(false))}
            />
            <PillButton
              label="Save"
              tint={tints.violet}
              isFilled
              busy={isSaving}
              onPress={() => void save()}
            />
          </>
        ) : (
          <PillButton
            label={count ? 'Edit' : 'Write it down'}
            icon={Pencil}
            tint={tints.violet}
            onPress={() => setEditing(true)}
          />
        )}
      </View>
      {!isEditing && !count ? (
        <Tappable className="gap-1 active:opacity-60" onPress={() => setEditing(true)}>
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
            draft={isEditing ? form.words[tone] : draftOf(commitments[tone])}
            isEditing={isEditing}
            onChange={(change) =>
              form.write((current) => ({ ...current, [tone]: change(current[tone]) }))
            }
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
