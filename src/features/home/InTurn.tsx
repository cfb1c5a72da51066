import { startTransition, useEffect, useState, type ReactNode } from 'react';

type Draw = () => ReactNode;

/** Runs the callback right after the next frame is on the screen. */
function afterFrame(callback: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(callback);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

/** Draws again only what has changed. */
function Turn({ draw }: { draw: Draw }) {
  'use memo';
  return draw();
}

/**
 * Mounts its parts from top to bottom, one a frame, so that none holds up the first paint or a tap.
 * They are functions because a widget's modules run when it is first named.
 */
export function InTurn({ children }: { children: readonly Draw[] }) {
  const [shown, setShown] = useState(0);
  const isDone = shown >= children.length;
  useEffect(() => {
    if (isDone) return;
    const next = () => setShown(shown + 1);
    // The first part is what people wait for. The others give way to a tap, also half drawn.
    return afterFrame(shown === 0 ? next : () => startTransition(next));
  }, [isDone, shown]);
  return children.slice(0, shown).map((draw, index) => <Turn key={index} draw={draw} />);
}
