import { useEffect, useState } from 'react';
import { whenIdle } from './whenIdle';

/** False until the screen's first frame is painted: for parts that may be drawn later. */
export function useAfterFirstPaint(): boolean {
  const [isPainted, setPainted] = useState(false);
  useEffect(() => whenIdle(() => setPainted(true)), []);
  return isPainted;
}
