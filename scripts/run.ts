import { spawn } from 'node:child_process';
import { delimiter, dirname, join } from 'node:path';

export const root = dirname(__dirname);

interface Outcome {
  ok: boolean;
  output: string;
}

/** Runs one of the project's own tools and keeps what it prints. */
export function run(
  command: string,
  args: string[],
  { cwd = root, env = {} }: { cwd?: string; env?: Record<string, string> } = {},
): Promise<Outcome> {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd,
      stdio: ['ignore', 'pipe', 'pipe'],
      env: {
        ...process.env,
        EXPO_NO_TELEMETRY: '1',
        ...env,
        PATH: join(root, 'node_modules', '.bin') + delimiter + process.env.PATH,
      },
    });
    const parts: Buffer[] = [];
    child.stdout.on('data', (part: Buffer) => parts.push(part));
    child.stderr.on('data', (part: Buffer) => parts.push(part));
    child.on('error', (error) => resolve({ ok: false, output: `${command}: ${error.message}` }));
    child.on('close', (code, signal) => {
      if (signal) parts.push(Buffer.from(`\n${command} was ended by ${signal}\n`));
      resolve({ ok: code === 0, output: Buffer.concat(parts).toString() });
    });
  });
}

export const seconds = (since: number) => `${((Date.now() - since) / 1000).toFixed(1)} s`;
