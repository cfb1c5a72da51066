import { View } from 'react-native';
import { Uniwind, useUniwind } from 'uniwind';
import { tryStore } from '../../core/kv';
import { Icon } from '../../ui/icons';
import { saveTheme, tints } from '../../ui/theme';
import { CircleButton, SocialButton } from './CircleButton';
import { SOCIAL_ITEMS } from './socialItems';

const SIZE = 36;

function ThemeToggle() {
  const isDark = useUniwind().theme === 'dark';
  const color = isDark ? '#facc15' : tints.indigo;

  function toggle() {
    const next = isDark ? 'light' : 'dark';
    Uniwind.setTheme(next);
    // Without room in the store the choice lasts until the app closes.
    tryStore(() => saveTheme(next));
  }

  return (
    <CircleButton label="Toggle theme" color={color} size={SIZE} onPress={toggle}>
      <Icon name={isDark ? 'sun' : 'moon'} size={SIZE / 2} color={color} />
    </CircleButton>
  );
}

export function SocialLinksRow() {
  return (
    <View className="flex-row justify-between">
      {SOCIAL_ITEMS.map((item) => (
        <SocialButton key={item.key} item={item} size={SIZE} />
      ))}
      <ThemeToggle />
    </View>
  );
}
