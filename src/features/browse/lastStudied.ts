import type { Scope } from '../../api/shapes/common';

/** The path of the card last opened in a scope, down to the deepest level; empty where none was. */
export interface LastStudiedContext {
  main: string;
  topic: string;
  subTopic: string;
}

export function readLastStudied(_scope: Scope): LastStudiedContext {
  return { main: '', topic: '', subTopic: '' };
}
