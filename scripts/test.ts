import buildForJourneys from '../e2e/build';
import { checkAndroidBundle, checkAndroidProject } from './androidChecks';
import { run, seconds } from './run';

type Step = [name: string, check: () => Promise<{ ok: boolean; output: string }>];

const builds: Step[] = [
  ['Android bundle', checkAndroidBundle],
  ['Browser build', checkBrowserBuild],
  ['Lint', () => run('eslint', ['.', '--max-warnings', '0', '--concurrency', '2'])],
  ['Types, phone', () => run('tsc', ['--noEmit'])],
  ['Types, browser', () => run('tsc', ['--noEmit', '-p', 'tsconfig.web.json'])],
  ['Format', () => run('prettier', ['--check', '.'])],
  ['Android project', checkAndroidProject],
];
const JEST = ['node_modules/jest/bin/jest.js', '--ci', '--silent', '--reporters=summary'];
// A test may hold by the pace of one version of Node alone, or by this computer's language.
const SECOND_NODE = process.env.SECOND_NODE;
const env = { LC_ALL: 'en_IN.UTF-8' };
const onSecondNode: Step[] = SECOND_NODE
  ? [['Second Node', () => run('nice', ['-n19', SECOND_NODE, ...JEST, '-w=2'], { env })]]
  : [];
// The tests have time limits of their own, so nothing runs beside them but the phone, which takes one processor, and
// unit tests that only take what the journeys leave idle.
const tests: Step[][] = [
  [['Unit tests', () => run('node', JEST)]],
  [
    ['Journeys', () => run('playwright', ['test'])],
    ['Phone', () => run('tsx', ['scripts/phone', '--no-build'])],
    ...onSecondNode,
  ],
];

async function checkBrowserBuild() {
  try {
    await buildForJourneys();
    return { ok: true, output: '' };
  } catch (error) {
    return { ok: false, output: String(error) };
  }
}

async function perform([name, check]: Step): Promise<boolean> {
  const start = Date.now();
  const { ok, output } = await check();
  console.log(`${ok ? 'ok    ' : 'FAILED'}  ${name.padEnd(16)} ${seconds(start)}`);
  // A journey that held only the second time is a fault, too, though it stops nobody.
  if (!ok || /^ +\d+ flaky$/m.test(output)) console.log(`\n${output.trim()}\n`);
  return ok;
}

async function main() {
  const start = Date.now();
  const outcomes: boolean[] = [];
  for (const steps of [builds, ...tests]) {
    outcomes.push(...(await Promise.all(steps.map(perform))));
  }

  const failed = outcomes.filter((ok) => !ok).length;
  console.log(`\nAll steps took ${seconds(start)}.`);
  console.log(`${outcomes.length - failed} passed, ${failed} failed`);
  process.exitCode = failed > 0 ? 1 : 0;
}

void main();
