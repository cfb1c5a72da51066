import { useRef } from 'react';
import type { BoardProps, BoardVerdict } from './boardTypes';

/** Ignores all moves after a round's verdict, so that its marks match what was judged. */
export function useOpenRound({ revealed, onResolve }: Pick<BoardProps, 'revealed' | 'onResolve'>) {
  const isJudged = useRef(false);
  return {
    isOpen: () => !revealed && !isJudged.current,
    resolve(verdict: BoardVerdict) {
      if (isJudged.current) return;
      isJudged.current = true;
      onResolve(verdict);
    },
  };
}
