/*
 * Draws the head of the profile: a tile with an initial, the name, the email and a chip for the
 * role, then the children under the heading of the all-time overview. The user comes from the
 * session and not from the props. Missing details have fallbacks, so that the card can be drawn
 * without a name, an email or even a user.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { trimmedText } from '../../../core/fields';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { GradientTile } from '../../../ui/GradientTile';
import { SectionTitle } from '../../../ui/SectionTitle';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TintChip } from '../../../ui/TintChip';
import { tints, useElevation } from '../../../ui/theme';

/** The current user's name and email, with the children below. */
export function ProfileCard({ children }: { children: ReactNode }) {
  const user = useCurrentUser();
  const { accent } = useElevation();
  const name = trimmedText(user?.name);
  // Takes the first character; an empty name has none, so "U" steps in, to go with the "User"
  // shown beside it. Destructuring a string goes by code points, so a character made of two code
  // units isn't cut in half.
  const [initial = 'U'] = name;
  return (
    <SurfaceCard className="gap-3 px-3 pb-4">
      <View className="-mx-3 h-1 bg-accent" />
      <View className="flex-row items-center gap-3 pt-1">
        <GradientTile size={56} radius={18} style={accent}>
          <Text maxFontSizeMultiplier={1.2} className="text-2xl/8 font-extrabold text-white">
            {initial.toUpperCase()}
          </Text>
        </GradientTile>
        <View className="flex-1">
          <Text numberOfLines={1} className="text-lg/7 font-bold text-text-strong">
            {name || 'User'}
          </Text>
          <Text numberOfLines={1} className="text-xs/5 text-secondary">
            {user?.email ?? ''}
          </Text>
        </View>
        <TintChip color={tints.indigo} label={user?.role === 'admin' ? 'Admin' : 'Student'} />
      </View>
      <View className="h-px bg-border" />
      <SectionTitle>All-time overview</SectionTitle>
      {children}
    </SurfaceCard>
  );
}
