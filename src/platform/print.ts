import { requireOptionalNativeModule } from 'expo';
import { inTime } from './printInTime';
import { fileNameOf } from './printName';
import type { Print } from './types';

// In points. The library's default is US letter.
const A4 = { width: 595, height: 842 };

async function printToFile(html: string): Promise<string> {
  const { printToFileAsync } = await import('expo-print');
  // The phone's text size must not apply to paper.
  return (await printToFileAsync({ html, ...A4, textZoom: 100 })).uri;
}

async function fetchPicture(address: string, signal: AbortSignal): Promise<string> {
  const answer = await fetch(address.replaceAll('&amp;', '&'), { signal });
  if (!answer.ok) return '';
  const reader = new FileReader();
  const reading = new Promise((resolve, reject) => {
    reader.onload = resolve;
    reader.onerror = reject;
  });
  reader.readAsDataURL(await answer.blob());
  await reading;
  // A phone's blobs don't know their type, without which no SVG is drawn.
  const type = /^image\/[\w.+-]+/.exec(answer.headers.get('content-type') ?? '') ?? 'image/png';
  return String(reader.result).replace(/^[^,]*/, `data:${type};base64`);
}

const PICTURE = /(?<=<img src=")https?:[^"]*/gi;

/**
 * The library waits for every picture, and can't be stopped. So a page that takes too long is printed anew, with those
 * pictures in it that arrive in time, unless it is done after all.
 */
async function printWithoutLostPictures(html: string, printing: Promise<string>): Promise<string> {
  const addresses = html.match(PICTURE);
  if (!addresses) return printing;
  const pictures = new Map<string, string>();
  const controller = new AbortController();
  const fetching = addresses.map(async (address) => {
    pictures.set(address, await fetchPicture(address, controller.signal));
  });
  const fetched = Promise.allSettled(fetching).then(() => undefined);
  const uri = await inTime(Promise.race([printing, fetched]));
  controller.abort();
  if (uri) return uri;
  const page = html.replace(PICTURE, (address) => pictures.get(address) ?? '');
  return Promise.race([printing, printToFile(page)]);
}

/** Whoever receives a file sees its name. */
async function nameFile(uri: string, title: string): Promise<string> {
  const name = fileNameOf(title);
  if (!name) return uri;
  const { Directory, File } = await import('expo-file-system');
  // Titles repeat, and an app may still be reading the last file: each has a folder of its own.
  const folder = new Directory(uri.replace(/\.pdf$/, ''));
  folder.create();
  const file = new File(uri);
  await file.move(new File(folder, `${name}.pdf`));
  return file.uri;
}

export const print: Print = {
  isAvailable: () => requireOptionalNativeModule('ExpoPrint') !== null,

  async toPdf(html, { title }) {
    const printing = printToFile(html);
    const uri = (await inTime(printing)) ?? (await printWithoutLostPictures(html, printing));
    return nameFile(uri, title).catch(() => uri);
  },
};
