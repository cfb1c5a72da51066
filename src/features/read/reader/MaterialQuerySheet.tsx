/*
 * Lets the user ask about the open material and read earlier queries. The text is a draft kept by
 * `useDraft` under the sub-topic, so it outlives a closed sheet. Submitting goes through
 * `form.save`: on success the sheet stays open with an emptied field and unfolds the earlier
 * queries, on refusal the text stays and the reason appears above the button.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCreateStudyMaterialQueryMutation } from '../../../api/booksApi';
import type { StudyMaterial } from '../../../api/shapes/books';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { useUnsavedTextGuard } from '../../../core/navigation/leaveGuard';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCloseOnSignOut, useDataName } from '../../../core/session/useCurrentUser';
import { useDraft } from '../../../core/useDraft';
import { Icon } from '../../../ui/icons';
import { TextField } from '../../../ui/TextField';
import { useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { FormSheet } from './FormSheet';
import { placeOf } from './openMaterial';
import { PreviousQueries } from './PreviousQueries';

interface MaterialQuerySheetProps {
  visible: boolean;
  onClose: () => void;
  material: StudyMaterial;
}

/** Sends a question about the material, and shows the earlier ones with their answers. */
export function MaterialQuerySheet({ visible, onClose, material }: MaterialQuerySheetProps) {
  // A missing `subTopicId` becomes an empty text, which the checks below treat as no place to ask
  // about.
  const { subTopicId = '', mainTopic, topic, subTopic } = material;
  const dataName = useDataName();
  const { accent } = useThemeColors();
  const form = useDraft(`material ${subTopicId}`, '', { isShown: visible, onClose });
  const { words: text, isSaving } = form;
  const [failure, setFailure] = useState('');
  // Kept here and not in the list, so that sending a query can unfold it.
  const [isExpanded, setExpanded] = useState(false);
  const [createQuery] = useCreateStudyMaterialQueryMutation();
  // The draft keeps its spaces while typing; only what is sent is trimmed, and spaces alone leave
  // the button disabled.
  const query = text.trim();
  useCloseOnSignOut(visible, onClose);
  // A closed sheet keeps the text, but leaving the reader would lose it.
  useUnsavedTextGuard(form);

  async function submit() {
    if (!subTopicId) return;
    // An earlier refusal must not stay visible during the next attempt.
    setFailure('');
    const isSent = await form.save(
      () => createQuery({ subTopicId, ...placeOf(material), query, dataName }),
      {
        refusedText: 'Query not sent',
        tell: (_, error) => setFailure(failureMessage(error)),
        staysOpen: true,
      },
    );
    // `staysOpen` keeps the sheet, so the user can see the new query among the earlier ones; after
    // a refusal the list stays folded or unfolded as it was.
    if (isSent) setExpanded(true);
  }

  // The titles are joined with slashes to say which material is meant. The list is rendered only
  // with a sub-topic, as it is looked up by that id.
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
          label={isSaving ? 'Submitting…' : 'Submit Query'}
          busy={isSaving}
          disabled={!query}
          onPress={() => void submit()}
        />
      }
    >
      <View className="rounded-lg bg-bg p-3">
        <Text className="text-xs/5 font-semibold text-secondary">Study Material:</Text>
        <Text className="text-sm/6 text-text">
          {joined([mainTopic, topic, subTopic].map(displayText), ' / ')}
        </Text>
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
          // The field is emptied once the query is sent: text typed meanwhile would be lost.
          editable={!isSaving}
          value={text}
          onChangeText={form.write}
        />
      </View>
    </FormSheet>
  );
}
