import { Platform } from 'react-native';
import { navigateTo } from '../core/navigation/navigationRef';

/** Opens the challenge to which a friend's invitation has linked. Phones open such links in their browser. */
export function openLinkedChallenge(): void {
  if (Platform.OS !== 'web') return;
  const code = /^\/arena\/vs\/(\w+)/.exec(location.pathname)?.[1];
  if (!code) return;
  // A reload must not open it again.
  history.replaceState(history.state, '', '/');
  navigateTo('ArenaChallenge', { code: code.toUpperCase() });
}
