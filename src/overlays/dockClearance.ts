/** The space below scrolled content, above the bottom inset, that keeps it clear of the floating dock. */
export const DOCK_CLEARANCE = 72;
