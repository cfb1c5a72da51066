/*
 * Shows the contact page: an introduction, one row for each support channel, then the contact
 * form. The channels are a constant list built from the configured address, number and chat link,
 * and the screen turns each into a row whose press opens its URL. A further channel therefore
 * needs only another entry in that list.
 */
import { View } from 'react-native';
import { HELPLINE, SUPPORT_CHAT_URL, SUPPORT_EMAIL } from '../../core/config';
import { openLink } from '../../platform/openLink';
import { featherIcon } from '../../ui/icons';
import { tints } from '../../ui/theme';
import { ContactForm } from './ContactForm';
import { LegalPageLayout, P } from './LegalPageLayout';
import { SupportChannelRow } from './SupportChannelRow';

/**
 * The helpline is shown as configured, but its link has the whitespace removed, so "12 34 56" is
 * dialled as tel:123456. Titles must differ from each other, as they are the keys of the rows.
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

export function ContactScreen() {
  return (
    <LegalPageLayout title="Contact Us">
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
