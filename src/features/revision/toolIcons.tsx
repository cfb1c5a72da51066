/*
 * Wraps one drawn path as an icon, passing on the caller's look.
 */
import { DrawnIcon, type IconComponent } from '../../ui/icons';

export const Highlighter: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M9 11 17 3l5 5-8 8M9 11l-3 3v3l2 2h3l3-3M9 11l5 5M6.5 17.5 3 21h5l1.5-2"
  />
);
