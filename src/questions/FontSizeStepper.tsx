import type { ContentFont } from './contentFont';

interface FontSizeStepperProps extends Pick<ContentFont, 'fontPx' | 'bumpFont'> {
  color?: string;
  /** For crowded headers. */
  compact?: boolean;
}

export function FontSizeStepper(_: FontSizeStepperProps) {
  return null;
}
