import { useEffect, useState } from 'react';
import { afterPaint } from '../core/afterPaint';

/** False until the first screen is drawn: what that screen can do without comes after it. */
export function useIsPainted(): boolean {
  const [isPainted, setPainted] = useState(false);
  useEffect(() => afterPaint(() => setPainted(true)), []);
  return isPainted;
}
