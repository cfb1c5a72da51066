import { View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import type { GestureRoot as GestureRootType } from './types';
import { inColumn } from './useScreenSize';

export const GestureRoot: GestureRootType = ({ children }) => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <View className="flex-1 bg-bg">
      <View className="flex-1 overflow-hidden" style={inColumn}>
        {children}
      </View>
    </View>
  </GestureHandlerRootView>
);
