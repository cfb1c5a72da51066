/*
 * Frames a card with a header, a scrolling body and a footer, and supplies the small labels that
 * cards put into the header. The header tells why the card was dealt, its kind and its difficulty,
 * next to the action buttons; the footer tells its place in the syllabus and opens it. The frame
 * measures its own height after layout, and in a low frame hands header and footer to `CardBody`
 * to scroll with the content.
 */
import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { displayText } from '../../../../core/displayText';
import { joined } from '../../../../core/fields';
import { DrawnIcon, featherIcon, Icon, Sparkles, type IconComponent } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { tints, useThemeColors, withAlpha } from '../../../../ui/theme';
import type { DealtCard } from '../dealtCard';
import { CardBody } from './CardBody';

/**
 * `path` comes after the spread, so that nothing in `look` can replace it.
 */
const AlarmClock: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M12 21a7.5 7.5 0 1 0 0-15 7.5 7.5 0 0 0 0 15ZM12 9.5v4l2.5 1.5M5.5 3 2.5 6M18.5 3l3 3"
  />
);

interface ReasonLook {
  label: string;
  icon: IconComponent;
  tint: string;
  /** The same colour, with enough contrast for small text. */
  ink: string;
}

/**
 * The fallback for a card whose reason is missing or isn't a key of `REASONS`.
 */
const DISCOVER: ReasonLook = {
  label: 'Discover',
  icon: featherIcon('shuffle'),
  tint: tints.indigo,
  ink: 'text-indigo-700 dark:text-indigo-400',
};

/**
 * The key type includes undefined, so that a card's optional reason can be looked up without a
 * check. Unlike a plain object, a `Map` has no inherited keys that an unexpected reason could hit.
 */
const REASONS = new Map<string | undefined, ReasonLook>([
  [
    'due',
    {
      label: 'Due review',
      icon: AlarmClock,
      tint: tints.rose,
      ink: 'text-rose-700 dark:text-rose-400',
    },
  ],
  [
    'weak',
    {
      label: 'Weak chapter',
      icon: featherIcon('target'),
      tint: tints.amber,
      ink: 'text-amber-700 dark:text-amber-500',
    },
  ],
  [
    'fresh',
    {
      label: 'New for you',
      icon: Sparkles,
      tint: tints.emerald,
      ink: 'text-emerald-700 dark:text-emerald-500',
    },
  ],
]);

/** Why the card was dealt. */
function ReasonChip({ reason }: { reason: string | undefined }) {
  const { label, icon: ReasonIcon, tint, ink } = REASONS.get(reason) ?? DISCOVER;
  return (
    <View
      className="flex-row items-center gap-1 rounded-full border px-2 py-0.5"
      style={{ borderColor: withAlpha(tint, '55'), backgroundColor: withAlpha(tint, '1a') }}
    >
      <ReasonIcon size={12} color={tint} />
      <Text className={`text-[11px]/4 font-bold ${ink}`}>{label}</Text>
    </View>
  );
}

/**
 * The class names are written out in full because Tailwind finds them by scanning the source: a
 * name assembled at run time would get no style. The keys are also the allowed values of `look`.
 */
const pillLooks = {
  plain: { box: 'border-border', label: 'text-secondary' },
  amber: {
    box: 'border-[#d97706]/50 bg-[#d97706]/10',
    label: 'text-amber-700 dark:text-[#d97706]',
  },
};

interface PillProps {
  label: string;
  look?: keyof typeof pillLooks;
}

/** A small outlined label. Renders nothing for an empty one. */
export const Pill = ({ label, look = 'plain' }: PillProps) =>
  label ? (
    <View className={`shrink rounded-full border px-2 py-0.5 ${pillLooks[look].box}`}>
      <Text className={`text-[10px]/4 font-bold uppercase ${pillLooks[look].label}`}>{label}</Text>
    </View>
  ) : null;

/** The name of a past paper. */
export const PyqPill = ({ label }: { label: string }) => <Pill look="amber" label={label} />;

/** The kind of a card, with an icon. */
export const KindBadge = ({ icon, label }: { icon: ReactNode; label: string }) => (
  <View className="shrink flex-row items-center gap-1">
    {icon}
    <Pill label={label} />
  </View>
);

interface FeedCardShellProps {
  item: DealtCard;
  /** The kind of the card. */
  badge: ReactNode;
  /**
   * Stands at the right of the header, outside the part that wraps, so that many labels can't push
   * it onto another line.
   */
  actions: ReactNode;
  /**
   * If missing, the footer still shows the place, but without the arrow, and it can't be pressed.
   */
  onOpen?: () => void;
  children: ReactNode;
}

/** In a lower card, header and footer scroll too: the player leaves little room on a small phone. */
const LOW = 320;

/** The frame of every card of the Feed. It fills its parent. */
export function FeedCardShell({ item, badge, actions, onOpen, children }: FeedCardShellProps) {
  const { muted } = useThemeColors();
  // False until the first layout, so a low card begins with a fixed header and footer and switches
  // once its height is known.
  const [isLow, setLow] = useState(false);
  // For example 'History › Ancient India' for a main topic and a topic. The subtopic is used just
  // when the join gives an empty string.
  const place =
    joined([item.mainTopic, item.topic].map(displayText), ' › ') || displayText(item.subTopic);

  // Built once and placed either around the body or inside its scroll view. Switching moves it to
  // another parent, so React mounts it anew: state inside `badge` or `actions` would be lost.
  const header = (
    <View className="min-h-12 flex-row items-center border-b border-border pl-3">
      <View className="flex-1 flex-row flex-wrap items-center gap-1.5 py-2">
        <ReasonChip reason={item.reason} />
        {item.recycled && <Pill label="Seen before" />}
        {badge}
        <Pill label={item.difficulty} />
      </View>
      {actions}
    </View>
  );
  // With no `onOpen`, the role is undefined too, so that screen readers don't announce a button
  // that does nothing.
  const footer = (
    <Tappable
      role={onOpen && 'button'}
      disabled={!onOpen}
      className="min-h-11 flex-row items-center gap-2 border-t border-border px-4 active:opacity-60"
      onPress={onOpen}
    >
      <Text numberOfLines={1} className="flex-1 text-xs/5 text-secondary">
        {place}
      </Text>
      {onOpen && <Icon name="chevron-right" size={16} color={muted} />}
    </Tappable>
  );
  // The height comes from the parent through `flex-1`, not from the content, so moving the header
  // doesn't change it and the card can't flip back and forth. A height of 300 is low, 320 isn't.
  // The body keeps its slot among the children, since `false` takes the header's, so its own state
  // survives the switch.
  return (
    <View
      className="flex-1 overflow-hidden rounded-[18px] border border-border bg-surface1"
      // In a browser, the height is 0 while another tab is in front.
      onLayout={({ nativeEvent: { layout } }) => layout.height && setLow(layout.height < LOW)}
    >
      {!isLow && header}
      <CardBody top={isLow && header} bottom={isLow && footer}>
        {children}
      </CardBody>
      {!isLow && footer}
    </View>
  );
}
