import type { ReactNode } from 'react';
import { Modal, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { inColumn } from '../platform/useScreenSize';
import { AboveKeyboard } from './AboveKeyboard';
import { Backdrop } from './Backdrop';
import { IconButton } from './IconButton';
import { defineMotion, MovingView } from './motion';

interface SideDrawerProps {
  visible: boolean;
  /** What screen readers call the layer. */
  title: string;
  heading: string;
  /** A width class, as a fraction of the screen. */
  width: string;
  /** Called by the system's back action, the close button and a tap beside the drawer. */
  onClose: () => void;
  children: ReactNode;
}

const slideIn = defineMotion({
  animationName: {
    from: { transform: 'translateX(-100%)' },
    to: { transform: 'translateX(0%)' },
  },
  animationDuration: '200ms',
  animationTimingFunction: 'ease-out',
});

/** A drawer that slides in from the left, over the dimmed screen. */
export function SideDrawer({ visible, title, heading, width, onClose, children }: SideDrawerProps) {
  const insets = useSafeAreaInsets();
  return (
    <Modal
      visible={visible}
      transparent
      animationType="fade"
      aria-label={title}
      onRequestClose={onClose}
    >
      <Backdrop className="bg-black/50" visible={visible} onPress={onClose} />
      {/* Unmounted at once on closing: a browser would go on rendering it while the layer fades out. */}
      {visible && (
        <View pointerEvents="box-none" className="flex-1 overflow-hidden" style={inColumn}>
          <MovingView className={`flex-1 ${width}`} motion={slideIn}>
            <AboveKeyboard>
              <View
                className="flex-1 border-r border-border bg-surface1"
                style={{
                  paddingTop: insets.top,
                  paddingBottom: insets.bottom,
                  paddingLeft: insets.left,
                }}
              >
                <View className="flex-row items-center pl-4">
                  <Text
                    accessibilityRole="header"
                    className="flex-1 text-base font-bold text-text-strong"
                  >
                    {heading}
                  </Text>
                  <IconButton icon="x" label="Close" onPress={onClose} />
                </View>
                {children}
              </View>
            </AboveKeyboard>
          </MovingView>
        </View>
      )}
    </Modal>
  );
}
