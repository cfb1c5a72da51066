import type { ComponentProps } from 'react';
import { IconButton } from '../ui/IconButton';

type RowCrossProps = Omit<ComponentProps<typeof IconButton>, 'icon' | 'isQuiet'>;

/** At the end of a row; its label says what it closes or removes. As a rule it is drawn nearer to the edge. */
export const RowCross = ({ className = '-mr-3', ...props }: RowCrossProps) => (
  <IconButton icon="x" isQuiet className={className} {...props} />
);
