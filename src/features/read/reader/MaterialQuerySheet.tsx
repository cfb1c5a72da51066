import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCreateStudyMaterialQueryMutation } from '../../../api/booksApi';
import type { StudyMaterial } from '../../../api/shapes/books';
import { joined } from '../../../core/fields';
import { useKeptWords } from '../../../core/keptWords';
import { useTextBeforeLeaving } from '../../../core/navigation/leaving';
import { useClosedWithUser, useDataName } from '../../../core/session/useHeldUser';
import { Icon } from '../../../ui/icons';
import { TextField } from '../../../ui/TextField';
import { useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { FormSheet, useSending } from './FormSheet';
import { placeOf } from './openMaterial';
import { PreviousQueries } from './PreviousQueries';

interface MaterialQuerySheetProps {
  visible: boolean;
  onClose: () => void;
  material: StudyMaterial;
}

/** Sends a question about the material, and shows the earlier ones with their answers. */
export function MaterialQuerySheet({ visible, onClose, material }: MaterialQuerySheetProps) {
  const { subTopicId = '', mainTopic, topic, subTopic } = material;
  const dataName = useDataName();
  const { accent } = useThemeColors();
  const [text, setText] = useKeptWords(`material ${subTopicId}`, '', visible);
  const [isExpanded, setExpanded] = useState(false);
  const [createQuery] = useCreateStudyMaterialQueryMutation();
  const { isSending, failure, send } = useSending(visible, 'Query not sent');
  const query = text.trim();
  useClosedWithUser(visible, onClose);
  // Closed, the sheet still has it; it goes with the reader.
  useTextBeforeLeaving(query !== '');

  function submit() {
    if (!subTopicId) return;
    void send(
      () => createQuery({ subTopicId, ...placeOf(material), query, dataName }),
      () => {
        setText('');
        setExpanded(true);
      },
    );
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title="Raise a Query"
      icon={<Icon name="alert-circle" size={20} color={accent} style={{ marginTop: 4 }} />}
      maxHeight="85%"
      failure={failure}
      buttons={
        <WideButton
          isFilled
          label={isSending ? 'Submitting…' : 'Submit Query'}
          busy={isSending}
          disabled={!query}
          onPress={submit}
        />
      }
    >
      <View className="rounded-lg bg-bg p-3">
        <Text className="text-xs/5 font-semibold text-secondary">Study Material:</Text>
        <Text className="text-sm/6 text-text">{joined([mainTopic, topic, subTopic], ' / ')}</Text>
      </View>
      {subTopicId !== '' && (
        <PreviousQueries
          subTopicId={subTopicId}
          isExpanded={isExpanded}
          onToggle={() => setExpanded(!isExpanded)}
        />
      )}
      <View className="gap-2">
        <Text className="text-sm/6 font-semibold text-text">Describe your concern or query</Text>
        <TextField
          accessibilityLabel="Describe your concern or query"
          placeholder="e.g., The content seems unclear, or there's an error…"
          multiline
          // What were typed now would go with the text when it has arrived.
          editable={!isSending}
          value={text}
          onChangeText={setText}
        />
      </View>
    </FormSheet>
  );
}
