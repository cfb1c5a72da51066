import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

export interface Point {
  x: number;
  y: number;
}

/** A view that follows the finger on its `DragHandle`. */
export type Draggable = (
  props: ViewProps & {
    /** The initial offset from its position in the layout. */
    first: Point;
    /** Gets the point where the view was dropped, and returns the one where it comes to rest. */
    land: (dropped: Point) => Point;
  },
) => ReactNode;

/** The part by which a `Draggable` is dragged. Buttons inside still work, and the end of a drag presses none. */
export type DragHandle = (props: Pick<ViewProps, 'className' | 'children'>) => ReactNode;
