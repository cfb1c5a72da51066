/*
 * Fills the screen with one centred message, whose title the caller chooses, under the Arena's own
 * icon, and a button that goes back in the navigation history.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { EmptyState } from '../../../ui/EmptyState';
import { tools } from '../../../ui/tools';

/** For a link to a game that doesn't exist. */
export function UnknownGame({ title }: { title: string }) {
  const navigation = useNavigation();
  return (
    <View className="flex-1 justify-center bg-bg">
      <EmptyState
        icon={tools.arena.icon}
        title={title}
        actionLabel="Back to Arena"
        onAction={() => navigation.goBack()}
      />
    </View>
  );
}
