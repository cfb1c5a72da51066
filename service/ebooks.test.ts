import { ebookAnswers } from '../src/api/shapes/home';
import { createBank } from './bank';
import { booksOf } from './content/ebooks';
import { library } from './content/library';
import { startService, type Service } from './start';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.stop());

const get = (path: string) => fetch(new URL(path, service.url));
const ask = async (path: string) => (await get(`/api/ebooks${path}`)).json();
const list = async () => ebookAnswers.getEbookLibrary.parse(await ask('')).data.items;

it('has syllabus and books for each exam, each with a file of its own', () => {
  const shelves = library.map((content) => booksOf(content.exam, createBank(content)));
  for (const books of shelves) {
    expect(books.filter(({ kind }) => kind === 'syllabus')).toHaveLength(2);
    expect(books.filter(({ kind }) => kind === 'ebook').length).toBeGreaterThanOrEqual(4);
  }
  const ids = shelves.flat().map(({ _id }) => _id);
  expect(new Set(ids).size).toBe(ids.length);
});

it('lists the true size of the files, whose pages the viewer gets as text', async () => {
  const { _id, title, pages, sizeBytes } = (await list())[2]!;
  const file = await get((await ask(`/${_id}/link`)).data.url);
  expect(file.headers.get('content-type')).toBe('application/pdf');
  const pdf = Buffer.from(await file.arrayBuffer());
  expect(pdf.length).toBe(sizeBytes);
  expect(pdf.toString('latin1').match(/\/Type \/Page\b/g)).toHaveLength(pages);
  expect((await ask(`/${_id}/preview-link`)).data.pages).toBe(pages);
  const shown = await ask(`/${_id}/pages`);
  expect(shown.pages).toHaveLength(pages);
  expect(shown.pages[0][0].text).toBe(title);
});

it('says of one book that its file is gone, and of an unknown one that there is none', async () => {
  const statuses = async (id: string) =>
    Promise.all(
      ['link', 'preview-link', 'file', 'pages'].map(
        async (part) => (await get(`/api/ebooks/${id}/${part}`)).status,
      ),
    );
  const links = await Promise.all((await list()).map(({ _id }) => statuses(_id)));
  expect(links.filter(([status]) => status === 410)).toEqual([[410, 410, 410, 410]]);
  expect(await statuses('f'.repeat(24))).toEqual([404, 404, 404, 404]);
});

it('offers the newest release and the drawings to any origin, and no other file', async () => {
  const release = await get('/app-version.json?t=1');
  expect(release.headers.get('access-control-allow-origin')).toBe('*');
  expect(await release.json()).toMatchObject({ versionCode: 102, versionName: '1.101' });

  const drawing = await get('/sample/rights.svg');
  expect(drawing.headers.get('content-type')).toBe('image/svg+xml');
  expect(drawing.headers.get('access-control-allow-origin')).toBe('*');
  for (const path of ['/sample/none.svg', '/sample/..%2Flibrary.ts']) {
    expect((await get(path)).status).toBe(404);
  }
});
