import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { DrawnIcon } from '../../../ui/icons';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';

/** The path of one star in a row. */
const starAt = (index: number) => {
  const x = 26 * index;
  return `M${x + 12} 2l3 6.6 7.2.8-5.4 4.8 1.5 7L${x + 12} 17.6l-6.3 3.6 1.5-7L${x + 1.8} 9.4 ${x + 9} 8.6Z`;
};
const THREE = [0, 1, 2].map(starAt);
const HEART =
  'M12 20.5C5 15 2.5 12 2.5 8A4.8 4.8 0 0 1 12 6.3 4.8 4.8 0 0 1 21.5 8c0 4-2.5 7-9.5 12.5Z';

/** An earned star; also the icon beside a number of stars. */
export const FilledStar = ({ size }: { size: number }) => (
  <DrawnIcon path={THREE[0]!} size={size} color={tints.amber} isFilled />
);

/** A level's three stars, in one drawing: a stage shows thirty of them. */
export function Stars({ earned, size }: { earned: number; size: number }) {
  const { muted } = useThemeColors();
  const [won, left] = [THREE.slice(0, earned).join(''), THREE.slice(earned).join('')];
  return (
    <View role="img" aria-label={`${earned} of 3 stars`} collapsable={false}>
      <Svg aria-hidden width={(size * 76) / 24} height={size} viewBox="0 0 76 24">
        {won && <Path d={won} fill={tints.amber} />}
        {left && <Path d={left} fill={withAlpha(muted, '80')} />}
      </Svg>
    </View>
  );
}

const LOST = '#d1d5db';

export const Lives = ({ left, all }: { left: number; all: number }) => (
  <View
    role="img"
    aria-label={`${left} of ${all} lives left`}
    collapsable={false}
    className="flex-row gap-1"
  >
    {Array.from({ length: all }, (_, at) => (
      <DrawnIcon
        key={at}
        path={HEART}
        size={16}
        color={at < left ? tints.rose : LOST}
        isFilled={at < left}
      />
    ))}
  </View>
);
