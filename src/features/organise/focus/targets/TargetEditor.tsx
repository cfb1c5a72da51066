/*
 * A form for creating a countdown or changing an existing one, depending on whether it is given a
 * target. Title, start and end live in a draft; saving checks the two moments, builds the request
 * body and closes the form only after a success. Cancelling goes through the draft's own leave
 * step, so that unsaved text isn't dropped by a direct close.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCreateCountdownMutation, useUpdateCountdownMutation } from '../../../../api/focusApi';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { useUnsavedTextGuard } from '../../../../core/navigation/leaveGuard';
import { dateAndTime, daysLater } from '../../../../core/dates';
import { useDraft } from '../../../../core/useDraft';
import { withoutLoneSurrogates } from '../../../../core/withoutLoneSurrogates';
import { DateTimeStepper } from '../../../../ui/DateTimeStepper';
import { Hourglass } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { TextField } from '../../../../ui/TextField';
import { tints } from '../../../../ui/theme';
import type { ShowToast } from '../../../../ui/Toast';
import { WideButton } from '../../../../ui/WideButton';

/**
 * Applied twice: the field stops typing at this length, and saving cuts the title again, because a
 * draft's text need not have come through the field.
 */
const MAX_LABEL_LENGTH = 80;

interface TargetEditorProps {
  /** Null for a new target. */
  target: FocusCountdown | null;
  showToast: ShowToast;
  onClose: () => void;
}

export function TargetEditor({ target, showToast, onClose }: TargetEditorProps) {
  // The id in the key keeps the draft of one target apart from those of others and from that of a
  // new one. For a new target, start and end are null, meaning that the user hasn't chosen them
  // yet.
  const form = useDraft(
    `target ${target?._id ?? ''}`,
    {
      title: target?.label ?? '',
      start: target && Date.parse(target.start),
      end: target && Date.parse(target.end),
    },
    { textOf: ({ title }) => title, isEdit: target !== null },
  );
  const { words, write, isSaving } = form;
  // Read once at mounting. If the defaults used the current time at each render, the start and end
  // shown would creep forward while the user types.
  const [opened] = useState(Date.now);
  const start = new Date(words.start ?? opened);
  // Without a choice, the end is seven days after the opening, not after the chosen start. Moving
  // the start ten days ahead and leaving the end alone is therefore refused on saving.
  const end = words.end === null ? daysLater(opened, 7) : new Date(words.end);
  const [create] = useCreateCountdownMutation();
  const [update] = useUpdateCountdownMutation();
  useUnsavedTextGuard(form);

  async function save() {
    const [from, to] = [start.getTime(), end.getTime()];
    // An unreadable stored date parses to NaN, which isn't null and so isn't replaced by a
    // default. It has to be caught here, because toISOString throws on an invalid date.
    if (Number.isNaN(from) || Number.isNaN(to)) {
      return showToast('Please set both a start and an end', 'error');
    }
    // Equal moments are refused too, as they would leave a span of no length.
    if (to <= from) return showToast('End must be after the start', 'error');
    // The cut must come before the cleaning. slice counts UTF-16 units, so an emoji on units 80
    // and 81 would be split, leaving half a pair at the end of the label.
    const body = {
      label: withoutLoneSurrogates(words.title.slice(0, MAX_LABEL_LENGTH)),
      start: start.toISOString(),
      end: end.toISOString(),
    };
    // The request is passed as a function, so form.save decides when it is sent. The target's
    // presence picks update, with its id, or create.
    const isSaved = await form.save(
      () => (target ? update({ id: target._id, ...body }) : create(body)),
      {
        refusedText: "Couldn't save the countdown — please retry",
        tell: (message) => showToast(message, 'error'),
      },
    );
    // After a failure the form stays open with what was entered, ready for another try.
    if (isSaved) onClose();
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
        maxLength={MAX_LABEL_LENGTH}
        editable={!isSaving}
        value={words.title}
        onChangeText={(title) => write({ title })}
      />
      <DateTimeStepper
        label="Start"
        value={start}
        valueText={dateAndTime(start, ' · ')}
        onChange={(next) => write({ start: next.getTime() })}
      />
      <DateTimeStepper
        label="End (target)"
        value={end}
        valueText={dateAndTime(end, ' · ')}
        onChange={(next) => write({ end: next.getTime() })}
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
        onPress={() => form.leave(onClose)}
      />
    </SurfaceCard>
  );
}
