/*
 * Shows the ways to reach support: a row for each channel, which opens an address outside the app,
 * and below them a form for writing from within it. The channels are a fixed list built from the
 * configuration when the module loads. Each row gets its texts and a ready-made action, and never
 * sees the address itself.
 */
import { Text, View } from 'react-native';
import { HELPLINE, SUPPORT_CHAT_URL, SUPPORT_EMAIL } from '../../../core/config';
import { openLink } from '../../../platform/openLink';
import { featherIcon, type IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { tints } from '../../../ui/theme';
import { ContactForm } from './ContactForm';
import { LegalPageLayout, P } from './LegalPageLayout';
import { cardLook } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';

/**
 * The titles serve as React keys, so they have to differ. For the phone link, whitespace is taken
 * out of the number: "12 34 5" is shown as it is, but opens "tel:12345".
 */
const CHANNELS = [
  {
    icon: featherIcon('mail'),
    tint: tints.indigo,
    title: 'Email Support',
    value: SUPPORT_EMAIL,
    url: `mailto:${SUPPORT_EMAIL}`,
  },
  {
    icon: featherIcon('message-circle'),
    tint: tints.emerald,
    title: 'WhatsApp Support',
    value: 'Chat with us',
    url: SUPPORT_CHAT_URL,
  },
  {
    icon: featherIcon('phone'),
    tint: tints.blue,
    title: 'Helpline',
    value: HELPLINE,
    url: `tel:${HELPLINE.replace(/\s/g, '')}`,
  },
];

const PageIcon = featherIcon('mail');

/**
 * The address is split off from each channel and wrapped in the row's action; the remaining fields
 * are passed on as props under the same names.
 */
export function ContactScreen() {
  return (
    <LegalPageLayout title="Contact Us" icon={PageIcon}>
      <P>
        Have questions, feedback, or need support? We&apos;re here to help! Reach out to us through
        any of the channels below.
      </P>
      <View className="my-5 gap-3">
        {CHANNELS.map(({ url, ...channel }) => (
          <SupportChannelRow key={channel.title} {...channel} action={() => void openLink(url)} />
        ))}
      </View>
      <ContactForm />
    </LegalPageLayout>
  );
}

interface SupportChannelRowProps {
  icon: IconComponent;
  tint: string;
  title: string;
  value: string;
  action: () => void;
}

/**
 * Announced as a link, because a press leaves the screen for another app. The tests find the rows
 * by this role and their title.
 */
function SupportChannelRow({ icon, tint, title, value, action }: SupportChannelRowProps) {
  return (
    <Tappable
      role="link"
      className={`${cardLook} flex-row items-center gap-3 p-3.5 active:opacity-60`}
      onPress={action}
    >
      <IconTile icon={icon} tint={tint} size={44} radius={22} />
      <View className="flex-1">
        <Text className="text-sm font-bold text-text-strong">{title}</Text>
        <Text className="text-sm font-semibold text-accent">{value}</Text>
      </View>
    </Tappable>
  );
}
