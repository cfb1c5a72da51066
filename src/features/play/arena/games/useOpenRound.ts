import { useRef } from 'react';
import type { BoardProps, BoardVerdict } from './boardTypes';

/** A round takes one verdict, and no move after it: what is marked in the end is what was judged. */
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
