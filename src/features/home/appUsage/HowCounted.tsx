import { Text } from 'react-native';
import { SurfaceCard } from '../../../ui/SurfaceCard';

const PARAGRAPHS = [
  'Time accrues only while the app is open in front of you — minimising it or locking the phone stops the clock within a second, and reopening the app starts it again straight away.',
  'Each device sends what it counted every minute and adds it to the day. Devices never overwrite each other, so your phone and your browser always add up rather than compete.',
  'Offline time is stored on this device and uploaded when the connection returns.',
];

export const HowCounted = () => (
  <SurfaceCard level="flat" className="gap-2 p-4">
    <Text accessibilityRole="header" className="text-xs/5 font-bold text-secondary uppercase">
      How this is counted
    </Text>
    {PARAGRAPHS.map((paragraph) => (
      <Text key={paragraph} className="text-[13px]/5 text-text">
        {paragraph}
      </Text>
    ))}
  </SurfaceCard>
);
