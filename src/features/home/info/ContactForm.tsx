import type { SerializedError } from '@reduxjs/toolkit';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useSubmitFeedbackMutation } from '../../../api/authApi';
import { dialog } from '../../../core/dialog';
import { forgetWords, keepWords, keptWords, sendWords } from '../../../core/keptWords';
import { useTextBeforeLeaving } from '../../../core/navigation/leaving';
import { useIsInFront } from '../../../core/navigation/useIsInFront';
import { failureMessage, isInDoubt, notDoneTitle } from '../../../core/requests/failureMessage';
import { outcomeOf } from '../../../core/requests/outcome';
import type { ApiError } from '../../../core/requests/types';
import { userId as idOf, type AuthUser } from '../../../core/session/authSlice';
import { heldUserId } from '../../../core/session/session';
import { useHeldUser } from '../../../core/session/useHeldUser';
import { Icon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextField } from '../../../ui/TextField';
import { useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';

const PLACE = 'message';
const EMPTY = { name: '', email: '', message: '' };

/** Nobody can look whether a message has arrived. */
const failureOf = (error: ApiError | SerializedError) =>
  isInDoubt(error)
    ? 'No answer came. Your message may have arrived all the same.'
    : failureMessage(error, 'Failed to send message. Please try again.');

function missingIn({ name, email, message }: typeof EMPTY, isGuest: boolean): string {
  if (isGuest && !(name && email)) return 'Please provide your name and email';
  return message ? '' : 'Please enter a message';
}

export function ContactForm() {
  const user = useHeldUser();
  const [writer, setWriter] = useState<AuthUser | null>(null);
  const userId = idOf(writer);
  const [form, setForm] = useState(() => ({ ...EMPTY, message: keptWords(userId, PLACE, '') }));
  const [complaint, setComplaint] = useState('');
  const [submit, sending] = useSubmitFeedbackMutation();
  const isInFront = useIsInFront();

  useTextBeforeLeaving({
    isUnsaved: form.message.trim() !== '' && !sending.isLoading,
    forget: () => forgetWords(userId, PLACE),
  });
  useEffect(() => keepWords(userId, PLACE, '', form.message), [userId, form.message]);

  // Whoever signs out keeps what the fields hold, until somebody else signs in.
  if (user && user !== writer) {
    const { name = '', email = '' } = user;
    const message = idOf(user) === userId ? form.message : keptWords(idOf(user), PLACE, '');
    setWriter(user);
    setForm({ name, email, message });
  }

  const change = (field: keyof typeof EMPTY) => (text: string) =>
    setForm((held) => ({ ...held, [field]: text }));

  async function send() {
    const missing = missingIn(form, !user);
    setComplaint(missing);
    if (missing) return;
    const sent = sendWords(userId, PLACE);
    const { error } = await outcomeOf(() => submit(form));
    if (error && isInFront()) return sent.putBack();
    if (error) {
      sent.leave();
      if (heldUserId() !== userId) return;
      return dialog.error(notDoneTitle(error, 'Message not sent'), failureOf(error));
    }
    sent.forget();
    setForm((held) => {
      // Typed while this message was on its way: it hasn't been sent.
      if (held.message !== form.message) return held;
      return user ? { ...held, message: '' } : EMPTY;
    });
  }

  const { error } = sending;
  const problem = complaint || (error && failureOf(error));

  return (
    <SurfaceCard level="sm" className="gap-4 p-4">
      <Text accessibilityRole="header" className="text-base font-bold text-text-strong">
        Send us a message
      </Text>
      <TextField
        label="Name"
        placeholder="Your Name"
        autoComplete="name"
        autoCapitalize="words"
        editable={!user}
        value={form.name}
        onChangeText={change('name')}
      />
      <TextField
        label="Email"
        placeholder="name@example.com"
        inputMode="email"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        editable={!user}
        value={form.email}
        onChangeText={change('email')}
      />
      <TextField
        label="Message"
        placeholder="How can we help?"
        multiline
        numberOfLines={4}
        value={form.message}
        onChangeText={change('message')}
      />
      {sending.isSuccess && <Note text="Message sent successfully! We'll get back to you soon." />}
      {problem && <Note isProblem text={problem} />}
      <WideButton
        isFilled
        label={sending.isLoading ? 'Sending...' : 'Send Message'}
        busy={sending.isLoading}
        onPress={() => void send()}
      />
    </SurfaceCard>
  );
}

function Note({ text, isProblem = false }: { text: string; isProblem?: boolean }) {
  const { success, danger } = useThemeColors();
  return (
    <View role="alert" accessibilityLiveRegion="polite" className="flex-row gap-2">
      <Icon
        name={isProblem ? 'alert-circle' : 'check-circle'}
        size={16}
        color={isProblem ? danger : success}
        className="mt-0.5"
      />
      <Text className={`flex-1 text-sm ${isProblem ? 'text-danger' : 'text-success'}`}>{text}</Text>
    </View>
  );
}
