/*
 * A bare pressable, labelled with the user's name if there is one.
 */
import { Pressable } from 'react-native';
import type { AuthUser } from '../../core/session/authSlice';

export function ExamPill({ user, onPress }: { user: AuthUser | null; onPress: () => void }) {
  return <Pressable accessibilityLabel={user?.name} onPress={onPress} />;
}
