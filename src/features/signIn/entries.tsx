/*
 * Gives the name, email and password fields one look, with an icon on the left that turns red on
 * an error. Each is an Entry with defaults, and the caller's props are spread after them, so a
 * form can replace a label or placeholder.
 */
import { Icon, type IconName } from '../../ui/icons';
import { TextField, type TextFieldProps } from '../../ui/TextField';
import { tints } from '../../ui/theme';

interface EntryProps extends TextFieldProps {
  /** Colours the icon alone, where the error stands elsewhere. */
  isRefused?: boolean;
}

/**
 * isRefused is taken out here and doesn't reach TextField, while error stays in field and does.
 */
function Entry({ icon, isRefused, ...field }: EntryProps & { icon: IconName }) {
  const color = field.error || isRefused ? tints.rose : tints.slate;
  return <TextField leftIcon={<Icon name={icon} size={18} color={color} />} {...field} />;
}

export const NameEntry = (props: EntryProps) => (
  <Entry icon="user" label="Name" placeholder="Your name" autoComplete="name" {...props} />
);

/**
 * Capitals and corrections are off, as a keyboard could otherwise change the address during
 * typing.
 */
export const EmailEntry = (props: EntryProps) => (
  <Entry
    icon="mail"
    label="Email"
    placeholder="name@example.com"
    keyboardType="email-address"
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="email"
    {...props}
  />
);

/**
 * No autoComplete is set by default; a form that wants one passes it.
 */
export const PasswordEntry = (props: EntryProps) => (
  <Entry
    icon="lock"
    label="Password"
    placeholder="••••••••"
    secureTextEntry
    // Once it is shown, keyboards would treat it as any other text.
    autoCapitalize="none"
    autoCorrect={false}
    {...props}
  />
);
