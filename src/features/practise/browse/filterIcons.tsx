/*
 * Draws line icons for filters and sorts, each a fixed path handed to DrawnIcon. The caller's look
 * is spread first, so the path given here wins over one in the look.
 */
import { DrawnIcon, type IconComponent } from '../../../ui/icons';

export const Dumbbell: IconComponent = (look) => (
  <DrawnIcon {...look} path="M7 5v14M17 5v14M2.5 9v6M21.5 9v6M7 12h10" />
);
/**
 * The dashes are in the path itself: six separate arcs of radius 9 around the point 12,12.
 */
export const DashedCircle: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M20.7 9.8A9 9 0 0 1 20.7 14.2M18.3 18.5A9 9 0 0 1 14.5 20.7M9.5 20.7A9 9 0 0 1 5.7 18.5M3.3 14.2A9 9 0 0 1 3.3 9.8M5.7 5.5A9 9 0 0 1 9.5 3.3M14.5 3.3A9 9 0 0 1 18.3 5.5"
  />
);
export const Gauge: IconComponent = (look) => (
  <DrawnIcon {...look} path="M4 19a10 10 0 1 1 16 0M12 14l4-5" />
);
/**
 * Two arrows side by side, the left one up and the right one down.
 */
export const UpAndDown: IconComponent = (look) => (
  <DrawnIcon {...look} path="M7 20V4M3 8l4-4 4 4M17 4v16M13 16l4 4 4-4" />
);
/** Down from 1 to 0. */
export const MostFirst: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M7 4v16M3 16l4 4 4-4M15.5 4.5 18 3v6.5M17.5 14c-3.3 0-3.3 7 0 7s3.3-7 0-7Z"
  />
);
/** Up from 1 to 0. */
export const FewestFirst: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M7 20V4M3 8l4-4 4 4M17.5 3c-3.3 0-3.3 7 0 7s3.3-7 0-7ZM15.5 15.5 18 14v7"
  />
);
