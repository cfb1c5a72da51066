import { Text, View } from 'react-native';
import { PROVIDERS, type SearchProvider } from './searchProviders';
import { Tappable } from './Tappable';
import { withAlpha } from './theme';

interface ProviderButtonsProps {
  onPress: (provider: SearchProvider) => void;
}

/** A button for each site where study text can be looked up, four in a row. */
export function ProviderButtons({ onPress }: ProviderButtonsProps) {
  return (
    <View className="flex-row flex-wrap justify-between gap-y-2">
      {PROVIDERS.map((provider) => (
        <ProviderButton key={provider.key} provider={provider} onPress={() => onPress(provider)} />
      ))}
    </View>
  );
}

interface ProviderButtonProps {
  provider: SearchProvider;
  onPress: () => void;
}

function ProviderButton({ provider, onPress }: ProviderButtonProps) {
  const { label, color, bg, render } = provider;
  return (
    // Dark in both themes: the providers' colours need a dark background.
    <Tappable
      label={label}
      className="w-[22%] overflow-hidden rounded-lg border bg-neutral-900 active:opacity-70"
      style={{ borderColor: withAlpha(color, '4D') }}
      onPress={onPress}
    >
      <View
        className="min-h-11 items-center justify-center gap-0.5 py-1"
        style={{ backgroundColor: bg }}
      >
        {render(color)}
        <Text numberOfLines={1} className="text-[11px]/4 font-bold" style={{ color }}>
          {label}
        </Text>
      </View>
    </Tappable>
  );
}
