import { useEffect, useState } from 'react';
import { afterPaint } from './afterPaint';

/** False until the screen's first frame is there: what that frame can do without comes after it. */
export function useAfterFirstPaint(): boolean {
  const [isPainted, setPainted] = useState(false);
  useEffect(() => afterPaint(() => setPainted(true)), []);
  return isPainted;
}
