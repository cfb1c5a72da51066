import { useEffect, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { heightOf, noteHeight } from '../core/partHeights';
import { CardPlace } from './CardPlace';

interface LatePartProps {
  /** Its own on this phone: the screen and the part, as "mistakes.chapters". */
  name: string;
  /** What it shows has come, or has failed. */
  isKnown: boolean;
  className?: string;
  /** Nothing at all when it is empty: a view without content would still take the gap beside it. */
  children: ReactNode;
}

/**
 * Part of a page that comes after what is below it. Until then it keeps the place that it had last time,
 * so that it pushes nothing away from under a finger.
 */
export function LatePart({ name, isKnown, className, children }: LatePartProps) {
  const isEmpty = isKnown && !children;
  useEffect(() => {
    if (isEmpty) noteHeight(name, 0);
  }, [isEmpty, name]);

  if (!isKnown) {
    const height = heightOf(name);
    return height ? <CardPlace minHeight={height} /> : null;
  }
  if (isEmpty) return null;
  return (
    <View
      className={className}
      onLayout={({ nativeEvent: { layout } }) => {
        // A browser gives a hidden screen no size at all.
        if (layout.height) noteHeight(name, layout.height);
      }}
    >
      {children}
    </View>
  );
}

/** For so long, the parts below wait for one of which nobody knows how high it will be. */
const PATIENCE_MS = 2_500;

export interface PagePart {
  name: string;
  isKnown: boolean;
  /** Null when there is nothing to show. */
  draw: (() => ReactNode) | null;
}

interface LatePartsProps {
  parts: readonly PagePart[];
  /** Stands for those that wait. */
  outline: ReactNode;
}

/** A page's parts below each other. On its first opening, when no place is known, they come in their order. */
export function LateParts({ parts, outline }: LatePartsProps) {
  const [isOverdue, setOverdue] = useState(false);
  const held = parts.findIndex(({ name, isKnown }) => !isKnown && heightOf(name) === undefined);
  const isHeld = held >= 0 && !isOverdue;
  useEffect(() => {
    if (!isHeld) return;
    const timer = setTimeout(() => setOverdue(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isHeld]);

  return (
    <>
      {(isHeld ? parts.slice(0, held) : parts).map(({ name, isKnown, draw }) => (
        <LatePart key={name} name={name} isKnown={isKnown}>
          {isKnown && draw?.()}
        </LatePart>
      ))}
      {isHeld && outline}
    </>
  );
}
