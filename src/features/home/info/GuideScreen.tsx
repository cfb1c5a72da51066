/*
 * Shows the user guide as one scrolling page: cards with the highlights first, then a list of
 * sections that open on a press. Both lists come from data modules, so a new entry there appears
 * here without a change. The screen has no state of its own; each section keeps track of whether
 * it is open.
 */
import { ScrollView, Text, View } from 'react-native';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { featherIcon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { SectionTitle } from '../../../ui/SectionTitle';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { FEATURE_HIGHLIGHTS } from './featureHighlights';
import { GuideSection } from './GuideSection';
import { GUIDE_SECTIONS } from './guideSections';

const BookIcon = featherIcon('book-open');

export function GuideScreen() {
  // Known only at run time, so it goes in through the style and not a class name. It lets the last
  // section scroll clear of what lies over the bottom edge. Titles are the keys in both lists and
  // must be unique within each.
  const paddingBottom = useSpaceBelow();
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader title="Guide" subtitle="How to use Corvanta" icon={BookIcon} />
      <ScrollView
        contentContainerClassName="w-full max-w-160 gap-3 self-center px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
      >
        <View className="gap-2">
          {FEATURE_HIGHLIGHTS.map(({ icon, tint, title, desc }) => (
            <SurfaceCard level="sm" key={title} className="flex-row gap-3 p-3.5">
              <IconTile icon={icon} tint={tint} />
              <View className="flex-1 gap-0.5">
                <Text className="text-sm font-bold text-text-strong">{title}</Text>
                <Text className="text-xs/5 text-secondary">{desc}</Text>
              </View>
            </SurfaceCard>
          ))}
        </View>
        <SectionTitle>How to use each feature</SectionTitle>
        {GUIDE_SECTIONS.map((section) => (
          <GuideSection key={section.title} section={section} />
        ))}
      </ScrollView>
    </View>
  );
}
