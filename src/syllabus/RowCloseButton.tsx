import type { ComponentProps } from 'react';
import { IconButton } from '../ui/IconButton';

type RowCloseButtonProps = Omit<ComponentProps<typeof IconButton>, 'icon' | 'isQuiet'>;

/** The × at the end of a row; `label` says what it closes or removes. */
export const RowCloseButton = ({ className = '-mr-3', ...props }: RowCloseButtonProps) => (
  <IconButton icon="x" isQuiet className={className} {...props} />
);
