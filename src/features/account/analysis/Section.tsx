import { useEffect, type ReactNode } from 'react';
import { heightOf, noteHeight } from '../../../core/partHeights';
import { useDrawnInSight } from '../../../core/navigation/useDrawnInSight';
import type { IconComponent } from '../../../ui/icons';
import { KeptRoom } from '../../../ui/KeptRoom';
import { LazySection } from '../../../ui/lazySections';
import { Loading } from '../../../ui/Loading';
import { UntilKnown, type AnswerOf } from '../../../ui/UntilKnown';
import { SectionCard } from './SectionCard';
import { SectionErrorBoundary } from './SectionErrorBoundary';

export interface SectionProps {
  /** Under which the phone remembers its height. */
  name: string;
  /** All that tell what is in it, and whether there is anything. */
  answers: readonly AnswerOf<unknown>[];
  /** There is something to show. */
  isReady: boolean;
  title: string;
  subtitle: string;
  icon: IconComponent;
  accent: string;
  /** What can't be drawn, when it can't. */
  label: string;
  /** Of a card that is drawn only when it is near: about as high as it will be. */
  minHeight?: number;
  children: () => ReactNode;
}

/** Shown once there is something in it; if there was last time, it is there from the start. */
export function Section(props: SectionProps) {
  const { name, answers, isReady, label, minHeight, children, ...frame } = props;
  // Several answers come at once: their cards are drawn bit by bit, and wait for each other. What is
  // known from the start comes with its place.
  const isDrawn = useDrawnInSight(isReady, true);
  const isWhole = answers.every(({ currentData }) => currentData !== undefined);
  const isEmpty = isWhole && !isReady;
  useEffect(() => {
    if (isEmpty) noteHeight(name, 0);
    // Nobody may scroll near enough for it to be drawn and measured.
    else if (isReady && minHeight && !heightOf(name)) noteHeight(name, minHeight);
  }, [isEmpty, isReady, minHeight, name]);

  const lastHeight = heightOf(name);
  if (isEmpty || !(isDrawn || lastHeight)) return null;
  const draw = () => (
    <KeptRoom name={name} isKnown={isWhole && isDrawn}>
      {isDrawn ? (
        <SectionErrorBoundary label={label}>{children()}</SectionErrorBoundary>
      ) : (
        <UntilKnown answers={answers}>{() => <Loading />}</UntilKnown>
      )}
    </KeptRoom>
  );
  return (
    <SectionCard {...frame}>
      {minHeight ? <LazySection minHeight={lastHeight || minHeight}>{draw}</LazySection> : draw()}
    </SectionCard>
  );
}
