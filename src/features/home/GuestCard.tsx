/*
 * Draws a static card with two buttons, one into the daily quiz and one to the sign-in screen.
 */
import { Text, View } from 'react-native';
import { DAILY_QUIZ, navigateTo } from '../../core/navigation/navigationRef';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { WideButton } from '../../ui/WideButton';

/** What the app offers without an account, and the way to one. */
export function GuestCard() {
  // DAILY_QUIZ is spread because it holds the arguments of navigateTo in their order, while Login
  // needs nothing but its name. Both go through navigateTo, so the card itself needs no navigation
  // hook.
  return (
    <SurfaceCard className="gap-1.5 p-4">
      <Text accessibilityRole="header" className="text-lg/6 font-bold text-text-strong">
        Free MCQ practice for MPSC, UPSC & more
      </Text>
      <Text className="text-sm/5 text-secondary">
        Mixed flash cards and study material open without an account. Daily quizzes, mock tests and
        smart revision are free, too, once you sign in.
      </Text>
      <View className="mt-1.5 flex-row flex-wrap items-center gap-2">
        <WideButton
          isFilled
          label="Start a free quiz"
          hasArrow
          onPress={() => navigateTo(...DAILY_QUIZ)}
        />
        <WideButton label="Sign in" onPress={() => navigateTo('Login')} />
      </View>
    </SurfaceCard>
  );
}
