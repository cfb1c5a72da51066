/*
 * Draws the information part of the home screen: a card about the app's mission that opens on a
 * press, and the list of daily updates. The section holds the open flag and the accordion item
 * only reflects it, so a press goes up through `onToggle` and comes back down as `open`. The
 * mission's content is mounted while the flag is set, and its button leads to the Guide screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { featherIcon, Icon, type IconComponent } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { Tappable } from '../../ui/Tappable';
import { tints, useThemeColors } from '../../ui/theme';
import { WideButton } from '../../ui/WideButton';
import { FEATURE_HIGHLIGHTS } from './info/featureHighlights';
import { DailyUpdatesList } from './DailyUpdatesList';

/**
 * Made once, outside the components, so that the icon's type stays the same from render to render.
 * React remounts an element whose type has changed.
 */
const TargetIcon = featherIcon('target');
const BookIcon = featherIcon('book-open');

export function HomeInfoSection() {
  const [isOpen, setOpen] = useState(false);
  return (
    <View className="gap-4">
      <InfoAccordionItem
        icon={TargetIcon}
        tint={tints.indigo}
        title="Our Mission"
        subtitle="Why we built this app"
        open={isOpen}
        onToggle={() => setOpen(!isOpen)}
      >
        <MissionContent />
      </InfoAccordionItem>
      <DailyUpdatesList />
    </View>
  );
}

interface InfoAccordionItemProps {
  icon: IconComponent;
  /** As #rrggbb. */
  tint: string;
  title: string;
  subtitle: string;
  open: boolean;
  onToggle: () => void;
  /** Shown only while the item is open. */
  children: ReactNode;
}

/**
 * Has no state of its own: whoever draws it must change `open` in answer to `onToggle`, or a press
 * does nothing. Closing unmounts the children, so any state inside them is lost and they start
 * afresh at the next opening. The chevron is turned by half a circle at once, without an
 * animation.
 */
function InfoAccordionItem({
  icon,
  tint,
  title,
  subtitle,
  open,
  onToggle,
  children,
}: InfoAccordionItemProps) {
  const { muted } = useThemeColors();
  return (
    <SurfaceCard level="sm" className="overflow-hidden">
      <Tappable
        aria-expanded={open}
        className="flex-row items-center gap-3 p-4 active:bg-surface2"
        onPress={onToggle}
      >
        <IconTile icon={icon} tint={tint} />
        <View className="flex-1">
          <Text className="text-[15px] font-semibold text-text-strong">{title}</Text>
          <Text className="mt-0.5 text-xs text-secondary">{subtitle}</Text>
        </View>
        <View style={{ transform: [{ rotate: open ? '180deg' : '0deg' }] }}>
          <Icon name="chevron-down" size={20} color={muted} />
        </View>
      </Tappable>
      {open && <View className="border-t border-border p-4">{children}</View>}
    </SurfaceCard>
  );
}

/**
 * Without quotation marks, as these are added where the text is drawn.
 */
const MISSION =
  'Corvanta helps every serious aspirant move forward with confidence, through quality questions, in-depth analysis and personalised progress tracking in one place.';

/**
 * The highlights are keyed by their title, so two of them must not share one.
 */
function MissionContent() {
  // `useNavigation` throws when there is no navigation object around it, so this content must be
  // drawn inside a navigator or, as in the test, under a `NavigationContext.Provider`.
  const navigation = useNavigation();
  return (
    <View className="gap-3">
      <View className="flex-row items-center gap-3">
        <View className="size-11 items-center justify-center rounded-xl bg-accent/10">
          <Text className="text-lg font-black text-accent">CV</Text>
        </View>
        <View className="flex-1">
          <Text className="text-base font-bold text-text-strong">Corvanta</Text>
          <Text className="text-xs text-secondary">All-in-one exam preparation platform.</Text>
        </View>
      </View>

      {FEATURE_HIGHLIGHTS.map(({ icon, tint, title, desc }) => (
        <View key={title} className="flex-row gap-3 rounded-xl border border-border p-3">
          <IconTile icon={icon} tint={tint} size={32} radius={8} />
          <View className="flex-1">
            <Text className="text-[13px] font-semibold text-text-strong">{title}</Text>
            <Text className="mt-0.5 text-xs/[18px] text-secondary">{desc}</Text>
          </View>
        </View>
      ))}

      <View className="rounded-xl bg-accent/10 p-3">
        <Text className="text-center text-sm/6 text-accent italic">{`"${MISSION}"`}</Text>
      </View>

      <WideButton
        isFilled
        icon={BookIcon}
        label="Read the full guide"
        onPress={() => navigation.navigate('Guide')}
      />
    </View>
  );
}
