import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

export interface Place {
  x: number;
  y: number;
}

/** Moves with the finger that holds its `DragHandle`. */
export type Draggable = (
  props: ViewProps & {
    /** How far from where it is laid out it stands at first. */
    first: Place;
    /** Where it comes to rest when it is let go. */
    land: (dropped: Place) => Place;
  },
) => ReactNode;

/** Buttons in it can be pressed as ever: the end of a drag is no press. */
export type DragHandle = (props: Pick<ViewProps, 'className' | 'children'>) => ReactNode;
