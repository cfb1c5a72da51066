import { DrawnIcon, type IconComponent } from '../../ui/icons';

export const CalendarCheck: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M5 4h14a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2ZM16 2v4M8 2v4M3 10h18M9 15.5l2 2 4-4"
  />
);
export const Highlighter: IconComponent = (look) => (
  <DrawnIcon
    {...look}
    path="M9 11 17 3l5 5-8 8M9 11l-3 3v3l2 2h3l3-3M9 11l5 5M6.5 17.5 3 21h5l1.5-2"
  />
);
