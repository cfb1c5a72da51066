import { Text, View } from 'react-native';
import type { TimeBlock } from '../../../api/shapes/organisers';
import { withAlpha } from '../../../ui/theme';
import { categoryOf, colorOf } from './blocks';

/** The emoji of the block's category, on a light shade of its colour. */
export const BlockTile = ({ block, size = 38 }: { block: TimeBlock; size?: number }) => (
  <View
    aria-hidden
    className="items-center justify-center rounded-xl"
    style={{ width: size, height: size, backgroundColor: withAlpha(colorOf(block), '26') }}
  >
    <Text allowFontScaling={false} style={{ fontSize: size * 0.48 }}>
      {categoryOf(block).emoji}
    </Text>
  </View>
);
