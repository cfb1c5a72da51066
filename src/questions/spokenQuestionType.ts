import type { ReactNode } from 'react';

/**
 * Around a question's text. What comes in its place is read out to those who hear the screen, with its
 * number, and found there once. The one that the screen opens with is no news.
 */
export type SpokenQuestion = (props: {
  text: string | undefined;
  index: number;
  total: number;
  children: ReactNode;
}) => ReactNode;

export const numberOf = (index: number, total: number) => `Question ${index + 1} of ${total}.`;
