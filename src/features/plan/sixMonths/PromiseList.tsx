import { Text, View } from 'react-native';
import { Icon, type IconName } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { Tappable } from '../../../ui/Tappable';
import { TextField } from '../../../ui/TextField';
import { tints, useTintInk, useThemeColors, withAlpha } from '../../../ui/theme';
import {
  closeLine,
  isListed,
  MAX_PROMISE_LENGTH,
  MAX_PROMISE_LINES,
  moveLine,
  withoutLine,
  withPromise,
  type PromiseDraft,
} from './promises';

const PROMISE_TONES = {
  will: {
    label: 'I will',
    subtitle: 'The habits you are choosing',
    tint: tints.emerald,
    mark: 'check',
    placeholder: 'I will…',
    suggestions: [
      'Study at least 2 hours every day',
      'Solve 50 MCQs daily',
      "Revise yesterday's topic before starting a new one",
      'Take one full-length test every week',
    ],
  },
  wont: {
    label: "I won't",
    subtitle: 'What you are staying away from',
    tint: tints.rose,
    mark: 'x',
    placeholder: "I won't…",
    suggestions: [
      'No phone during study hours',
      "No social media before the day's target is done",
      'No skipping revision, even on a bad day',
      'No studying in bed',
    ],
  },
} as const;

interface PromiseListProps {
  tone: keyof typeof PROMISE_TONES;
  draft: PromiseDraft;
  isEditing: boolean;
  onChange: (change: (draft: PromiseDraft) => PromiseDraft) => void;
}

export function PromiseList({ tone, draft, isEditing, onChange }: PromiseListProps) {
  const { label, subtitle, tint, mark, placeholder, suggestions } = PROMISE_TONES[tone];
  const ink = useTintInk()(tint);
  const { items, typed } = draft;
  const isBlank = typed.trim() === '';
  return (
    <View className="gap-1.5">
      <View className="flex-row items-center">
        <Text
          accessibilityRole="header"
          className="flex-1 text-sm/6 font-bold"
          style={{ color: ink }}
        >
          {label}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {items.length}/{MAX_PROMISE_LINES}
        </Text>
      </View>
      <Text className="text-xs/5 text-secondary">{subtitle}</Text>
      {!items.length && !isEditing && (
        <Text className="text-sm/6 text-secondary italic">Nothing written down yet.</Text>
      )}
      {items.map((text, index) => (
        <PromiseLine
          key={index}
          text={text}
          mark={mark}
          ink={ink}
          tint={tint}
          isPrimary={tone === 'will' && index === 0 && items.length > 1}
          isEditing={isEditing}
          isFirst={index === 0}
          isLast={index === items.length - 1}
          typed={draft.edited?.index === index ? draft.edited.text : null}
          onType={(line) => onChange((current) => ({ ...current, edited: { index, text: line } }))}
          onOpen={() => onChange((current) => ({ ...closeLine(current), edited: { index, text } }))}
          onClose={() =>
            onChange((current) => (current.edited?.index === index ? closeLine(current) : current))
          }
          onMove={(by) => onChange((current) => moveLine(current, index, by))}
          onRemove={() => onChange((current) => withoutLine(current, index))}
        />
      ))}
      {isEditing && items.length < MAX_PROMISE_LINES && (
        <>
          <View className="flex-row items-center gap-1.5">
            <View className="min-w-0 flex-1">
              <TextField
                accessibilityLabel={placeholder}
                placeholder={placeholder}
                maxLength={MAX_PROMISE_LENGTH}
                returnKeyType="done"
                blurOnSubmit={false}
                value={typed}
                onChangeText={(text) => onChange((current) => ({ ...current, typed: text }))}
                onSubmitEditing={() => onChange((current) => withPromise(current, current.typed))}
              />
            </View>
            <IconButton
              isNarrow
              size={17}
              icon="plus"
              label="Add"
              tint={ink}
              disabled={isBlank}
              onPress={() => onChange((current) => withPromise(current, current.typed))}
            />
          </View>
          {suggestions
            .filter((suggestion) => !isListed(items, suggestion))
            .slice(0, 3)
            .map((suggestion) => (
              <Tappable
                key={suggestion}
                className="min-h-11 justify-center active:opacity-60"
                onPress={() => onChange((current) => withPromise(current, suggestion))}
              >
                <Text
                  className="self-start rounded-2xl px-3 py-1 text-xs/5 font-semibold"
                  style={{ color: ink, backgroundColor: withAlpha(tint, '1a') }}
                >
                  + {suggestion}
                </Text>
              </Tappable>
            ))}
        </>
      )}
    </View>
  );
}

interface PromiseLineProps {
  text: string;
  mark: IconName;
  ink: string;
  tint: string;
  /** The promise that reminders quote. */
  isPrimary: boolean;
  isEditing: boolean;
  isFirst: boolean;
  isLast: boolean;
  /** The text being typed; null while the line isn't edited. */
  typed: string | null;
  onType: (text: string) => void;
  onOpen: () => void;
  onClose: () => void;
  onMove: (by: -1 | 1) => void;
  onRemove: () => void;
}

function PromiseLine(props: PromiseLineProps) {
  const { text, mark, ink, tint, isPrimary, isEditing, typed, onMove } = props;
  const { muted } = useThemeColors();
  const shown = (
    <Text className={`text-sm/6 text-text ${isPrimary ? 'font-bold' : ''}`}>{text}</Text>
  );
  return (
    <View className="flex-row items-start gap-2.5">
      <View
        className="mt-0.5 size-5 items-center justify-center rounded-full"
        style={{ backgroundColor: withAlpha(tint, '26') }}
      >
        <Icon name={mark} size={12} color={ink} />
      </View>
      <View className="min-w-0 flex-1">
        {typed !== null ? (
          <TextField
            accessibilityLabel="Promise"
            autoFocus
            maxLength={MAX_PROMISE_LENGTH}
            returnKeyType="done"
            value={typed}
            onChangeText={props.onType}
            onSubmitEditing={props.onClose}
            onBlur={props.onClose}
          />
        ) : isEditing ? (
          <Tappable
            label={`Edit "${text}"`}
            className="min-h-11 active:opacity-60"
            onPress={props.onOpen}
          >
            {shown}
          </Tappable>
        ) : (
          shown
        )}
        {isPrimary && (
          <View className="flex-row items-center gap-1">
            <Icon name="bell" size={11} color={muted} />
            <Text className="text-xs/5 text-secondary">Shown in reminders</Text>
          </View>
        )}
      </View>
      {isEditing && typed === null && (
        <View className="-mt-2.5 flex-row">
          <IconButton
            isNarrow
            size={17}
            icon="chevron-up"
            label="Move up"
            tint={muted}
            disabled={props.isFirst}
            onPress={() => onMove(-1)}
          />
          <IconButton
            isNarrow
            size={17}
            icon="chevron-down"
            label="Move down"
            tint={muted}
            disabled={props.isLast}
            onPress={() => onMove(1)}
          />
          <IconButton
            isNarrow
            size={17}
            icon="trash-2"
            label={`Remove "${text}"`}
            tint={tints.rose}
            onPress={props.onRemove}
          />
        </View>
      )}
    </View>
  );
}
