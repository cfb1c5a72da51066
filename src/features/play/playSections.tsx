/*
 * Lists the sections of the play screen with their labels and icons, and derives the type of their
 * keys from that list.
 */
import { AlarmClock, Brain, DrawnIcon, type IconComponent } from '../../ui/icons';

const GamePad: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M7.5 6h9a5 5 0 0 1 4.9 4l1.1 5.5a2.6 2.6 0 0 1-4.6 2L15.5 15h-7l-2.4 2.5a2.6 2.6 0 0 1-4.6-2L2.6 10A5 5 0 0 1 7.5 6ZM6.5 11h4M8.5 9v4M15 12h.01M17.5 10h.01"
  />
);

/**
 * `as const` keeps the keys literal; without it PlaySection would widen to string.
 */
export const PLAY_SECTIONS = [
  { key: 'quiz', label: 'Quiz', icon: AlarmClock },
  { key: 'games', label: 'Games', icon: GamePad },
  { key: 'brain', label: 'Brain', icon: Brain },
] as const;
export type PlaySection = (typeof PLAY_SECTIONS)[number]['key'];
