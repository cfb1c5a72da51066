import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { openRoute } from '../e2e/phone';
import { iso } from '../service/days';
import { notesIn } from '../service/groups/notes';
import { newId } from '../service/ids';
import { seeded, type Random } from '../service/random';
import type { User } from '../service/state';
import type { Service } from '../service/start';
import { between, createOutages, waitUntilSent } from './outages';
import { REFUSALS, refuseAtFirst } from './refusals';

const WORDS = 300;
const NAMES = ['Words of the one', 'Words of the other'] as const;
/** So many words in a row go into the same note. */
const AT_ONCE = 12;
const RESTARTS = 0.15;
/** After the last key: by then the text is on the phone. */
const ENDED_AFTER_MS = 1000;

async function openNote(page: Page, name: string) {
  // Without the service there are no notes to choose from.
  const search = page.getByRole('textbox', { name: /^Search all notes/ });
  await search.fill(name, { timeout: 90_000 });
  await page.getByRole('button', { name, exact: true }).click();
  const text = page
    .frameLocator('iframe[title="Note"]:visible')
    .getByLabel('Note', { exact: true });
  await text.click();
  await page.keyboard.press('Control+End');
}

/**
 * Writes numbered words into two notes in turn while the service comes and goes, and ends the app now
 * and then. Gives how many words are missing, repeated or in the other note.
 */
export async function writeNotes(
  page: Page,
  service: Service,
  user: Pick<User, 'notes'>,
  random: Random,
): Promise<number> {
  const createdAt = iso(Date.now());
  for (const name of NAMES) {
    user.notes.push({
      _id: newId(),
      type: 'note',
      name,
      body: '',
      createdAt,
      updatedAt: createdAt,
    });
  }
  const before = notesIn(user.notes).length;
  await openRoute(page, 'MyNotes');
  const written = new Map<string, string[]>(NAMES.map((name) => [name, []]));
  // A 404 would say that the note was deleted elsewhere.
  const statuses = REFUSALS.filter((status) => status !== 404);
  refuseAtFirst(service, { path: '/notes/*', method: 'PUT', statuses });
  const outages = createOutages(service, seeded(`notes ${random()}`));
  let restarts = 0;
  for (let number = 1; number <= WORDS; number += AT_ONCE) {
    const name = NAMES[Math.floor(number / AT_ONCE) % NAMES.length]!;
    await openNote(page, name);
    for (let word = number; word < Math.min(number + AT_ONCE, WORDS + 1); word++) {
      await page.keyboard.type(`w${word} `);
      written.get(name)!.push(`w${word}`);
      await wait(between(random, 0, 300));
    }
    if (random() < RESTARTS) {
      restarts += 1;
      await wait(ENDED_AFTER_MS);
      await page.reload();
    } else {
      // Right after the last key.
      await page.getByRole('button', { name: 'Go back' }).first().click();
    }
  }
  const counts = await outages.end();
  // A text that was found too long is sent again only when it has changed, or at a start.
  await page.reload();
  await waitUntilSent(page);

  let wrong = Math.abs(notesIn(user.notes).length - before);
  for (const [name, words] of written) {
    const body = notesIn(user.notes).find((note) => note.name === name)?.body ?? '';
    const arrived = body.match(/w\d+/g) ?? [];
    const own = words.filter((word) => arrived.filter((other) => other === word).length === 1);
    wrong += words.length - own.length + Math.max(0, arrived.length - words.length);
  }
  console.log(
    `${WORDS} words written into two notes, ${wrong} lost, repeated or in the wrong one. ` +
      `The app was ended ${restarts} times. ${JSON.stringify(counts)}`,
  );
  return wrong;
}
