import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

export interface Place {
  x: number;
  y: number;
}

/** A view that follows the finger on its `DragHandle`. */
export type Draggable = (
  props: ViewProps & {
    /** The initial offset from its place in the layout. */
    first: Place;
    /** Returns the final place for the one where it was dropped. */
    land: (dropped: Place) => Place;
  },
) => ReactNode;

/** The part by which a `Draggable` is dragged. Buttons inside still work, and the end of a drag presses none. */
export type DragHandle = (props: Pick<ViewProps, 'className' | 'children'>) => ReactNode;
