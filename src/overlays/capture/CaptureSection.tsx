import { useRef, type ReactNode } from 'react';
import { Text, View } from 'react-native';

interface CaptureSectionProps {
  caption: ReactNode;
  /** Shown to the right of the caption. */
  action?: ReactNode;
  /** Something has opened inside the section, which may extend below the viewport. */
  isOpen?: boolean;
  /** Scrolls the form to a vertical position. */
  reveal?: (y: number) => void;
  children: ReactNode;
}

/** A captioned part of the form. It must be a direct child of the `ScrollView`, or `reveal` gets a wrong position. */
export function CaptureSection({ caption, action, isOpen, reveal, children }: CaptureSectionProps) {
  const lastHeight = useRef(Infinity);
  return (
    <View
      className="gap-1.5"
      onLayout={({ nativeEvent: { layout } }) => {
        if (isOpen && layout.height > lastHeight.current) reveal?.(layout.y);
        lastHeight.current = layout.height;
      }}
    >
      <View className="flex-row items-center justify-between gap-2">
        <Text className="shrink text-xs/5 font-semibold text-secondary">{caption}</Text>
        {action}
      </View>
      {children}
    </View>
  );
}
