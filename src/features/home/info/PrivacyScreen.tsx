import { View } from 'react-native';
import { ACCOUNT_DELETION_URL, BRAND_URL, SUPPORT_EMAIL } from '../../../core/config';
import { featherIcon } from '../../../ui/icons';
import { LegalPageLayout, P, Section } from './LegalPageLayout';

const PageIcon = featherIcon('shield');

export function PrivacyScreen() {
  return (
    <LegalPageLayout title="Privacy Policy" icon={PageIcon}>
      <View className="mb-5">
        <P>Last updated: July 11, 2026</P>
      </View>
      <Section heading="1. Who We Are">
        <P>
          This policy covers the Corvanta website ({BRAND_URL}) and this Android app. It explains
          what information we collect, how we use it and what choices you have. If you have a
          question, write to {SUPPORT_EMAIL}.
        </P>
      </Section>
      <Section heading="2. Information We Collect">
        <P>
          • Account information — your name, your e-mail address and, if you sign in with Google,
          your Google profile picture. Passwords are stored only in hashed form, so nobody can read
          them.
        </P>
        <P>
          • Study activity — the questions you attempt, quiz and test results, study progress,
          bookmarks, notes, highlights, revision schedules, habits, to-dos, timetables and focus
          periods.
        </P>
        <P>
          • Device and notification data — if you turn on notifications, a Firebase Cloud Messaging
          token of your device, which we need to send you study reminders.
        </P>
        <P>
          • Usage data — roughly how the app and the website are used, for analytics. IP addresses
          used to count visits are stored in hashed form.
        </P>
      </Section>
      <Section heading="3. How We Use Information">
        <P>
          We use it to provide and improve the service: to sign you in, to save your study progress
          and keep it the same on all your devices, to deliver the content and features you use, to
          send the notifications you turned on, to answer your support requests and to understand
          how the service is used as a whole. We never sell your personal information.
        </P>
      </Section>
      <Section heading="4. Third-Party Services">
        <P>
          We use Google Sign-In to sign you in and Firebase Cloud Messaging by Google to send push
          notifications. These providers receive only the data they need for this work.
        </P>
      </Section>
      <Section heading="5. Data Security">
        <P>
          All data travels over HTTPS, passwords are hashed, signed-in access uses secure tokens,
          and only a few people can reach the live data. But no system is perfectly safe, and we
          cannot guarantee absolute security.
        </P>
      </Section>
      <Section heading="6. Data Retention & Account Deletion">
        <P>
          We keep your data as long as your account exists. You can delete your account and all your
          personal data at any time: in the app, with “Delete My Account” at the end of the Analysis
          tab; on the web, at {ACCOUNT_DELETION_URL}; or by e-mail to {SUPPORT_EMAIL} from your
          registered address, which we process within 7 days. Deletion removes your account, study
          activity, bookmarks, notes, notifications and device tokens.
        </P>
      </Section>
      <Section heading="7. Children">
        <P>
          The service is for people preparing for exams. It is not directed at children under 13,
          and we do not knowingly collect their personal information.
        </P>
      </Section>
      <Section heading="8. Changes to This Policy">
        <P>
          We may update this policy. When something important changes, you will see it in the “Last
          updated” date above.
        </P>
      </Section>
    </LegalPageLayout>
  );
}
