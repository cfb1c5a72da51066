import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';
import { Icon, type IconComponent } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors, useTintInk } from '../../../ui/theme';

export interface TodayCardHead {
  icon: IconComponent;
  tint: string;
  title: string;
}

interface TodayCardProps extends TodayCardHead {
  /** After the title, in small letters: "1/4 done". */
  detail?: string;
  /** Below the title. */
  subtitle?: string;
  /** At the right, in place of a link. */
  aside?: ReactNode;
  /** The label of the link to more; the whole head can be pressed. */
  link?: string;
  onOpen?: () => void;
  /** Whether the card is unfolded; absent for a card that can't be folded. */
  isOpen?: boolean;
  children: ReactNode;
}

/** The frame of all cards on the Today page. */
export function TodayCard({
  icon: HeadIcon,
  tint,
  title,
  detail,
  subtitle,
  aside,
  link,
  onOpen,
  isOpen,
  children,
}: TodayCardProps) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const head = (
    <>
      <HeadIcon size={18} color={inkOf(tint)} />
      <View className="shrink grow">
        <Text
          accessibilityRole={onOpen ? undefined : 'header'}
          className="text-base/6 font-bold text-text-strong"
        >
          {title}
          {detail ? (
            <Text className="text-xs/6 font-normal text-secondary">{` ${withNoBreakSpaces(`· ${detail}`)}`}</Text>
          ) : null}
        </Text>
        {subtitle ? <Text className="text-xs/4 text-secondary">{subtitle}</Text> : null}
      </View>
      {aside}
    </>
  );
  return (
    <SurfaceCard className="gap-1 p-3">
      {onOpen ? (
        <Tappable
          label={isOpen === undefined ? undefined : title}
          aria-expanded={isOpen}
          className="-my-1 min-h-11 flex-row items-center gap-2 active:opacity-60"
          onPress={onOpen}
        >
          {head}
          {isOpen === undefined ? (
            <Link label={link ?? ''} />
          ) : (
            <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={muted} />
          )}
        </Tappable>
      ) : (
        <View className="min-h-9 flex-row items-center gap-2">{head}</View>
      )}
      {children}
    </SurfaceCard>
  );
}

function Link({ label }: { label: string }) {
  const { accent } = useThemeColors();
  return (
    <View className="flex-row items-center">
      {/* A larger link would leave the title so little width that its words break. */}
      <Text maxFontSizeMultiplier={1.1} className="text-xs/5 font-semibold text-accent">
        {label}
      </Text>
      <Icon name="chevron-right" size={14} color={accent} />
    </View>
  );
}

interface InvitationProps extends TodayCardHead {
  text: string;
  /** What a press does, in one word. */
  action: string;
  accessibilityLabel?: string;
  onPress: () => void;
}

/** Replaces a card whose tool the user hasn't started to use. */
export function Invitation({
  icon: HeadIcon,
  tint,
  title,
  text,
  action,
  accessibilityLabel = `${title}. ${text}`,
  onPress,
}: InvitationProps) {
  const inkOf = useTintInk();
  return (
    <SurfaceCard
      className="flex-row items-center gap-3 p-3"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
    >
      <HeadIcon size={20} color={inkOf(tint)} />
      <View className="flex-1">
        <Text className="text-sm/5 font-bold text-text-strong">{title}</Text>
        <Text className="text-xs/5 text-secondary">{text}</Text>
      </View>
      <Link label={action} />
    </SurfaceCard>
  );
}
