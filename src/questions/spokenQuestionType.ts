import type { ReactNode } from 'react';

/**
 * Wraps a question's text. When the question changes, screen readers read out the new one with its number;
 * they find its text on the screen only once. The first question isn't read out.
 */
export type SpokenQuestion = (props: {
  text: string | undefined;
  index: number;
  total: number;
  children: ReactNode;
}) => ReactNode;

export const spokenNumber = (index: number, total: number) => `Question ${index + 1} of ${total}.`;
