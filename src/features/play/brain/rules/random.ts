import { shuffleArray } from '../../../../core/shuffleArray';

/** Gives numbers from 0 to less than 1. */
export type Random = () => number;

/** 32-bit FNV-1a over UTF-16 code units. */
export function hashSeed(seed: string): number {
  let hash = 2166136261;
  for (let at = 0; at < seed.length; at++) {
    hash = Math.imul(hash ^ seed.charCodeAt(at), 16777619);
  }
  return hash >>> 0;
}

/** Mulberry32. */
export function makeRng(seed: number): Random {
  let state = seed >>> 0;
  return () => {
    state = (state + 1831565813) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** A whole number from `low` to `high`. If there is only one, `random` isn't called. */
export function randomInt(random: Random, low: number, high: number): number {
  const [first, last] = [Math.ceil(low), Math.floor(high)];
  return last > first ? first + Math.floor(random() * (last - first + 1)) : first;
}

export const pickOne = <Entry>(random: Random, list: readonly Entry[]): Entry =>
  list[randomInt(random, 0, list.length - 1)]!;

export const shuffled = <Entry>(random: Random, list: readonly Entry[]): Entry[] =>
  shuffleArray(list, random);
