/**
 * The space below scrolled content, above the bottom inset, so that the floating dock doesn't cover the last lines.
 */
export const DOCK_CLEARANCE = 72;
