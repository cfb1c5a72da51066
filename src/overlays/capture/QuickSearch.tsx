import { Pressable, Text, View } from 'react-native';
import { openLink } from '../../platform/openLink';
import { PROVIDERS, type SearchProvider } from '../../ui/searchProviders';
import { withAlpha } from '../../ui/theme';
import { captureQuery, type CaptureFields } from './captureFields';
import { CaptureSection } from './CaptureSection';
import type { ShowToast } from './CaptureToast';

interface QuickSearchProps {
  fields: CaptureFields;
  showToast: ShowToast;
}

/** Looks the text up outside the app. */
export function QuickSearch({ fields, showToast }: QuickSearchProps) {
  const isBlank = fields.text.trim() === '';
  const open = ({ url, maxLen }: SearchProvider) => openLink(url(captureQuery(fields, maxLen)));

  async function openAll() {
    for (const provider of PROVIDERS) await open(provider);
    showToast('Opening searches across all platforms');
  }

  async function openOne(provider: SearchProvider) {
    if (!(await open(provider))) showToast(`Couldn't open ${provider.label}`, 'error');
  }

  return (
    <CaptureSection
      caption="Quick Search"
      action={
        <Pressable
          accessibilityRole="button"
          aria-disabled={isBlank}
          disabled={isBlank}
          // Reaches into the space around it, which no other button uses.
          className={`-mt-4 -mb-1.5 min-h-11 justify-center pt-2.5 ${isBlank ? 'opacity-40' : 'active:opacity-60'}`}
          onPress={() => void openAll()}
        >
          <Text className="text-xs/5 font-bold text-accent">Search All</Text>
        </Pressable>
      }
    >
      <View className="flex-row flex-wrap justify-between gap-y-2">
        {PROVIDERS.map((provider) => (
          <ProviderButton
            key={provider.key}
            provider={provider}
            onPress={() => void openOne(provider)}
          />
        ))}
      </View>
    </CaptureSection>
  );
}

interface ProviderButtonProps {
  provider: SearchProvider;
  onPress: () => void;
}

function ProviderButton({ provider, onPress }: ProviderButtonProps) {
  const { label, color, bg, render } = provider;
  return (
    // The providers' colours are made for a dark ground.
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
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
    </Pressable>
  );
}
