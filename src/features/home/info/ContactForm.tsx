/*
 * Lets a guest or a signed-in user send a message to support. The message text lives in a draft
 * that can outlive the screen, while name and email are plain state, filled from the account and
 * locked for as long as somebody is signed in. Pressing the button first checks for gaps, then
 * sends through the draft's save, which reports whether the message got through. At the bottom,
 * one note tells of success and another of a problem, and both follow from state on each render.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useSubmitFeedbackMutation } from '../../../api/authApi';
import { useUnsavedTextGuard } from '../../../core/navigation/leaveGuard';
import { failureMessage } from '../../../core/requests/failureMessage';
import { userId, type AuthUser } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useDraft } from '../../../core/useDraft';
import { Icon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextField } from '../../../ui/TextField';
import { useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';

/**
 * Shared start value for the sender, and its type for the check below.
 */
const NOBODY = { name: '', email: '' };

/** Says what has to be filled in; empty if nothing is missing. */
const missingIn = ({ name, email }: typeof NOBODY, message: string, isGuest: boolean): string => {
  // Names and emails come before the message: a guest who left everything blank reads about these
  // two first. Spaces count as blank, so "Asha" with an email of "  " is still incomplete.
  if (isGuest && !(name.trim() && email.trim())) return 'Please provide your name and email';
  return message.trim() ? '' : 'Please enter a message';
};

export function ContactForm() {
  const user = useCurrentUser();
  // The last user whose data was copied into the fields. It isn't cleared on sign-out, so that the
  // next user can be compared with the one before.
  const [lastUser, setLastUser] = useState<AuthUser | null>(null);
  const [sender, setSender] = useState(NOBODY);
  // With this option the text stays in the field after a sign-out, as the name and email do.
  const form = useDraft('message', '', { outlastsSignOut: true });
  const [failure, setFailure] = useState('');
  /** "Send" was pressed although something was missing. */
  const [wasIncomplete, setIncomplete] = useState(false);
  const [submit, sending] = useSubmitFeedbackMutation();
  useUnsavedTextGuard(form);

  // After a sign-out, the fields keep their contents until somebody else signs in.
  if (user && user !== lastUser) {
    // An account may lack either value; the defaults keep both fields at a string.
    const { name = '', email = '' } = user;
    // Setting state while rendering makes React render again at once, before anything is shown.
    // Storing the user here ends the loop, as the condition is false on the next pass.
    setLastUser(user);
    setSender({ name, email });
    // A new object for the same user, such as after a profile update, refreshes the fields but
    // keeps the notes. They go only when the id differs from that of an earlier user.
    if (lastUser && userId(user) !== userId(lastUser)) {
      setFailure('');
      setIncomplete(false);
    }
  }
  const { name, email } = sender;
  const message = form.words;
  // Worked out on each render, so the note about a gap changes or disappears while the user types,
  // without another press.
  const missing = missingIn(sender, message, !user);
  // A failed request takes precedence over a gap.
  const problem = failure || (wasIncomplete ? missing : '');

  async function send() {
    setFailure('');
    setIncomplete(missing !== '');
    // Hides the success note of the message before.
    if (missing) return sending.reset();
    // The request carries the values from the render in which the button was pressed. Words typed
    // while it runs are not in it.
    const isSent = await form.save(() => submit({ name, email, message }), {
      refusedText: 'Message not sent',
      inDoubtText: 'No answer came. Your message may have arrived all the same.',
      // Receives the outcome as an error and puts it into the note below the fields.
      tell: (_, error) =>
        setFailure(failureMessage(error, 'Failed to send message. Please try again.')),
    });
    if (isSent && !user) setSender(NOBODY);
  }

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
        value={name}
        onChangeText={(text) => setSender({ name: text, email })}
      />
      <TextField
        label="Email"
        placeholder="name@example.com"
        inputMode="email"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        editable={!user}
        value={email}
        onChangeText={(text) => setSender({ name, email: text })}
      />
      <TextField
        label="Message"
        placeholder="How can we help?"
        multiline
        numberOfLines={4}
        value={message}
        onChangeText={form.write}
      />
      {sending.isSuccess && <Note text="Message sent successfully! We'll get back to you soon." />}
      {problem !== '' && <Note isProblem text={problem} />}
      <WideButton
        isFilled
        label={form.isSaving ? 'Sending...' : 'Send Message'}
        busy={form.isSaving}
        onPress={() => void send()}
      />
    </SurfaceCard>
  );
}

/**
 * The live region lets a screen reader speak the note when it appears, and collapsable={false}
 * keeps Android from flattening away the view that carries it.
 */
function Note({ text, isProblem = false }: { text: string; isProblem?: boolean }) {
  const { success, danger } = useThemeColors();
  return (
    <View
      role="alert"
      accessibilityLiveRegion="polite"
      collapsable={false}
      className="flex-row gap-2"
    >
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
