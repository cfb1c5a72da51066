import { Icon, type IconName } from '../../../ui/icons';
import { TextField, type TextFieldProps } from '../../../ui/TextField';
import { tints } from '../../../ui/theme';

interface FieldProps extends TextFieldProps {
  /** Colours only the icon, for a form that shows its error elsewhere. */
  isRefused?: boolean;
}

function IconField({ icon, isRefused, ...field }: FieldProps & { icon: IconName }) {
  const color = field.error || isRefused ? tints.rose : tints.slate;
  return <TextField leftIcon={<Icon name={icon} size={18} color={color} />} {...field} />;
}

export const NameField = (props: FieldProps) => (
  <IconField icon="user" label="Name" placeholder="Your name" autoComplete="name" {...props} />
);

export const EmailField = (props: FieldProps) => (
  <IconField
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

export const PasswordField = (props: FieldProps) => (
  <IconField
    icon="lock"
    label="Password"
    placeholder="••••••••"
    secureTextEntry
    // For a visible password, which keyboards would otherwise correct like any other text.
    autoCapitalize="none"
    autoCorrect={false}
    {...props}
  />
);
