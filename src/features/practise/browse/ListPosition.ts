/** A range of rows; `to` is the first row after it. */
export interface Rows {
  from: number;
  to: number;
}

/** Assumed for a row until it has been drawn. */
const USUAL_HEIGHT = 240;

/** The scroll offset of a list and the heights of its rows. Outlives the list's component. */
export class ListPosition {
  offset = 0;
  private heights: number[] = [];

  noteOffset(offset: number) {
    this.offset = offset;
  }

  noteHeight(row: number, height: number) {
    this.heights[row] = height;
  }

  /** The height of all rows in a range. */
  heightOf({ from, to }: Rows): number {
    let height = 0;
    for (let row = from; row < to; row++) height += this.heights[row] ?? USUAL_HEIGHT;
    return height;
  }

  /** The rows in the viewport, and those up to `around` pixels above and below it. */
  rowsNear(windowHeight: number, around: number, count: number): Rows {
    let [from, top] = [0, 0];
    const rowHeight = (row: number) => this.heightOf({ from: row, to: row + 1 });
    for (; from < count - 1 && top + rowHeight(from) <= this.offset - around; from++) {
      top += rowHeight(from);
    }
    let to = from;
    for (; to < count && top < this.offset + windowHeight + around; to++) top += rowHeight(to);
    return { from, to };
  }

  /**
   * The rows to draw after `drawn`: first all in the viewport, then one more with each call, up to a
   * screen's height around it. Rows far away are dropped. Returns `drawn` itself when nothing is left to
   * do.
   */
  next(drawn: Rows, windowHeight: number, count: number): Rows {
    const seen = this.rowsNear(windowHeight, 0, count);
    const near = this.rowsNear(windowHeight, windowHeight, count);
    const kept = this.rowsNear(windowHeight, windowHeight * 1.5, count);
    let from = Math.max(drawn.from, kept.from);
    let to = Math.min(drawn.to, kept.to);
    if (from >= to) ({ from, to } = seen);
    else if (from > seen.from) from = seen.from;
    else if (to < seen.to) to = seen.to;
    else if (to < near.to) to++;
    else if (from > near.from) from--;
    return from === drawn.from && to === drawn.to ? drawn : { from, to };
  }
}
