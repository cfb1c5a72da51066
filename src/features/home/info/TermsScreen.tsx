import { View } from 'react-native';
import { dateInFigures } from '../../../core/dates';
import { featherIcon } from '../../../ui/icons';
import { LegalPageLayout, P, Section } from './LegalPageLayout';

const PageIcon = featherIcon('file-text');

export function TermsScreen() {
  return (
    <LegalPageLayout title="Terms and Conditions" icon={PageIcon}>
      <View className="mb-5">
        <P>Last updated: {dateInFigures(new Date())}</P>
      </View>
      <Section heading="1. Introduction">
        <P>
          Welcome to Corvanta. By using our website and our services, you agree to these terms and
          conditions.
        </P>
      </Section>
      <Section heading="2. Usage License">
        <P>
          You may download one copy of the materials on the Corvanta website for a short time. This
          is only for your own personal viewing, not for any commercial use and not to keep.
        </P>
      </Section>
      <Section heading="3. Disclaimer">
        <P>
          The materials on Corvanta are provided “as is”. We make no warranties, expressed or
          implied, and we disclaim all other warranties, including those of merchantability, fitness
          for a particular purpose and non-infringement of rights.
        </P>
      </Section>
      <Section heading="4. User Account">
        <P>
          You are responsible for keeping your account and password confidential, and for
          controlling who can use your computer or phone. You accept responsibility for everything
          that is done under your account.
        </P>
      </Section>
    </LegalPageLayout>
  );
}
