/*
 * Supplies the text parts of a card: a tinted heading with an optional copy button, and a body
 * text with a fallback. The colours of headings and buttons pass through `useTintInk` instead of
 * being used as they are.
 */
import { Text, View } from 'react-native';
import { IconButton } from '../../../../ui/IconButton';
import { tints, useTintInk } from '../../../../ui/theme';
import { useCopy } from '../../../../ui/useCopy';

/**
 * Passed to `useCopy`; the check mark gives way to the copy icon again after this time.
 */
const COPIED_MS = 1500;

interface LabelledProps {
  text: string;
  tint: string;
  /** The text that the copy button copies. Without it, there is no button. */
  copied?: string;
}

/** Heads a part of the card. */
export function Labelled({ text, tint, copied }: LabelledProps) {
  const inkOf = useTintInk();
  return (
    <View className="min-h-8 flex-row items-center justify-between">
      <Text className="text-xs/5 font-bold uppercase" style={{ color: inkOf(tint) }}>
        {text}
      </Text>
      {copied !== undefined && (
        <View className="-my-2 -mr-2">
          <CopyButton name={text.toLowerCase()} copied={copied} />
        </View>
      )}
    </View>
  );
}

/**
 * `name` only completes the spoken label, so 'concept' gives 'Copy concept'. What is copied is the
 * separate `copied` text.
 */
export function CopyButton({ name, copied }: { name: string; copied: string }) {
  const inkOf = useTintInk();
  const { hasCopied, copy } = useCopy(COPIED_MS);
  return (
    <IconButton
      size={16}
      icon={hasCopied ? 'check' : 'copy'}
      label={`Copy ${name}`}
      tint={hasCopied ? inkOf(tints.emerald) : inkOf(tints.slate)}
      onPress={() => void copy(copied)}
    />
  );
}

/** A text of the card, or `empty` if there is none. */
export function CardText({
  text,
  empty,
  isStrong = false,
}: {
  text: string;
  empty: string;
  isStrong?: boolean;
}) {
  // Only an empty string brings up the fallback, and `isStrong` has no effect on it.
  if (!text) return <Text className="text-[15px]/[23px] text-secondary italic">{empty}</Text>;
  const look = isStrong ? 'font-semibold text-text-strong' : 'text-text';
  return <Text className={`text-[15px]/[23px] ${look}`}>{text}</Text>;
}
