/*
 * Shows a highlighted passage with ways to take it elsewhere: copying, sharing, adding it to a
 * note, or searching for it. The two exported parts are independent and get the text from their
 * parent, which also handles sharing and the note. Copying and searching are done here, through
 * the clipboard and through links built for a provider. Both parts use the same caption row.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { StudyMaterial } from '../../../api/shapes/books';
import { displayText } from '../../../core/displayText';
import { textOf } from '../../../core/fields';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { clipboard } from '../../../platform/clipboard';
import { openLink } from '../../../platform/openLink';
import { ProviderButtons } from '../../../ui/ProviderButtons';
import { highlightUrlFor, PROVIDERS, type SearchProvider } from '../../../ui/searchProviders';
import { TextButton } from '../../../ui/TextButton';
import { useCopy } from '../../../ui/useCopy';

/**
 * In UTF-16 units, and for display only: 500 are shown whole, 501 are cut and get an ellipsis.
 * Copying uses the whole text.
 */
const SHOWN_LENGTH = 500;
const COPIED_MS = 1500;

interface PassageProps {
  text: string;
  /** Colour of the bar beside the text. */
  color: string;
  onShare: () => void;
}

/** The highlighted text, with buttons to copy and share it. */
export function HighlightPassage({ text, color, onShare }: PassageProps) {
  const { hasCopied, copy } = useCopy(COPIED_MS);
  // Cutting at a fixed length may split an emoji into half a pair, which `withoutLoneSurrogates`
  // removes. The inner `ScrollView` needs `nestedScrollEnabled` to scroll inside another one on
  // Android.
  return (
    <View>
      <Caption text="Selected Text">
        <TextButton
          className="px-1"
          icon={hasCopied ? 'check' : 'copy'}
          label={hasCopied ? 'Copied' : 'Copy'}
          onPress={() => void (clipboard.isAvailable() && copy(text))}
        />
        <TextButton className="px-1" icon="share-2" label="Share" onPress={onShare} />
      </Caption>
      <View className="flex-row gap-3 rounded-lg bg-bg p-3">
        <View className="w-1 rounded-full" style={{ backgroundColor: color }} />
        <ScrollView nestedScrollEnabled className="max-h-[84px] flex-1">
          <Text className="text-sm/6 text-text">
            {text.length > SHOWN_LENGTH
              ? `${withoutLoneSurrogates(text.slice(0, SHOWN_LENGTH))}…`
              : text}
          </Text>
        </ScrollView>
      </View>
    </View>
  );
}

interface LookUpProps {
  text: string;
  material: StudyMaterial;
  onAddToNote: () => void;
}

/** Buttons that put the highlighted text into a note, or search for it outside the app. */
export function HighlightLookUp({ text, material, onAddToNote }: LookUpProps) {
  // A guest has no user, and a user may have no exam; `textOf` keeps `toLowerCase` from being
  // called on undefined.
  const language = textOf(useCurrentUser()?.selectedExam?.language).toLowerCase();
  const search = (provider: SearchProvider) =>
    openLink(highlightUrlFor(provider, text, displayText(material.mainTopic), language));

  // One at a time, in the order of `PROVIDERS`: a link waits until the one before it has been
  // handled.
  async function searchAll() {
    for (const provider of PROVIDERS) await search(provider);
  }

  return (
    <View>
      <Caption text="Quick Search">
        <TextButton className="px-1" icon="file-plus" label="Add to Note" onPress={onAddToNote} />
        <TextButton
          className="px-1"
          icon="search"
          label="Search All"
          onPress={() => void searchAll()}
        />
      </Caption>
      <ProviderButtons onPress={(provider) => void search(provider)} />
    </View>
  );
}

function Caption({ text, children }: { text: string; children: ReactNode }) {
  return (
    <View className="flex-row flex-wrap items-center gap-x-2">
      <Text className="text-xs/5 font-semibold text-secondary">{text}</Text>
      <View className="ml-auto flex-row gap-x-2">{children}</View>
    </View>
  );
}
