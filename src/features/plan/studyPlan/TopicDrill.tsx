import { useState } from 'react';
import { Text, View } from 'react-native';
import { featherIcon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { tints, useTintInk } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { startLabel, type DrillCandidate } from './focusPicks';
import { PickFigures } from './PickFigures';
import { PickLine } from './PickChip';
import type { SessionKind } from './useFocusDeck';
import { displayText } from '../../../core/displayText';

const LayersIcon = featherIcon('layers');

interface TopicDrillProps {
  topics: DrillCandidate[];
  sessionSize: number;
  /** The session that is being fetched. */
  running: SessionKind | null;
  onStart: (subject: string, topic: string) => void;
}

/** Starts a session on one topic, of any subject. */
export function TopicDrill({ topics, sessionSize, running, onStart }: TopicDrillProps) {
  const violet = useTintInk()(tints.violet);
  const [chosen, setChosen] = useState(0);
  // The list may have become shorter.
  const index = Math.min(chosen, topics.length - 1);
  const drill = topics[index];
  if (!drill) return null;
  return (
    <View className="gap-3 border-t border-violet-500/40 pt-4">
      <View className="flex-row items-center gap-3">
        <IconTile icon={LayersIcon} tint={violet} size={36} />
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {'Topic drill '}
            <Text style={{ color: violet }}>(optional)</Text>
          </Text>
          <Text className="text-xs/5 text-secondary">
            One syllabus bucket under your subject — best when a chapter keeps slipping.
          </Text>
        </View>
      </View>
      {topics.length > 1 && (
        <PickLine
          label="Topics"
          tint={tints.violet}
          chips={topics.map(({ mainTopic, topic }) => ({
            key: JSON.stringify([mainTopic, topic]),
            title: displayText(topic),
            detail: displayText(mainTopic),
          }))}
          selected={index}
          onSelect={setChosen}
        />
      )}
      <View className="gap-3 rounded-2xl bg-violet-500/10 p-3">
        <View>
          <Text className="text-xs/5 text-text italic">{drill.drillReason}</Text>
          <Text className="text-base/6 font-bold text-text-strong">{displayText(drill.topic)}</Text>
          <Text className="text-xs/5 text-secondary">{displayText(drill.mainTopic)}</Text>
        </View>
        <PickFigures row={drill} />
        <WideButton
          icon={LayersIcon}
          label={startLabel(drill, sessionSize, 'topic drill')}
          tint={tints.violet}
          isFilled
          busy={running === 'drill'}
          disabled={running === 'focus'}
          onPress={() => onStart(drill.mainTopic, drill.topic)}
        />
      </View>
    </View>
  );
}
