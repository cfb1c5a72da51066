/*
 * Starts a service and a phone for each of two data sets, one after the other, and gathers the
 * faults into one list. A screen's own function opens it, `look` then scrolls through it, and the
 * errors collected by the phone meanwhile are added under that screen's name. `prepareLayout` has
 * to finish before the first phone starts, since drawing needs Yoga. The process ends with code 1
 * if any fault was found.
 */
import { readFileSync } from 'node:fs';
import { Script } from 'node:vm';
import type { DataName } from '../../service/data/sets';
import { startService } from '../../service/start';
import { androidScript, bundleAndroid } from '../androidChecks';
import { findBeneathClock, findGaps } from './inspect';
import { prepareLayout } from './layout';
import { startPhone, type Phone } from './phone';
import { planner, screens, type Screen } from './screens';
import { viewsIn } from './view';

// Runs the app's Android bundle, opens its screens, and names each fault that only a phone shows: what throws,
// gaps in rows that wrap, and text beneath the clock.

/** Scrolls through what is open. */
async function look(phone: Phone): Promise<string[]> {
  const gaps = findGaps(phone.root);
  const beneathClock = findBeneathClock(phone.root);
  // Looked up again at each step: React replaces views, and one no longer in the tree would keep
  // its old box.
  const findList = () =>
    viewsIn(phone.root).findLast(
      ({ family, box, children: [content] }) =>
        family.viewName === 'RCTScrollView' &&
        box!.height > 250 &&
        content!.box!.height > box!.height,
    );
  // Goes to 60, 130, 200, 270, 340, then 1040 and on in steps of 700, to 4540 at most.
  for (let y = 60; y < 5000; y += y < 300 ? 70 : 700) {
    const list = findList();
    if (!list || y > list.children[0]!.box!.height) break;
    await phone.scroll(list, y);
    gaps.push(...findGaps(phone.root));
    beneathClock.push(...findBeneathClock(phone.root));
  }
  return beneathClock.length > 0
    ? [...gaps, `text beneath the clock, such as "${beneathClock[0]}"`]
    : gaps;
}

async function findFaults(app: Script, data: DataName, user: number, list: Screen[]) {
  const service = await startService({ data });
  try {
    const answer = await fetch(`${service.url}/api/auth/login`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(service.accounts[user]),
    });
    // A Cookie header takes only name and value, so attributes such as Path are cut off.
    const cookies = answer.headers.getSetCookie().map((cookie) => cookie.split(';')[0]);
    const phone = startPhone(app, service.url, cookies.join('; '));
    await phone.pass(3000);
    const faults: string[] = [];
    for (const [name, open] of list) {
      // A screen that fails to open becomes a fault itself, and the next one still gets its turn.
      const found = await open(phone)
        .then(() => look(phone))
        .catch((error: Error) => [error.message]);
      // Empties the phone's own array, so that no error is counted again for the next screen.
      found.push(...phone.errors.splice(0));
      faults.push(...[...new Set(found)].map((fault) => `${name}: ${fault}`));
    }
    return faults;
  } finally {
    await service.stop();
  }
}

async function main() {
  if (!process.argv.includes('--no-build')) {
    const { ok, output } = await bundleAndroid();
    if (!ok) throw new Error(output);
  }
  await prepareLayout();
  const app = new Script(readFileSync(androidScript(), 'utf8'), { filename: 'app' });
  const faults = [
    ...(await findFaults(app, 'demo', 0, screens)),
    ...(await findFaults(app, 'planning', 1, planner)),
  ];
  console.log([...faults, `${faults.length} faults`].join('\n'));
  process.exitCode = faults.length > 0 ? 1 : 0;
}

main().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
