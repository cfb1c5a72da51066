/*
 * Fills the screen with the title that the caller has worded and a single link. The link goes one
 * step back in the navigation history, so it leads to whichever screen came before this one.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, Text, View } from 'react-native';

/** A link has named something that can't be played here. */
export function NoSuchPlay({ title }: { title: string }) {
  const navigation = useNavigation();
  return (
    <View className="flex-1 items-center justify-center gap-2 bg-bg px-8">
      <Text accessibilityRole="header" className="text-xl font-bold text-text-strong">
        {title}
      </Text>
      <Pressable
        accessibilityRole="link"
        className="min-h-11 justify-center px-4 active:opacity-60"
        onPress={() => navigation.goBack()}
      >
        <Text className="text-base font-semibold text-accent">Back to Arena</Text>
      </Pressable>
    </View>
  );
}
