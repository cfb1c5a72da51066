import type { ReactNode } from 'react';
import { Image, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import logo from '../../../logo/logo.png';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { BackButton } from '../../../ui/BackButton';
import { Icon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextButton } from '../../../ui/TextButton';
import { gradientBg, tints } from '../../../ui/theme';
import { useKeyboardTop } from '../../../ui/useKeyboardTop';

/** Many keyboards add a row of digits for a password. From Android 11 on, React Native doesn't report its height. */
const DIGIT_ROW = 52;

interface SignInFrameProps {
  /** Without a title, the card has no header. */
  title?: string;
  subtitle?: string;
  error?: string;
  children: ReactNode;
}

/** The layout of all sign-in screens: one card on a plain background. */
export function SignInFrame({ title, subtitle, error, children }: SignInFrameProps) {
  const { top } = useSafeAreaInsets();
  const paddingBottom = useSpaceBelow();
  const marginBottom = useKeyboardTop() === null ? 0 : DIGIT_ROW;
  return (
    <AboveKeyboard>
      {/* The edges of the app's column would cut the circles off. Its width is set in `platform/useScreenSize`. */}
      <View className="absolute -top-24 -left-24 size-64 rounded-full bg-indigo-500/10 min-[601px]:left-0" />
      <View className="absolute -right-24 -bottom-24 size-64 rounded-full bg-purple-500/10 min-[601px]:right-0" />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={{ marginTop: top, marginBottom }}
        contentContainerClassName="grow px-5 pt-6"
        contentContainerStyle={{ paddingBottom }}
      >
        <View className="mb-4 self-start">
          <BackButton />
        </View>
        <View className="w-full max-w-110 grow justify-center self-center">
          <SurfaceCard level="lg">
            <View className="h-1" style={gradientBg()} />
            <View className="gap-3 p-5">
              {title && (
                <View className="mb-1 flex-row items-center gap-3">
                  <Image source={logo} aria-hidden className="size-11 rounded-xl" />
                  <View className="flex-1">
                    <Text
                      accessibilityRole="header"
                      className="text-xl font-extrabold text-text-strong"
                    >
                      {title}
                    </Text>
                    <Text className="text-sm text-secondary">{subtitle}</Text>
                  </View>
                </View>
              )}
              {error ? (
                <View
                  role="alert"
                  accessibilityLiveRegion="polite"
                  collapsable={false}
                  className="rounded-xl border border-rose-500/40 bg-rose-500/10 px-3.5 py-2.5"
                >
                  <Text className="text-sm text-rose-600 dark:text-rose-400">{error}</Text>
                </View>
              ) : null}
              {children}
            </View>
          </SurfaceCard>
        </View>
      </ScrollView>
    </AboveKeyboard>
  );
}

/** Replaces a form after it has succeeded. */
export function SuccessPanel({ title, message }: { title: string; message: string }) {
  return (
    <View
      role="status"
      accessibilityLiveRegion="polite"
      collapsable={false}
      className="items-center gap-1 py-4"
    >
      <View className="mb-3 size-16 items-center justify-center rounded-full bg-emerald-500/15">
        <Icon name="check" size={32} color={tints.emerald} />
      </View>
      <Text accessibilityRole="header" className="text-center text-lg font-bold text-text-strong">
        {title}
      </Text>
      <Text className="text-center text-sm/6 text-secondary">{message}</Text>
    </View>
  );
}

interface OtherFormLinkProps {
  question: string;
  title: string;
  onPress: () => void;
}

/** The link between the login and the registration. */
export function OtherFormLink({ question, title, onPress }: OtherFormLinkProps) {
  return (
    <View className="mt-1 flex-row flex-wrap items-center justify-center gap-x-1.5 gap-y-1">
      <Text className="text-sm text-secondary">{question}</Text>
      <TextButton role="link" label={title} className="-my-3" onPress={onPress} />
    </View>
  );
}
