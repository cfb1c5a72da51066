/*
 * Shows a page of fixed text: a disclaimer on top, then three headed sections. It keeps no state
 * and takes no props, so it looks the same for guests and signed-in users. Scrolling, header and
 * text styles all come from the shared page layout.
 */
import { View } from 'react-native';
import { GovDisclaimer } from '../../../ui/GovDisclaimer';
import { featherIcon } from '../../../ui/icons';
import { Bullets, LegalPageLayout, P, Section } from './LegalPageLayout';

/**
 * Made once at module level, since a component created during rendering would be a new type each
 * time and React would mount it anew.
 */
const PageIcon = featherIcon('info');

export function AboutScreen() {
  return (
    <LegalPageLayout title="About Us" icon={PageIcon}>
      <View className="mb-5">
        <GovDisclaimer />
      </View>
      <Section heading="Our Mission">
        <P>
          Corvanta is dedicated to high-quality study resources that every student preparing for
          competitive exams can reach. We believe that good practice and regular revision are the
          keys to success.
        </P>
      </Section>
      <Section heading="What We Offer">
        <Bullets
          items={[
            'Complete question banks for subtopics',
            'Live analysis of your performance',
            'Quizzes that adapt to your weak areas',
            'The same experience on all your devices',
          ]}
        />
      </Section>
      <Section heading="Our Story">
        <P>
          Corvanta began as a small effort to help local students. It has grown into a platform that
          thousands of aspirants trust, and we keep adding new tools to help you learn.
        </P>
      </Section>
    </LegalPageLayout>
  );
}
