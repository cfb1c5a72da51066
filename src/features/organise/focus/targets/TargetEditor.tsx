import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCreateCountdownMutation, useUpdateCountdownMutation } from '../../../../api/focusApi';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { useKeptWords } from '../../../../core/keptWords';
import { useTextBeforeLeaving } from '../../../../core/navigation/leaving';
import { leaveText } from '../../../../core/unsavedText';
import { inDays } from '../../../../core/dates';
import { notDoneMessage } from '../../../../core/requests/failureMessage';
import { wholeCharacters } from '../../../../core/wholeCharacters';
import { DateTimeStepper } from '../../../../ui/DateTimeStepper';
import { Hourglass } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { TextField } from '../../../../ui/TextField';
import { tints } from '../../../../ui/theme';
import type { ShowToast } from '../../../../ui/Toast';
import { WideButton } from '../../../../ui/WideButton';
import { momentLabel } from '../focusDays';

const MOST_LETTERS = 80;

interface TargetEditorProps {
  /** Null for a new one. */
  target: FocusCountdown | null;
  showToast: ShowToast;
  onClose: () => void;
}

export function TargetEditor({ target, showToast, onClose }: TargetEditorProps) {
  const id = target?._id ?? '';
  const [label, setLabel] = useKeptWords(`target ${id}`, target?.label ?? '');
  const [opened] = useState(Date.now);
  const [chosenStart, setStart] = useKeptWords(
    `targetStart ${id}`,
    target && Date.parse(target.start),
  );
  const [chosenEnd, setEnd] = useKeptWords(`targetEnd ${id}`, target && Date.parse(target.end));
  const start = new Date(chosenStart ?? opened);
  const end = chosenEnd === null ? inDays(opened, 7) : new Date(chosenEnd);
  const [create, creating] = useCreateCountdownMutation();
  const [update, updating] = useUpdateCountdownMutation();

  const isUnsaved = label.trim() !== (target?.label ?? '').trim();
  useTextBeforeLeaving(isUnsaved);
  const isSaving = creating.isLoading || updating.isLoading;

  async function save() {
    const [from, to] = [start.getTime(), end.getTime()];
    if (Number.isNaN(from) || Number.isNaN(to)) {
      return showToast('Please set both a start and an end', 'error');
    }
    if (to <= from) return showToast('End must be after the start', 'error');
    const body = {
      label: wholeCharacters(label.slice(0, MOST_LETTERS)),
      start: start.toISOString(),
      end: end.toISOString(),
    };
    const { error } = await (target ? update({ id: target._id, ...body }) : create(body));
    if (!error) return onClose();
    showToast(notDoneMessage(error, "Couldn't save the countdown — please retry"), 'error');
  }

  return (
    <SurfaceCard level="sm" className="gap-3.5 p-3.5">
      <View className="flex-row items-center gap-2">
        <Hourglass size={16} color={tints.indigo} />
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          {target ? 'Edit countdown' : 'New countdown'}
        </Text>
      </View>
      <TextField
        label="Title (optional)"
        placeholder="e.g. UPSC Prelims, Chapter 5 deadline…"
        maxLength={MOST_LETTERS}
        editable={!isSaving}
        value={label}
        onChangeText={setLabel}
      />
      <DateTimeStepper
        label="Start"
        value={start}
        valueText={momentLabel(start)}
        onChange={(next) => setStart(next.getTime())}
      />
      <DateTimeStepper
        label="End (target)"
        value={end}
        valueText={momentLabel(end)}
        onChange={(next) => setEnd(next.getTime())}
      />
      <WideButton
        label={target ? 'Save changes' : 'Add countdown'}
        isFilled
        busy={isSaving}
        onPress={() => void save()}
      />
      <WideButton
        label="Cancel"
        tint={tints.slate}
        disabled={isSaving}
        onPress={() => leaveText(isUnsaved, onClose)}
      />
    </SurfaceCard>
  );
}
