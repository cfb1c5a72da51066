import 'expo';
import { AppRegistry, Pressable, ScrollView, Text } from 'react-native';
import { buildTopicDocument } from '../../src/share/print/topicDocument';
import { useCardShare } from '../../src/share/useCardShare';
import { useNoteShare } from '../../src/share/useNoteShare';
import { cards, passages } from './cards';

// Every share card with short, long and overlong texts in each language: a tap shares it.

function Passage({ title, text }: { title: string; text: string }) {
  const { shareNote, stage } = useNoteShare('Indian Polity · The Constitution', 'default');
  return (
    <>
      <Pressable role="button" style={{ padding: 12 }} onPress={() => shareNote(text)}>
        <Text>{title}</Text>
      </Pressable>
      {stage}
    </>
  );
}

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
      {Object.entries(passages).map(([title, text]) => (
        <Passage key={title} title={title} text={text} />
      ))}
    </ScrollView>
  );
}

Object.assign(window, { buildTopicDocument });
AppRegistry.registerComponent('Gallery', () => Gallery);
AppRegistry.runApplication('Gallery', { rootTag: document.getElementById('root') });
