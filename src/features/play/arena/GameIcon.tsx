/*
 * Maps a fixed set of names to lucide icon components and offers them in two ways: gameIcon hands
 * the component on for use as a prop, and GameIcon draws it straight away. Both read the same
 * icons object, whose keys also form the ArenaIcon type, so an import and an entry there make a
 * new name valid in both. The lookups have no fallback: a name that got past the type check would
 * give undefined, which React can't render. The imported Map hides JavaScript's built-in Map
 * within this module.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import BookMarked from 'lucide-react-native/icons/book-marked';
import Brain from 'lucide-react-native/icons/brain';
import Building2 from 'lucide-react-native/icons/building-2';
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import CalendarRange from 'lucide-react-native/icons/calendar-range';
import Crosshair from 'lucide-react-native/icons/crosshair';
import Crown from 'lucide-react-native/icons/crown';
import Dices from 'lucide-react-native/icons/dices';
import Flag from 'lucide-react-native/icons/flag';
import Flame from 'lucide-react-native/icons/flame';
import Footprints from 'lucide-react-native/icons/footprints';
import Gauge from 'lucide-react-native/icons/gauge';
import Gem from 'lucide-react-native/icons/gem';
import GraduationCap from 'lucide-react-native/icons/graduation-cap';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import Heart from 'lucide-react-native/icons/heart';
import Keyboard from 'lucide-react-native/icons/keyboard';
import Layers from 'lucide-react-native/icons/layers';
import LifeBuoy from 'lucide-react-native/icons/life-buoy';
import Link2 from 'lucide-react-native/icons/link-2';
import Map from 'lucide-react-native/icons/map';
import Package from 'lucide-react-native/icons/package';
import Scale from 'lucide-react-native/icons/scale';
import Skull from 'lucide-react-native/icons/skull';
import Swords from 'lucide-react-native/icons/swords';
import Target from 'lucide-react-native/icons/target';
import Timer from 'lucide-react-native/icons/timer';
import TimerReset from 'lucide-react-native/icons/timer-reset';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import Undo2 from 'lucide-react-native/icons/undo-2';
import Waves from 'lucide-react-native/icons/waves';
import Zap from 'lucide-react-native/icons/zap';
import type { IconComponent } from '../../../ui/icons';

// Imported one by one: the package's root would bundle all of its icons.

/** The icons of run modes and quick games, by the names that their definitions use. */
const icons = {
  ArrowUpDown,
  BookMarked,
  Brain,
  Building2,
  CalendarCheck,
  CalendarRange,
  Crosshair,
  Crown,
  Dices,
  Flag,
  Flame,
  Footprints,
  Gauge,
  Gem,
  GraduationCap,
  HandCoins,
  Heart,
  Keyboard,
  Layers,
  LifeBuoy,
  Link2,
  Map,
  Package,
  Scale,
  Skull,
  Swords,
  Target,
  Timer,
  TimerReset,
  TrendingUp,
  Undo2,
  Waves,
  Zap,
};

/**
 * Derived from the object's keys, so a definition that names an icon without an entry fails to
 * compile.
 */
export type ArenaIcon = keyof typeof icons;

/** For components that take an icon as a prop. */
export const gameIcon = (name: ArenaIcon): IconComponent => icons[name];

interface GameIconProps {
  name: ArenaIcon;
  size: number;
  color: string;
}

/**
 * Size and colour pass through untouched in look, so a prop added to GameIconProps reaches the
 * drawn icon without a change here.
 */
export function GameIcon({ name, ...look }: GameIconProps) {
  // The capital letter matters, since JSX takes a lower-case tag for a built-in element. The
  // lookup returns a component that already exists, so the same name keeps the same component type
  // between renders and the icon isn't remounted.
  const Drawn: IconComponent = icons[name];
  return <Drawn {...look} />;
}
