import { Text, View } from 'react-native';
import { PROD_WEB_ORIGIN } from '../../../../core/config';
import { clipboard } from '../../../../platform/clipboard';
import { shareSheet } from '../../../../platform/shareSheet';
import { IconButton } from '../../../../ui/IconButton';
import { featherIcon } from '../../../../ui/icons';
import type { ShowToast } from '../../../../ui/Toast';
import { PlayButton } from '../PlayButton';

const RefreshIcon = featherIcon('refresh-cw');

interface InviteOpponentProps {
  code: string;
  /** Of the challenge. */
  label: string;
  accent: string;
  isChecking: boolean;
  onCheck: () => void;
  showToast: ShowToast;
}

/** For the player who has to wait: the code that the other one needs. */
export function InviteOpponent({
  code,
  label,
  accent,
  isChecking,
  onCheck,
  showToast,
}: InviteOpponentProps) {
  async function share() {
    const link = `${PROD_WEB_ORIGIN}/arena/vs/${code}`;
    const message = `I challenged you on ${label}. Code: ${code}\n${link}`;
    // Whoever closes the share sheet sees that nothing was sent.
    const outcome = await shareSheet.shareText(message).catch(() => null);
    if (outcome === 'copied') showToast('Invitation copied');
  }

  async function copy() {
    if (!clipboard.isAvailable()) return share();
    try {
      await clipboard.write(code);
      showToast('Code copied');
    } catch {
      await share();
    }
  }

  return (
    <View className="gap-3">
      <Text className="text-sm/6 text-text">
        Waiting for your opponent. Send them this code — the challenge expires in 7 days.
      </Text>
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
