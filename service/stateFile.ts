import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { completeState, type State } from './state';

const SAVE_AFTER_MS = 200;

export function readState(file: string): State | undefined {
  if (!existsSync(file)) return undefined;
  try {
    return completeState(JSON.parse(readFileSync(file, 'utf8')) as Partial<State>);
  } catch (cause) {
    throw new Error(`${file} can't be read. Delete it to begin with fresh data.`, { cause });
  }
}

/** Saves soon after a change, so that a burst of changes is written once. */
export function createSaver(file: string, state: State) {
  let timer: NodeJS.Timeout | undefined;
  const save = () => {
    clearTimeout(timer);
    timer = undefined;
    mkdirSync(dirname(file), { recursive: true });
    // Written whole under another name: a crash never leaves half a state.
    writeFileSync(`${file}.new`, JSON.stringify(state));
    renameSync(`${file}.new`, file);
  };
  return {
    changed: () => {
      timer ??= setTimeout(save, SAVE_AFTER_MS);
    },
    flush: () => {
      if (timer) save();
    },
  };
}
