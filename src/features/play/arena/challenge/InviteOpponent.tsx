/*
 * Offers the waiting player the code, with buttons to copy and share it, and a button that asks
 * for the opponent's result. The expiry comes from this phone's own record and is compared with
 * the time from useNow; once it has passed, the code and its two buttons give way to a notice,
 * while the check button stays. Copying falls back to sharing if the clipboard is absent or the
 * write fails.
 */
import { Text, View } from 'react-native';
import { PROD_WEB_ORIGIN } from '../../../../core/config';
import { useNow } from '../../../../core/useNow';
import { clipboard } from '../../../../platform/clipboard';
import { shareSheet } from '../../../../platform/shareSheet';
import { IconButton } from '../../../../ui/IconButton';
import { featherIcon } from '../../../../ui/icons';
import type { ShowToast } from '../../../../ui/Toast';
import { momentText } from '../../momentText';
import { PlayButton } from '../PlayButton';
import { expiryOf } from './expiry';

const RefreshIcon = featherIcon('refresh-cw');

interface InviteOpponentProps {
  code: string;
  /** The challenge's name, for the invitation. */
  label: string;
  accent: string;
  isChecking: boolean;
  onCheck: () => void;
  showToast: ShowToast;
}

/**
 * Without a known expiry no moment can be named, so the general rule is told instead.
 */
const expiryText = (expiry: number | null) =>
  expiry === null
    ? 'a challenge is good for 7 days from its start'
    : `it is good until ${momentText(expiry)}`;

/** For the player who waits for an opponent: the code to share. */
export function InviteOpponent({
  code,
  label,
  accent,
  isChecking,
  onCheck,
  showToast,
}: InviteOpponentProps) {
  const now = useNow();
  // Also null for a challenge made here that has since dropped out of the 20 newest records.
  const expiry = expiryOf(code);
  // An unknown expiry counts as still open. A known one ends on the dot: the code is shown until a
  // millisecond before the 7 days are up and gone at exactly 7 days.
  const isOver = expiry !== null && now >= expiry;

  // The catch turns a failed share into null, which shows no toast, so the buttons can drop the
  // promise without an unhandled rejection.
  async function share() {
    const link = `${PROD_WEB_ORIGIN}/arena/vs/${code}`;
    const message = `I challenged you on ${label}. Code: ${code}\n${link}`;
    // No message if the share sheet was closed: people know that nothing was sent.
    const outcome = await shareSheet.shareText(message).catch(() => null);
    if (outcome === 'copied') showToast('Invitation copied');
  }

  // The clipboard gets the bare code, while the fallback sends the whole invitation with its link.
  async function copy() {
    if (!clipboard.isAvailable()) return share();
    try {
      // Awaited before the toast, so "Code copied" appears only once the write has succeeded.
      await clipboard.write(code);
      showToast('Code copied');
    } catch {
      await share();
    }
  }

  return (
    <View className="gap-3">
      <Text className="text-sm/6 text-text">
        {isOver
          ? 'This challenge has expired: nobody can take it up any more. Start a fresh one.'
          : `Waiting for your opponent. Send them this code — ${expiryText(expiry)}.`}
      </Text>
      {!isOver && (
        <View className="flex-row flex-wrap items-center justify-center">
          <Text
            selectable
            className="mr-2 text-2xl font-extrabold text-text-strong"
            style={{ letterSpacing: 4 }}
          >
            {code}
          </Text>
          <IconButton icon="copy" label="Copy challenge code" onPress={() => void copy()} />
          <IconButton icon="share-2" label="Share challenge" onPress={() => void share()} />
        </View>
      )}
      <PlayButton
        icon={RefreshIcon}
        label={isChecking ? 'Checking…' : 'Check for their result'}
        accent={accent}
        isOutlined
        busy={isChecking}
        onPress={onCheck}
      />
    </View>
  );
}
