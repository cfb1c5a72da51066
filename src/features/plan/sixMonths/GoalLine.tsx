import { Text, View } from 'react-native';
import { useUpdateSixMonthChallengeGoalMutation } from '../../../api/sixMonthsApi';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { useState } from 'react';
import { useUnsavedTextGuard } from '../../../core/navigation/leaveGuard';
import { useDraft } from '../../../core/useDraft';
import { IconButton } from '../../../ui/IconButton';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { TextField } from '../../../ui/TextField';
import { tints, useThemeColors } from '../../../ui/theme';

/** The goal of the run, which can be edited. */
export function GoalLine({ goal }: { goal: string | undefined }) {
  const [isEditing, setEditing] = useState(false);
  const form = useDraft(
    'challengeGoal',
    { title: goal ?? '' },
    { isEdit: true, isShown: isEditing },
  );
  const { title } = form.words;
  const [update] = useUpdateSixMonthChallengeGoalMutation();
  const untilRead = useAwaitRefetch();
  const { muted } = useThemeColors();
  useUnsavedTextGuard(form);

  async function save() {
    const isSaved = await form.save(() => update(title), {
      refusedText: 'Could not save',
      until: () => untilRead('getSixMonthChallenge'),
    });
    if (isSaved) setEditing(false);
  }

  if (!isEditing) {
    return (
      <Tappable
        label="Edit what this challenge is for"
        className="min-h-11 flex-row items-center gap-2 active:opacity-60"
        onPress={() => setEditing(true)}
      >
        <Icon name="target" size={16} color={tints.violet} />
        <Text className="shrink text-lg/7 font-bold text-text-strong">{goal || 'Add a goal'}</Text>
        <Icon name="edit-2" size={13} color={muted} />
      </Tappable>
    );
  }
  return (
    <View className="flex-row items-center gap-1">
      <View className="min-w-0 flex-1">
        <TextField
          accessibilityLabel="What is this for?"
          placeholder="What is this for?"
          autoFocus
          maxLength={140}
          returnKeyType="done"
          blurOnSubmit={false}
          value={title}
          onChangeText={(text) => form.write({ title: text })}
          onSubmitEditing={() => void save()}
        />
      </View>
      <IconButton
        icon="check"
        label="Save goal"
        tint={tints.emerald}
        disabled={form.isSaving}
        onPress={() => void save()}
      />
    </View>
  );
}
