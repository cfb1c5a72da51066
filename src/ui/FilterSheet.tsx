/*
 * Draws a filter panel from three building blocks: a bottom sheet with heading and buttons, titled
 * sections that wrap their content, and chips that can be selected. None of them keeps state: what
 * is selected comes in through props, and presses go out through callbacks. A screen nests chips
 * in sections and sections in the sheet, then renders again with new props after a press.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { BottomSheet } from './BottomSheet';
import { Icon, type IconComponent } from './icons';
import { IconButton } from './IconButton';
import { Tappable } from './Tappable';
import { TextButton } from './TextButton';
import { inkOn, tints, useFill, useThemeColors } from './theme';
import { WideButton } from './WideButton';

/**
 * Colours the heading's icon, and each chip that gets no `tint` of its own.
 */
export const FILTER_ACCENT = tints.indigo;

interface FilterSheetProps {
  visible: boolean;
  /** Called by every way of closing. The sheet itself applies no filter. */
  onClose: () => void;
  /**
   * Used twice: as the visible heading and as the title handed to `BottomSheet`.
   */
  title?: string;
  /**
   * Only decides whether a reset is offered; the number itself isn't shown. It is compared with 0
   * in the markup, because a bare 0 before `&&` would be rendered as a child.
   */
  activeCount?: number;
  /**
   * Without it no reset is offered, whatever the count. It doesn't close the sheet.
   */
  onReset?: () => void;
  /**
   * The button at the bottom only calls `onClose`, so changes must have reached the screen before.
   * Without a label, the whole bottom bar is left out.
   */
  ctaLabel?: string;
  children?: ReactNode;
}

/** The frame of a filter panel. The screen owns the selection. */
export function FilterSheet({
  visible,
  onClose,
  title = 'Filter & sort',
  activeCount = 0,
  onReset,
  ctaLabel,
  children,
}: FilterSheetProps) {
  const { secondary } = useThemeColors();
  // Only the middle scrolls: the heading and the bottom button stand outside the `ScrollView`,
  // whose `shrink` lets it give way once the sheet reaches its maximum height.
  return (
    <BottomSheet visible={visible} title={title} onClose={onClose} maxHeight="88%">
      <View className="flex-row items-center gap-2.5 px-5 pt-3 pb-4">
        <Icon name="sliders" size={18} color={FILTER_ACCENT} />
        <Text className="flex-1 text-lg/7 font-bold text-text-strong">{title}</Text>
        {/* Reversed, so that the keyboard's focus reaches "Close" before "Reset". */}
        <View className="-my-2 flex-row-reverse items-center gap-2.5">
          <IconButton icon="x" label="Close filters" className="-mr-2.5" onPress={onClose} />
          {activeCount > 0 && onReset && (
            <TextButton
              icon="rotate-ccw"
              label="Reset"
              accessibilityLabel="Reset all filters"
              tint={secondary}
              onPress={onReset}
            />
          )}
        </View>
      </View>
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-6 px-5 pb-5"
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      {ctaLabel ? (
        <View className="border-t border-border px-5 pt-3">
          <WideButton isFilled label={ctaLabel} onPress={onClose} />
        </View>
      ) : null}
    </BottomSheet>
  );
}

interface FilterSectionProps {
  title: string;
  hint?: string;
  /** Stands at the right end of the heading. */
  action?: ReactNode;
  children?: ReactNode;
}

/**
 * The content wraps onto further lines with equal gaps. A missing or empty hint is replaced by a
 * fixed spacer, so that the chips never touch the heading.
 */
export function FilterSection({ title, hint, action, children }: FilterSectionProps) {
  return (
    <View>
      <View className="flex-row items-center justify-between gap-3">
        <Text className="shrink text-xs/5 font-bold tracking-widest text-secondary uppercase">
          {title}
        </Text>
        {action}
      </View>
      {hint ? (
        <Text className="mt-0.5 mb-3 text-xs/5 text-neutral-500 dark:text-neutral-400">{hint}</Text>
      ) : (
        <View className="h-2.5" />
      )}
      <View className="flex-row flex-wrap gap-2">{children}</View>
    </View>
  );
}

interface FilterChipProps {
  label: string;
  icon?: IconComponent;
  /**
   * Left out, there is no badge; 0 does get one, since the check is against `undefined`.
   */
  count?: number;
  active?: boolean;
  /**
   * Fills the chip while it is active, and colours just the icon otherwise.
   */
  tint?: string;
  disabled?: boolean;
  onPress?: () => void;
  /**
   * Replaces `label` for screen readers. The default doesn't contain the count.
   */
  accessibilityLabel?: string;
}

export function FilterChip({
  label,
  icon: ChipIcon,
  count,
  active = false,
  tint = FILTER_ACCENT,
  disabled = false,
  onPress,
  accessibilityLabel = label,
}: FilterChipProps) {
  // The text colour is derived from the fill and not from `tint`, because the fill is what lies
  // behind the text. Icon, label and count share it while the chip is active.
  const fill = useFill()(tint);
  const ink = inkOn(fill);
  return (
    <Tappable
      label={accessibilityLabel}
      selected={active}
      disabled={disabled}
      className={`min-h-11 max-w-full min-w-11 shrink flex-row items-center justify-center gap-1.5 rounded-[22px] border px-3.5 py-2 ${
        active
          ? ''
          : 'border-neutral-300 bg-neutral-100 dark:border-neutral-700 dark:bg-neutral-900'
      } active:opacity-80 disabled:opacity-45`}
      style={active && { backgroundColor: fill, borderColor: fill }}
      onPress={onPress}
    >
      {ChipIcon && (
        <View className="shrink-0">
          <ChipIcon size={14} color={active ? ink : tint} />
        </View>
      )}
      <Text
        className="shrink text-sm/6 font-semibold text-neutral-700 dark:text-neutral-200"
        style={active && { color: ink }}
      >
        {label}
      </Text>
      {count !== undefined && (
        <View
          className={`rounded-full px-1.5 ${
            active ? 'bg-black/20' : 'bg-neutral-200 dark:bg-neutral-700'
          }`}
        >
          <Text
            className="text-xs/5 font-bold text-neutral-600 dark:text-neutral-200"
            style={active && { color: ink }}
          >
            {count}
          </Text>
        </View>
      )}
    </Tappable>
  );
}
