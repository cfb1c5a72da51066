import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExamContext } from '../../src/core/examScope';
import { booksOf, type Book } from '../content/ebooks';
import { exams } from '../content/exams';
import { addDays, dayOf } from '../days';
import { bankFor, dataNameOf, nowOf, type Api, type Asked } from '../http';
import { queryOf } from '../input';
import { printBook, type PrintedBook } from '../printBook';
import { refuse, refuseUnknown } from '../refusal';

const viewer = readFileSync(join(__dirname, '..', 'ebookViewer.html'), 'utf8');

const booksFor = (c: Asked, chosen: ExamContext[]) =>
  chosen.flatMap((exam) => booksOf(exam, bankFor(c, exam.dataName)));

function findBook(c: Asked): Book {
  const book = booksFor(c, exams).find(({ _id }) => _id === c.req.param('id')) ?? refuseUnknown();
  return book.isLost ? refuse(410, 'This book cannot be opened.') : book;
}

export function addEbooks(api: Api) {
  const printed = new Map<string, Promise<PrintedBook>>();
  const print = (book: Book) => {
    const ready = printed.get(book._id) ?? printBook(book);
    printed.set(book._id, ready);
    return ready;
  };

  api.get('/ebooks', async (c) => {
    const asked = dataNameOf(c, queryOf(c, 'dataName'));
    const today = dayOf(nowOf(c));
    const items = [];
    const chosen = exams.filter(({ dataName }) => dataName === asked);
    for (const book of booksFor(c, chosen)) {
      const { _id, kind, title, subtitle, age } = book;
      const { pdf, pages } = await print(book);
      const createdAt = `${addDays(today, -age)}T06:00:00.000Z`;
      const size = { pages: pages.length, sizeBytes: pdf.length };
      items.push({ _id, kind, title, subtitle, ...size, createdAt });
    }
    return c.json({ success: true, data: { items } });
  });

  api.get('/ebooks/viewer', (c) => c.html(viewer));

  api.get('/ebooks/:id/link', (c) => {
    const { _id } = findBook(c);
    return c.json({ success: true, data: { url: new URL(`/api/ebooks/${_id}/file`, c.req.url) } });
  });

  api.get('/ebooks/:id/preview-link', async (c) => {
    const book = findBook(c);
    const { pages } = await print(book);
    const data = {
      viewerUrl: new URL(`/api/ebooks/viewer?id=${book._id}`, c.req.url),
      url: new URL(`/api/ebooks/${book._id}/file`, c.req.url),
      pages: pages.length,
    };
    return c.json({ success: true, data });
  });

  api.get('/ebooks/:id/file', async (c) => {
    const book = findBook(c);
    const { pdf } = await print(book);
    const name = encodeURIComponent(`${book.title}.pdf`);
    return c.body(pdf, 200, {
      'Content-Type': 'application/pdf',
      'Content-Disposition': `attachment; filename="book.pdf"; filename*=UTF-8''${name}`,
    });
  });

  /** The same pages as text, which the viewer fits to the screen. */
  api.get('/ebooks/:id/pages', async (c) => {
    const book = findBook(c);
    const { pages } = await print(book);
    const text = JSON.stringify({ title: book.title, lang: book.lang, pages });
    return c.body(text, 200, {
      'Content-Type': 'application/json',
      // Without it the viewer couldn't tell how far the download is.
      'Content-Length': String(Buffer.byteLength(text)),
    });
  });
}
