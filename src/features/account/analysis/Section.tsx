import { useEffect, type ReactNode } from 'react';
import { heightOf, noteHeight } from '../../../core/partHeights';
import { useDeferredUntilFocused } from '../../../core/navigation/useDeferredUntilFocused';
import type { IconComponent } from '../../../ui/icons';
import { GrowingPart } from '../../../ui/GrowingPart';
import { LazySection } from '../../../ui/lazySections';
import { Loading } from '../../../ui/Loading';
import { WhenLoaded, type AnswerOf } from '../../../ui/WhenLoaded';
import { SectionCard } from './SectionCard';
import { SectionErrorBoundary } from './SectionErrorBoundary';

export interface SectionProps {
  /** The key under which the phone remembers the section's height. */
  name: string;
  /** Every answer that decides what the section shows, and whether it has anything to show. */
  answers: readonly AnswerOf<unknown>[];
  /** The section has something to show. */
  isReady: boolean;
  title: string;
  subtitle: string;
  icon: IconComponent;
  accent: string;
  /** Names the card in the message that it can't be drawn: "the performance heatmap". */
  label: string;
  /** Makes the card lazy: it is drawn when it is near. An estimate of its height. */
  minHeight?: number;
  children: () => ReactNode;
}

/** A section that appears once it has something to show. If it had something last time, its frame is there at once. */
export function Section(props: SectionProps) {
  const { name, answers, isReady, label, minHeight, children, ...frame } = props;
  // Several answers may arrive at once: their cards are drawn as transitions, one after the other. A card whose answers
  // are there from the start is drawn at once.
  const isDrawn = useDeferredUntilFocused(isReady, true);
  const hasAllAnswers = answers.every(({ currentData }) => currentData !== undefined);
  const isEmpty = hasAllAnswers && !isReady;
  useEffect(() => {
    if (isEmpty) noteHeight(name, 0);
    // Notes the estimate: the user may never scroll near enough for the card to be drawn and measured.
    else if (isReady && minHeight && !heightOf(name)) noteHeight(name, minHeight);
  }, [isEmpty, isReady, minHeight, name]);

  const lastHeight = heightOf(name);
  if (isEmpty || !(isDrawn || lastHeight)) return null;
  const draw = () => (
    <GrowingPart name={name} isKnown={hasAllAnswers && isDrawn}>
      {isDrawn ? (
        <SectionErrorBoundary label={label}>{children()}</SectionErrorBoundary>
      ) : (
        <WhenLoaded answers={answers}>{() => <Loading />}</WhenLoaded>
      )}
    </GrowingPart>
  );
  return (
    <SectionCard {...frame}>
      {minHeight ? <LazySection minHeight={lastHeight || minHeight}>{draw}</LazySection> : draw()}
    </SectionCard>
  );
}
