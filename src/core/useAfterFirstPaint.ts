import { useEffect, useState } from 'react';
import { afterPaint } from './afterPaint';

/** False until the screen's first frame is painted: for parts that may be drawn later. */
export function useAfterFirstPaint(): boolean {
  const [isPainted, setPainted] = useState(false);
  useEffect(() => afterPaint(() => setPainted(true)), []);
  return isPainted;
}
