import { useEffect, useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useCreateQueryMutation } from '../api/queryApi';
import type { Question, QuizMeta } from '../api/shapes/questions';
import { dialog } from '../core/dialog';
import { useKeptWords } from '../core/keptWords';
import { useTextBeforeLeaving } from '../core/navigation/leaving';
import { failureMessage } from '../core/requests/failureMessage';
import { useClosedWithUser, useDataName } from '../core/session/useHeldUser';
import { IconButton } from '../ui/IconButton';
import { ModalCard } from '../ui/ModalCard';
import { TextField } from '../ui/TextField';
import { WideButton } from '../ui/WideButton';

const words = {
  report: {
    title: 'Report a problem',
    placeholder: 'Describe the issue…',
    button: 'Submit report',
    dialog: 'Report',
    missing: 'Please describe the issue.',
    sent: 'Your report has been submitted.',
  },
  query: {
    title: 'Raise a query',
    placeholder: 'Describe your query…',
    button: 'Submit query',
    dialog: 'Query',
    missing: 'Please describe your query.',
    sent: 'Your query has been submitted.',
  },
};

interface QuestionQuerySheetProps {
  visible: boolean;
  onClose: () => void;
  question: Question | undefined;
  /** Sent as the question's place. */
  meta: QuizMeta;
  dataName?: string;
  /** Practice words it as a report, a test as a query. */
  kind: 'report' | 'query';
  /** Whether it holds words that weren't sent: they go with the sheet. */
  onUnsent?: (isUnsent: boolean) => void;
}

/** Tells the service of a problem with a question. What is typed stays until it has been sent. */
export function QuestionQuerySheet({
  visible,
  onClose,
  question,
  meta,
  dataName,
  kind,
  onUnsent,
}: QuestionQuerySheetProps) {
  const ownDataName = useDataName();
  const id = question?._id ?? '';
  // By question: what was typed about one must not be sent about the next.
  const [text, setText, hasWords] = useKeptWords(`question ${id}`, '', visible);
  const [createQuery, { isLoading }] = useCreateQueryMutation();
  const isUnsent = hasWords();
  useClosedWithUser(visible, onClose);
  useTextBeforeLeaving(isUnsent);
  useEffect(() => onUnsent?.(isUnsent), [isUnsent, onUnsent]);
  const say = words[kind];
  const isOpen = useRef(visible);
  useEffect(() => {
    isOpen.current = visible;
  }, [visible]);

  async function submit() {
    const query = text.trim();
    if (!query) return dialog.alert(say.dialog, say.missing, { variant: 'warning' });
    if (!question || !id) return;
    const { error } = await createQuery({
      questionId: id,
      questionText: question.question ?? '',
      collectionName: meta.mainTopic || meta.collectionName,
      mainTopic: meta.mainTopic,
      topic: meta.topic,
      subTopic: meta.subTopic,
      subTopicId: meta.subTopicId,
      query,
      dataName: dataName || ownDataName,
    });
    if (error) {
      dialog.error(say.dialog, failureMessage(error, 'Failed to submit. Please try again.'));
      return;
    }
    setText('');
    // Whoever closed it meanwhile may have opened something else in its place.
    if (isOpen.current) onClose();
    dialog.success('Thank you', say.sent);
  }

  return (
    <ModalCard
      visible={visible}
      title={say.title}
      className="max-h-full max-w-110"
      onClose={onClose}
    >
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-4 p-5"
        keyboardShouldPersistTaps="handled"
      >
        <View className="flex-row items-start gap-3">
          <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
            {say.title}
          </Text>
          <IconButton icon="x" label="Close" onPress={onClose} className="-my-2 -mr-2.5" />
        </View>
        <Text className="text-sm/6 text-secondary">
          Spotted a wrong answer, typo, or unclear question? Let us know.
        </Text>
        <TextField
          accessibilityLabel={say.title}
          placeholder={say.placeholder}
          multiline
          // What were typed now would go with the text when it has arrived.
          editable={!isLoading}
          value={text}
          onChangeText={setText}
        />
        <WideButton
          isFilled
          label={isLoading ? 'Submitting…' : say.button}
          busy={isLoading}
          onPress={() => void submit()}
        />
      </ScrollView>
    </ModalCard>
  );
}
