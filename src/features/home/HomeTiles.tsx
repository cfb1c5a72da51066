/*
 * Draws a titled group of tool tiles and ties each one to what it opens. `HomeTiles` looks every
 * key up in the shared `tools` table: if `opens` is a string, it names a launcher, whose tile runs
 * a hook and shows its loading state; otherwise it holds the arguments for `openFromList`. Both
 * ways end in `HomeTile`, which does the drawing.
 */
import { View } from 'react-native';
import { openFromList } from '../../core/navigation/returnToList';
import { FitText } from '../../platform/FitText';
import { useFlashStudy } from '../../questions/useFlashStudy';
import type { IconComponent } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { RisingView } from '../../ui/motion';
import { SectionTitle } from '../../ui/SectionTitle';
import { Spinner } from '../../ui/Spinner';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { useThemeColors } from '../../ui/theme';
import { toolLabel, tools, type Launcher } from '../../ui/tools';
import type { TileGroup } from './tileGroups';
import { useMixedPractice } from './useMixedPractice';

/**
 * Three tiles fill 93% of the row, and `justify-between` turns the rest into two gaps of 3.5%. A
 * fourth tile doesn't fit and wraps.
 */
const TILE_WIDTH = 'w-[31%]';

interface TileProps extends Pick<TileGroup, 'tint' | 'big'> {
  label: string;
  icon: IconComponent;
  /** The index within the group: tiles rise into place one by one. */
  index: number;
}

function HomeTile({ label, icon, tint, big, index, onPress }: TileProps & { onPress: () => void }) {
  const { text } = useThemeColors();
  // A row stretches its tiles to the tallest one, and `grow` lets the card fill its tile. Without
  // it, a card with a label of one line would end above a neighbour with two.
  const card = (
    <SurfaceCard
      level="sm"
      className="grow items-center gap-2 px-1 py-3"
      accessibilityLabel={label}
      onPress={onPress}
    >
      <IconTile icon={icon} tint={tint} size={big ? 48 : 40} iconSize={big ? 22 : 18} />
      <FitText
        lines={2}
        minScale={0.5}
        style={{
          fontSize: big ? 12 : 11,
          lineHeight: 16,
          fontWeight: '600',
          textAlign: 'center',
          color: text,
        }}
      >
        {label}
      </FitText>
    </SurfaceCard>
  );
  // The smaller tiles don't rise: they are mounted below the visible part.
  if (!big) return <View className={TILE_WIDTH}>{card}</View>;
  return (
    <RisingView className={TILE_WIDTH} index={index}>
      {card}
    </RisingView>
  );
}

/**
 * Only the icon changes while the cards load. `void` drops the result of `start`, so nothing here
 * would catch a failure: the hook has to tell the user itself.
 */
function FlashStudyTile(props: TileProps) {
  const { start, isLoading } = useFlashStudy();
  const icon = isLoading ? Spinner : props.icon;
  return <HomeTile {...props} icon={icon} onPress={() => void start()} />;
}

/**
 * Here the label changes too. `HomeTile` also uses it as the accessibility label, so a screen
 * reader finds the tile under "Loading…" until the questions have come.
 */
function MixedPracticeTile(props: TileProps) {
  const { start, isLoading } = useMixedPractice();
  const [label, icon] = isLoading ? ['Loading…', Spinner] : [props.label, props.icon];
  return <HomeTile {...props} label={label} icon={icon} onPress={() => void start()} />;
}

/**
 * Each launcher has a component of its own because its hook can't be called conditionally within
 * the loop of `HomeTiles`. The `Record` type makes a launcher without a tile a type error.
 */
const launcherTiles: Record<Launcher, typeof FlashStudyTile> = {
  flashStudy: FlashStudyTile,
  mixedPractice: MixedPracticeTile,
};

/** One group of tiles, three to a row, under its title. */
export function HomeTiles({ title, tint, big, tools: shown }: TileGroup) {
  return (
    <View className="gap-2.5">
      <SectionTitle>{title}</SectionTitle>
      <View className="flex-row flex-wrap justify-between gap-y-2.5">
        {shown.map((key, index) => {
          const { icon, opens } = tools[key];
          const props = { label: toolLabel(key, 'home'), icon, tint, big, index };
          if (typeof opens === 'string') {
            // Taken from a fixed table, so the component's type is the same at each render and the
            // tile keeps its loading state.
            const LauncherTile = launcherTiles[opens];
            return <LauncherTile key={key} {...props} />;
          }
          // Past the check above, `opens` can only be a list of arguments, so it can be spread.
          return <HomeTile key={key} {...props} onPress={() => openFromList(...opens)} />;
        })}
        {/* Keeps two tiles in the last row at the left and in the middle. */}
        {shown.length % 3 === 2 && <View className={TILE_WIDTH} />}
      </View>
    </View>
  );
}
