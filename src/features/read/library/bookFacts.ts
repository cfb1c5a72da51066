import type { EbookItem } from '../../../api/shapes/home';
import { pluralize } from '../../../core/pluralize';
import { DAY_MS, formatYMD, localDateKey } from '../../../core/dates';
import { joined } from '../../../core/fields';

const NEW_FOR_MS = 30 * DAY_MS;
const KIB = 1024;
const MIB = 1024 * KIB;

type Facts = Partial<EbookItem>;

/** False if the date is missing or invalid. */
export const isNewBook = ({ createdAt }: Facts, now: number): boolean =>
  now - Date.parse(createdAt ?? '') < NEW_FOR_MS;

export const pagesOf = ({ pages }: Facts): string => (pages ? pluralize(pages, 'page') : '');

function sizeOf({ sizeBytes }: Facts): string {
  if (!Number.isFinite(sizeBytes) || sizeBytes! <= 0) return '';
  const size = sizeBytes!;
  if (size < MIB) return `${Math.round(size / KIB)} KB`;
  return `${(size / MIB).toFixed(size < 10 * MIB ? 1 : 0)} MB`;
}

export function editionOf({ createdAt }: Facts): string {
  const date = new Date(createdAt ?? '');
  if (Number.isNaN(date.getTime())) return '';
  return `${formatYMD(localDateKey(date), 'shortMonthAndYear')} edition`;
}

/** Pages, size and edition, as far as they are known. */
export const bookFacts = (book: Facts): string =>
  joined([pagesOf(book), sizeOf(book), editionOf(book)], ' · ');
