/*
 * Draws a row of equally wide lifeline buttons in the order of the given names and reports the
 * tapped one by name. Whether a lifeline is used up is decided by the caller through the
 * availability map; nothing is remembered here.
 */
import { Text, View } from 'react-native';
import { Icon, type IconName } from '../../../../../ui/icons';
import { Tappable } from '../../../../../ui/Tappable';
import { useTintInk, withAlpha } from '../../../../../ui/theme';
import type { RunState } from '../../rules/runEngine';
import { LIFELINE_META, type Lifeline } from '../../rules/runModes';

/**
 * The record type demands an icon for each lifeline, so a new one fails the type check until it is
 * added here.
 */
const ICONS: Record<Lifeline, IconName> = {
  fifty: 'scissors',
  skip: 'skip-forward',
  time: 'clock',
};

interface LifelinesProps {
  names: Lifeline[];
  /** True for those that are still available. */
  left: RunState['lifelines'];
  accent: string;
  onPress: (name: Lifeline) => void;
}

export function Lifelines({ names, left, accent, onPress }: LifelinesProps) {
  const ink = useTintInk()(accent);
  return (
    <View className="flex-row gap-2">
      {names.map((name) => {
        // A spent lifeline is disabled and faded but stays in the row, so the other buttons keep
        // their place and width. The hint is spoken only, as the button shows just the label.
        const { label, hint } = LIFELINE_META[name];
        return (
          <Tappable
            key={name}
            label={`${label}: ${hint}`}
            disabled={!left[name]}
            className="min-h-11 flex-1 flex-row items-center justify-center gap-1.5 rounded-xl border active:opacity-60 disabled:opacity-30"
            style={{ borderColor: withAlpha(accent, '66') }}
            onPress={() => onPress(name)}
          >
            <Icon name={ICONS[name]} size={15} color={ink} />
            <Text className="text-sm font-bold" style={{ color: ink }}>
              {label}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
