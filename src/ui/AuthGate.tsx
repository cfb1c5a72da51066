import { useNavigation } from '@react-navigation/native';
import type { ComponentType, ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { featherIcon } from './icons';
import { IconTile } from './IconTile';
import { useThemeColors } from './theme';
import { WideButton } from './WideButton';

interface GateTexts {
  title?: string;
  message?: string;
}

const DEFAULT_MESSAGE =
  'Please sign in to access this feature and keep your progress synced across devices.';

/** Shows its children to a signed-in user, and the way to sign in to everybody else. */
export function AuthGate({ children, ...texts }: GateTexts & { children?: ReactNode }) {
  return useCurrentUser() ? children : <SignInPanel {...texts} />;
}

const LockIcon = featherIcon('lock');

function SignInPanel({ title = 'Sign in required', message }: GateTexts) {
  const navigation = useNavigation();
  const { accent } = useThemeColors();
  return (
    // Scrolls on a small screen with large text, and takes only its own height inside another scroll view.
    <ScrollView className="bg-bg" contentContainerClassName="grow items-center justify-center p-6">
      <View className="w-full max-w-80 items-center">
        <View className="mb-4">
          <IconTile icon={LockIcon} tint={accent} size={64} iconSize={28} radius={16} />
        </View>
        <Text
          accessibilityRole="header"
          textBreakStrategy="balanced"
          className="text-center text-lg font-bold text-text-strong web:text-balance"
        >
          {title}
        </Text>
        <Text className="mt-2 text-center text-sm/6 text-secondary">
          {message || DEFAULT_MESSAGE}
        </Text>
        <View className="mt-7 w-full gap-3">
          <WideButton isFilled label="Sign in" onPress={() => navigation.navigate('Login')} />
          <WideButton
            label="Create account"
            isOutlined
            onPress={() => navigation.navigate('Register')}
          />
        </View>
      </View>
    </ScrollView>
  );
}

/** Wraps a screen of the route table in an `AuthGate`. */
export function withAuthGate<Props extends object>(
  Screen: ComponentType<Props>,
  texts: GateTexts = {},
) {
  function Gated(props: Props) {
    return (
      <AuthGate {...texts}>
        <Screen {...props} />
      </AuthGate>
    );
  }
  Gated.displayName = `withAuthGate(${Screen.displayName || Screen.name || 'Screen'})`;
  return Gated;
}
