/*
 * Draws two groups of chips, one for the session size and one for the kind of question to load
 * first. It keeps no state: the current values and their setters come in as props, and a press
 * calls the matching setter straight away.
 */
import { Text, View } from 'react-native';
import { tints } from '../../../ui/theme';
import { PickChip } from './PickChip';
import { SESSION_SIZES, type useSessionSettings } from './studyPlanSettings';

/**
 * Pairs each stored value with its label. The values must be ones that setPriority accepts, which
 * the const assertion lets TypeScript check.
 */
const PRIORITIES = [
  ['weak_first', 'Wrong / weak first'],
  ['new_first', 'New (unseen) first'],
] as const;

/**
 * Taken from the hook's own result, so that the caller can spread that result on the component. A
 * change to what the hook returns shows up here as a type error.
 */
type SessionChoicesProps = ReturnType<typeof useSessionSettings>;

/** Chooses how many questions a session has, and which ones come first. */
export const SessionChoices = ({ size, setSize, priority, setPriority }: SessionChoicesProps) => (
  <View className="gap-3">
    <View role="group" aria-label="Session size" className="gap-1.5">
      <Text className="text-xs/5 font-semibold text-secondary">Session size</Text>
      <View className="flex-row gap-2">
        {SESSION_SIZES.map((each) => (
          <View key={each} className="flex-1">
            <PickChip
              title={String(each)}
              detail="questions"
              tint={tints.indigo}
              isSelected={each === size}
              onPress={() => setSize(each)}
            />
          </View>
        ))}
      </View>
    </View>
    <View role="group" aria-label="Load first" className="gap-1.5">
      <Text className="text-xs/5 font-semibold text-secondary">Load first</Text>
      <View className="flex-row gap-2">
        {PRIORITIES.map(([value, label]) => (
          <View key={value} className="flex-1">
            <PickChip
              title={label}
              tint={tints.indigo}
              isSelected={value === priority}
              onPress={() => setPriority(value)}
            />
          </View>
        ))}
      </View>
    </View>
    <Text className="text-xs/5 text-secondary">
      If the first type runs out, we automatically try the other so you still get a full session
      when possible.
    </Text>
  </View>
);
