import { useEffect, useState } from 'react';
import { clipboard } from '../platform/clipboard';

/** For a button that copies a text and says so for a moment. */
export function useCopy(shownMs: number) {
  const [copiedAt, setCopiedAt] = useState(0);
  useEffect(() => {
    if (!copiedAt) return;
    const timer = setTimeout(() => setCopiedAt(0), shownMs);
    return () => clearTimeout(timer);
  }, [copiedAt, shownMs]);

  return {
    hasCopied: copiedAt > 0,
    async copy(text: string) {
      try {
        await clipboard.write(text);
        setCopiedAt(Date.now());
      } catch {
        // The button still says "Copy", which tells that nothing was copied.
      }
    },
  };
}
