/*
 * Builds a query from the entered fields and opens it as a link at one search provider, or at each
 * of them in turn. Both ways share `open`, which fits the query to the provider's length limit and
 * passes on whether the link opened.
 */
import { Text } from 'react-native';
import { openLink } from '../../platform/openLink';
import { ProviderButtons } from '../../ui/ProviderButtons';
import { PROVIDERS, type SearchProvider } from '../../ui/searchProviders';
import { Tappable } from '../../ui/Tappable';
import { captureQuery, type CaptureFields } from './captureFields';
import { CaptureSection } from './CaptureSection';
import type { ShowToast } from '../../ui/Toast';

interface QuickSearchProps {
  fields: CaptureFields;
  showToast: ShowToast;
}

/** Searches for the text outside the app. */
export function QuickSearch({ fields, showToast }: QuickSearchProps) {
  // Disables only 'Search All'; the single provider buttons aren't given it.
  const isBlank = fields.text.trim() === '';
  const open = ({ url, maxLen }: SearchProvider) => openLink(url(captureQuery(fields, maxLen)));

  async function openAll() {
    // Awaited one by one, so that a link is opened only after the previous attempt has ended.
    // Their results are ignored.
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
        <Tappable
          disabled={isBlank}
          // The touch area extends into the empty space around the button.
          className="-mt-4 -mb-1.5 min-h-11 justify-center pt-2.5 active:opacity-60 disabled:opacity-40"
          onPress={() => void openAll()}
        >
          <Text className="text-xs/5 font-bold text-accent">Search All</Text>
        </Tappable>
      }
    >
      <ProviderButtons onPress={(provider) => void openOne(provider)} />
    </CaptureSection>
  );
}
