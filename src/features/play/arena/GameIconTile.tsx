import { IconTile } from '../../../ui/IconTile';
import { useTintInk } from '../../../ui/theme';
import { gameIcon, type ArenaIcon } from './GameIcon';

interface GameIconTileProps {
  entry: { icon: ArenaIcon; accent: string };
  size: number;
}

/** The icon of a game, in its colour. */
export function GameIconTile({ entry: { icon, accent }, size }: GameIconTileProps) {
  // Some accents are too dark for the dark theme.
  const ink = useTintInk()(accent);
  return <IconTile icon={gameIcon(icon)} tint={accent} ink={ink} size={size} iconSize={size / 2} />;
}
