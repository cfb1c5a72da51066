import 'expo';
import { AppRegistry, Pressable, ScrollView, Text } from 'react-native';
import { buildTopicDocument } from '../../src/share/print/topicDocument';
import { useCardShare } from '../../src/share/useCardShare';
import { cards } from './cards';

// Every share card with short, long and overlong texts in each language: a tap shares it.

function Gallery() {
  const { share, isSharing, stage } = useCardShare();
  return (
    <ScrollView>
      {Object.entries(cards).map(([title, card]) => (
        <Pressable
          key={title}
          role="button"
          disabled={isSharing}
          style={{ padding: 12 }}
          onPress={() => void share([{ title, draw: () => card }])}
        >
          <Text>{title}</Text>
        </Pressable>
      ))}
      {stage}
    </ScrollView>
  );
}

Object.assign(window, { buildTopicDocument });
AppRegistry.registerComponent('Gallery', () => Gallery);
AppRegistry.runApplication('Gallery', { rootTag: document.getElementById('root') });
