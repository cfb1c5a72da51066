/** From one row up to, and without, another. */
export interface Rows {
  from: number;
  to: number;
}

/** Until a row has been drawn. */
const USUAL_HEIGHT = 240;

/** Where a list of rows is scrolled to, and how high its rows are. It outlives what draws them. */
export class ListPlace {
  offset = 0;
  private heights: number[] = [];

  noteOffset(offset: number) {
    this.offset = offset;
  }

  noteHeight(row: number, height: number) {
    this.heights[row] = height;
  }

  /** From the top of one row to that of another. */
  heightOf({ from, to }: Rows): number {
    let height = 0;
    for (let row = from; row < to; row++) height += this.heights[row] ?? USUAL_HEIGHT;
    return height;
  }

  /** What is in sight in a window of a height, and so much above and below. */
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
   * What to draw after `drawn`: all that is in sight, then one row more at a time, until those are
   * there that will soon be; and none that is far away. The same object once nothing is left to do.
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
