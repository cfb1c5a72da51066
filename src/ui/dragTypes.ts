import type { ReactNode } from 'react';
import type { ViewProps } from 'react-native';

export interface Point {
  x: number;
  y: number;
}

interface Size {
  width: number;
  height: number;
}

/** A view that follows the finger on its `DragHandle`. */
export type Draggable = (
  props: ViewProps & {
    /** The initial offset from its position in the layout. */
    first: Point;
    /** The nearest offset at which a finger still reaches the view, on a screen of this size. */
    within: (offset: Point, screen: Size) => Point;
    /** Gets the offset at which the view has come to rest after a drag. */
    onDrop?: (offset: Point) => void;
  },
) => ReactNode;

/** The part by which a `Draggable` is dragged. Buttons inside still work, and the end of a drag presses none. */
export type DragHandle = (props: Pick<ViewProps, 'className' | 'children'>) => ReactNode;
