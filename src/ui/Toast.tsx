import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from './icons';

export interface ShownToast {
  id: number;
  message: string;
  type: 'success' | 'error';
}

export type ShowToast = (message: string, type?: ShownToast['type']) => void;

/** One short message at a time: a new one replaces the last and stays for its whole time. */
export function useToast(shownMs = 2200) {
  'use memo';
  const [toast, setToast] = useState<ShownToast | null>(null);
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(null), shownMs);
    return () => clearTimeout(timer);
  }, [toast, shownMs]);

  const showToast: ShowToast = (message, type = 'success') =>
    setToast((last) => ({ id: (last?.id ?? 0) + 1, message, type }));
  return { toast, showToast };
}

interface ToastProps {
  toast: ShownToast | null;
  /** The distance from the bottom inset. */
  bottom?: number;
}

/** For sheets, as their last child; screens use `ScreenToast`. Touches pass through it. */
export function Toast({ toast, bottom = 24 }: ToastProps) {
  const insets = useSafeAreaInsets();
  if (!toast) return null;
  return (
    <View
      key={toast.id}
      role="alert"
      accessibilityLiveRegion="polite"
      // Android would remove a view that draws nothing itself, and announce nothing.
      collapsable={false}
      className="absolute inset-x-4 items-center"
      style={{ bottom: insets.bottom + bottom, pointerEvents: 'none' }}
    >
      <View className="max-w-full flex-row items-center gap-2 rounded-2xl bg-neutral-800 px-4 py-3">
        {toast.type === 'error' && <Icon name="alert-circle" size={16} color="#fda4af" />}
        <Text className="shrink text-center text-sm/6 font-semibold text-white">
          {toast.message}
        </Text>
      </View>
    </View>
  );
}
