import { useImperativeHandle, type Ref } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useCreateQueryMutation } from '../api/queryApi';
import type { Question, QuizMeta } from '../api/shapes/questions';
import { dialog } from '../core/dialog';
import { useUnsavedTextGuard } from '../core/navigation/leaveGuard';
import { useFocusCheck } from '../core/navigation/useFocusCheck';
import { useCloseOnSignOut, useDataName } from '../core/session/useCurrentUser';
import { useDraft } from '../core/useDraft';
import { useStableCallbacks } from '../core/useStableCallbacks';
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
  /** The question's place in the syllabus, sent with the text. */
  meta: QuizMeta;
  dataName?: string;
  /** Only the wording differs: practice sends a "report", a test a "query". */
  kind: 'report' | 'query';
  ref?: Ref<QuerySheetHandle>;
}

export interface QuerySheetHandle {
  /** To be called before the sheet is unmounted: asks about unsent words, then calls `then`. */
  leave: (then: () => void) => void;
}

/** Reports a problem with a question. The draft stays until it has been sent. */
export function QuestionQuerySheet({
  visible,
  onClose,
  question,
  meta,
  dataName,
  kind,
  ref,
}: QuestionQuerySheetProps) {
  const ownDataName = useDataName();
  const id = question?._id ?? '';
  // One draft per question: words about one must not be sent about the next.
  const form = useDraft(`question ${id}`, '', { isShown: visible, onClose });
  const { words: text, isSaving } = form;
  const [createQuery] = useCreateQueryMutation();
  useCloseOnSignOut(visible, onClose);
  useUnsavedTextGuard(form);
  useImperativeHandle(ref, () => ({ leave: form.leave }));
  const labels = words[kind];
  const isInFront = useFocusCheck();
  const { isOpenFor } = useStableCallbacks({
    isOpenFor: (questionId: string) => visible && questionId === id,
  });

  async function submit() {
    const query = text.trim();
    if (!query) return dialog.alert(labels.dialog, labels.missing, { variant: 'warning' });
    if (!question || !id) return;
    const report = {
      questionId: id,
      questionText: question.question ?? '',
      collectionName: meta.mainTopic || meta.collectionName,
      mainTopic: meta.mainTopic,
      topic: meta.topic,
      subTopic: meta.subTopic,
      subTopicId: meta.subTopicId,
      query,
      dataName: dataName || ownDataName,
    };
    const isSent = await form.save(() => createQuery(report), {
      refusedText: labels.dialog,
      usual: 'Failed to submit. Please try again.',
      staysOpen: true,
    });
    // Closed during a slow save: the user is busy with something else, such as a running test.
    if (!isSent || !isOpenFor(id)) return;
    onClose();
    if (isInFront()) dialog.success('Thank you', labels.sent);
  }

  return (
    <ModalCard
      visible={visible}
      title={labels.title}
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
            {labels.title}
          </Text>
          <IconButton icon="x" label="Close" onPress={onClose} className="-my-2 -mr-2.5" />
        </View>
        <Text className="text-sm/6 text-secondary">
          Spotted a wrong answer, typo, or unclear question? Let us know.
        </Text>
        <TextField
          accessibilityLabel={labels.title}
          placeholder={labels.placeholder}
          multiline
          // The draft is deleted once it is sent, and with it whatever was typed meanwhile.
          editable={!isSaving}
          value={text}
          onChangeText={form.write}
        />
        <WideButton
          isFilled
          label={isSaving ? 'Submitting…' : labels.button}
          busy={isSaving}
          onPress={() => void submit()}
        />
      </ScrollView>
    </ModalCard>
  );
}
