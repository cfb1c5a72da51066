import { useState } from 'react';
import { View } from 'react-native';
import { featherIcon } from '../../ui/icons';
import { tints } from '../../ui/theme';
import { DailyUpdatesList } from './DailyUpdatesList';
import { InfoAccordionItem } from './InfoAccordionItem';
import { MissionContent } from './MissionContent';

const TargetIcon = featherIcon('target');

export function HomeInfoSection() {
  const [openItem, setOpenItem] = useState<'mission' | null>(null);
  return (
    <View className="gap-4">
      <InfoAccordionItem
        icon={TargetIcon}
        tint={tints.indigo}
        title="Our Mission"
        subtitle="Why we built this app"
        open={openItem === 'mission'}
        onToggle={() => setOpenItem(openItem === 'mission' ? null : 'mission')}
      >
        <MissionContent />
      </InfoAccordionItem>
      <DailyUpdatesList />
    </View>
  );
}
