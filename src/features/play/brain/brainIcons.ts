import Blend from 'lucide-react-native/icons/blend';
import CheckCheck from 'lucide-react-native/icons/check-check';
import Compass from 'lucide-react-native/icons/compass';
import Copy from 'lucide-react-native/icons/copy';
import Crosshair from 'lucide-react-native/icons/crosshair';
import FlipHorizontal2 from 'lucide-react-native/icons/flip-horizontal-2';
import Grid2x2 from 'lucide-react-native/icons/grid-2x2';
import Grid3x3 from 'lucide-react-native/icons/grid-3x3';
import Hash from 'lucide-react-native/icons/hash';
import History from 'lucide-react-native/icons/history';
import KeyRound from 'lucide-react-native/icons/key-round';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Link from 'lucide-react-native/icons/link';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import Palette from 'lucide-react-native/icons/palette';
import Plus from 'lucide-react-native/icons/plus';
import Puzzle from 'lucide-react-native/icons/puzzle';
import Repeat from 'lucide-react-native/icons/repeat';
import Rewind from 'lucide-react-native/icons/rewind';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import Route from 'lucide-react-native/icons/route';
import Scale from 'lucide-react-native/icons/scale';
import Search from 'lucide-react-native/icons/search';
import Shapes from 'lucide-react-native/icons/shapes';
import Sigma from 'lucide-react-native/icons/sigma';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import Type from 'lucide-react-native/icons/type';
import Undo2 from 'lucide-react-native/icons/undo-2';
import Users from 'lucide-react-native/icons/users';
import Zap from 'lucide-react-native/icons/zap';
import type { IconComponent } from '../../../ui/icons';
import type { BrainIcon } from './rules/catalogueTypes';

// Imported one by one: the package's root would bundle all of its icons.

/** The icons of the games, by the names that the catalogue uses. */
export const brainIcons: Record<BrainIcon, IconComponent> = {
  Blend,
  CheckCheck,
  Compass,
  Copy,
  Crosshair,
  FlipHorizontal2,
  Grid2x2,
  Grid3x3,
  Hash,
  History,
  KeyRound,
  LayoutGrid,
  Link,
  ListOrdered,
  Palette,
  Plus,
  Puzzle,
  Repeat,
  Rewind,
  RotateCw,
  Route,
  Scale,
  Search,
  Shapes,
  Sigma,
  TrendingUp,
  Type,
  Undo2,
  Users,
  Zap,
};
