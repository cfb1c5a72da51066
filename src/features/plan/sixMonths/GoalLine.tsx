import { Text, View } from 'react-native';
import { useUpdateSixMonthChallengeGoalMutation } from '../../../api/sixMonthsApi';
import { useUntilRead } from '../../../api/useUntilRead';
import { dialog } from '../../../core/dialog';
import { useKeptDraft } from '../../../core/keptWords';
import { useTextBeforeLeaving } from '../../../core/navigation/leaving';
import { notDoneMessage, notDoneTitle } from '../../../core/requests/failureMessage';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { IconButton } from '../../../ui/IconButton';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { TextField } from '../../../ui/TextField';
import { tints, useThemeColors } from '../../../ui/theme';

/** What the run is for. */
export function GoalLine({ goal }: { goal: string | undefined }) {
  const { value: draft, ...field } = useKeptDraft('challengeGoal', goal ?? '');
  const [save] = useUpdateSixMonthChallengeGoalMutation();
  const untilRead = useUntilRead();
  const { isRunning, run } = useOneAtATime();
  const { muted } = useThemeColors();

  useTextBeforeLeaving(draft !== null && draft.trim() !== (goal ?? '').trim());

  const saveGoal = (text: string) =>
    run(async () => {
      const { error } = await save(text);
      if (error) {
        const title = notDoneTitle(error, 'Could not save');
        return dialog.error(title, notDoneMessage(error, 'Please try again.'));
      }
      await untilRead('getSixMonthChallenge');
      // What was written meanwhile is still to be saved.
      if (field.get() === text) field.set(null);
    });

  if (draft === null) {
    return (
      <Tappable
        label="Edit what this challenge is for"
        className="min-h-11 flex-row items-center gap-2 active:opacity-60"
        onPress={field.begin}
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
          submitBehavior="submit"
          value={draft}
          onChangeText={field.set}
          onSubmitEditing={() => void saveGoal(draft)}
        />
      </View>
      <IconButton
        icon="check"
        label="Save goal"
        tint={tints.emerald}
        disabled={isRunning}
        onPress={() => void saveGoal(draft)}
      />
    </View>
  );
}
