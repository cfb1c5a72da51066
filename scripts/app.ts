import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { dataSets, type DataName } from '../service/data/sets';
import { parseFault } from '../service/faults';
import { otherForms } from '../service/otherForms';
import { startService } from '../service/start';
import { root } from './run';
import { buildWeb, webRoot } from './webBuild';

const HELP = `npm run app -- [options]

  --port NUMBER    where to listen (4000)
  --data NAME      the sample data (demo):
${Object.entries(dataSets)
  .map(([name, { about }]) => `                     ${name.padEnd(9)} ${about}`)
  .join('\n')}
  --fault TEXT     makes the service fail on purpose; can be given several times:
                     "/notifications=refuse"       breaks the connection
                     "GET /auth/me=delay 3000"     answers late
                     "*=503"                       fails everywhere
                     "/auth/login=2x 400 Not now"  fails twice, with this sentence
  --other-forms    the service answers in other forms, as the one that you connect may:
${otherForms.map(({ about }) => `                     ${about}`).join('\n')}`;

function readOptions() {
  const { values } = parseArgs({
    options: {
      help: { type: 'boolean' },
      port: { type: 'string', default: '4000' },
      data: { type: 'string', default: 'demo' },
      fault: { type: 'string', multiple: true, default: [] },
      'other-forms': { type: 'boolean', default: false },
    },
  });
  if (values.help) return null;
  const names = Object.keys(dataSets);
  if (!names.includes(values.data)) throw new Error(`--data is one of: ${names.join(', ')}.`);
  const port = Number(values.port);
  if (!Number.isInteger(port) || port < 0 || port > 65535) throw new Error('--port is a number.');
  return {
    port,
    data: values.data as DataName,
    faults: values.fault.map(parseFault),
    hasOtherForms: values['other-forms'],
  };
}

async function main() {
  const options = readOptions();
  if (!options) return console.log(HELP);
  const { port, data, faults, hasOtherForms } = options;
  console.log('Building the browser version, when something changed…');
  await buildWeb();

  const stateFile = join(root, '.data', `${data}.json`);
  const service = await startService({
    ...{ port, data, stateFile, webRoot, hasOtherForms },
    print: console.log,
  });
  faults.forEach((fault) => service.faults.add(fault));

  console.log(`\nCorvanta is at ${service.url}\n`);
  for (const { name, email, password } of service.accounts) {
    console.log(`  ${name.padEnd(16)} ${email}   ${password}`);
  }
  console.log(`\nWhat you do is kept in .data/${data}.json; delete it to begin afresh.`);
  console.log('Ctrl+C stops the service.');

  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void service.stop());
  }
}

main().catch((error: NodeJS.ErrnoException) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(isTaken ? 'This port is taken. Choose another with --port.' : error.message);
  process.exitCode = 1;
});
